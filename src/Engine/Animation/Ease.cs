namespace Brambletown.Engine;

/// <summary>How a tween gets from its start to its end: evenly, braking, or with a swing beyond the goal.</summary>
public readonly record struct Ease
{
    enum Curve : byte { QuadOut, Linear, BackOut, BackIn, ElasticOut }

    readonly Curve curve;
    readonly float overshoot;

    Ease(Curve curve, float overshoot = 0) => (this.curve, this.overshoot) = (curve, overshoot);

    /// <summary>Brakes toward the end; this is what a tween does unless told otherwise.</summary>
    public static Ease QuadOut => default;

    public static Ease Linear => new(Curve.Linear);

    /// <summary>Shoots over the goal and comes back.</summary>
    public static Ease BackOut(float overshoot = 1.70158f) => new(Curve.BackOut, overshoot);

    /// <summary>Takes a run-up.</summary>
    public static Ease BackIn(float overshoot = 1.70158f) => new(Curve.BackIn, overshoot);

    /// <summary>Swings around the goal, once a second, ever less.</summary>
    public static Ease ElasticOut => new(Curve.ElasticOut);

    internal float At(float time, float duration)
    {
        var t = time / duration;
        switch (curve)
        {
            case Curve.Linear: return t;
            case Curve.BackIn: return t * t * ((overshoot + 1) * t - overshoot);
            case Curve.BackOut:
                t--;
                return t * t * ((overshoot + 1) * t + overshoot) + 1;
            case Curve.ElasticOut: return 1 - MathF.Pow(2, -10 * t) * MathF.Cos(MathF.Tau * time);
            default: return t * (2 - t);
        }
    }
}
