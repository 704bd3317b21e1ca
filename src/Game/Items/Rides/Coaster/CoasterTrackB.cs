/*
 * Describes the train's circuit by the same segment numbers and 0 to 1 progress in each method,
 * without state, so machines can share it. Each segment ends about where the next begins, and 13
 * leads back to 0, so moving one end means moving its neighbour too. Cheering and whistling keep
 * the base's false, so neither happens here.
 */
using static System.MathF;

namespace Brambletown.Game;

/// <summary>
/// The track of a little train, whose wheels turn. It goes left (0), turns (1), goes right on the far side and downhill (2 to 5),
/// turns again (6) and comes back through a dip (8 to 13).
/// </summary>
public sealed class CoasterTrackB : CoasterTrack
{
    public override int SegmentCount => 14;

    public override Vector2 CalculateXY(int index, float timer)
    {
        var (t, p) = (timer, PI * timer);
        return index switch
        {
            0 => new(-7.6f - 13.28f * t, -3.365f),
            1 => new(-20.86f - 0.7f * Sin(p), -2.895f - 0.47f * Cos(p)),
            2 => new(-20.86f + 31.58f * t, -2.425f),
            3 => new(10.72f + 2.7413f * 0.407f * p, -3.3577f + 0.9327f * Cos(0.407f * p)),
            4 => new(14.225f + 1.604f * 0.64f * p, -3.2855f + 0.4745f * Sin(0.64f * p + 2.7017698f)),
            5 => new(17.45f + 2.2f * t, -3.76f),
            6 => new(19.65f + 0.63f * Sin(p), -4.115f + 0.355f * Cos(p)),
            7 => new(19.65f - 5.61f * t, -4.47f),
            8 => new(14.04f - 1.26f * t, -4.47f - 0.38f * t),
            9 => new(12.78f - 1.4f * t, -4.85f - 0.31f * t),
            10 => new(11.38f - 13 * t, -5.16f),
            11 => new(-1.62f - 1.56f * t, -5.16f + 0.35f * t),
            12 => new(-3.18f - 3.39f * t, -4.81f + 1.303f * t),
            13 => new(-6.57f - 1.03f * t, -3.507f + 0.142f * t),
            _ => Vector2.Zero,
        };
    }

    /// <summary>
    /// A descent is negative going right (3) but positive going left (8), since the sign is the
    /// rotation's and not the slope's.
    /// </summary>
    public override float CalculateAngle(int index, float timer) => index switch
    {
        3 => Lerp(0, -17, 1.25f * timer),
        4 => Lerp(-17, 0, (timer - 0.4f) / 0.6f),
        8 => Lerp(0, 28, 1.2f * timer),
        9 => Lerp(28, 0, timer),
        11 => Lerp(0, -21, 1.2f * timer),
        12 => -21,
        13 => Lerp(-21, 0, timer),
        _ => 0,
    };

    public override float CalculateSpeed(int index, float timer) => index switch
    {
        0 => Lerp(0.02f, 0.025f, timer),
        1 => 0.12f,
        2 => 0.012f,
        3 => Lerp(0.13f, 0.16f, timer),
        4 => 0.16f,
        5 => Lerp(0.16f, 0.1f, timer),
        6 => 0.14f,
        7 => 0.05f,
        8 or 9 => 0.18f,
        10 => 0.03f,
        11 or 13 => 0.2f,
        12 => 0.08f,
        _ => 0,
    };

    public override DepthType CalculateDepthType(int index) => index is >= 2 and <= 6 ? DepthType.Back : DepthType.Front;

    /// <summary>
    /// The sign follows the way of travel, minus to the left. A 0 skips the jolt altogether.
    /// </summary>
    public override float CalculateShake(int index) => index switch
    {
        0 or 7 or 10 => -0.3f,
        2 or 5 => 0.3f,
        _ => 0,
    };

    /// <summary>
    /// Chosen apart from CalculateSpeed, so a change there leaves the wheels as they are. At level
    /// 1, halfway through segment 0, 0.5 makes them roll 90 degrees a second.
    /// </summary>
    public override float CalculateTyreSpeed(int index, float timer) => index switch
    {
        0 => Lerp(0.4f, 0.6f, timer),
        5 or 6 => 0.4f,
        1 or 7 => 0.5f,
        2 or 12 or 13 => 0.6f,
        8 or 10 or 11 => 0.7f,
        3 or 4 or 9 => 0.8f,
        _ => 1,
    };

    /// <summary>
    /// The wheels reverse in the middle of each turn, where x is at its extreme and the car starts
    /// to go the other way.
    /// </summary>
    public override int CalculateTyreDir(int index, float timer) => index switch
    {
        1 => timer <= 0.5f ? 1 : -1,
        >= 2 and <= 5 => -1,
        6 => timer <= 0.5f ? -1 : 1,
        _ => 1,
    };
}
