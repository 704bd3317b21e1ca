namespace Brambletown.Game;

/// <summary>Something gives under a finger and springs back. Keep it in a field that is not readonly.</summary>
struct Squish
{
    const float Seconds = 0.45f, HalfSwings = 3;

    /// <summary>A share of its size, but no more than so many units: a table is no jelly.</summary>
    const float MostDepth = 0.26f, MostWay = 0.12f;

    Tween? motion;
    Node node;
    Vector2 restSize;

    /// <summary>Begins anew, also while it runs.</summary>
    /// <param name="soft">What gives. If another node was, that is at once as it was.</param>
    /// <param name="size">Its longer side, in units.</param>
    /// <param name="restScale">Its scale while nothing moves it; left out, what it is now.</param>
    public void Start(Node soft, float size, Vector2? restScale = null)
    {
        Stop();
        node = soft;
        var rest = restSize = Vector2.Abs(restScale ?? soft.LocalScale.XY);
        var depth = MathF.Min(MostDepth, MostWay / size);
        motion = Tween.Number(soft, 0, 1, Seconds, Swing, ease: Ease.Linear);

        void Swing(float progress) => Show(soft, rest, depth * (1 - progress) * MathF.Sin(progress * HalfSwings * MathF.PI));
    }

    /// <summary>It is at once as it was.</summary>
    public readonly void Stop()
    {
        if (motion is not { IsRunning: true }) return;
        motion.Stop();
        Show(node, restSize, give: 0);
    }

    static void Show(Node node, Vector2 rest, float give)
    {
        // It may be turned round meanwhile.
        var now = node.LocalScale;
        node.LocalScale = new(MathF.CopySign(rest.X * (1 + give), now.X), MathF.CopySign(rest.Y * (1 - give), now.Y), now.Z);
    }
}
