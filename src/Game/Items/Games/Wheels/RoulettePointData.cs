namespace Brambletown.Game;

/// <summary>One lamp of a <see cref="RouletteItem"/>. Once lit it fades in a second, unless it is held.</summary>
public sealed class RoulettePointData(float alpha, Node trans)
{
    /// <summary>The alpha of a lamp that doesn't fade.</summary>
    public const float Held = 2;

    const float AppearTime = 0.5f;

    readonly SpriteRenderer? spriteRender = trans.GetComponent<SpriteRenderer>();
    Countdown appearing;

    public Node trans { get; } = trans;

    public float alpha { get; private set; } = alpha;

    public bool isAppear => appearing.IsRunning;

    /// <param name="val">From 0 to 1, or <see cref="Held"/>.</param>
    /// <param name="reset">Ends a fade-in.</param>
    public void SetAlpha(float val, bool reset)
    {
        alpha = val;
        spriteRender.SetSpriteAlpha(Math.Clamp(val, 0, 1));
        if (reset) appearing.Stop();
    }

    /// <summary>A dark lamp brightens slowly.</summary>
    public void Appear()
    {
        if (!isAppear && alpha <= 0) appearing.Start(AppearTime);
    }

    public void Update()
    {
        if (isAppear)
        {
            appearing.Ends();
            SetAlpha(appearing.Progress, reset: false);
        }
        else if (alpha is > 0 and < Held) SetAlpha(alpha - Clock.FrameTime, reset: false);
    }
}
