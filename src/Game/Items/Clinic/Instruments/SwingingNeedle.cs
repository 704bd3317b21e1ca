namespace Brambletown.Game;

/// <summary>A needle that swings to one side, and after a second or so to the other. It goes by frames.</summary>
sealed class SwingingNeedle(Node needle)
{
    const float Most = 60, SinkSpeed = 1, LeastWait = 0.8f, MostWait = 1.5f;

    /// <summary>Where it may go from a stand.</summary>
    static readonly int[] ways = [-1, -1, 0, 1];

    Countdown wait;

    /// <summary>Degrees, from its rest position, and how many of them come with each frame.</summary>
    float angle, step;

    public void Swing()
    {
        if (wait.Ends()) Turn();
        Show(Math.Clamp(angle + step, -Most, Most));
    }

    /// <summary>Back to its rest position.</summary>
    public void Sink()
    {
        if (angle != 0) Show(MathUtil.Toward(angle, 0, SinkSpeed));
    }

    /// <summary>The other way from now on. One that stood still goes either way, or waits once more.</summary>
    public void Turn()
    {
        wait.Start(Chance.Range(LeastWait, MostWait));
        var way = step != 0 ? -MathF.Sign(step) : Chance.Pick(ways);
        step = way > 0 ? Chance.Range(0.5f, 1) : way < 0 ? Chance.Range(-1.2f, -0.7f) : 0;
    }

    void Show(float to) => needle.SetLocalRotationZ(angle = to);
}
