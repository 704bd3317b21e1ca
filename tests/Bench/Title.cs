using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>The title, where something always moves.</summary>
static class Title
{
    /// <summary>Twenty seconds: its logo, its button and all who wave have come round.</summary>
    const int Frames = 1200;

    public static Figure Measure()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            using var screen = new HiddenScreen(Window.StartWidth, Window.StartHeight);
            using var stage = new TestStage(new() { ContentFolder = BuiltContent.Folder, PlayerFolder = folder.FullName });
            stage.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
            Launch.Start();
            // The film passes unseen, and what is seen for the first time is unpacked.
            stage.Host.Drawing.PaintsOnlyPictures = true;
            stage.Run(seconds: 8f);
            stage.Host.Drawing.PaintsOnlyPictures = false;
            Paint(stage, frames: 60);
            var before = Environment.CpuUsage.TotalTime;
            Paint(stage, Frames);
            return new((Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames, "of processor time, the mean of a frame of the title");
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static void Paint(TestStage stage, int frames)
    {
        for (; frames > 0; frames--)
        {
            stage.Run(frames: 1);
            Driver.Finish();
        }
    }
}
