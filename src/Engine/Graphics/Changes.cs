using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// Finds the parts of the screen that are not as they were. In most frames only a fish or a clock moves, and without a
/// graphics card the walls around them are too dear to be painted sixty times a second.
/// </summary>
sealed partial class Changes
{
    /// <summary>Each of them has its own draw calls.</summary>
    const int MostAreas = 16;

    /// <summary>So much of the screen is painted in vain rather than to begin another area.</summary>
    const float Slack = 0.003f;

    /// <summary>When so much of the screen has changed, all of it is painted.</summary>
    const float Most = 0.7f;

    /// <summary>As long as it can get, so that it never grows in mid-play.</summary>
    readonly List<Rect> areas = new(MostAreas + 1);

    Vector2 size;

    /// <summary>In pixels of the window, whole ones. They may overlap. None when the last picture still holds.</summary>
    /// <param name="last">What the last picture was made of.</param>
    /// <param name="now">What the next one is made of.</param>
    /// <param name="screen">Its size.</param>
    /// <param name="behind">What has changed in the picture that lies behind all of it.</param>
    /// <param name="shiftBehind">By how much that has moved, if there is one.</param>
    public ReadOnlySpan<Rect> Find(Batch last, Batch now, Vector2 screen, ReadOnlySpan<Rect> behind = default, Vector2? shiftBehind = null)
    {
        areas.Clear();
        var isKnown = size == screen;
        size = screen;
        if (!isKnown || !FollowView(last, now) || shiftBehind != null && shiftBehind != Shift || !AddAll(behind) || !Compare(last, now) || !AddRestless(now))
        {
            areas.Clear();
            areas.Add(new(Vector2.Zero, screen));
            (Shift, owed) = (default, default);
        }
        return CollectionsMarshal.AsSpan(areas);
    }

    /// <summary>The last picture still holds.</summary>
    public ReadOnlySpan<Rect> FindNothing()
    {
        areas.Clear();
        Shift = default;
        return default;
    }

    public bool Knows(Vector2 screen) => size == screen;

    /// <summary>The last picture can't be relied on: all of the next one counts as changed.</summary>
    public void Forget() => size = default;

    bool AddAll(ReadOnlySpan<Rect> changed)
    {
        foreach (var area in changed) Add(area);
        return Surface() < Most * size.X * size.Y;
    }

    void Add(Rect area)
    {
        for (var i = 0; i < areas.Count; i++)
        {
            if (Waste(areas[i], area) >= Slack * size.X * size.Y) continue;
            area = area.Join(areas[i]);
            // Mostly something small within what has been found already.
            if (area == areas[i]) return;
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
        var all = CollectionsMarshal.AsSpan(areas);
        for (var i = 0; i < all.Length; i++)
            for (var j = i + 1; j < all.Length; j++)
                if (Waste(all[i], all[j]) is var waste && waste < least) (first, second, least) = (i, j, waste);
        var joined = all[first].Join(all[second]);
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
