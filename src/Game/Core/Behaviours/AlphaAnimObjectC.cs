namespace Brambletown.Game;

/// <summary>A light that pulses without end.</summary>
public sealed class AlphaAnimObjectC : Component
{
    /// <summary>Where in the pulse it begins.</summary>
    public float timer;

    /// <summary>Half pulses in a second.</summary>
    public float speed = 1;

    public float minVal, maxVal = 1;

    SpriteRenderer? spriteRender;

    public override void OnCreate() => spriteRender = Node.GetComponent<SpriteRenderer>();

    public override void LateTick()
    {
        timer += Clock.FrameTime;
        var (middle, reach) = ((minVal + maxVal) / 2, (maxVal - minVal) / 2);
        spriteRender.SetSpriteColor(Color.White.WithAlpha(middle + reach * MathF.Sin(timer * MathF.PI * speed)));
    }
}
