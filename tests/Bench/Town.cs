using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>The map of the town with all that moves on it, one window after the other.</summary>
sealed class Town : IDisposable
{
    const int Home = 1;

    /// <summary>In seconds: longer than a change of screen.</summary>
    const float Change = 3;

    /// <summary>As far as a fling takes the map in a frame, in canvas units.</summary>
    const float Glide = 60;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly HiddenScreen screen = Display.Open();
    readonly TestStage stage;

    Town()
    {
        stage = new(new() { ContentFolder = BuiltContent.Folder, PlayerFolder = folder.FullName });
        Display.Connect(stage);
        Launch.Start();
        RunUnseen(Change);
        GoTo(SceneType.MAP_VIEW);
    }

    static SceneController Clr => Client.Instance.sceneClr!;

    static ScrollView Scroller => UIManager.Instance.canvas.FindInTree("Main")!.GetComponent<ScrollView>()!;

    static float Hidden => Scroller.Content!.Size.X - Scroller.Node.GetComponent<WidgetBox>()!.Size.X;

    /// <summary>Milliseconds of a step in the busiest window.</summary>
    public static Figure Step()
    {
        using var town = new Town();
        town.stage.Host.Drawing.PaintsOnlyPictures = true;
        return town.FindWorst(() => Frames.Measure(() => town.stage.Run(frames: 1)).Typical, "a step, without painting its picture");
    }

    /// <summary>Bytes of a step in the window that leaves the most.</summary>
    public static Figure Garbage()
    {
        using var town = new Town();
        town.stage.Host.Drawing.PaintsOnlyPictures = true;
        return town.FindWorst(Measure, "left by a step, once the cars know their roads: the best of several half minutes");

        double Measure()
        {
            var least = double.PositiveInfinity;
            for (var tries = 0; tries < 10 && least > 0; tries++)
                least = Math.Min(least, Frames.MeasureGarbage(_ => town.stage.Run(frames: 1), frames: 1800));
            return least;
        }
    }

    /// <summary>Milliseconds of a frame while the map stands.</summary>
    public static Figure Frame()
    {
        using var town = new Town();
        return town.FindWorst(() => Frames.Measure(town.StepAndPaint).Typical, "a frame while the map stands, to the finished picture");
    }

    /// <summary>How much of the fullest window a frame paints anew, which a busy machine doesn't change.</summary>
    public static Figure Painted()
    {
        using var town = new Town();
        return town.FindWorst(Measure, "of the window is painted anew in a frame while the map stands");

        double Measure() => Enumerable.Range(0, 600).Average(_ =>
        {
            town.stage.Run(frames: 1);
            return town.stage.Host.Drawing.PaintedShare;
        });
    }

    /// <summary>Milliseconds of a frame while it glides from one end to the other.</summary>
    public static Figure GlidingFrame()
    {
        using var town = new Town();
        // What is seen for the first time is unpacked.
        town.FindWorst(() => 0, "");
        Scroller.HorizontalPosition = 0;
        // By whole pixels, as a finger and a fling move it.
        var pixel = Canvas.Height / town.stage.Host.Drawing.Size.Y;
        var (position, way) = (0f, MathF.Round(Glide / pixel) * pixel);
        var content = Scroller.Content!.Node;
        var frames = Frames.Measure(() =>
        {
            position += way;
            if (position < 0 || position > Hidden) way = -way;
            content.SetLocalX(content.LocalPosition.X - way);
            town.StepAndPaint();
        });
        return new(frames.Typical, $"a frame while the map glides, to the finished picture: {frames}");
    }

    /// <summary>Milliseconds of a frame while the news lie over the map.</summary>
    public static Figure NewsFrame()
    {
        using var town = new Town();
        Clr.OCUpdatePromptView(true);
        town.RunUnseen(Change);
        var frames = Frames.Measure(town.StepAndPaint);
        return new(frames.Typical, $"a frame of the news over the map, to the finished picture: {frames}");
    }

    /// <summary>Seconds from a place back to the map, without the loading screen's fades.</summary>
    public static Figure Return()
    {
        using var town = new Town();
        var times = Enumerable.Range(0, 5).Select(_ => town.TimeReturn()).ToList();
        return new(Frames.Median(times), FormattableString.Invariant(
            $"coming back from a place, to the finished picture, without the loading screen's fades; the slowest of {times.Count} times {times.Max():0.##} s"));
    }

    public void Dispose()
    {
        stage.Dispose();
        screen.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>Goes from window to window.</summary>
    Figure FindWorst(Func<double> measure, string what)
    {
        var windows = (int)MathF.Ceiling(Scroller.Content!.Size.X / (Scroller.Content.Size.X - Hidden));
        var (worst, at) = (double.NegativeInfinity, 0f);
        for (var i = 0; i < windows; i++)
        {
            Scroller.HorizontalPosition = i / (windows - 1f);
            stage.Run(frames: 2);
            stage.Host.Drawing.TakePicture();
            if (measure() is var value && value > worst) (worst, at) = (value, Scroller.HorizontalPosition);
        }
        return new(worst, FormattableString.Invariant($"{what}; the worst of {windows} windows is at {at:0.##}"));
    }

    double TimeReturn()
    {
        Clr.ChangeScene(SceneType.SCENE, [Home], needOpenLoadingView: true);
        RunUnseen(Change);
        stage.Host.Drawing.TakePicture();
        var watch = Stopwatch.StartNew();
        Clr.ChangeScene(SceneType.MAP_VIEW, [1, Home], needOpenLoadingView: false);
        while (UIManager.Instance.canvas.FindInTree("BuildingDay") == null) stage.Run(frames: 1);
        stage.Host.Drawing.TakePicture();
        return watch.Elapsed.TotalSeconds;
    }

    void GoTo(SceneType type)
    {
        Clr.ChangeScene(type, null, needOpenLoadingView: true);
        RunUnseen(Change);
        Clr.OCUpdatePromptView(false);
    }

    void StepAndPaint()
    {
        stage.Run(frames: 1);
        Driver.Finish();
    }

    void RunUnseen(float seconds)
    {
        stage.Host.Drawing.PaintsOnlyPictures = true;
        stage.Run(seconds);
        stage.Host.Drawing.PaintsOnlyPictures = false;
    }
}
