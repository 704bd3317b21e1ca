namespace Brambletown.Game;

/// <summary>Something that swings to and fro and may rest after each time.</summary>
public class SwingObjectB : RestingMotion
{
    /// <summary>To the other side first.</summary>
    public bool isLeft;

    /// <summary>Swings in a second.</summary>
    public float speed = 5;

    /// <summary>Degrees to each side.</summary>
    public float range = 4;

    /// <summary>Several of a kind may begin anywhere in the swing, between these.</summary>
    public float minRandomAnimVal, maxRandomAnimVal;

    public bool isInitRandomAnimTimer;

    /// <summary>Where in the swing it is, in radians.</summary>
    public float animTimer;

    public override void OnBegin()
    {
        base.OnBegin();
        if (isInitRandomAnimTimer) animTimer = Chance.Range(minRandomAnimVal, maxRandomAnimVal);
    }

    private protected override void Move()
    {
        animTimer += speed * MathF.Tau * Clock.FrameTime;
        if (maxInterval == 0) animTimer %= MathF.Tau;
        else if (animTimer >= MathF.Tau)
        {
            animTimer = 0;
            Rest();
        }
        Node.LocalRotation = (isLeft ? range : -range) * MathF.Sin(animTimer);
    }
}
