namespace Brambletown.Game.Tests;

public sealed class SceneCameraTests : IDisposable
{
    readonly TestPlace place = new();
    readonly CameraManager camera = CameraManager.Instance;

    public void Dispose() => place.Dispose();

    float X => camera.GetPosition().X;

    [Fact]
    public void The_place_moves_with_the_finger_and_ends_at_its_edges()
    {
        var start = X;
        place.Press(Spot.Screen(1000, 600));
        place.Run(frames: 1);
        place.Move(Spot.Screen(800, 600));
        place.Run(frames: 20);
        Assert.Equal(start + 200 * camera.pixelWSize, X, 3);
        place.Release();
        place.Run(seconds: 1f);
        Assert.Equal(start + 200 * camera.pixelWSize, X, 3);

        place.Drag(Spot.Screen(100, 600), Spot.Screen(1200, 600), seconds: 0.1f);
        place.Run(seconds: 2f);
        Assert.Equal(camera.minX, X);
    }

    [Fact]
    public void A_fling_glides_on_and_stops_by_itself()
    {
        place.Drag(Spot.Screen(900, 600), Spot.Screen(700, 600), seconds: 0.1f);
        var released = X;
        place.Run(seconds: 0.2f);
        Assert.True(X > released + 1);
        place.Run(seconds: 3f);
        var rest = X;
        place.Run(seconds: 1f);
        Assert.Equal(rest, X);
    }

    [Fact]
    public void A_wider_window_shows_no_more_than_the_place()
    {
        camera.SetPositionX(1000);
        Assert.Equal(30 - camera.wSize, X, 3);
        place.ResizeWindow(1800, 720);
        place.Run(frames: 1);
        Assert.Equal(30 - camera.wSize, X, 3);
        place.ResizeWindow(2560, 720);
        place.Run(frames: 1);
        Assert.Equal(camera.wSize, X, 3);
    }

    [Fact]
    public void Only_one_finger_moves_the_view()
    {
        place.Press(Spot.Screen(600, 600), finger: 0);
        place.Run(frames: 1);
        place.Press(Spot.Screen(700, 600), finger: 1);
        place.Run(frames: 1);
        place.Move(Spot.Screen(300, 600), finger: 1);
        place.Run(frames: 5);
        Assert.Equal(camera.minX, X);
    }

    [Fact]
    public void A_shake_ends_with_its_place()
    {
        camera.IsShake(true);
        place.Run(seconds: 0.2f);
        Assert.NotEqual(CameraManager.orthographicSize, camera.GetPosition().Y);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 0.2f);
        Assert.Equal(CameraManager.orthographicSize, camera.GetPosition().Y);
    }
}
