namespace Brambletown.Engine;

/// <summary>Reckons with rotations in degrees, where 359 lies next to 0.</summary>
public static class Angles
{
    const float ToHalfRadians = MathF.PI / 360;

    /// <summary>The shorter turn from one to the other: above -180, up to 180.</summary>
    public static float Between(float from, float to)
    {
        var turn = MathF.IEEERemainder(to - from, 360);
        return turn == -180 ? 180 : turn;
    }

    /// <summary>
    /// The normalised linear blend of two rotations, the shorter way; <paramref name="share"/> is cut to 0 to 1. A lever
    /// that does <c>Rotation = Blend(Rotation, goal, speed * Clock.FrameTime)</c> brakes toward its goal.
    /// </summary>
    public static float Blend(float from, float to, float share)
    {
        if (share >= 1) return to;
        if (share <= 0) return from;
        var (sin, cos) = MathF.SinCos(Between(from, to) * ToHalfRadians);
        return from + MathF.Atan2(share * sin, 1 - share + share * cos) / ToHalfRadians;
    }

    /// <summary>Whether a blend has arrived: the dot product of the rotations is above 0.999999, a sixth of a degree.</summary>
    public static bool AreSame(float a, float b) => Math.Cos(Between(a, b) * (double)ToHalfRadians) > 0.999999;
}
