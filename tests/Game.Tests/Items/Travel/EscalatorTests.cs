/*
 * Checks escalators, stairs, a secret door and a post chute that pass items between two rooms.
 * People ride: putting one on blocks touches, RunUntilChange waits for the request to change
 * rooms, and Arrive completes it, after which the rider is carried out and set down. Things go
 * through the chute instead, which asks for no change and keeps them until the other room is
 * entered. Join points the rows of a pair at the two test rooms and has to run before SetUp. The
 * static import lets the path variants be written as bare names such as A or K1.
 */
using static Brambletown.Game.EscalatorItem.EscalatorNum;

namespace Brambletown.Game.Tests;

public class EscalatorTests : TwoRooms
{
    const string Person = "ida", Toy = "holdnut";

    /// <summary>
    /// Direction is 1 for up, -1 for down and 0 for stairs, which do not carry anybody. Escalators
    /// ask for the change after about 2 seconds, stairs after 0.6.
    /// </summary>
    [Theory]
    [InlineData("supermarketescalatorup", "clothesshopescalatorup", 1, 2)]
    [InlineData("clothesshopescalatordown", "supermarketescalatordown", -1, 2)]
    [InlineData("townhousestairs", "townhouseatticstairs", 0, 0.6f)]
    [InlineData("townhouseatticstairs", "townhousestairs", 0, 0.6f)]
    public void A_rider_leaves_on_one_and_gets_off_before_the_other(string from, string to, int direction, float seconds)
    {
        Join(from, to);
        var escalator = SetUp<EscalatorItem>(from, to);
        // A toy is refused and starts nothing; it is the person who makes touches stop.
        Assert.Null(PutOn(escalator, Toy).parentItem);
        var rider = PutOn(escalator, Person);
        Assert.False(place.Scene.canTouch);
        Assert.Equal(seconds, RunUntilChange(), 0.05f);
        // The rider keeps moving after the request. One second is let go by and the next one is
        // measured, so the difference in height is a speed: 0.46 a second upwards, the same
        // downwards, and none on stairs.
        place.Run(1f);
        var y = rider.GetLocalPosition().Y;
        place.Run(1f);
        Assert.Equal(0.46f * direction, rider.GetLocalPosition().Y - y, 0.02f);
        Arrive();

        (escalator, rider) = (Find<EscalatorItem>(to), Find(Person));
        Assert.Equal(20, CameraManager.Instance.GetPosition().X, 0.01f);
        // An escalator still holds its rider on arrival, while stairs have set theirs down
        // already. Eight seconds later nobody is held, and the rider stands in front, at the lower
        // depth.
        Assert.Equal(direction != 0, rider.parentItem == escalator);
        place.Run(8f);
        Assert.Null(rider.parentItem);
        Assert.Equal(There, rider.archiveData.mapId);
        Assert.Equal(20, rider.GetPosition().X, 0.1f);
        Assert.True(rider.Node.Depth < escalator.Node.Depth);
        Assert.Empty(changes);
        AssertNothingLogged();
    }

