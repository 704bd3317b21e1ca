/*
 * Pushes, taps, turns and reloads cameras and compares their pictures with what the screens show.
 * A push moves a camera along its range, while a tap switches it, and both position and switch
 * have to survive a reload. A studio camera needs a display in the scene, so the tests reload it
 * after adding one. A monitor takes its picture from a camera, and a second monitor repeats what
 * the first one shows.
 */
namespace Brambletown.Game.Tests;

/// <summary>Cameras whose pictures are live, and the screens that show them.</summary>
public sealed class LiveCameraTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static bool IsSeen(BaseItem item, string path) => item.model!.Find(path)!.Active;

    /// <summary>
    /// The view can stand elsewhere than the item, because it is kept inside the place.
    /// </summary>
    static float ViewX(LiveCameraItem camera) => camera.myCamera!.Node.Position.X;

    /// <summary>As short as a tap, and none all the same.</summary>
    void Push(BaseItem item, float toX)
    {
        // Three frames in all, so only the distance moved tells this from a tap.
        place.Press(item.model!);
        place.Run(frames: 1);
        place.Move(new Vector2(toX, 2));
        place.Run(frames: 2);
        place.Release();
    }

    [Fact]
    public void A_studio_camera_feeds_its_display_until_it_is_switched_off_and_stays_off()
    {
        var camera = place.Add<CameraIItem>("photographerchameleon", x: 10);
        place.Add("photographerpeacock", x: 4);
        camera = place.Reload(camera);
        // A function and not a variable, since the display has to be found again after each
        // reload.
        DisplayerDataItem Display() => place.Scene.GetAllItem().OfType<DisplayerDataItem>().Single();
        // The display uses the very texture the camera draws into, so its picture changes without
        // being copied.
        Assert.Same(camera.myCamera!.Target, Display().model!.GetComponent<SpriteRenderer>()!.Sprite!.Texture);
        Assert.Equal((true, false, false), (IsSeen(camera, "Plane"), IsSeen(camera, "BackMask"), IsSeen(Display(), "BG")));

        place.Tap(camera);
        // Both entries are made before the first pass, so the reload has already happened when the
        // first camera is checked.
        foreach (var off in new[] { camera, place.Reload(camera) })
        {
            Assert.Equal((false, false, true), (IsSeen(off, "Plane"), off.myCamera!.Node.Active, IsSeen(off, "BackMask")));
            Assert.True(IsSeen(Display(), "BG"));
        }
        // One sound for the one tap: coming back switched off makes none.
        Assert.Equal(1, place.TimesHeard(AudioConst.BTN_1));
    }

    [Fact]
    public void Only_with_a_display_can_it_be_pushed_and_not_beyond_its_ends()
    {
        var camera = place.Add<CameraIItem>("barechameleon", x: 10);
        // Without a display the camera does not move at all.
        Push(camera, 12);
        Assert.Equal(10, camera.GetPosition().X);
        place.Add("photographerpeacock", x: 4);
        camera = place.Reload(camera);
        // Pushed towards 17 it stops at 14, and towards 2 it stops at 8.
        Push(camera, 17);
        Assert.Equal(14, camera.GetPosition().X, tolerance: 0.001f);
        Push(camera, 2);
        Assert.Equal(8, camera.GetPosition().X, tolerance: 0.001f);
        // Still open after the pushes, so none of them was taken for a tap.
        Assert.True(camera.isOpen);
    }

    [Fact]
    public void One_that_is_carried_keeps_its_view_inside_the_place_also_when_it_is_turned()
    {
        var camera = place.Add<CameraKItem>("televisionstudioparrot", x: 0.5f);
        place.Run(frames: 2);
        var half = camera.myCamera!.HalfWidth;
        // At 0.5 the view would reach past the left edge, so its centre is moved in to half its
        // own width.
        Assert.Equal(half, ViewX(camera), tolerance: 0.001f);
        Assert.Equal(ZAxisConst.ITEM_CAMERA_Z, camera.myCamera.Node.Depth);
        camera.SetRotationZ(30);
        place.Run(frames: 1);
        // A turned view needs more room: half the width times the cosine plus half the height
        // times the sine. At 30 degrees, with a view as high as it is wide, that is about 1.366
        // times the half width.
        Assert.Equal(half * (MathF.Cos(MathF.PI / 6) + 0.5f), ViewX(camera), tolerance: 0.001f);
        // While it moves it sees nobody who carries it.
        Assert.Equal(ZAxisConst.ITEM_CAMERA_BEHIND_DRAG_Z, camera.myCamera.Node.Depth);

        place.Tap(camera);
        camera = place.Reload(camera);
        Assert.Equal((false, false), (camera.isOpen, IsSeen(camera, "Plane")));
    }

    [Fact]
    public void A_video_camera_comes_back_on_its_rail_and_as_it_was_switched()
    {
        var row = SceneModel.Instance.GetItemData("televisionstudioelephant")!;
        // The first two numbers are the ends of the rail, which the camera must not leave: 8 and
        // 15.
        row.scriptParams = "8,15,234,160,0.7";
        var camera = place.Add<VidiconItem>("televisionstudioelephant", x: 2);
        // Puts the camera at the start of the rail, from 2 to 8.
        camera.ResetState();
        Assert.Equal((8, true), (camera.GetPosition().X, IsSeen(camera, "Plane")));
        Push(camera, 17);
        Assert.Equal((15, VidiconItem.State.Open), (camera.GetPosition().X, camera.state));
        place.Tap(camera);
        camera = place.Reload(camera);
        Assert.Equal((VidiconItem.State.Close, false), (camera.state, IsSeen(camera, "Plane")));
        // It comes back where it was pushed, not at the start of the rail.
        Assert.Equal(15, camera.GetPosition().X, tolerance: 0.001f);

        // Without parameters there is no rail, so ResetState leaves the camera at 2.
        row.scriptParams = "";
        camera = place.Add<VidiconItem>("televisionstudioelephant", x: 2);
        camera.ResetState();
        place.Tap(camera);
        place.Tap(camera);
        Assert.Equal((2, false), (camera.GetPosition().X, IsSeen(camera, "Plane")));
    }

    [Fact]
    public void A_monitor_steps_through_its_cameras_and_a_second_one_follows()
    {
        place.Scene.SetBehaviour<VidiconDisplayerItem>("baremonitor");
        place.Scene.SetBehaviour<VidiconDisplayerBItem>("baremonitorb");
        var camera = place.Add<VidiconItem>("televisionstudioelephant", x: 9);
        var monitor = place.Add<VidiconDisplayerItem>("baremonitor", x: 3);
        var second = place.Add<VidiconDisplayerBItem>("baremonitorb", x: 6);
        second.ResetState();
        // Puts one timer together from its three groups of digits, as in 01:29:58.
        string Clock(int timer) => string.Join(":", new[] { "Hour", "Minute", "Second" }.Select(part => TestPlace.ReadDigits(monitor.model!.Find($"Timer{timer}/{part}")!)));

        place.Tap(monitor);
        // After two full seconds Timer2 has counted down from an hour and a half, and Timer3 has
        // counted up from zero.
        place.Run(2.1f);
        // The second monitor was never tapped and shows the camera only because the first one
        // does.
        Assert.Equal((camera.texture, camera.texture), (monitor.texture, second.texture));
        Assert.Equal(("01:29:58", "00:00:02"), (Clock(2), Clock(3)));
        // With one camera in the scene this tap leads past its picture to a state without any, and
        // the next one back to 0, where the timers read zero again.
        place.Tap(monitor);
        Assert.Equal((2, false, false), (monitor.state, IsSeen(monitor, "Plane"), IsSeen(second, "Plane")));
        place.Tap(monitor);
        Assert.Equal((0, "00:00:00", true), (monitor.state, Clock(1), IsSeen(monitor, "LightOff")));
    }

    [Fact]
    public void A_dummy_rises_and_tilts_one_after_the_other()
    {
        place.Scene.SetBehaviour<VidiconModelItem>("barecameradummy");
        var dummy = place.Add("barecameradummy", x: 4);
        var (lift, camera) = (dummy.model!.Find("LiftComponent")!, dummy.model.Find("LiftComponent/Camera")!);
        place.Tap(lift);
        // Tapped while the lift is still rising, so it has no effect: a second later the camera is
        // not tilted.
        place.Tap(camera);
        place.Run(1.1f);
        Assert.Equal((0.7f, 0), (lift.LocalPosition.Y, camera.LocalRotation));
        // The lift has arrived at 0.7, so the same tap now tilts the camera to 10 degrees.
        place.Tap(camera);
        place.Run(1.1f);
        Assert.Equal(10, camera.LocalRotation, tolerance: 0.01f);
    }
}
