/*
 * Maps a segment number and the progress through it, from 0 to 1, to a car's place, tilt, speed,
 * depth and effects on the looped circuit. GameMachine5AItem asks for these while it moves its
 * cars, and its machines share one instance, which works because no state is kept here. The
 * switches share one numbering, so a segment that is inserted or moved has to change in all of
 * them.
 */
using static System.MathF;

namespace Brambletown.Game;

/// <summary>
/// The track with the loop. From the station (0) it turns (1), goes right over two hills (3 to 11), turns again (13) and comes
/// back before them, up the left half of the loop (17) and down the right one (18). The halves miss each other by 1.1 at the top.
/// </summary>
public sealed class CoasterTrackA : CoasterTrack
{
    /// <summary>
    /// Neighbouring segments hand over at this tilt or its negative, so a car doesn't snap between
    /// them.
    /// </summary>
    const float HillAngle = 23;

    public override int SegmentCount => 19;

    public override Vector2 CalculateXY(int index, float timer)
    {
        var (t, p) = (timer, PI * timer);
        // Sweeps of 60, 90 and 76.5 degrees for the partial curves. The 0.5234 in segment 4 makes
        // it end on the sine's crest, at y -2.07, where 5 begins.
        var (q, h, r) = (0.3333f * p, 0.5f * p, 0.425f * p);
        return index switch
        {
            0 => new(-10.85f - 14.5f * t, -4.27f),
            1 => new(-25.35f - 0.2f * Sin(p), -4.0805f - 0.1895f * Cos(p)),
            2 => new(-25.35f + 11.18f * t, -3.891f),
            3 => new(-14.17f + 2.865f * q, -2.155f - 1.736f * Cos(q)),
            4 => new(-11.17f + 3.0962f * q, -3.976f + 1.906f * Sin(q + 0.52338934f)),
            5 => new(-7.928f + 3.0962f * q, -3.976f + 1.906f * Cos(q)),
            6 => new(-4.686f + 2.3759f * h, -3.023f - 1.152f * Sin(h)),
            7 => new(-0.954f + 2.174f * t, -4.175f),
            8 => new(1.22f + 1.9398f * r, -3.1738f - 1.05222f * Cos(r)),
            9 => new(3.81f + 2.5019f * h, -3.42f + 1.34f * Sin(h)),
            10 => new(7.74f + 2.5019f * h, -3.42f + 1.34f * Cos(h)),
            11 => new(11.69f + 1.9398f * r, -3.1901f - 0.9849f * Sin(r + 0.23561947f)),
            12 => new(14.28f + 3.69f * t, -4.175f),
            13 => new(17.97f + 0.2f * Sin(p), -4.346f + 0.171f * Cos(p)),
            14 => new(17.97f - 6.46f * t, -4.517f),
            15 => new(11.51f - 3.755f * t, -4.517f - 0.787f * t),
            16 => new(7.755f - 17.515f * t, -5.304f),
            17 => new(-9.76f - 5.14f * Sin(p), -0.164f - 5.14f * Cos(p)),
            18 => new(-10.85f + 4.7f * Sin(p), 0.43f + 4.7f * Cos(p)),
            _ => Vector2.Zero,
        };
    }

    /// <summary>
    /// Lerp clamps its share, which gives the holds: segment 4 stays at 23 until 0.2. The loop
    /// turns clockwise throughout, and -180 and 180 are the same pose, so nothing flips between 17
    /// and 18.
    /// </summary>
    public override float CalculateAngle(int index, float timer) => index switch
    {
        3 or 8 => Lerp(0, HillAngle, timer / 0.7f),
        4 or 9 => Lerp(HillAngle, 0, (timer - 0.2f) / 0.8f),
        5 or 10 => Lerp(0, -HillAngle, timer / 0.8f),
        6 => Lerp(-HillAngle, 0, (timer - 0.2f) / 0.8f),
        11 => Lerp(-HillAngle, 0, (timer - 0.1f) / 0.9f),
        14 => Lerp(0, 7, (timer - 0.96f) / 0.04f),
        15 => timer < 0.2f ? Lerp(7, 14, timer / 0.2f) : Lerp(14, 0, (timer - 0.8f) / 0.2f),
        17 => Lerp(0, -180, timer),
        18 => Lerp(180, 0, timer),
        _ => 0,
    };

    /// <summary>
    /// The numbers go with the lengths: 1 for the 2.174 units of segment 7, but 0.1 for the 11.18
    /// of segment 2.
    /// </summary>
    public override float CalculateSpeed(int index, float timer) => index switch
    {
        0 => Lerp(0.1f, 0.05f, 4 * timer),
        1 => Lerp(0.6f, 0.3f, timer),
        2 or 12 => 0.1f,
        3 => 0.35f,
        4 => Lerp(0.3f, 0.4f, timer),
        5 => Lerp(0.4f, 0.5f, 2 * timer),
        6 => 0.6f,
        7 => 1,
        8 => 0.8f,
        9 or 10 => 0.4f,
        11 => timer <= 0.4f ? 0.4f : 0.3f,
        13 => Lerp(0.6f, 0.1f, timer),
        14 => 0.05f,
        15 => Lerp(0.1f, 0.35f, timer),
        16 => Lerp(0.05f, 0.1f, timer),
        17 => Lerp(0.1f, 0.05f, timer),
        18 => Lerp(0.2f, 0.1f, timer),
        _ => 0,
    };

    public override DepthType CalculateDepthType(int index) => index switch
    {
        0 or 18 => DepthType.Ahead,
        >= 1 and <= 13 => DepthType.Back,
        _ => DepthType.Front,
    };

    public override float CalculateShake(int index) => index switch
    {
        0 or 14 or 16 => -1,
        2 or 7 or 12 => 1,
        _ => 0,
    };

    public override bool IsThrilling(int index) => index is >= 3 and <= 10 or 17 or 18;

    /// <summary>
    /// In 18 this starts past the loop's rightmost point, where the car is halfway down.
    /// </summary>
    public override bool IsPitchDown(int index, float timer) => index is 4 or 8 || index == 18 && timer > 0.5f;
}
