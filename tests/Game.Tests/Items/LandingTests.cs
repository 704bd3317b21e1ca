/*
 * Lets things and people go in a test place and checks where they come to rest, on what, and
 * whether they can still be seen there. Most tests add their items, call Drop, which also runs the
 * place until the fall is over, and then look at parentItem, position and depth. Two rules come up
 * throughout: a smaller Depth is nearer to the viewer, and on the floor so is a smaller Y. Sight
 * and Eyes tell how much of an item is left in view, so a landing counts as bad when it hides the
 * thing or somebody else. SitDownOn does the same for seats, where the way is worked out first.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

/// <summary>A thing is let go: where does it come to rest?</summary>
public sealed class LandingTests : IDisposable
{
    /// <summary>Longer than any fall in a room.</summary>
    const float Fallen = 2;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void Over_a_bench_it_lands_on_the_seat_with_one_sound()
    {
        var (bench, block) = (place.Add("barebench", x: 10), place.Add("block", x: 5));
        Drop(block, 10, 6);

        Assert.Same(bench, block.parentItem);
        // The seat is 2 above the bench's own position. A bench that stands at 2 therefore carries
        // its block at 4, as the test about moving a loaded bench shows.
        Assert.Equal(3, block.GetPosition().Y, 3);
        Assert.Equal(1, place.TimesHeard("sound_put_down"));
        Assert.True(block.IsStatic());
        Assert.True(block.Node.Depth < bench.Node.Depth, "It is drawn over what it stands on.");
    }

    [Fact]
    public void Over_nothing_it_lands_on_the_floor()
    {
        var block = place.Add("block", x: 5);
        Drop(block, 8, 7);
        Assert.Null(block.parentItem);
        Assert.Equal(2, block.GetPosition().Y, 3);
        // The saved height has to follow the landing too, as the archive data is kept apart from
        // the position on the screen.
        Assert.Equal(2, block.archiveData.y, 3);
    }

    [Theory]
    [InlineData("duckpondmoss", true)]
    [InlineData("farmtable", true)]
    [InlineData("stoolstump", false)]
    public void Of_two_ducks_on_one_spot_of_a_boat_both_are_seen_and_a_full_stool_takes_the_second_too(string id, bool hasRoom)
    {
        var board = place.Add(id, x: 10);
        BaseItem[] ducks = [place.Add("rubberduck", x: 3), place.Add("rubberduck", x: 5)];
        foreach (var duck in ducks) Drop(duck, 10, 4);
        Assert.All(ducks, duck => Assert.Same(board, duck.parentItem));
        // This compares both ways: on the stool the first duck must really be covered by the
        // second, so a stool that suddenly had room would fail here as well.
        Assert.Equal(hasRoom, Sight.ReachOf(ducks[0]) > 0.3f);
    }

    [Fact]
    public void Of_five_ducks_on_one_spot_of_a_table_none_vanishes()
    {
        place.Add("table", x: 10);
        BaseItem[] ducks = [.. Enumerable.Range(1, 5).Select(i => place.Add("rubberduck", x: i))];
        foreach (var duck in ducks) Drop(duck, 10, 4);
        Assert.All(ducks, static duck => Assert.True(Sight.ReachOf(duck) > 0.3f));
    }

    /// <summary>On walls and in water the lower one is nearer, and that is mostly the larger one.</summary>
    [Theory]
    [InlineData("picturewall", 10, "hospitaleyechart", 5, "drawingcat")]
    [InlineData("waterfallpool", 1, "waterfallring", 2, "apple")]
    public void A_drawing_that_is_held_to_a_poster_hangs_before_it_and_fruit_swims_before_a_ring(string id, float y, string large, float height, string small)
    {
        var (home, other, thing) = (place.Add(id, x: 10, y), place.Add(large, x: 3), place.Add(small, x: 5));
        Drop(other, 10, height);
        // The small thing is let go right at the middle of the large one, where it would be hidden
        // if it came to lie behind.
        var middle = ItemTouchPoint.MiddleOf(other);
        Drop(thing, middle.X, middle.Y);
        Assert.Equal((home, home), (other.parentItem, thing.parentItem));
        Assert.True(Eyes.See(thing).Share > 0.3f);
    }

    [Fact]
    public void Behind_others_nobody_vanishes()
    {
        var (tall, small) = (place.Add("character7", x: 8, y: 1.5f), place.Add("baby1", x: 3));

        Drop(small, 8, 6);
        // The grown-up stands at 1.5, so the baby has to go lower than that instead of stopping at
        // the usual 2.
        Assert.True(small.GetPosition().Y < tall.GetPosition().Y, "A baby comes to stand before a grown-up.");

        Drop(small, 9, 6);
        // One unit to the side there is nobody to vanish behind, and the baby lands at the usual
        // height again.
        Assert.Equal(2, small.GetPosition().Y, 3);

        Drop(small, 3, 1);
        var other = place.Add("character4", x: 5);
        Drop(other, 8, 6);
        // Another grown-up at the same spot moves aside instead, far enough to be told apart but
        // not so far that it seems to jump.
        Assert.InRange(MathF.Abs(other.GetPosition().X - tall.GetPosition().X), 0.2f, 0.9f);
    }

    [Fact]
    public void A_baby_that_is_let_go_a_little_behind_a_girl_comes_forward()
    {
        place.Enter(96);
        var (girl, baby) = (place.Add("schoolida", x: 44.7f, y: 1.2f), place.Add("baby1", x: 42));
        baby.SetPosition(44.7f, 1.5f);
        baby.DropDown(baby.GetPosition().XY, needUpdateState: false);
        // The depths are read without running the place in between, so the order is sorted by hand
        // first.
        baby.depthSystem.SortBaseNode();
        Assert.True(baby.Node.Depth < girl.Node.Depth);
    }

    [Theory]
    [InlineData("supermarketcheckout", "character7", "character4")]
    [InlineData("hospitallift", "character23", "character7")]
    [InlineData("hospitallift", "character7", "character4", "bakeryseller")]
    [InlineData("skateparkrun", "character7", "character4")]
    public void All_who_are_let_go_at_one_spot_of_a_counter_a_lift_or_a_ramp_are_seen(string id, params string[] people)
    {
        const float enough = 0.3f;
        place.Add(id, x: 12);
        for (var i = 0; i < people.Length; i++) Drop(place.Add(people[i], x: 3 + i), 12, 5);
        // Whoever came first keeps the spot at 12, so it is the later ones who have to make way.
        Assert.Equal(12, place.Scene.GetItemById(people[0])!.GetPosition().X, 2);
        AssertSeen();
        place.Enter(TestPlace.BareRoom);
        AssertSeen();

        // People are looked up by id on each call, because the check runs a second time after the
        // room was entered anew and must look at those who are in it then.
        void AssertSeen() => Assert.All(people.Select(place.Scene.GetItemById), person =>
        {
            Assert.Equal(id, person!.parentItem?.itemData.id);
            Assert.InRange(Sight.ReachOf(person), enough, 1);
        });
    }

    [Fact]
    public void At_the_picture_board_the_boy_looks_out_beside_the_woman()
    {
        place.Add("photoboard", x: 12);
        BaseItem[] people = [place.Add("character14", x: 3), place.Add("character28", x: 5)];
        foreach (var person in people) Drop(person, 11.2f, 3);
        Assert.All(people, static person => Assert.True(Sight.ReachOf(person) > 0.3f));
    }

    [Fact]
    public void What_is_let_go_over_a_bench_stands_there_while_somebody_is_carried_past()
    {
        var (bench, block, child) = (place.Add("barebench", x: 10), place.Add("block", x: 5), place.Add("character7", x: 3));
        // The child stays in the hand over the bench, held by another finger. Somebody who is
        // being carried must not count as standing in the way of the block.
        place.Hold(child, 10, 2, finger: 1);
        Drop(block, 10, 3.2f);
        Assert.Same(bench, block.parentItem);
    }

    [Fact]
    public void On_a_bench_the_second_moves_up()
    {
        var sofa = place.Add("sofa", x: 12);
        BaseItem[] people = [place.Add("character7", x: 3), place.Add("character4", x: 5)];
        foreach (var person in people) Assert.Same(sofa, SitDownOn(sofa, person));
        // The lower limit keeps the two from sitting in one another, the upper one keeps the
        // second close to where it was let go.
        Assert.InRange(MathF.Abs(people[0].GetPosition().X - people[1].GetPosition().X), 0.4f, 1);
    }

    [Theory]
    [InlineData("sofa")]
    [InlineData("benchdog")]
    [InlineData("boatyardmelon")]
    public void Two_grown_ups_and_a_child_sit_beside_each_other(string id)
    {
        var seat = place.Add(id, x: 12);
        BaseItem[] people = [place.Add("character7", x: 3), place.Add("character4", x: 5), place.Add("character23", x: 7)];
        // The check itself seats them, one after the other. How much is seen of each is asked in a
        // second round, when all three sit, because a later one may cover an earlier one.
        Assert.All(people, person => Assert.Same(seat, SitDownOn(seat, person)));
        Assert.All(people, person => Assert.True(Sight.ReachOf(person) > 0.2f));
    }

    [Fact]
    public void In_a_small_lift_two_grown_ups_stand_well_apart()
    {
        var cradle = place.Add("firestationcradle", x: 12);
        BaseItem[] people = [place.Add("character7", x: 3), place.Add("character4", x: 5)];
        foreach (var person in people)
        {
            var way = ItemTouchPoint.WayOnto(person, cradle);
            // Both are let go 0.2 to the left of the way onto the cradle, so they aim at the same
            // spot and have to be moved apart by the landing.
            Drop(person, person.GetPosition().X + way.X - 0.2f, person.GetPosition().Y + way.Y);
            Assert.Same(cradle, person.parentItem);
        }
        Assert.All(people, person => Assert.True(Sight.ReachOf(person) > 0.5f));
    }

    [Fact]
    public void Whoever_is_let_go_before_somebody_who_sits_leaves_half_of_them_in_sight()
    {
        var (chair, sitter, other) = (place.Add("chairbear", x: 12, y: 1.4f), place.Add("character7", x: 3), place.Add("character4", x: 5));
        Assert.Same(chair, SitDownOn(chair, sitter));
        // At 0.8 the other one is lower than the chair at 1.4 and so nearer to the viewer, right
        // before the sitter.
        Drop(other, sitter.GetPosition().X, 0.8f);
        Assert.True(Sight.ReachOf(sitter) > 0.5f);
    }

    [Fact]
    public void A_sledge_for_two_refuses_the_third_who_would_vanish_behind_them()
    {
        var sledge = place.Add("sledgehillsledge", x: 12);
        BaseItem[] people = [place.Add("character23", x: 3), place.Add("character7", x: 5), place.Add("character4", x: 7)];
        // The people are seated while the list is compared, in their order. The third gets null,
        // which means that no seat took them and they stand on their own.
        Assert.Equal([sledge, sledge, null], people.Select(person => SitDownOn(sledge, person)));
        // The grown-up came later, but is larger.
        Assert.All(people, person => Assert.True(Sight.ReachOf(person) > 0.3f));
    }

    [Theory]
    [InlineData("chairbear", "character23", false)]
    [InlineData("chairbear", "baby1", false)]
    [InlineData("sofa", "character23", true)]
    [InlineData("sofa", "baby1", true)]
    public void Nobody_sits_down_behind_somebody_who_stands_there(string id, string who, bool hasRoomBeside)
    {
        var (seat, small) = (place.Add(id, x: 12, y: 1.8f), place.Add(who, x: 3));
        place.Add("character7", x: 12, y: 1.7f);
        // The one who stands at 1.7 is just before the seat at 1.8. A chair has no place beside
        // them and must refuse, while on the sofa the newcomer moves along and sits.
        Assert.Equal(hasRoomBeside ? seat : null, SitDownOn(seat, small));
        Assert.True(Sight.ReachOf(small) > 0.3f);
    }

    [Fact]
    public void A_baby_sits_down_beside_the_teddy_and_not_behind_it()
    {
        var (sofa, teddy, baby) = (place.Add("sofa", x: 12), place.Add("teddy", x: 3), place.Add("baby1", x: 5));
        Drop(teddy, 12, 4);
        // The parts of a tuple are worked out from left to right, so the teddy's seat is read
        // before the baby sits down.
        Assert.Equal((sofa, sofa), (teddy.parentItem, SitDownOn(sofa, baby)));
        Assert.True(Sight.ReachOf(baby) > 0.5f);
    }

    /// <summary>Of a child there would be only hair behind the toy shop's.</summary>
    [Theory]
    [InlineData("character7", "shopcounter", true)]
    [InlineData("character23", "shopcounter", false)]
    [InlineData("character23", "cafetable", true)]
    public void Whoever_looks_over_a_counter_stays_behind_it(string who, string id, bool stays)
    {
        var (counter, person) = (place.Add(id, x: 12, y: 0.8f), place.Add(who, x: 3));
        // Let go at 1.2, the person is higher than the counter at 0.8 and would stand behind it.
        // Whoever is too small to look over it has to end up with a smaller depth than the
        // counter.
        Drop(person, 12, 1.2f);
        Assert.Equal(stays, person.Node.Depth > counter.Node.Depth);
        Assert.True(Sight.ReachOf(person) > 0.3f);
    }

    /// <summary>They stand close, as for a family picture, and the cup is let go before the child's face.</summary>
    [Fact]
    public void A_hand_takes_no_cup_that_would_be_gone_behind_a_childs_head()
    {
        var (cup, adult) = (place.Add("cup", x: 3), place.Add<CharacterItem>("character7", x: 10, y: 1.5f));
        // At 1.4 the child is a little nearer than the adult at 1.5, and its head is close to the
        // adult's hand.
        place.Add("character23", x: 11, y: 1.4f);
        place.Give(cup, adult.rightHand!.lowerArm!);
        Assert.NotSame(adult, cup.parentItem);
        Assert.True(Sight.ReachOf(cup) > 0.3f);
    }

    /// <summary>
    /// Lets a person go where they would sit on the seat and gives back what took them, or null if
    /// nothing did. WayOnto is a distance and not a place, so it is added to where the person is
    /// now.
    /// </summary>
    BaseItem? SitDownOn(BaseItem seat, BaseItem person)
    {
        var way = ItemTouchPoint.WayOnto(person, seat);
        Drop(person, person.GetPosition().X + way.X, person.GetPosition().Y + way.Y);
        return person.parentItem;
    }

    [Fact]
    public void What_is_let_go_over_a_sleeper_lies_on_them()
    {
        var (lounger, sleeper, duck) = (place.Add("lounger", x: 10), place.Add("character7", x: 3), place.Add("rubberduck", x: 5));
        // The sleeper is attached directly, as this test is not about how they got there.
        // AttachItem tells whether it worked, and without that the rest would prove nothing.
        Assert.True(lounger.AttachItem(sleeper, DepthType.Front, CharacterItem.WayToLieOn(lounger), updatePosition: true, attachTypeIndex: -1));
        Drop(duck, 10, 3);
        // The duck belongs to the lounger and not to the sleeper. That it lies on them shows only
        // in its smaller depth.
        Assert.Same(lounger, duck.parentItem);
        Assert.True(duck.Node.Depth < sleeper.Node.Depth);
    }

    /// <summary>A spring at the wall may do that, and itself stand where the floor would be found.</summary>
    [Theory]
    [InlineData(-4)]
    [InlineData(34)]
    public void Flung_out_of_the_place_they_come_back_into_it(float x)
    {
        var person = place.Add("character7", x: 3);
        person.SetPosition(x, 1);
        // DropDown is called on the person itself, so the start outside the room is kept: 4 before
        // its left end, or 4 beyond its width of 30.
        person.DropDown(person.GetPosition().XY, checkAmount: int.MaxValue);
        place.Run(2f);
        Assert.InRange(person.GetPosition().X, 0.3f, place.Scene.GetMapBorder() - 0.3f);
    }

    [Fact]
    public void It_comes_down_wholly_on_the_seat_when_only_its_edge_was_over_it()
    {
        var (bench, block) = (place.Add("barebench", x: 10), place.Add("block", x: 5));
        Drop(block, 12.2f, 3.1f);
        Assert.Same(bench, block.parentItem);
        // Let go 2.2 beside the bench's middle, the block is drawn in to 1.5, where it has the
        // whole seat under it.
        Assert.Equal(11.5f, block.GetPosition().X, 2);
    }

    [Fact]
    public void What_is_too_wide_for_the_seat_falls_past_it()
    {
        var (_, block) = (place.Add("barebench", x: 10), place.Add("longblock", x: 4));
        Drop(block, 10, 4);
        Assert.Null(block.parentItem);
        Assert.Equal(2, block.GetPosition().Y, 3);
    }

    [Fact]
    public void A_hook_takes_one_thing_before_the_bench_does()
    {
        var (bench, hook) = (place.Add("barebench", x: 10), place.Add("barehook", x: 10, y: 3.5f));
        var (first, second) = (place.Add("block", x: 3), place.Add("blueblock", x: 5));
        Drop(first, 10, 3.2f);
        // The same spot as before, but the hook is taken now, so the bench below is next in turn.
        Drop(second, 10, 3.2f);

        Assert.Same(hook, first.parentItem);
        Assert.Equal(AttachType.PlaceUpperPoint, first.attachType);
        Assert.Equal(2.5f, first.GetPosition().Y, 3);
        Assert.Same(bench, second.parentItem);
    }

    [Fact]
    public void It_takes_along_what_stands_on_it()
    {
        var (bench, block) = (place.Add("barebench", x: 10), place.Add("block", x: 5));
        Drop(block, 10, 5);
        // The bench has to be made movable and given a body before it can be dropped like any
        // other thing.
        bench.canDrag = true;
        bench.Node.AddComponent<Engine.Body>();
        Drop(bench, 6, 6);

        Assert.Equal(2, bench.GetPosition().Y, 3);
        Assert.Same(bench, block.parentItem);
        Assert.Equal(4, block.GetPosition().Y, 3);
    }

    [Theory]
    [InlineData("barecotleft", AttachType.LieLeftPlace)]
    [InlineData("barecotright", AttachType.LieRightPlace)]
    public void A_baby_is_laid_into_a_cot_and_nobody_else_is(string id, AttachType kind)
    {
        var (cot, block) = (place.Add(id, x: 10), place.Add("block", x: 3));
        var baby = place.Add("block", x: 5);
        // The baby is a block as well, with only its item data exchanged. So it can be nothing but
        // the script type that decides who is laid down and who is merely placed.
        baby.archiveData.itemData = new() { scriptType = ItemScriptTypeConst.BABY, canDrag = true };
        Drop(baby, 10, 3.1f);
        Drop(block, 11, 3.1f);
        Assert.Equal((cot, kind), (baby.parentItem, baby.attachType));
        Assert.Equal((cot, AttachType.Place), (block.parentItem, block.attachType));
    }

    [Fact]
    public void Nothing_comes_to_rest_behind_a_cupboard()
    {
        var (bench, block) = (place.Add("barebench", x: 10), place.Add("block", x: 3));
        place.Add("barecupboard", x: 10, y: 0.5f);
        Drop(block, 10, 4);
        // The bench is behind the cupboard, so its seat is no place to land although the block
        // falls right over it. The block goes on to just under the cupboard's foot: 0.5 - 0.01 =
        // 0.49.
        Assert.NotSame(bench, block.parentItem);
        // The area ends 1 above the cupboard's foot, and there the block would still be behind it.
        Assert.Equal(0.49f, block.GetPosition().Y, 3);
    }

    [Fact]
    public void A_card_table_comes_out_from_behind_the_billiards()
    {
        // That stays where it is, so nobody would ever find the other one again.
        place.Add("bowlingbilliards", x: 10);
        var cards = place.Add("bowlingcardtable", x: 3);
        Drop(cards, 10, 1.5f);
        // There must be a point left where the cards can be touched, which is asked here instead
        // of a certain position.
        Assert.NotNull(ItemTouchPoint.Of(cards));
    }

    [Fact]
    public void What_is_handed_out_behind_a_cupboard_lies_side_by_side_before_it()
    {
        place.Add("barecupboard", x: 10, y: 0.5f);
        BaseItem[] blocks = [place.Add("block", x: 3), place.Add("block", x: 5)];
        foreach (var block in blocks)
        {
            // With this the block counts as handed out by another item. It is then dropped by
            // itself and not from a finger, both times from the same point.
            block.archiveData.createParentIndex = "maker";
            block.SetPosition(10, 4);
            block.DropDown(new(10, 4));
            place.Run(Fallen);
        }
        Assert.InRange(MathF.Abs(blocks[0].GetPosition().X - blocks[1].GetPosition().X), 0.1f, 1);
    }

    [Fact]
    public void Whoever_comes_back_finds_all_as_it_was_and_on_the_bench_what_was_in_the_air()
    {
        place.Add("barebench", x: 9);
        place.Add("barehook", x: 9, y: 6);
        place.Add("barepool", x: 15);
        string[] ids = ["block", "blueblock", "greenblock", "leadblock"];
        var blocks = ids.Select((id, i) => place.Add(id, x: 2 + i)).ToList();
        Drop(blocks[0], 9, 6);
        Drop(blocks[1], 14, 5);
        Drop(blocks[2], 13, 5);
        place.Drop(blocks[3], 9, 9);
        // A tenth of a second is too short for the fall from 9, so the last block is still in the
        // air when the room is left.
        place.Run(0.1f);
        Assert.False(blocks[3].IsStatic());
        // The list has to be made now. Left as a lazy query, it would be worked out after the room
        // was entered again and be compared with itself.
        var before = ids[..3].Select(Describe).ToList();

        place.Enter(TestPlace.BareRoom);
        Assert.Equal(before, ids[..3].Select(Describe));
        // The block that was falling is not put back into the air but is found at rest on the seat
        // below.
        Assert.Equal(("barebench", 9, 3, false), Describe("leadblock"));
        Assert.True(place.Scene.GetItemById("leadblock")!.IsStatic());

        (string?, float, float, bool) Describe(string id)
        {
            // Looked up by id each time, so that after coming back the item in the room is
            // described and not the one from before.
            var item = place.Scene.GetItemById(id)!;
            return (item.parentItem?.itemData.id, MathF.Round(item.GetPosition().X, 2), MathF.Round(item.GetPosition().Y, 2), item.inWater);
        }
    }

    /// <summary>
    /// Lets an item go and waits until it lies still. A test that needs it in the air calls
    /// place.Drop and runs a shorter time itself.
    /// </summary>
    void Drop(BaseItem item, float x, float y)
    {
        place.Drop(item, x, y);
        place.Run(Fallen);
    }
}
