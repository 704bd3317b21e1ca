namespace Brambletown.Game;

/// <summary>Something that swings to and fro and may rest after each time.</summary>
public sealed class SwingObjectB : Component
{
    /// <summary>To the other side first.</summary>
    public bool isLeft;

    /// <summary>Swings in a second.</summary>
    public float speed = 5;

    /// <summary>Degrees to each side.</summary>
    public float range = 4;

    /// <summary>The rest in seconds: the longer one, or with the last switch anything between the two. 0 means none.</summary>
    public float minInterval, maxInterval;

    public float minRandomAnimVal, maxRandomAnimVal;

    // Several of a kind needn't move in step: they may begin anywhere in the swing, or with a rest.
    public bool isInitRandomAnimTimer, isInitRandomWaitTimer, isRandomInterval;

    /// <summary>Where in the swing it is, in radians.</summary>
    public float animTimer;

    float waitTimer;

    public override void OnBegin()
    {
        if (isInitRandomWaitTimer) waitTimer = Chance.Range(minInterval, maxInterval);
        if (isInitRandomAnimTimer) animTimer = Chance.Range(minRandomAnimVal, maxRandomAnimVal);
    }

    public override void LateTick()
    {
        if (waitTimer > 0)
        {
            waitTimer -= Clock.FrameTime;
            if (waitTimer <= 0) animTimer = 0;
            return;
        }
        animTimer += speed * MathF.Tau * Clock.FrameTime;
        if (maxInterval != 0 && animTimer >= MathF.Tau)
        {
            animTimer = MathF.Tau;
            waitTimer = isRandomInterval ? Chance.Range(minInterval, maxInterval) : maxInterval;
        }
        Node.LocalRotation = (isLeft ? range : -range) * MathF.Sin(animTimer);
    }
}
