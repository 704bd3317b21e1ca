using System.Numerics;

namespace Brambletown.Engine;

// While the view glides along a place, or the map under a finger, the last picture is moved along, and only what comes in at its
// edge is painted.
sealed partial class Changes
{
    /// <summary>In pixels. Less can't be seen, and numbers aren't more exact at the far end of a long place.</summary>
    const float Inexact = 0.02f;

    /// <summary>What the moves since all was painted lacked to whole pixels. What is moved by parts of a pixel would blur.</summary>
    Vector2 owed;

    /// <summary>By so many pixels, whole ones, the last picture has to be moved first.</summary>
    public Vector2 Shift { get; private set; }

    /// <summary>False if the last picture is of no use.</summary>
    bool FollowView(Batch last, Batch now)
    {
        var way = WayOf(last, now);
        Shift = Round(way);
        owed += way - Shift;
        if (Shift == Vector2.Zero) return true;
        if (owed.Length() > Inexact) return false;
        var kept = new Rect(Vector2.Zero, size).Cut(new(Shift, size + Shift));
        // Above or below, and at one side.
        AddUnlessEmpty(new(Vector2.Zero, new(size.X, kept.Min.Y)));
        AddUnlessEmpty(new(new(0, kept.Max.Y), size));
        AddUnlessEmpty(new(new(0, kept.Min.Y), new(kept.Min.X, kept.Max.Y)));
        AddUnlessEmpty(new(new(kept.Max.X, kept.Min.Y), new(size.X, kept.Max.Y)));
        return Surface() < Most * Surface(new(Vector2.Zero, size));
    }

    void AddUnlessEmpty(Rect area)
    {
        if (Surface(area) > 0) Add(area);
    }

    /// <summary>In pixels. What is drawn first is the farthest thing, and moves with the world; or it fills the window, and a finger drags it along.</summary>
    Vector2 WayOf(Batch last, Batch now)
    {
        if (last.Runs.IsEmpty || now.Runs.IsEmpty) return default;
        var (before, after) = (last.Runs[0], now.Runs[0]);
        if (before.View != after.View) return (after.View.Translation - before.View.Translation) / 2 * size;
        var way = now.Vertices[0].Place - last.Vertices[0].Place;
        if (way == Vector2.Zero || !FillsWindow(before, last) || !FillsWindow(after, now)) return default;
        return way * new Vector2(after.View.M11, after.View.M22) / 2 * size;
    }

    bool FillsWindow(in Batch.Run run, Batch batch) => run.ToPixels(BoundsOf(batch.Vertices[..4]), size).Size == size;

    /// <summary>Whether what both draw calls paint can be the same but for <see cref="Shift"/>.</summary>
    /// <param name="by">So far it has to have moved in the world for that.</param>
    bool HaveMovedAlong(in Batch.Run last, in Batch.Run now, out Vector2 by)
    {
        by = default;
        if (Shift == Vector2.Zero) return last.View == now.View;
        var (before, after) = (last.View, now.View);
        if ((before.M11, before.M12, before.M21, before.M22) != (after.M11, after.M12, after.M21, after.M22)) return false;
        var way = Shift - (after.Translation - before.Translation) / 2 * size;
        if (way.Length() <= 2 * Inexact) return true;
        by = way * 2 / size / new Vector2(after.M11, after.M22);
        // Other looks, and windows to look through, stay where they are in the world.
        return now is { Look: Look.Plain, Clip: null };
    }

    bool IsNear(Vector2 one, Vector2 other, in Matrix3x2 view) => ((one - other) * new Vector2(view.M11, view.M22) / 2 * size).Length() <= 2 * Inexact;

    static Vector2 Round(Vector2 pixels) => new(MathF.Round(pixels.X), MathF.Round(pixels.Y));
}
