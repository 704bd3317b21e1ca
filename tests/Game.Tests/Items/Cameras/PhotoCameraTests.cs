/*
 * Tests the cameras, from a painted one without a real picture to a photo booth. Most tests tap a
 * camera or one of its buttons, run time where a flash, countdown or movement needs it, and then
 * count the photos in the scene and the sounds heard. Where no item in the data fits, a camera's
 * behaviour is set on the item barecamera before it is added. Reloading checks what a camera must
 * remember, such as its position, filter or kind of photo.
 */
namespace Brambletown.Game.Tests;

public sealed class PhotoCameraTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The list is made anew at each use, so Photos[0] is another photo once the first has been
    /// removed.
    /// </summary>
    List<SnapshotItem> Photos => [.. place.Scene.GetAllItem().OfType<SnapshotItem>()];

    [Fact]
    public void A_photo_shows_what_is_before_the_camera()
    {
        using var screen = new HiddenScreen(320, 180);
        // Drawing has to be opened on the hidden screen before Photo.Of can give real pixels.
        place.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        var camera = place.Add<CameraFItem>("photographercamera", x: 8, y: 1);
        var ball = place.Add("ball", x: 4, y: 2.2f);
        // This picture is taken while the ball is still active, and hidden after it is switched
        // off. The two may differ only where the ball was.
        var empty = Photo.Of(camera.myCamera!);
        ball.Node.Active = false;
        place.Run(frames: 1);
        var hidden = Photo.Of(camera.myCamera!);
        // The ball is in the middle, and nowhere else.
        var middle = (100 * 240 + 120) * 3;
        Assert.NotEqual(empty.Pixels[middle..(middle + 3)], hidden.Pixels[middle..(middle + 3)]);
        Assert.Equal(empty.Pixels[..3], hidden.Pixels[..3]);
    }

    [Fact]
    public void It_refuses_at_its_limit_until_a_photo_is_thrown_away_and_when_nobody_sees_it()
    {
        SceneModel.Instance.GetItemData("photographercamera")!.createAmount = 2;
        var camera = place.Add<CameraFItem>("photographercamera", x: 8);
        var remote = place.Add("photographerfish", x: 12);
        // The fish works the camera from afar, and its photo counts towards the limit of 2. The
        // first tap on the camera fills it and the second is refused.
        place.Tap(remote);
        place.Tap(camera);
        place.Tap(camera);
        Assert.Equal((2, 1, 2), (Photos.Count, place.TimesHeard(AudioConst.ERROR), place.TimesHeard(AudioConst.TAKE_PHOTO)));
        Assert.All(Photos, photo => Assert.Equal((240, 200), (photo.texWidth, photo.texHeight)));

        Photos[0].RemoveSelf();
        place.Run(frames: 2);
        // The view goes to its far end while the camera stands at x 6, out of sight.
        CameraManager.Instance.SetPositionX(CameraManager.Instance.maxX);
        camera.SetPositionX(6);
        camera.OnRemote(new(Remote.Press, remote));
        Assert.Single(Photos);
        CameraManager.Instance.SetPositionX(0);
        camera.OnRemote(new(Remote.Press, remote));
        // Back in view the press works again. The second error sound is that of the press that
        // nobody could see.
        Assert.Equal((2, 2), (Photos.Count, place.TimesHeard(AudioConst.ERROR)));
    }

    [Fact]
    public void One_that_hides_takes_photos_only_when_it_is_up_and_stays_down()
    {
        var camera = place.Add<CameraGItem>("photographerkangaroo", x: 9);
        // The height when up is the measure for all that follows: hidden means 0.84 lower.
        var up = camera.model!.LocalPosition.Y;
        place.Tap(camera.model.Find("BtnConfirm")!);
        Assert.Single(Photos);
        Photos[0].RemoveSelf();
        place.Tap(camera.model.Find("BtnState")!);
        place.Run(1f);
        // A touch in the middle of the movement must neither turn it round nor take a photo.
        camera.QuicklyTouch(null);
        place.Run(1.5f);
        Assert.Equal(up - 0.84f, camera.model.LocalPosition.Y, tolerance: 0.001f);

        camera = place.Reload(camera);
        // A tuple is compared exactly, so the height is rounded to three places first.
        Assert.Equal((CameraGItem.State.Hide, up - 0.84f), (camera.state, MathF.Round(camera.model!.LocalPosition.Y, 3)));
        // A tap on the hidden camera only brings it up, which the empty list of photos confirms.
        place.Tap(camera);
        place.Run(2.1f);
        Assert.Equal((CameraGItem.State.Show, up), (camera.state, camera.model.LocalPosition.Y));
        Assert.Empty(Photos);
    }

    [Fact]
    public void It_slides_along_its_rail()
    {
        var camera = place.Add<CameraCItem>("photographersnail", x: 6);
        place.Press(camera.model!);
        place.Run(frames: 1);
        // The finger goes on to x 17, but the camera must stop at 15.2, the end of its rail.
        place.Move(new Vector2(17, 2));
        place.Run(frames: 2);
        Assert.Equal(15.2f, camera.GetPosition().X, tolerance: 0.001f);
        place.Release();
        // Letting go after a slide isn't a tap and must take no photo.
        Assert.Empty(Photos);
        Assert.Equal(15.2f, place.Reload(camera).GetPosition().X, tolerance: 0.001f);
    }

    [Fact]
    public void Only_one_self_timer_counts_and_one_that_is_thrown_away_lets_the_next_begin()
    {
        var (first, second) = (place.Add<CameraHItem>("rollercoasteroctopus", x: 4), place.Add<CameraHItem>("rollercoasteroctopus", x: 9));
        place.Tap(first);
        place.Tap(second);
        // The first timer stands at 5 and blocks the second, which stays at 0 and sounds an error.
        Assert.Equal((5, 0, 1), (first.curTime, second.curTime, place.TimesHeard(AudioConst.ERROR)));
        Assert.False(first.CanHoldInHand());
        // A little more than the countdown of five seconds, which gives five ticks and one photo.
        place.Run(5.1f);
        Assert.Equal((1, 5), (Photos.Count, place.TimesHeard(AudioConst.DI)));

        place.Tap(first);
        // The timer is removed while it counts. It must take no photo any more and must not block
        // the second one for ever.
        first.RemoveSelf();
        place.Tap(second);
        place.Run(5.1f);
        Assert.Equal((2, 1), (Photos.Count, place.TimesHeard(AudioConst.ERROR)));
    }

    [Fact]
    public void The_booth_has_five_kinds_of_photos_and_puts_its_sitter_back()
    {
        var booth = place.Add<CameraJItem>("photographerhippo", x: 9);
        // Without a sitter the booth refuses.
        place.Tap(booth.model!.Find("Btn")!);
        Assert.Equal((0, 1), (Photos.Count, place.TimesHeard(AudioConst.ERROR)));

        var person = place.Add("character7", x: 3);
        place.Drop(person, 9, 3);
        place.Run(1f);
        Assert.Same(booth, person.parentItem);
        var seat = person.GetPosition();
        for (var i = 0; i < 5; i++)
        {
            place.Tap(booth.model.Find("Btn")!);
            // Taking the photo may move the sitter, but right after the tap the seat must be
            // exactly as before.
            Assert.Equal(seat.XY, person.GetPosition().XY);
            place.Run(1f);
            place.Tap(booth.model.Find("Type")!);
        }
        // Each round takes one photo and then goes on to the next kind, which gives three wide
        // ones and two narrow ones.
        Assert.Equal([180, 180, 180, 90, 90], Photos.Select(photo => photo.texWidth));
        Assert.Equal(2, Photos.OfType<ImageDataBItem>().Count());
        // Five steps through five kinds lead back to the first.
        Assert.Equal(0, booth.photoTypeIndex);

        booth.SetPhotoTypeIndex(4);
        booth = place.Reload(booth);
        Assert.Equal((4, true), (booth.photoTypeIndex, booth.model!.Find("Type/4")!.Active));
    }

    [Fact]
    public void A_painted_camera_gives_pictures_up_to_its_limit()
    {
        place.Scene.SetBehaviour<CameraItem>("barecamera");
        var camera = place.Add("barecamera", x: 5);
        // The third tap is beyond the limit, but this camera stays silent: two photos, two shutter
        // sounds and no error.
        for (var i = 0; i < 3; i++) place.Tap(camera.model!.Find("Camera")!);
        Assert.Equal((2, 2, 0), (Photos.Count, place.TimesHeard(AudioConst.TAKE_PHOTO), place.TimesHeard(AudioConst.ERROR)));
        Assert.All(Photos, photo => Assert.Null(photo.texture));
    }

    [Fact]
    public void A_button_takes_a_photo_and_never_lifts_the_camera()
    {
        place.Scene.SetBehaviour<CameraDItem>("barecamera");
        // The camera must be draggable at all, or the check that its button never lifts it would
        // prove nothing.
        SceneModel.Instance.GetItemData("barecamera")!.canDrag = true;
        var camera = place.Add<CameraDItem>("barecamera", x: 5);
        var button = camera.model!.Find("BtnTakePhoto")!;
        // Small hands press long.
        place.Tap(button, seconds: 0.7f);
        Assert.Equal((150, 100), (Photos.Single().texWidth, Photos.Single().texHeight));
        // It lies before the camera.
        Photos[0].RemoveSelf();
        place.Run(frames: 1);
        // The same long press and move is made on both parts. That it lifts the camera by
        // CreatePoint shows that the gesture works, and that only the button holds it back.
        foreach (var (part, lifts) in new[] { (button, false), (camera.model.Find("CreatePoint")!, true) })
        {
            place.Press(part);
            place.Run(0.7f);
            place.Move(new Vector2(8, 5));
            place.Run(frames: 2);
            Assert.Equal(lifts, camera.isDrag);
            place.Release();
        }
    }

    [Fact]
    public void It_flashes_by_itself_and_keeps_its_filter()
    {
        place.Scene.SetBehaviour<CameraEItem>("barecamera");
        var camera = place.Add<CameraEItem>("barecamera", x: 5);
        place.Tap(camera.model!.Find("BtnView2")!);
        place.Tap(camera.model.Find("BtnChangeFilter")!);
        place.Tap(camera.model.Find("BtnTakePhoto")!);
        // The photo doesn't come with the tap but only after the flash, which is over within 0.6
        // seconds.
        Assert.Empty(Photos);
        place.Run(0.6f);
        Assert.Equal((150, false), (Photos.Single().texWidth, camera.model.Find("FlashMask")!.Active));
        Assert.Equal((1, 1.8f), (camera.viewSize, camera.myCamera!.HalfHeight));

        camera = place.Reload(camera);
        Assert.Equal(PhotoFilter.Sun, camera.filter);
        // Two more steps from Sun lead back to Null, so the filters go round.
        place.Tap(camera.model!.Find("BtnChangeFilter")!);
        place.Tap(camera.model.Find("BtnChangeFilter")!);
        Assert.Equal(PhotoFilter.Null, camera.filter);
    }
}
