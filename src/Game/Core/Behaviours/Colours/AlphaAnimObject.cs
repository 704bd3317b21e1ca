namespace Brambletown.Game;

/// <summary>A light that pulses for one second whenever it is told to.</summary>
public sealed class AlphaAnimObject : Component
{
    SpriteRenderer? spriteRender;
    bool isPlay;
    float timer, speed;

    /// <param name="speed">Half pulses in a second. Above 1 it is dark before the second is over.</param>
    public void Init(SpriteRenderer? sprite, float speed) => (spriteRender, this.speed) = (sprite, speed);

    /// <summary>Does nothing during a pulse.</summary>
    public void Play()
    {
        if (!isPlay) (isPlay, timer) = (true, 0);
    }

    public void SetAlpha(float val) => spriteRender.SetSpriteColor(Color.White.WithAlpha(val));

    public override void LateTick()
    {
        if (!isPlay) return;
        timer = MathF.Min(timer + Clock.FrameTime, 1);
        isPlay = timer < 1;
        SetAlpha(MathF.Sin(timer * MathF.PI * speed));
    }
}