    /// <summary>The rider starts at the height of "PlacePoint", 1.8 below the platform's 0,0 or 3 above it.</summary>
    [Theory]
    [InlineData(A, "clothesshopescalatorup", -1.72f, -1.8f, false)]
    [InlineData(B, "supermarketescalatordown", -1.81f, -9.1f, true)]
    [InlineData(C, "clothesshopescalatorup", -1.38f, -1.8f, true)]
    [InlineData(F, "clothesshopescalatorup", -3.02f, 1.05f, false)]
    [InlineData(G, "supermarketescalatordown", 3.2f, 0, false)]
    [InlineData(H, "clothesshopescalatorup", -0.26f, 0, false)]
    [InlineData(I, "supermarketescalatordown", 0.39f, 0, false)]
    [InlineData(K1, "clothesshopescalatorup", -0.24f, 0.73f, true)]
    [InlineData(K2, "supermarketescalatordown", 0.87f, -0.1f, true)]
    [InlineData(K3, "clothesshopescalatorup", -2.35f, 0.345f, true)]
    [InlineData(K4, "supermarketescalatordown", 3.67f, 0, true)]
    [InlineData(M, "clothesshopescalatorup", -1.38f, -1.8f, true)]
    [InlineData(P1, "clothesshopescalatorup", -1.38f, -1.8f, false)]
    public void Arrivals_end_at_their_height_in_the_place_or_on_the_platform_item(EscalatorItem.EscalatorNum num, string id, float x, float height, bool isHandedOver)
    {
        var row = Model.GetItemData(id)!;
        // The fields are the variant, the side, a number taken from the type, the other room and
        // the item to be handed over to. B is the side of an arrival, A in the next test that of a
        // departure.
        row.scriptParams = $"{(int)num},B,{(int)row.type - 100},{There},tablelong";
        var escalator = place.Add(id, x: 9, y: 3);
        place.Add("tablelong", x: 3);
        // The rider is put on before the room is entered, so the entry finds somebody on the
        // arriving side and plays the arrival.
        escalator.AttachItem(place.Add(Person, x: 9), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Enter(Here);
        // Thirteen seconds are enough for each of the variants listed to reach its end.
        place.Run(13f);
        Assert.Equal(isHandedOver ? Find("tablelong") : null, Find(Person).parentItem);
        // Heights count from 2.8 and sideways distances from 9. Variant A ends at 2.8 - 1.8 = 1
        // and 9 - 1.72 = 7.28 with no parent; B ends at 2.8 - 9.1 = -6.3 as a child of the table.
        Assert.Equal(2.8f + height, Find(Person).GetPosition().Y, 0.001f);
        Assert.Equal(9 + x, Find(Person).GetPosition().X, 0.03f);
    }

    /// <summary>From the platform's 0,0: where the rider is when the place changes, and the height at which the way ends, if it does.</summary>
    [Theory]
    [InlineData(A, -2, 0.8f, 6.5f)]
    [InlineData(B, -1.19f, -2, null)]
    [InlineData(C, 2, -2.9f, null)]
    [InlineData(F, -0.45f, 1.45f, 12f)]
    [InlineData(G, 0.52f, -1.4f, null)]
    [InlineData(H, 0.81f, 1.31f, 9f)]
    [InlineData(I, -0.81f, -1.31f, -5f)]
    [InlineData(K1, 0.59f, 1.31f, 8f)]
    [InlineData(K2, -0.59f, -1.31f, -6f)]
    [InlineData(K3, 0.59f, 1.31f, 5.5f)]
    [InlineData(K4, 0.59f, -1.31f, -6f)]
    public void Who_leaves_follows_the_path_of_the_variant(EscalatorItem.EscalatorNum num, float x, float y, float? lastHeight)
    {
        // The row is rewritten for each case, so one escalator can be made to follow each path in
        // turn.
        Model.GetItemData("supermarketescalatorup")!.scriptParams = $"{(int)num},A,130,{There}";
        var escalator = SetUp<EscalatorItem>("supermarketescalatorup", "clothesshopescalatorup");
        var rider = place.Add(Person, x: 9);
        escalator.AttachItem(rider, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        // Starting at exactly 0,0 makes the expected numbers plain offsets along the path,
        // whatever the height of the figure.
        rider.SetLocalPosition(0, 0);
        RunUntilChange();
        Assert.Equal(x, rider.GetLocalPosition().X, 0.03f);
        Assert.Equal(y, rider.GetLocalPosition().Y, 0.03f);
        place.Run(16f);
        // Variants with null here have no height at which the way ends, so only their position at
        // the change is checked.
        if (lastHeight is { } height) Assert.Equal(height, rider.GetLocalPosition().Y, 0.001f);
        // Sixteen seconds after the request there must still be only one, with the other room
        // first and the number of the variant second.
        Assert.Equal([There, (int)num], (object[])Assert.Single(changes).Parameters!);
    }

    [Fact]
    public void The_finger_that_drops_a_rider_starts_the_ride_and_what_another_one_holds_falls()
    {
        Join("supermarketescalatorup", "clothesshopescalatorup");
        var escalator = SetUp<EscalatorItem>("supermarketescalatorup", "clothesshopescalatorup");
        var (rider, toy) = (place.Add(Person, x: 5), place.Add("teddy", x: 13));
        // A second finger holds the teddy at height 5 while the first drops the rider. The start
        // of the ride has to end that drag, or the toy would hang in the air with touches blocked.
        place.Hold(toy, 13, 5, finger: 1);
        place.Drop(rider, 9, 2.6f);
        Assert.Same(escalator, rider.parentItem);
        Assert.False(toy.isDrag);
        RunUntilChange();
        Assert.True(toy.GetPosition().Y < 3);
        AssertNothingLogged();
    }

    [Theory]
    [InlineData("supermarketescalatorup", "clothesshopescalatorup")]
    [InlineData("townhousestairs", "townhouseatticstairs")]
    public void The_family_that_is_sent_on_one_by_one_is_seen_side_by_side(string from, string to)
    {
        Join(from, to);
        SetUp<EscalatorItem>(from, to);
        string[] family = ["character7", "character23", "character4"];
        foreach (var id in family)
        {
            // Each round starts in the first room again, so the escalator is found anew. Those
            // sent earlier stay in the second room, where each newcomer has to find a free spot.
            place.Enter(Here);
            PutOn(Find(from), id);
            RunUntilChange();
            Arrive();
            place.Run(8f);
        }
        // At least 0.3 of each figure must be reachable, so nobody stands hidden behind the
        // others.
        Assert.All(family, id => Assert.InRange(Sight.ReachOf(Find(id)), 0.3f, 1));
    }

    [Theory]
    [InlineData("clothesshopescalatordown", "supermarketescalatordown")]
    [InlineData("supermarketescalatorup", "clothesshopescalatorup")]
    public void Whoever_goes_back_at_once_finds_nobody_whom_they_have_just_sent(string from, string to)
    {
        Join(from, to);
        PutOn(SetUp<EscalatorItem>(from, to), Person);
        RunUntilChange();
        Arrive();
        place.Run(1f);
        // After one second the rider is still on the escalator, so the player leaves in the middle
        // of the arrival.
        Assert.Equal(Find(to), Find(Person).parentItem);
        place.Scene.EndArrivals();
        place.Enter(Here);
        // In the room she left, she is in the storage box and not in the place. The room she was
        // sent to then has her standing free at the exit, although her arrival was cut short.
        Assert.True(Find(Person).InStorageBox());
        place.Enter(There);
        Assert.Null(Find(Person).parentItem);
        Assert.Equal(20, Find(Person).GetPosition().X, 0.1f);
    }

    /// <summary>Several hands put them on at once. The player waits until they are out, or leaves before.</summary>
    [Theory]
    [InlineData("clothesshopescalatordown", "supermarketescalatordown", 15)]
    [InlineData("clothesshopescalatordown", "supermarketescalatordown", 1)]
    [InlineData("supermarketescalatorup", "clothesshopescalatorup", 15)]
    [InlineData("townhousestairs", "townhouseatticstairs", 1)]
    public void Of_a_family_that_arrives_together_everybody_is_seen(string from, string to, float seconds)
    {
        Join(from, to);
        var escalator = SetUp<EscalatorItem>(from, to);
        string[] family = ["character7", "character23", "character4", "character1"];
        // They are attached directly, not dropped by a finger, since the first rider already
        // blocks touches and the others would come too late.
        foreach (var id in family)
            escalator.AttachItem(place.Add(id, x: 9, y: 3), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        RunUntilChange();
        Arrive();
        place.Run(seconds);
        // After 15 seconds the arrivals have had time to finish; after one second this call cuts
        // them short. In both cases nobody may end up covered by the others.
        place.Scene.EndArrivals();
        Assert.All(family, id => Assert.InRange(Sight.ReachOf(Find(id)), 0.3f, 1));
    }

    [Theory]
    [InlineData("clothesshopescalatordown", "supermarketescalatordown")]
    [InlineData("supermarketescalatorup", "clothesshopescalatorup")]
    public void Who_stands_before_it_keeps_nobody_from_riding(string from, string to)
    {
        Join(from, to);
        var escalator = SetUp<EscalatorItem>(from, to);
        // Three figures stand just below the escalator, in front of the one who is to ride. She is
        // dropped half a unit above its origin, and the wait for the change is the whole check.
        foreach (var below in (float[])[0.2f, 0.4f, 0.6f]) place.Add("character7", escalator.GetPosition().X, escalator.GetPosition().Y - below);
        var at = escalator.GetPosition().XY + new Vector2(0, 0.5f);
        place.Add("character23", at.X, at.Y).DropDown(at, needUpdateState: false);
        RunUntilChange();
    }

    [Fact]
    public void One_to_a_barred_place_says_no_and_its_rider_is_set_down_next_time()
    {
        // Join is not called here: the row keeps its own destination, 22, which is the place that
        // gets barred.
        Bar(22);
        PutOn(SetUp<EscalatorItem>("supermarketescalatorup", "clothesshopescalatorup"), Person);
        place.Run(3f);
        Assert.True(place.Scene.canTouch);
        Assert.Empty(changes);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        // The refused rider stays on the escalator until the room is entered again, which sets her
        // down.
        place.Enter(Here);
        Assert.Null(Find(Person).parentItem);
    }

    [Fact]
    public void The_secret_door_lets_people_through_only_while_it_is_open_and_opens_for_who_arrives()
    {
        Join("librarypassage", "museumpassage");
        // Both rooms get a door with the same id, each holding its own passage as a child. The
        // first room is entered once more afterwards, so that door and passage are built together
        // from what was saved.
        foreach (var (room, passage) in ((int, string)[])[(There, "museumpassage"), (Here, "librarypassage")])
        {
            place.Enter(room);
            place.Add("librarysecretdoor", x: 9, y: 2.1f).AttachItem(place.Add(passage, x: 9, y: 2.1f), DepthType.Ahead, BaseItem.AttachType.Place, true, -1);
        }
        place.Enter(Here);
        var door = Find<EscalatorDoorAItem>("librarysecretdoor");
        Assert.Null(PutOn(door, Toy).parentItem);
        var rider = PutOn(door, Person);
        // A closed door lets nobody through, whether person or thing. The next touch opens it, and
        // the same rider dropped again is taken.
        Assert.Null(rider.parentItem);
        door.QuicklyTouch(null);
        place.Run(1f);
        rider.DropDown(new(9, 2.6f));
        // A touch during the ride must not close the door on the rider, hence no animation may be
        // playing.
        door.QuicklyTouch(null);
        Assert.False(door.IsPlayAnim());
        RunUntilChange();
        Arrive();
        // The door on the far side is open for the arrival, and the rider is free and touchable
        // without any waiting.
        Assert.False(Find<EscalatorDoorAItem>("librarysecretdoor").IsClose());
        Assert.Null(Find(Person).parentItem);
        Assert.True(Find(Person).coll!.Enabled);
        AssertNothingLogged();
    }

    [Fact]
    public void The_chute_swallows_a_thing_which_waits_at_its_other_end()
    {
        var chute = SetUp<EscalatorItem>("postofficechute", "homechute");
        // The chute is the reverse of an escalator: it refuses the person and takes things.
        Assert.Null(PutOn(chute, Person, up: 2).parentItem);
        var parcel = PutOn(chute, "teddy", up: 2);
        place.Run(0.5f);
        Assert.False(parcel.Node.Active);
        Assert.Equal(1, place.TimesHeard("sound_bell_1"));
        // A posted thing goes without the player, so touches stay free and no change of place is
        // asked for.
        Assert.True(place.Scene.canTouch);
        PutOn(chute, "apple", up: 2);
        place.Run(1f);
        place.Enter(Here);
        // Coming back to the sending room must not make the swallowed parcel show again.
        Assert.False(Find("teddy").Node.Active);

        place.Enter(There);
        parcel = Find("teddy");
        Assert.True(parcel.Node.Active && parcel.coll!.Enabled);
        // At the other end it has to be whole again: active, touchable and at full height. The two
        // parcels lie 0.35 apart, so neither covers the other entirely.
        Assert.Equal(1, parcel.GetLocalScale().Y);
        Assert.Equal(2.38f, parcel.GetPosition().Y, 0.01f);
        Assert.Equal(0.35f, MathF.Abs(Find("apple").GetPosition().X - parcel.GetPosition().X), 0.01f);
        Assert.Empty(changes);
        AssertNothingLogged();
    }

    /// <summary>A child posts home all that the bee has brought, and leaves it where it comes out.</summary>
    [Fact]
    public void However_much_is_posted_it_lies_in_the_place_and_side_by_side()
    {
        const int parcels = 70;
        var chute = SetUp<EscalatorItem>("postofficechute", "homechute");
        for (var i = 0; i < parcels; i++) Post("teddy", chute);
        place.Enter(There);
        // Spots are compared exactly, so two parcels at the very same point would lower the
        // distinct count below 70.
        var spots = place.Scene.GetItemsById("teddy").ConvertAll(static parcel => parcel.GetPosition().XY);
        Assert.Equal(parcels, spots.Distinct().Count());
        Assert.All(spots, spot => Assert.InRange(spot.X, 0, place.Scene.GetMapBorder()));
    }

    /// <summary>A few have room on the cushion. Beside it stand buckets of paint, which would hide the others, and so would a beanbag.</summary>
    [Theory]
    [InlineData(20, "mugfox", "egg", "apple", "toycoin", "spoon", "banana", "cup", "teddy")]
    [InlineData(36, "strawberry", "banana", "crayons", "duck", "cactus", "stoolladybird", "drum", "beanbag", "platesun", "radio", "plantsunflower", "boxcard")]
    public void Whatever_is_posted_can_be_taken_at_home(int parcels, params string[] ids)
    {
        const int postOffice = 11, home = 1;
        place.Enter(postOffice);
        var chute = Find("postofficechute");
        // The ids are used in turn. With 20 parcels and 8 ids the first four come three times and
        // the rest twice; with 36 and 12 each comes three times.
        for (var i = 0; i < parcels; i++) Post(ids[i % ids.Length], chute);
        // The ids repeat and the items are built again in the other room, so the saved index is
        // what identifies each parcel there.
        var posted = chute.childItems.ConvertAll(static parcel => parcel.archiveData.index);
        place.Enter(home);
        Assert.Equal(parcels, posted.Count);
        Assert.All(posted, index =>
        {
            var parcel = place.Scene.GetItem(index)!;
            // Whether a finger can reach a parcel depends on what the camera shows, so the view is
            // moved to each one before asking.
            CameraManager.Instance.SetPositionX(parcel.GetPosition().X);
            place.Run(0.1f);
            Assert.NotNull(ItemTouchPoint.Of(parcel));
        });
    }

    /// <summary>Even the first one, which would lie on the cushion.</summary>
    [Fact]
    public void A_parcel_is_seen_though_somebody_stands_before_the_cushion()
    {
        const int postOffice = 11, home = 1;
        place.Enter(home);
        var cushion = Find("homechute").GetPosition();
        CameraManager.Instance.SetPositionX(cushion.X);
        // She is put before the cushion before anything is posted, so the parcel meets a cushion
        // that is already covered.
        place.Drop(place.Add("character7", cushion.X, y: 3), cushion.X, 2.2f);
        place.Enter(postOffice);
        Post("mugfox", Find("postofficechute"));
        place.Enter(home);
        CameraManager.Instance.SetPositionX(cushion.X);
        place.Run(0.1f);
        Assert.NotNull(ItemTouchPoint.Of(Find("mugfox")));
    }

    /// <summary>
    /// Attaches without a finger, so many parcels can be posted in a row without waiting for each
    /// to fall.
    /// </summary>
    void Post(string id, BaseItem chute) =>
        chute.AttachItem(place.Add(id, x: 9), DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);

    /// <summary>Their rows name the two rooms in place of their real places.</summary>
    static void Join(string here, string there)
    {
        foreach (var (id, other) in ((string, int)[])[(here, There), (there, Here)])
        {
            var row = Model.GetItemData(id)!;
            row.scriptParams = $"{row.scriptParams[..row.scriptParams.LastIndexOf(',')]},{other}";
        }
    }
}
