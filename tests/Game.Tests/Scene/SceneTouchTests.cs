namespace Brambletown.Game.Tests;

public sealed class SceneTouchTests : IDisposable
{
    const int Fingers = 11;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void Eleven_fingers_take_eleven_things_and_the_last_one_lies_on_top()
    {
        var blocks = Enumerable.Range(0, Fingers).Select(i => place.Add("block", x: 1.5f + i * 1.3f)).ToArray();
        for (var finger = 0; finger < Fingers; finger++)
        {
            place.Press(blocks[finger], finger);
            place.Run(frames: 1);
        }
        for (var finger = 0; finger < Fingers; finger++) place.Move(new Vector2(2 + finger, 6), finger);
        place.Run(seconds: 1f);

        for (var finger = 0; finger < Fingers; finger++)
        {
            Assert.True(blocks[finger].isDrag);
            Assert.Equal(2 + finger, blocks[finger].GetPosition().X, 1);
        }
        Assert.Equal(blocks.Reverse(), blocks.OrderBy(block => block.Node.Depth));
        Assert.True(blocks[0].Node.Depth < ZAxisConst.STORAGE_BOX_Z);

        for (var finger = 0; finger < Fingers; finger++) place.Release(finger);
        place.Run(frames: 1);
        Assert.DoesNotContain(blocks, block => block.isDrag);
    }

    [Fact]
    public void Furniture_lets_a_finger_through_to_what_stands_behind_it()
    {
        var (block, cupboard) = (place.Add("block", x: 3), place.Add("barecupboard", x: 3, y: 0.5f));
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
        place.Host.Step(0.7f);
        Assert.False(block.isDrag);
    }

    /// <summary>Small hands press for a second. Else things climb to the far edge and onto tables, fall out of hands and are eaten.</summary>
    [Fact]
    public void A_trembling_finger_that_only_rests_leaves_everything_where_it_is()
    {
        var ida = place.Add<CharacterItem>("ida", x: 10, y: 2);
        var mouth = ItemTouchPoint.SlotOf(ida, ItemComponentTrigger.Type.Mouth)!.Bounds.Center;
        BaseItem[] things = [place.Add("block", x: 3), place.Add("holdnut", x: 5), place.Add("eatnut", x: 7)];
        things[2].SetPosition(mouth.X, mouth.Y, ida.Node.Depth - 1);
        ida.AttachItem(things[1], DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1);
        foreach (var thing in things)
        {
            var (holder, where, finger) = (thing.parentItem, thing.Where(), ((Spot)ItemTouchPoint.Of(thing)!.Value).OnScreen);
            place.Press(Spot.Screen(finger.X, finger.Y));
            for (var step = 0; step < 10; step++)
            {
                place.Run(seconds: 0.1f);
                place.Move(Spot.Screen(finger.X + 5 * (step % 3), finger.Y));
            }
            Assert.True(thing.GetLocalScale().Y > 1, $"{thing.itemData.id} shows that it could be taken.");
            place.Release();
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
        Assert.Equal((1, null), (place.TimesHeard(drum.itemData.quicklyClickSound![0]), drum.parentItem));
    }

    [Fact]
    public void What_a_belt_carries_on_is_held_back_by_a_finger_that_rests_on_it()
    {
        var (belt, pear) = (place.Add("supermarketbelt", x: 8), place.Add("pear", x: 3));
        belt.AttachItem(pear, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        pear.SetLocalPosition(2, 1);
        place.Run(frames: 1);
        var finger = pear.model!.Position.XY;
        place.Press(finger);
        place.Run(seconds: 2);
        Assert.True(pear.isDrag);
        Assert.Equal(finger.X, pear.GetPosition().X, 0.1f);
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
        var screen = new Node("Screen", UIManager.Instance.uiLayer).AddComponent<Image>();
        (screen.Box.Size, screen.TakesTouches) = (new(4000, 4000), true);
        place.Drag(block, new Vector2(8, 6));
        Assert.Equal(new(3, 1), block.GetPosition().XY);
        Assert.Equal(CameraManager.Instance.minX, CameraManager.Instance.GetPosition().X);
    }

    [Fact]
    public void A_thing_in_the_hand_moves_the_view_at_the_edge_and_comes_along()
    {
        var block = place.Add("block", x: 14);
        place.Press(block);
        place.Run(frames: 1);
        place.Move(Spot.Screen(1260, 300));
        place.Run(seconds: 1f);
        var camera = CameraManager.Instance.GetPosition().X;
        Assert.True(camera > 12);
        Assert.Equal(1260, Camera.Main!.WorldToScreen(block.GetPosition()).X, 40f);

        place.Move(Spot.Screen(640, 300));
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
        if (fromTheStart) place.Press(necklace, finger: 1);
        place.Hold(necklace, 8, 5);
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
            if (++switches < 5) place.Scene.ReleaseAllTouch();
        });
        place.Tap(lamp);
        Assert.Equal(1, switches);
    }
}
