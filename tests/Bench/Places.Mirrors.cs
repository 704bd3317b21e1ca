using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

// What is drawn by programs and cameras of its own.
sealed partial class Places
{
    /// <summary>Milliseconds of a frame in the living room, while a second pattern spreads and a ball rolls before a mirror.</summary>
    public static Figure PaperAndMirror()
    {
        using var home = new Places(Home);
        var place = home.place;
        CameraManager.Instance.SetPositionX(27.3f);
        var wall = (WallpaperItem)place.Scene.GetItemById("homewallliving")!;
        var roller = place.Scene.GetAllItem().OfType<WallpaperChangerItem>().ToList();
        wall.SetTexture(roller[0].GetWallPaperTex());
        place.Add("mirror", x: 30, y: 1.5f);
        var ball = place.Add("ball", x: 30, y: 1);
        place.Scene.GetItemById("mirror")!.depthSystem.SortBaseNode();
        var frames = Frames.Measure(() =>
        {
            wall.SetScanTexure(roller[1], roller[1].GetWallPaperTex(), 640, 500, range: 20 + home.frame++ % 200);
            ball.SetPosition(30 + MathF.Sin(home.frame / 20f) / 2, 1);
            place.Run(frames: 1);
            Driver.Finish();
        });
        if (place.Host.Drawing.TargetsPainted < home.frame) throw new InvalidOperationException("The mirror hasn't seen the ball.");
        return new(frames.Typical, $"spreading wallpaper and a live mirror, to the finished picture: {frames}");
    }

    public static double MirrorPainted()
    {
        using var bare = new Places(TestPlace.BareRoom);
        bare.place.Add("mirror", x: 5, y: 2);
        bare.place.Add("ball", x: 5);
        return bare.CountPaintedFrames();
    }
}
