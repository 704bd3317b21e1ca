namespace Brambletown.Game;

/// <summary>Something soft gives under a finger and springs back. Keep it in a field that is not readonly, and step it once a frame.</summary>
public struct Squish
{
    const float Seconds = 0.45f, Depth = 0.26f, HalfSwings = 3;

    Countdown time;
    Vector2 restSize;

    /// <summary>Begins anew, also while it runs.</summary>
    public void Start(Node node)
    {
        if (!time.IsRunning) restSize = Vector2.Abs(node.LocalScale.XY);
        time.Start(Seconds);
    }

    public void Step(Node node)
    {
        if (!time.IsRunning) return;
        var give = time.Ends() ? 0 : Depth * (1 - time.Progress) * MathF.Sin(time.Progress * HalfSwings * MathF.PI);
        // It may be turned round meanwhile.
        var now = node.LocalScale;
        node.LocalScale = new(MathF.CopySign(restSize.X * (1 + give), now.X), MathF.CopySign(restSize.Y * (1 - give), now.Y), now.Z);
    }
}
