/*
 * Puts simulated fingers on items in a test place and checks what gets lifted, carried, dropped or
 * left alone. A test adds items by id, presses and moves fingers through TestPlace, and lets game
 * time pass with Run, since a hold needs frames with the finger down before it lifts something.
 * Finger numbers keep simultaneous touches apart; calls without one share the default finger.
 * xUnit builds a new instance for each test case, so every case gets its own place and disposes it
 * afterwards.
 */
namespace Brambletown.Game.Tests;

public sealed class SceneTouchTests : IDisposable
{
    /// <summary>
    /// Eleven touches still count as separate fingers. The palm test counts up to and including
    /// this number, which makes twelve, and then nothing may be lifted.
    /// </summary>
    const int Fingers = 11;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void Eleven_fingers_take_eleven_things_and_the_last_one_lies_on_top()
    {
        // The blocks stand 1.3 apart, from x 1.5 to 14.5, so that each finger has one of its own.
        var blocks = Enumerable.Range(0, Fingers).Select(i => place.Add("block", x: 1.5f + i * 1.3f)).ToArray();
        for (var finger = 0; finger < Fingers; finger++)
        {
            place.Press(blocks[finger], finger);
            // A frame after each press makes the fingers come down one after the other, from 0 to
            // 10. The order by depth checked below rests on that.
            place.Run(frames: 1);
        }
        for (var finger = 0; finger < Fingers; finger++) place.Move(new Vector2(2 + finger, 6), finger);
        place.Run(seconds: 1f);

        for (var finger = 0; finger < Fingers; finger++)
        {
            Assert.True(blocks[finger].isDrag);
            Assert.Equal(2 + finger, blocks[finger].GetPosition().X, 1);
        }
        // A lower depth is nearer to the viewer. Sorted by depth, block 10 must therefore come
        // first and block 0 last.
        Assert.Equal(blocks.Reverse(), blocks.OrderBy(block => block.Node.Depth));
        // Block 0 lies deepest of the eleven, so if it is in front of the storage box, the others
        // are too.
        Assert.True(blocks[0].Node.Depth < ZAxisConst.STORAGE_BOX_Z);

        for (var finger = 0; finger < Fingers; finger++) place.Release(finger);
        place.Run(frames: 1);
        Assert.DoesNotContain(blocks, block => block.isDrag);
    }

    [Fact]
    public void Furniture_lets_a_finger_through_to_what_stands_behind_it()
    {
        var (block, cupboard) = (place.Add("block", x: 3), place.Add("barecupboard", x: 3, y: 0.5f));
        // Makes sure that the cupboard really is in front. Otherwise the press would reach the
        // block anyway and the test would show nothing.
        Assert.True(cupboard.Node.Depth < block.Node.Depth);
        place.Hold(block, 6, 5);
        Assert.True(block.isDrag);
    }

    [Fact]
    public void A_tap_within_a_slow_frame_lifts_nothing()
    {
        var block = place.Add("block", x: 3);
        place.Press(block);
        place.Release();
        // The finger is already up when this single long frame runs, so its 0.7 seconds must not
        // count as holding. With the finger down, the same time is enough to lift a block in the
        // test with two hands.
        place.Host.Step(0.7f);
        Assert.False(block.isDrag);
    }

    /// <summary>Small hands press for a second. Else things climb to the far edge and onto tables, fall out of hands and are eaten.</summary>
    [Fact]
    public void A_trembling_finger_that_only_rests_leaves_everything_where_it_is()
    {
        var ida = place.Add<CharacterItem>("ida", x: 10, y: 2);
        var mouth = ItemTouchPoint.SlotOf(ida, ItemComponentTrigger.Type.Mouth)!.Bounds.Center;
        // The three cases are a block on the floor, a nut held in a hand and a nut right in front
        // of a mouth.
        BaseItem[] things = [place.Add("block", x: 3), place.Add("holdnut", x: 5), place.Add("eatnut", x: 7)];
        things[2].SetPosition(mouth.X, mouth.Y, ida.Node.Depth - 1);
        ida.AttachItem(things[1], DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1);
        foreach (var thing in things)
        {
            // Holder and place are noted before the press, to compare with afterwards. The finger
            // is kept in screen pixels because the trembling is measured in them.
            var (holder, where, finger) = (thing.parentItem, thing.Where(), ((Spot)ItemTouchPoint.Of(thing)!.Value).OnScreen);
            place.Press(Spot.Screen(finger.X, finger.Y));
            for (var step = 0; step < 10; step++)
            {
                place.Run(seconds: 0.1f);
                // The offset runs 0, 5, 10, 0 and so on, so the finger strays at most 10 pixels in
                // the second that the ten steps take.
                place.Move(Spot.Screen(finger.X + 5 * (step % 3), finger.Y));
            }
            Assert.True(thing.GetLocalScale().Y > 1, $"{thing.itemData.id} shows that it could be taken.");
            place.Release();
            // Gives the enlarged thing time to shrink back to scale 1 before it is compared.
            place.Run(seconds: 1);
            Assert.Equal((false, holder, 1), (thing.isDestroy, thing.parentItem, thing.GetLocalScale().Y));
            Assert.True(thing.StrayedFrom(where).Length() < 0.001f);
        }
    }

