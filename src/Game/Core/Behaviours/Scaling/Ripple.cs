namespace Brambletown.Game;

/// <summary>A ring on the water: it spreads and fades.</summary>
public abstract class Ripple : Component
{
    /// <summary>How far it is, from 0 to pi.</summary>
    public float animTimer;

    /// <summary>With 1, it takes pi seconds.</summary>
    public float speed = 1;

    SpriteRenderer? spriteRender;

    public override void OnCreate() => spriteRender = Node.GetComponent<SpriteRenderer>();

    public void SetAlpha(float val) => spriteRender.SetSpriteAlpha(val);

    /// <summary>One step. Its scale goes from middle + reach to middle - reach.</summary>
    private protected void Spread(float middle, float reach, bool isLoop)
    {
        if (spriteRender == null) return;
        animTimer += Clock.FrameTime * speed;
        if (animTimer >= MathF.PI) animTimer = isLoop ? animTimer % MathF.PI : MathF.PI;
        var scale = middle + reach * MathF.Cos(animTimer);
        Node.LocalScale = new(scale, scale, 1);
        SetAlpha(1 - animTimer / MathF.PI);
    }
}
