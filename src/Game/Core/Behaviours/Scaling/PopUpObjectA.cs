namespace Brambletown.Game;

/// <summary>Lets something pop up: from nothing to a little too large, too small, and then its size.</summary>
public sealed class PopUpObjectA : Component
{
    enum Stage { Rest, Wait, Grow, FallBack, Settle }

    const float WaitTime = 0.2f, GrowSpeed = 10, SwingSpeed = 8;

    Stage stage;

    /// <summary>Seconds while it waits, then an angle.</summary>
    float timer;

    public void Play()
    {
        (stage, timer) = (Stage.Wait, 0);
        Node.SetLocalScaleXY(0);
    }

    /// <summary>It stays as large as it is.</summary>
    public void Stop() => stage = Stage.Rest;

    public override void LateTick()
    {
        switch (stage)
        {
            case Stage.Wait:
                timer += Clock.FrameTime;
                if (timer >= WaitTime) (stage, timer) = (Stage.Grow, 0);
                break;
            case Stage.Grow:
                Swing(GrowSpeed, MathF.PI / 2, 0, 1.15f, Stage.FallBack);
                break;
            case Stage.FallBack:
                Swing(SwingSpeed, MathF.PI, 0.9f, 0.25f, Stage.Settle);
                break;
            case Stage.Settle:
                Swing(SwingSpeed, 3 * MathF.PI / 2, 0.9f, -0.1f, Stage.Rest);
                break;
        }
    }

    void Swing(float speed, float end, float middle, float range, Stage next)
    {
        timer = MathF.Min(timer + speed * Clock.FrameTime, end);
        Node.SetLocalScaleXY(middle + range * MathF.Sin(timer));
        if (timer >= end) stage = next;
    }
}
