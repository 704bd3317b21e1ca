using System.Numerics;

namespace Brambletown.Engine;

// While the view glides along a place, the last picture is moved along with it, and only what comes in at its edge is painted.
sealed partial class Changes
{
    /// <summary>In pixels. Less can't be seen, and numbers aren't more exact at the far end of a long place.</summary>
    const float Inexact = 0.02f;

    /// <summary>Where the middle of the world lay when all was painted. What is moved by parts of a pixel would blur.</summary>
    Vector2 origin;

    /// <summary>By so many pixels, whole ones, the last picture has to be moved first.</summary>
    public Vector2 Shift { get; private set; }

    /// <summary>False if the last picture is of no use.</summary>
    bool FollowView(Batch last, Batch now)
    {
        var way = OriginOf(now) - OriginOf(last);
        Shift = Round(way);
        if (Shift == Vector2.Zero) return true;
        var since = OriginOf(now) - origin;
        if (Vector2.Distance(since, Round(since)) > Inexact) return false;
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

    /// <summary>In pixels. What is drawn first is the farthest thing in the world, and moves with it.</summary>
    Vector2 OriginOf(Batch batch) => batch.Runs.IsEmpty ? default : batch.Runs[0].View.Translation / 2 * size;

    /// <summary>Whether the view of the one draw call has moved by <see cref="Shift"/> to that of the other.</summary>
    bool HasMovedAlong(in Matrix3x2 last, in Matrix3x2 now)
    {
        if (Shift == Vector2.Zero) return last == now;
        return (last.M11, last.M12, last.M21, last.M22) == (now.M11, now.M12, now.M21, now.M22)
            && Vector2.Distance((now.Translation - last.Translation) / 2 * size, Shift) <= 2 * Inexact;
    }

    static Vector2 Round(Vector2 pixels) => new(MathF.Round(pixels.X), MathF.Round(pixels.Y));
}
