namespace Brambletown.Game;

/// <summary>How a dialog comes: its card grows out of nothing, a little too far, and swings back.</summary>
static class PopIn
{
    const float Time = 1.6f, Delay = 0.3f;

    /// <summary>How large a card is: smaller in windows that are less wide, and as wide as an upright one at most.</summary>
    /// <param name="width">With all that sticks out of it, in canvas units.</param>
    /// <param name="fullFrom">In windows so wide by their height it has its full size.</param>
    /// <param name="growth">What it gains from a square window to there.</param>
    public static float ScaleOf(float width, float fullFrom, float growth)
    {
        var ratio = Device.ScreenSize.X / Device.ScreenSize.Y;
        var scale = ratio < 1 ? 0.7f : ratio < fullFrom ? 0.7f + (ratio - 1) * growth : 1;
        return MathF.Min(scale, ratio * Canvas.Height / width);
    }

    public static Tween Play(Node card, float scale)
    {
        card.SetLocalScaleXY(0.0001f);
        return Tween.Scale(card, new(scale, scale, 1), Time, ease: Ease.ElasticOut, delay: Delay);
    }
}
