using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>Saving a large world, from the call to its answer: then it is on the disk.</summary>
static class Saves
{
    const int Places = 145, Items = 20_000, Times = 100, Pictures = 20, Photos = 100;

    /// <summary>Beside the program, as the folder for temporary files may be none on a disk.</summary>
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "saves");

    /// <summary>Milliseconds, the median of many times.</summary>
    public static double Measure() => InFolder(() =>
    {
        using var host = new Host(new() { PlayerFolder = folder });
        SampleWorld.Make(Places, Items);
        return MedianOf(() => SceneModel.Instance.SaveArchiveData());
    });

    /// <summary>The same, out of a place in which pictures stand that nobody paints on any more.</summary>
    public static Figure MeasureWithPictures() => InFolder<Figure>(() =>
    {
        using var place = new TestPlace(playerFolder: folder);
        var boards = Enumerable.Range(0, Pictures).Select(i => place.Add<PaintedBoardItem>("s95paintboard1", i)).ToList();
        SampleWorld.Make(Places, Items);
        // Hard to pack, as if they were sprayed all over.
        foreach (var board in boards)
        {
            new Random(1).NextBytes(board.Picture.Pixels);
            board.Picture.Changed();
        }
        var painted = TimeOf(place.Scene.SaveMapArchive);
        return new(MedianOf(place.Scene.SaveMapArchive), FormattableString.Invariant(
            $"saving {Pictures} unchanged pictures with the world; {painted:0} the first time, when all of them were new"));
    });

    /// <summary>The same with a hundred photos.</summary>
    public static double MeasureWithPhotos() => InFolder(() =>
    {
        using var place = new TestPlace(playerFolder: folder);
        var noise = new Photo(240, 200, new byte[240 * 200 * 3]);
        new Random(1).NextBytes(noise.Pixels);
        for (var i = 0; i < Photos; i++) place.Add<SnapshotItem>("photographerphotohearts", x: 1 + i * 0.28f).InitTexture(noise);
        SampleWorld.Make(Places, Items);
        place.Scene.SaveMapArchive();
        return MedianOf(place.Scene.SaveMapArchive);
    });

    static T InFolder<T>(Func<T> measure)
    {
        try
        {
            return measure();
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static double MedianOf(Action save) => Frames.Median([.. Enumerable.Range(0, Times).Select(_ => TimeOf(save))]);

    static double TimeOf(Action save)
    {
        var start = Stopwatch.GetTimestamp();
        save();
        if (SceneModel.Instance.isUnsaved) throw new IOException($"Nothing can be written to {folder}.");
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
