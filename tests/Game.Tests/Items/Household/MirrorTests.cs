/*
 * Checks the cameras behind mirrors: the size of their picture, what lies within their depth
 * range, when they run and when they give up their target. The tests read the camera straight from
 * the mirror item, and change its data row before adding it where the picture size matters. Each
 * test case has a test place of its own, which is disposed afterwards.
 */
namespace Brambletown.Game.Tests;

public sealed class MirrorTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("256,128", 256, 2, false)]
    [InlineData("256,128,1.5", 256, 1.5f, false)]
    [InlineData("wide,1", 1, 1, true)]
    public void Its_row_sizes_the_picture(string scriptParams, int width, float aspect, bool isBad)
    {
        SceneModel.Instance.GetItemData("mirror")!.scriptParams = scriptParams;
        var camera = place.Add<MirrorAItem>("mirror", x: 5).myCamera!;
        // Without a third number the aspect is width by height, 256 / 128 = 2; a third number such
        // as 1.5 replaces it. Text that can't be read as a number gives a picture 1 wide with
        // aspect 1, and an error in the log.
        Assert.Equal((width, aspect), (camera.Target!.Width, camera.HalfWidth / camera.HalfHeight));
        Assert.Equal(isBad, place.Logged.Exists(line => line.Level == LogLevel.Error));
    }

    [Fact]
    public void It_sees_what_is_dragged_but_not_itself_and_gives_its_target_back()
    {
        var mirror = place.Add<MirrorAItem>("mirror", x: 5, y: 2);
        var ball = place.Add("ball", x: 9);
        place.Hold(ball, 5, 3);
        var camera = mirror.myCamera!;
        Assert.Equal(ZAxisConst.ITEM_CAMERA_Z, camera.Node.Depth, 6);
        // The dragged ball has to lie between the camera and its Before node, while the mirror's
        // own renderers lie at Before or beyond it, outside that range.
        Assert.InRange(ball.Node.Depth, camera.Node.Depth, camera.Before!.Depth);
        Assert.All(mirror.renders, renderer => Assert.True(renderer.Node.Depth >= camera.Before.Depth));

        mirror.RemoveSelf();
        // The target is checked only after some time has run, not straight after the removal.
        place.Run(2);
        Assert.Null(camera.Target);
    }

    [Fact]
    public void A_mirror_that_was_switched_off_stays_off()
    {
        var mirror = place.Add<MirrorBItem>("dressingroommirror", x: 5);
        Assert.True(mirror.myCamera!.IsActive);
        place.Tap(mirror);
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));

        place.Enter(TestPlace.BareRoom);
        // Entering the room again builds new items, so the mirror is fetched by its id; the old
        // reference would show the state before the load.
        mirror = (MirrorBItem)place.Scene.GetItemById("dressingroommirror")!;
        Assert.False(mirror.myCamera!.IsActive || mirror.model!.Find("Plane")!.Active);
        place.Tap(mirror);
        Assert.True(mirror.myCamera.IsActive);
    }

    [Theory]
    [InlineData("mirror")]
    [InlineData("dressingroommirror")]
    public void An_entry_of_a_menu_runs_no_camera(string id)
    {
        place.Add(id, x: 5);
        var entry = (MirrorItem)place.Scene.CreateItem(id, 0, 0, isDIYObj: true)!;
        Assert.Null(entry.myCamera);
        Assert.False(entry.model!.Find("Camera")!.Active || entry.model.Find("Plane")!.Active);
    }
}
