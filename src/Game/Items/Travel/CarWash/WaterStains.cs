namespace Brambletown.Game;

/// <summary>The puddles of the car wash: there within seconds when the water runs, and minutes in drying.</summary>
sealed class WaterStains
{
    /// <summary>The share of the remaining way in a second.</summary>
    const float WetRate = 1, DryRate = 0.02f;

    const float CloseEnough = 0.01f;

    readonly SpriteRenderer[] renderers;
    float alpha, targetAlpha;

    public WaterStains(Node? model, bool isWet)
    {
        renderers = model == null ? [] : [.. model.GetComponentsInTree<SpriteRenderer>()];
        alpha = targetAlpha = isWet ? 1 : 0;
        Show();
    }

    public void Fade(bool isWet) => targetAlpha = isWet ? 1 : 0;

    public void Step()
    {
        if (alpha == targetAlpha) return;
        alpha = float.Lerp(alpha, targetAlpha, MathF.Min((targetAlpha == 1 ? WetRate : DryRate) * Clock.FrameTime, 1));
        if (MathF.Abs(alpha - targetAlpha) < CloseEnough) alpha = targetAlpha;
        Show();
    }

    /// <summary>In the steps that a screen can show, so that most frames of the drying paint nothing.</summary>
    void Show()
    {
        foreach (var renderer in renderers) renderer.Color = Color.White.WithAlpha(MathF.Round(alpha * 255) / 255);
    }
}