    [Fact]
    public void A_drum_sounds_under_a_thumb_that_presses_for_a_second()
    {
        var drum = place.Add("drum", x: 5);
        place.Press(drum.model!);
        place.Run(seconds: 1);
        place.Release();
        place.Run(seconds: 1);
        // One sound in all shows that neither the long press nor the lifting adds a second one,
        // and the missing parent that nobody has taken the drum.
        Assert.Equal((1, null), (place.TimesHeard(drum.itemData.quicklyClickSound![0]), drum.parentItem));
    }

    /// <summary>A drum sounds when the finger lifts, and a whistle when it comes down.</summary>
    [Theory]
    [InlineData("drum", "sound_toy_drum", 0.2f, 0.1f)]
    [InlineData("drum", "sound_toy_drum", 1, 0.1f)]
    [InlineData("drum", "sound_toy_drum", 3, 1)]
    [InlineData("policewhistle", "sound_fountain_peep", 1, 0.1f)]
    public void One_hand_rests_on_an_instrument_and_the_other_one_plays_it(string id, string sound, float rests, float taps)
    {
        var instrument = place.Add(id, x: 5);
        place.Press(instrument.model!, finger: 1);
        place.Run(rests);
        // Counted once the resting finger is down, so that a whistle's sound from that press isn't
        // taken for one of the three taps.
        var before = place.TimesHeard(sound);
        for (var tap = 0; tap < 3; tap++)
        {
            place.Tap(instrument.model!, seconds: taps);
            place.Run(seconds: 0.3f);
        }
        place.Release(finger: 1);
        // Leaves time for a late sound. If lifting the resting finger made the drum sound, the
        // count would be four higher instead of three.
        place.Run(seconds: 1);
        Assert.Equal(before + 3, place.TimesHeard(sound));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_belt_carries_on_is_held_back_by_a_finger_that_rests_on_it(bool isOnPlate)
    {
        var (belt, pear) = (place.Add("supermarketbelt", x: 8), place.Add("pear", x: 3));
        // The belt carries either the pear itself or a plate with the pear on it. The finger
        // touches the pear in both cases.
        var load = isOnPlate ? place.Add("platformitem67", x: 5) : pear;
        Put(load, belt);
        load.SetLocalPosition(2, 1);
        if (isOnPlate) Put(pear, load);
        place.Run(frames: 1);
        // The point is read once and the finger stays there. After two seconds the pear must still
        // be within 0.3 of it, although the belt runs on.
        var finger = ItemTouchPoint.Of(pear)!.Value;
        place.Press(finger);
        place.Run(seconds: 2);
        Assert.True(pear.isDrag);
        Assert.Equal(finger.X, pear.GetPosition().X, 0.3f);
    }

    /// <summary>Whoever is pressed a little too long would else be torn off, or lose what they hold.</summary>
    [Theory]
    [InlineData("rider")]
    [InlineData("drum")]
    [InlineData("teddy")]
    public void Who_and_what_is_on_a_ride_rides_on_under_a_finger_that_rests_and_comes_off_with_one_that_travels(string pressed)
    {
        Put(place.Add("cablecarchair1", x: 3), place.Add("cablecarchairlift", x: -14, y: 7));
        place.Enter(TestPlace.BareRoom);
        // The place has been entered anew, so the chair is looked up by its id instead of kept
        // from the call that added it.
        var (chair, rider, drum, teddy) = (place.Scene.GetItemById("cablecarchair1")!, place.Add("character7", x: 6), place.Add("drum", x: 6), place.Add("teddy", x: 6));
        // The teddy takes the chair itself, and the rider then stands on the ground with the drum.
        // In the other two cases the rider sits in the chair and the drum rides along in the hand.
        if (pressed == "teddy") Put(teddy, chair);
        else Put(rider, chair, BaseItem.AttachType.Sit);
        Put(drum, rider, BaseItem.AttachType.RightHandTake);
        var item = pressed switch { "rider" => rider, "drum" => drum, _ => teddy };
        place.Run(seconds: 1);

        var (from, holder) = (item.GetPosition().XY, item.parentItem);
        var finger = ((Spot)ItemTouchPoint.Of(item)!.Value).OnScreen;
        place.Press(Spot.Screen(finger.X, finger.Y));
        // Fifteen steps make 1.5 seconds of trembling by up to 10 pixels, which must not count as
        // travelling.
        for (var step = 0; step < 15; step++)
        {
            place.Run(seconds: 0.1f);
            place.Move(Spot.Screen(finger.X + 5 * (step % 3), finger.Y));
        }
        place.Release();
        place.Run(seconds: 1);
        Assert.Equal((holder, 1), (item.parentItem, item.GetLocalScale().Y));
        // Shows that the ride really went on meanwhile. On a ride that stood still, the check of
        // the holder would prove little.
        Assert.True(Vector2.Distance(from, item.GetPosition().XY) > 1);
        Assert.Equal(pressed == "drum" ? 1 : 0, place.TimesHeard(drum.itemData.quicklyClickSound![0]));

        // The ride has carried the item away, so the point to press is worked out again.
        place.Press(ItemTouchPoint.Of(item)!.Value);
        place.Run(seconds: 1);
        place.Move(new Vector2(6, 5));
        place.Run(frames: 1);
        Assert.Equal((true, null), (item.isDrag, item.parentItem));
    }

    [Theory]
    [InlineData("playgroundslide", BaseItem.MoveAnimType.Slide)]
    [InlineData("playgroundtrampoline", BaseItem.MoveAnimType.Bounce)]
    public void Who_slides_or_bounces_goes_on_under_a_finger_that_rests(string id, BaseItem.MoveAnimType motion)
    {
        var (ride, child) = (place.Add(id, x: 8, y: 1.5f), place.Add("character23", x: 3));
        // The highest collider of the platform tells where its surface is. The child starts 1
        // above it and falls onto it.
        var top = ride.model!.Find("Platform")!.GetComponentsInTree<Collider>().Max(collider => collider.Bounds.Max.Y);
        child.SetPosition(8, top + 1);
        child.DropDown(new(8, top + 1));
        // Waits until the motion has begun, for 200 frames at most. If it doesn't begin, the check
        // of the motion below fails instead of the test hanging.
        for (var frame = 0; frame < 200 && child.moveAnimType != motion; frame++) place.Run(frames: 1);
        place.Press(ItemTouchPoint.Of(child)!.Value);
        place.Run(seconds: 0.2f);
        Assert.Equal((false, motion), (child.isDrag, child.moveAnimType));
        place.Release();
    }

    static void Put(BaseItem item, BaseItem holder, BaseItem.AttachType how = BaseItem.AttachType.Place)
    {
        // Stops the test at once when the holder refuses the item, because what follows would then
        // press something that isn't held.
        Assert.True(holder.AttachItem(item, DepthType.Ahead, how, updatePosition: true, attachTypeIndex: -1));
        item.depthSystem.SortBaseNode();
    }

    /// <summary>A tablet is held at its edges.</summary>
    [Theory]
    [InlineData(1.5f, false)]
    [InlineData(8, true)]
    public void What_one_hand_holds_comes_along_when_the_other_one_moves_the_view_and_what_lies_under_a_thumb_stays(float x, bool comes)
    {
        var block = place.Add("block", x);
        place.Press(block);
        place.Run(seconds: 0.7f);
        // The second finger pulls the view 400 pixels to the left, so the camera goes right. The
        // block at x 8 must come along by more than 1, while the one at 1.5, under the thumb at
        // the edge, is let go.
        place.Drag(Spot.Screen(900, 600), Spot.Screen(500, 600), finger: 1);
        place.Run(seconds: 0.5f);
        Assert.Equal(comes, block.isDrag);
        place.Release();
        place.Run(seconds: 1);
        Assert.Equal((comes, 1), (block.GetPosition().X > x + 1, block.GetLocalScale().Y));
    }

    [Fact]
    public void A_whole_palm_takes_nothing()
    {
        var block = place.Add("block", x: 3);
        for (var finger = 0; finger <= Fingers; finger++) place.Press(block, finger);
        place.Run(seconds: 1f);
        Assert.False(block.isDrag);
    }

    [Fact]
    public void What_lies_below_a_screen_stays_where_it_is()
    {
        var block = place.Add("block", x: 3);
        // The image takes touches and is larger than the window, so a drag that starts anywhere
        // ends on it and not in the scene.
        var screen = new Node("Screen", UIManager.Instance.uiLayer).AddComponent<Image>();
        (screen.Box.Size, screen.TakesTouches) = (new(4000, 4000), true);
        place.Drag(block, new Vector2(8, 6));
        Assert.Equal(new(3, 1), block.GetPosition().XY);
        // The drag must not reach the view either: the camera is still at its left end.
        Assert.Equal(CameraManager.Instance.minX, CameraManager.Instance.GetPosition().X);
    }

    [Fact]
    public void A_thing_in_the_hand_moves_the_view_at_the_edge_and_comes_along()
    {
        var block = place.Add("block", x: 14);
        place.Press(block);
        place.Run(frames: 1);
        // This is 20 pixels from the right edge of a window 1280 wide. The finger then rests, and
        // the view has to move by itself.
        place.Move(Spot.Screen(1260, 300));
        place.Run(seconds: 1f);
        var camera = CameraManager.Instance.GetPosition().X;
        Assert.True(camera > 12);
        Assert.Equal(1260, Camera.Main!.WorldToScreen(block.GetPosition()).X, 40f);

        place.Move(Spot.Screen(640, 300));
        // One frame lets the scene notice that the finger has left the edge. From then on the
        // camera must stand still.
        place.Run(frames: 1);
        camera = CameraManager.Instance.GetPosition().X;
        place.Run(seconds: 1f);
        Assert.Equal(camera, CameraManager.Instance.GetPosition().X);
    }

    [Fact]
    public void A_finger_that_leaves_unseen_drops_what_it_held()
    {
        var block = place.Add("block", x: 3);
        place.Hold(block, 5, 6);
        // With touches switched off, the scene doesn't learn of the release and goes on holding
        // the block. It finds the finger gone in the first frame after they are switched on again.
        place.Scene.canTouch = false;
        place.Release();
        place.Run(frames: 5);
        Assert.True(block.isDrag);
        place.Scene.canTouch = true;
        place.Run(frames: 1);
        Assert.False(block.isDrag);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_finger_doesnt_reach_a_carried_necklace(bool fromTheStart)
    {
        var necklace = place.Add("necklace", x: 5);
        // The second finger is either there before the necklace is lifted or comes while it is
        // carried. Both ways it must change nothing.
        if (fromTheStart) place.Press(necklace, finger: 1);
        place.Hold(necklace, 8, 5);
        // The size of the collider while it is carried. A second finger that got through could
        // change it on coming or going.
        var carriedBox = necklace.coll!.Size;
        if (!fromTheStart) place.Press(necklace, finger: 1);
        place.Run(frames: 2);
        place.Release(finger: 1);
        place.Run(frames: 2);
        Assert.True(necklace.isDrag);
        Assert.Equal(carriedBox, necklace.coll.Size);
    }

    [Fact]
    public void A_long_press_that_the_game_ends_is_no_tap()
    {
        var lamp = place.Add("nightlamp", x: 3);
        place.Press(lamp);
        place.Run(seconds: 1f);
        // The game ends the touch here, not the finger. A lamp that took this for a tap would have
        // a state other than 0.
        place.Scene.ReleaseAllTouch();
        Assert.Equal(0, lamp.archiveData.state);
    }

    [Fact]
    public void A_tap_that_ends_all_touches_is_one_tap()
    {
        var lamp = place.Add("nightlamp", x: 3);
        var switches = 0;
        // As a lift's button does, by changing the place.
        GlobalEventSystem.Bind(GameEvent.OPEN_CLOSE_LAMP, _ =>
        {
            // The touches are ended while the tap is still being handled. If that counted as
            // another tap, the event would come again from within itself; the limit of 5 turns
            // endless recursion into a wrong count.
            if (++switches < 5) place.Scene.ReleaseAllTouch();
        });
        place.Tap(lamp);
        Assert.Equal(1, switches);
    }
}
