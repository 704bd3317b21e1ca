using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// Finds the parts of the screen that are not as they were. In most frames only a fish or a clock moves, and without a
/// graphics card the walls around them are too dear to be painted sixty times a second.
/// </summary>
sealed class Changes
{
    /// <summary>Everything is drawn again for each of them, cut to its edges.</summary>
    const int MostAreas = 10;

    /// <summary>So much of the screen is painted in vain rather than to begin another area.</summary>
    const float Slack = 0.01f;

    /// <summary>When so much of the screen has changed, all of it is painted.</summary>
    const float Most = 0.7f;

    /// <summary>As long as it can get, so that it never grows in mid-play.</summary>
    readonly List<Rect> areas = new(MostAreas + 1);

    Vector2 size;

    /// <summary>In pixels of the window, whole ones. They may overlap. None when the last picture still holds.</summary>
    public ReadOnlySpan<Rect> Find(Batch last, Batch now, Vector2 screen)
    {
        areas.Clear();
        if (size != screen || !AreCallsAlike(last, now) || !CompareShapes(last, now) || !AddPainted(now))
        {
            size = screen;
            areas.Clear();
            areas.Add(new(Vector2.Zero, screen));
        }
        return CollectionsMarshal.AsSpan(areas);
    }

    /// <summary>The last picture can't be relied on: all of the next one counts as changed.</summary>
    public void Forget() => size = default;

    /// <summary>The same draw calls, apart from their shapes.</summary>
    static bool AreCallsAlike(Batch last, Batch now)
    {
        if (last.Runs.Length != now.Runs.Length || !last.Textures.SequenceEqual(now.Textures)) return false;
        for (var i = 0; i < now.Runs.Length; i++)
            if (!last.Runs[i].IsLike(now.Runs[i])) return false;
        return true;
    }

    /// <summary>False when so much has changed that it isn't worth going on.</summary>
    bool CompareShapes(Batch last, Batch now)
    {
        for (var i = 0; i < now.Runs.Length; i++)
            if (!Compare(last.VerticesOf(i), now.VerticesOf(i), now.Runs[i])) return false;
        return true;
    }

    /// <summary>The shapes that show a texture which somebody has painted on, or a camera that sees something new.</summary>
    bool AddPainted(Batch now)
    {
        for (var i = 0; i < now.Runs.Length; i++)
        {
            ref readonly var run = ref now.Runs[i];
            var showAll = run.Look is Look.Masked or Look.Paper or Look.SpreadingPaper;
            for (var slot = 0; slot < run.Textures; slot++)
            {
                if (now.Textures[run.FirstTexture + slot] is { IsStale: false, Outdated.To: 0 }) continue;
                for (var shapes = now.VerticesOf(i); !shapes.IsEmpty; shapes = shapes[4..])
                    if ((showAll || shapes[0].Slot == slot) && !Add(shapes[..4], run)) return false;
            }
        }
        return true;
    }

    bool Compare(ReadOnlySpan<Vertex> last, ReadOnlySpan<Vertex> now, in Batch.Run run)
    {
        var hasWaves = run.Look is Look.Water or Look.WaterFill;
        if (!hasWaves && AreSame(last, now)) return true;
        while (!last.IsEmpty || !now.IsEmpty)
        {
            var (gone, come) = (Math.Min(last.Length, 4), Math.Min(now.Length, 4));
            var isSame = !hasWaves && AreSame(last[..gone], now[..come]);
            // What comes or goes shifts all that follows in the list. Otherwise the one shape has become the other.
            if (!hasWaves && !isSame && (CountExtra(last, now), CountExtra(now, last)) is var extra && extra != default) (gone, come) = extra;
            if (!isSame && (!AddAll(last[..gone], run) || !AddAll(now[..come], run))) return false;
            last = last[gone..];
            now = now[come..];
        }
        return true;
    }

    /// <summary>How many corners the longer list has before it goes on like the other one; 0 if it never does.</summary>
    static int CountExtra(ReadOnlySpan<Vertex> longer, ReadOnlySpan<Vertex> other)
    {
        for (var extra = 4; extra <= longer.Length - other.Length; extra += 4)
            if (other.IsEmpty || AreSame(longer.Slice(extra, 4), other[..4])) return extra;
        return 0;
    }

    bool AddAll(ReadOnlySpan<Vertex> shapes, in Batch.Run run)
    {
        for (; !shapes.IsEmpty; shapes = shapes[4..])
            if (!Add(shapes[..4], run)) return false;
        return true;
    }

    static bool AreSame(ReadOnlySpan<Vertex> a, ReadOnlySpan<Vertex> b) =>
        MemoryMarshal.AsBytes(a).SequenceEqual(MemoryMarshal.AsBytes(b));

    /// <summary>A shape of four corners.</summary>
    bool Add(ReadOnlySpan<Vertex> shape, in Batch.Run run)
    {
        var bounds = new Rect(shape[0].Place, shape[0].Place);
        foreach (var corner in shape) bounds = bounds.Join(new(corner.Place, corner.Place));
        var area = run.ToPixels(bounds, size);
        if (run.Clip is { } clip) area = area.Cut(run.ToPixels(clip, size));
        if (Surface(area) == 0) return true;
        Add(area);
        return Surface() < Most * size.X * size.Y;
    }

    void Add(Rect area)
    {
        for (var i = 0; i < areas.Count; i++)
        {
            if (Waste(areas[i], area) >= Slack * size.X * size.Y) continue;
            area = area.Join(areas[i]);
            areas.RemoveAt(i);
            i = -1;
        }
        areas.Add(area);
        if (areas.Count > MostAreas) JoinClosest();
    }

    /// <summary>Any two, not only the newest: or a wave far below would be joined with a cloud, and all between them painted.</summary>
    void JoinClosest()
    {
        var (first, second, least) = (0, 1, float.PositiveInfinity);
        for (var i = 0; i < areas.Count; i++)
            for (var j = i + 1; j < areas.Count; j++)
                if (Waste(areas[i], areas[j]) is var waste && waste < least) (first, second, least) = (i, j, waste);
        var joined = areas[first].Join(areas[second]);
        areas.RemoveAt(second);
        areas.RemoveAt(first);
        Add(joined);
    }

    static float Waste(Rect one, Rect other) => Surface(one.Join(other)) - Surface(one) - Surface(other);

    /// <summary>Of all that has been found, in pixels.</summary>
    public float Surface()
    {
        var sum = 0f;
        foreach (var area in areas) sum += Surface(area);
        return sum;
    }

    static float Surface(Rect area) => area.Size.X * area.Size.Y;
}
