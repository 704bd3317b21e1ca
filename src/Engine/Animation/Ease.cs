namespace Brambletown.Engine;

/// <summary>How a tween gets from its start to its end: evenly, braking, or with a swing beyond the goal.</summary>
public readonly record struct Ease
{
    enum Curve : byte { QuadOut, Linear, SineInOut, BackOut, BackIn, BackInOut, ElasticOut }

    readonly Curve curve;
    readonly float overshoot;

    Ease(Curve curve, float overshoot = 0) => (this.curve, this.overshoot) = (curve, overshoot);

    /// <summary>Brakes toward the end; this is what a tween does unless told otherwise.</summary>
    public static Ease QuadOut => default;

    public static Ease Linear => new(Curve.Linear);

    /// <summary>Starts and ends softly, like a pendulum.</summary>
    public static Ease SineInOut => new(Curve.SineInOut);

    /// <summary>Shoots over the goal and comes back.</summary>
    public static Ease BackOut(float overshoot = 1.70158f) => new(Curve.BackOut, overshoot);

    /// <summary>Takes a run-up.</summary>
    public static Ease BackIn(float overshoot = 1.70158f) => new(Curve.BackIn, overshoot);

    /// <summary>Takes a run-up, and shoots over the goal as well.</summary>
    public static Ease BackInOut(float overshoot = 1.70158f) => new(Curve.BackInOut, overshoot);

    /// <summary>Swings around the goal, once a second, ever less.</summary>
    public static Ease ElasticOut => new(Curve.ElasticOut);

    internal float At(float time, float duration)
    {
        var t = time / duration;
        // Each half of the way is half as long, so it needs more overshoot to swing out as far.
        var ofHalf = overshoot * 1.525f;
        return curve switch
        {
            Curve.Linear => t,
            Curve.SineInOut => (1 - MathF.Cos(MathF.PI * t)) / 2,
            Curve.BackIn => RunUp(t, overshoot),
            Curve.BackOut => 1 - RunUp(1 - t, overshoot),
            Curve.BackInOut => t < 0.5f ? RunUp(2 * t, ofHalf) / 2 : 1 - RunUp(2 - 2 * t, ofHalf) / 2,
            Curve.ElasticOut => 1 - MathF.Pow(2, -10 * t) * MathF.Cos(MathF.Tau * time),
            _ => t * (2 - t),
        };
    }

    static float RunUp(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);
}
