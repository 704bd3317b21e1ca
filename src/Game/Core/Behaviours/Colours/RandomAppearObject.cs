namespace Brambletown.Game;

/// <summary>A <see cref="Glimmer"/> that is there at once, pulses four times and is gone at once.</summary>
public sealed class RandomAppearObject : Glimmer
{
    const float ShownTime = 8, PulseTime = 2;

    /// <summary>It pulses around the first alpha, by the second one.</summary>
    public float middleAlpha, addAlpha;

    SpriteRenderer? sprite;
    bool isAppear;

    /// <summary>Seconds: counted down while it is away, up while it is shown.</summary>
    float animTimer;

    public override void OnCreate()
    {
        sprite = Node.GetComponent<SpriteRenderer>();
        Vanish();
    }

    public void SetSpriteAlpha(float val) => sprite.SetSpriteColor(Color.White.WithAlpha(val));

    public override void RandInterval() => animTimer = RandomInterval();

    public override void LateTick()
    {
        if (isAppear)
        {
            animTimer += Clock.FrameTime;
            if (animTimer < ShownTime) SetSpriteAlpha(middleAlpha + addAlpha * MathF.Sin(animTimer * MathF.Tau / PulseTime));
            else Vanish();
        }
        else if ((animTimer -= Clock.FrameTime) <= 0)
        {
            MoveElsewhere();
            (isAppear, animTimer) = (true, 0);
        }
    }

    void Vanish()
    {
        SetSpriteAlpha(0);
        isAppear = false;
        RandInterval();
    }
}
