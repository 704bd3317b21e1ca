namespace Brambletown.Game;

/// <summary>Something that moves again and again, and may rest after each time.</summary>
public abstract class RestingMotion : Component
{
    /// <summary>The rest in seconds: the longer one, or with the switch anything between the two. 0 means none.</summary>
    public float minInterval, maxInterval;

    public bool isRandomInterval;

    /// <summary>Begins with a rest: several of a kind needn't move in step.</summary>
    public bool isInitRandomWaitTimer;

    Countdown rest;

    public override void OnBegin()
    {
        if (isInitRandomWaitTimer) rest.Start(Chance.Range(minInterval, maxInterval));
    }

    public sealed override void LateTick()
    {
        // The frame in which a rest ends still belongs to it.
        if (rest.IsRunning) rest.Ends();
        else Move();
    }

    /// <summary>In every frame in which it doesn't rest.</summary>
    private protected abstract void Move();

    private protected void Rest()
    {
        if (maxInterval > 0) rest.Start(isRandomInterval ? Chance.Range(minInterval, maxInterval) : maxInterval);
    }
}
