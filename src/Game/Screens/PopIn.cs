namespace Brambletown.Game;

/// <summary>How a dialog comes: its card grows out of nothing, a little too far, and swings back.</summary>
static class PopIn
{
    const float Time = 1.6f, Delay = 0.3f;

    public static Tween Play(Node card, float scale)
    {
        card.SetLocalScaleXY(0.0001f);
        return Tween.Scale(card, new(scale, scale, 1), Time, ease: Ease.ElasticOut, delay: Delay);
    }
}
