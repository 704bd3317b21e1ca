namespace Brambletown.Game;

/// <summary>Something soft gives under a finger and springs back. Keep it in a field that is not readonly, and step it once a frame.</summary>
public struct Squish
{
    const float Seconds = 0.45f, HalfSwings = 3;

    /// <summary>A share of its size, but no more than so many units: a table is no jelly.</summary>
    const float MostDepth = 0.26f, MostWay = 0.12f;

    Countdown time;
    Vector2 restSize;
    float depth;

    public readonly bool IsRunning => time.IsRunning;

    /// <summary>Begins anew, also while it runs.</summary>
    /// <param name="node">What gives.</param>
    /// <param name="size">Its longer side, in units.</param>
    public void Start(Node node, float size)
    {
        depth = MathF.Min(MostDepth, MostWay / size);
        if (!time.IsRunning) restSize = Vector2.Abs(node.LocalScale.XY);
        time.Start(Seconds);
    }

    public void Step(Node node)
    {
        if (time.IsRunning) Show(node, time.Ends() ? 0 : depth * (1 - time.Progress) * MathF.Sin(time.Progress * HalfSwings * MathF.PI));
    }

    /// <summary>At once.</summary>
    public void Stop(Node node)
    {
        if (!time.IsRunning) return;
        time.Stop();
        Show(node, give: 0);
    }

    readonly void Show(Node node, float give)
    {
        // It may be turned round meanwhile.
        var now = node.LocalScale;
        node.LocalScale = new(MathF.CopySign(restSize.X * (1 + give), now.X), MathF.CopySign(restSize.Y * (1 - give), now.Y), now.Z);
    }
}
