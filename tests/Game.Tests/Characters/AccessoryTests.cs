/*
 * Checks where accessories end up when a finger lets go of them on people, shelves or beside
 * counters. The tests put people and things into a TestPlace, move them by Give, Drop or Hold with
 * Move and Release, and let time run where something has to fall or settle. The result is read
 * from the thing's parentItem, its attachType, and the scale, depth and visibility of its parts. A
 * smaller Depth is nearer to the viewer. Each test gets a place of its own, which Dispose closes.
 */
namespace Brambletown.Game.Tests;

/// <summary>The town's own bags, wings and watches, on the town's own people.</summary>
public sealed class AccessoryTests : IDisposable
{
    const string GrownUp = "character7", Child = "character23", Backpack = "bodyitem84", Wings = "bodyitem8", Watch = "handitem26";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData(GrownUp, Backpack, 1)]
    [InlineData(Child, Backpack, 0.67f)]
    [InlineData(Child, Wings, 0.67f)]
    public void It_is_worn_before_and_behind_the_body_in_its_size_also_the_next_time(string who, string id, float size)
    {
        var (person, thing) = (place.Add<CharacterItem>(who, x: 10, y: 2), place.Add(id, x: 4, y: 2));
        place.Give(thing, person.body!.transform);
        // Kept as a bare position, to compare with the one after the room is entered again.
        var worn = thing.GetPosition().XY;
        AssertWorn();

        // The room is entered anew, so both are looked up again by id. AssertWorn reads these same
        // variables and then checks the new pair.
        place.Enter(TestPlace.BareRoom);
        (person, thing) = ((CharacterItem)place.Scene.GetItemById(who)!, place.Scene.GetItemById(id)!);
        AssertWorn();
        Assert.True(Vector2.Distance(worn, thing.GetPosition().XY) < 0.01f);

        void AssertWorn()
        {
            Assert.Same(person, thing.parentItem);
            Assert.Equal(size, thing.Node.Scale.Y, tolerance: 0.01f);
            Assert.True(thing.backMask!.Active);
            // The back part lies behind the back hair and the model before the shirt, so the body
            // is between the two.
            Assert.True(thing.backMask.Depth > person.backHair!.transform.Depth);
            Assert.True(thing.model!.Depth < person.body!.tops!.Depth);
        }
    }

    [Fact]
    public void Taken_from_a_child_a_backpack_lies_on_the_floor_as_large_as_ever()
    {
        var (child, pack) = (place.Add<CharacterItem>(Child, x: 10, y: 2), place.Add(Backpack, x: 4, y: 2));
        place.Give(pack, child.body!.transform);
        place.Drop(pack, 5, 3);
        // Gives it time to fall and come to rest.
        place.Run(2f);
        Assert.Null(pack.parentItem);
        // The child wore it at 0.67; that scale must not stay with it.
        Assert.Equal(1, pack.Node.Scale.Y, tolerance: 0.001f);
        // On the floor it shows its plain picture; the shape for wearing and the part behind the
        // body are both off.
        Assert.Equal((true, false, false), (pack.model!.GetComponent<SpriteRenderer>()!.Enabled, pack.model.Find("DragModel")!.Active, pack.backMask!.Active));
    }

    [Theory]
    [InlineData(GrownUp)]
    [InlineData(Child)]
    [InlineData("baby1")]
    public void What_is_let_go_about_where_it_was_worn_is_worn_again(string who)
    {
        var person = place.Add(who, x: 10, y: 2);
        foreach (var id in (string[])["faceiteme105l", "faceiteme105r", "bowlingpartyhat"])
        {
            var thing = place.Add(id, x: 4, y: 2);
            // The ids that begin with f go on the face, the party hat on the head.
            person.AttachItem(thing, DepthType.Front, id[0] == 'f' ? BaseItem.AttachType.PutFace : BaseItem.AttachType.PutHead, updatePosition: true, attachTypeIndex: -1);
            // Measured once, so that each try is aside from the same spot and small shifts don't
            // add up.
            var worn = thing.GetPosition().XY;
            // The last one is the other ear.
            foreach (var aside in (Vector2[])[new(0, 0), new(0.2f, 0), new(-0.2f, 0), new(0, 0.2f), new(-2 * thing.itemData.putFaceX, 0)])
            {
                var finger = new Vector2(4, 6);
                place.Hold(thing, finger.X, finger.Y);
                Assert.Null(thing.parentItem);
                // A held thing need not hang exactly at the finger, so the finger is sent by the
                // difference. If the thing is at (4, 5.5) under a finger at (4, 6) and belongs at
                // (10, 4), the finger goes to (10, 4.5).
                place.Move(finger + worn + aside - thing.GetPosition().XY);
                place.Run(0.7f);
                place.Release();
                place.Run(1f);
                Assert.Same(person, thing.parentItem);
            }
            // Clears the spot, so that the next thing isn't tried against this one.
            place.Scene.RemoveItem(thing, removeRelationship: true);
        }
    }

    [Theory]
    [InlineData("mushroomwoodbasket", "rubberduck")]
    [InlineData("fountainhat", "fountaincoin")]
    public void What_is_worn_upside_down_holds_nothing(string id, string content)
    {
        var (person, basket) = (place.Add<CharacterItem>(GrownUp, x: 10, y: 2), place.Add(id, x: 4, y: 2));
        BaseItem[] things = [place.Add(content, x: 4, y: 2.4f), place.Add(content, x: 4.1f, y: 2.4f), place.Add(content, x: 4.2f, y: 2.4f)];
        // Attached directly, so the basket surely holds three things before it is put on.
        foreach (var thing in things) basket.AttachItem(thing, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Give(basket, person.head!.transform);
        Assert.Same(person, basket.parentItem);
        // Turned over, it lets go of all three, and each must still be within reach rather than
        // hidden behind something.
        Assert.All(things, static thing => Assert.Equal((null, true), (thing.parentItem, Sight.ReachOf(thing) > 0.3f)));

        // It must not only lose its content but also refuse anything new while it is worn.
        place.Drop(things[0], basket.GetPosition().X, basket.GetPosition().Y);
        place.Run(1f);
        Assert.Empty(basket.childItems);

        basket.ReleaseFromParent();
        // Off the head it takes things again, so the refusal belongs to wearing it and not to the
        // basket.
        Assert.True(basket.CanAttatchItem(things[0]));
    }

    /// <summary>Of each kind one.</summary>
    [Theory]
    [InlineData("headitem113")]
    [InlineData("faceitemg9")]
    [InlineData("faceiteme105l")]
    [InlineData(Watch)]
    [InlineData("legitem4")]
    public void It_can_be_laid_onto_a_shelf_and_a_tap_on_it_is_heard(string id)
    {
        var (shelf, thing) = (place.Add("shelfcloud", x: 9, y: 5), place.Add(id, x: 4, y: 2));
        // Let go above the shelf, it has to come down onto it within the second that follows.
        place.Drop(thing, 9, 6);
        place.Run(1f);
        Assert.Same(shelf, thing.parentItem);
        place.Tap(thing.Node);
        // Exactly one sound: neither the landing nor the tap may play it a second time.
        Assert.Equal(1, place.TimesHeard(thing.itemData.quicklyClickSound![0]));
    }

    [Theory]
    [InlineData("headitem113")]
    [InlineData("faceiteme105r")]
    public void It_goes_to_whom_it_is_let_go_on_and_not_to_whoever_stands_beside_and_before_them(string id)
    {
        var (person, thing) = (place.Add<CharacterItem>(GrownUp, x: 10, y: 2), place.Add(id, x: 4, y: 2));
        // Stands a little to the right and lower, thus nearer to the viewer, and could catch the
        // thing first.
        place.Add("character4", x: 10.9f, y: 1.8f);
        var part = thing.itemData.canPutHead ? person.head!.transform : person.face!.transform;
        // An ear piece is worn putFaceX away from the middle of the face, so it is let go there;
        // the height is the middle of the part's collider.
        place.Drop(thing, part.Position.X + thing.itemData.putFaceX, part.GetComponent<Collider>()!.Bounds.Center.Y);
        Assert.Same(person, thing.parentItem);
    }

    [Theory]
    [InlineData("shoeshopfrogboot", "shopcounter", 0.8f, false)]
    [InlineData("shoes22", "shopcounter", 0.8f, false)]
    // A stage covers only the feet.
    [InlineData("shoes22", "clothesshopcatwalk", 0.56f, true)]
    public void Behind_a_counter_nobody_gets_shoes(string id, string before, float behind, bool isWorn)
    {
        var (person, shoes) = (place.Add<CharacterItem>(GrownUp, x: 10, y: 2), place.Add(id, x: 4, y: 2));
        // A smaller Y stands further in front, so the counter at 1.2 covers the legs, while the
        // catwalk at 1.44 leaves shoes possible.
        place.Add(before, x: 10, y: 2 - behind);
        place.Give(shoes, person.leftLeg!.GetAttachPoint()!);
        Assert.Equal(isWorn, shoes.parentItem == person);
    }

    [Theory]
    [InlineData(GrownUp)]
    [InlineData(Child)]
    public void Two_boots_let_go_at_one_leg_go_on_both_feet(string who)
    {
        var person = place.Add<CharacterItem>(who, x: 10, y: 2);
        BaseItem[] boots = [place.Add("shoeshopfrogboot", x: 4, y: 2), place.Add("shoeshopfrogboot", x: 6, y: 2)];
        // Both are let go at the left leg; the second finds it taken and has to go to the other.
        foreach (var boot in boots) place.Give(boot, person.leftLeg!.GetAttachPoint()!);
        // Sorted, because it doesn't matter which boot is on which foot, only that both feet have
        // one.
        Assert.Equal([BaseItem.AttachType.PutLeftLeg, BaseItem.AttachType.PutRightLeg], boots.Select(boot => boot.attachType).Order());
        // Both stand at the height of the person's own position, so neither foot hangs in the air.
        Assert.All(boots, boot => Assert.Equal(person.GetPosition().Y, boot.GetPosition().Y, tolerance: 0.05f));
    }

    /// <summary>She has come as a lighthouse.</summary>
    [Fact]
    public void Under_a_costume_without_legs_no_sock_vanishes()
    {
        var (girl, sock) = (place.Add<CharacterItem>("lighthousegirl", x: 10, y: 2), place.Add("sock", x: 4, y: 2));
        place.Give(sock, girl.leftLeg!.GetAttachPoint()!);
        // Only asks that the sock can be seen; whether she wears it is left open here.
        Assert.True(sock.Node.IsShown);
        girl.ChangeChildTops(place.Add<ChildClothingItem>("childclothing1", x: 14), needUpdateOperateTime: false);
        place.Give(sock, girl.leftLeg.GetAttachPoint()!);
        // In clothes with legs she wears it, and it is seen on her.
        Assert.Equal((girl, true), (sock.parentItem, sock.Node.IsShown));
    }

    [Theory]
    [InlineData(GrownUp)]
    [InlineData(Child)]
    public void A_watch_goes_round_the_wrist_and_leaves_the_hand_free(string who)
    {
        var (person, watch) = (place.Add<CharacterItem>(who, x: 10, y: 2), place.Add(Watch, x: 4, y: 2));
        var hand = person.leftHand!;
        place.Give(watch, hand.lowerArm!);
        // The watch sits on the left hand without being what the hand holds, so the hand can still
        // take something.
        Assert.Equal((BaseItem.AttachType.PutLeftHand, null), (watch.attachType, hand.takeItem));
        // Near the point where things are held, but not on it: that is the wrist.
        Assert.InRange(Vector2.Distance(watch.model!.Position.XY, hand.takePoint!.Position.XY), 0.08f, 0.2f);
        // The arm's depth lies between the watch's model and its back part, so the strap goes
        // round it.
        Assert.InRange(hand.lowerArm!.Depth, watch.model.Depth, watch.backMask!.Depth);
    }
}
