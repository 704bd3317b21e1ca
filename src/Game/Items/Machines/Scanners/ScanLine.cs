namespace Brambletown.Game;

/// <summary>A line of light that sweeps over something and back, a second each way.</summary>
/// <param name="line">The line itself.</param>
/// <param name="nearY">Its height at the start and at the end.</param>
/// <param name="farY">Its height where it turns back.</param>
public sealed class ScanLine(Node line, float nearY, float farY)
{
    const float SecondsEachWay = 1;

    Countdown sweep;

    public bool IsRunning => sweep.IsRunning;

    /// <summary>Seconds since the start.</summary>
    public float Time => sweep.Elapsed;

    /// <summary>0 at both ends of the sweep, 1 where it turns back.</summary>
    public float Reach => 1 - MathF.Abs(1 - sweep.Elapsed / SecondsEachWay);

    public void Start()
    {
        sweep.Start(2 * SecondsEachWay);
        Rest();
    }

    public void Stop()
    {
        sweep.Stop();
        Rest();
    }

    /// <summary>Takes this frame's step. True once, when the line is back.</summary>
    public bool Ends()
    {
        var ends = sweep.Ends();
        line.SetLocalY(nearY + (farY - nearY) * Reach);
        return ends;
    }

    void Rest() => line.SetLocalY(nearY);
}
