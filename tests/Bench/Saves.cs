using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>Saving a large world, from the call to its answer: then it is on the disk.</summary>
static class Saves
{
    const int Places = 145, Items = 20_000, Times = 100;

    /// <summary>Milliseconds, the median of many times.</summary>
    public static double Measure()
    {
        // Beside the program, as the folder for temporary files may be none on a disk.
        var folder = Path.Combine(AppContext.BaseDirectory, "saves");
        try
        {
            using var host = new Host(new() { PlayerFolder = folder });
            SampleWorld.Make(Places, Items);
            var times = new List<double>();
            for (var i = 0; i < Times; i++)
            {
                var start = Stopwatch.GetTimestamp();
                if (!SceneModel.Instance.SaveArchiveData()) throw new IOException($"Nothing can be written to {folder}.");
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            return Frames.Median(times);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
