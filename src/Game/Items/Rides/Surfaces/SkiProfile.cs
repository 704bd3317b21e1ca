namespace Brambletown.Game;

/// <summary>The shape of a ski run, and the speeds on it. <c>d</c> is the distance from the run's 0,0, toward the right.</summary>
/// <param name="End">Where skis stop.</param>
/// <param name="Height">Above the run's 0,0, at d.</param>
/// <param name="Speed">Units of d a second, for skis that started at the top.</param>
public sealed record SkiProfile(float End, Func<float, float> Height, Func<float, float> Speed)
{
    /// <summary>The jump: skis begin to rise, are highest, and touch down.</summary>
    const float TakeOff = 13, Peak = 19.11f, TouchDown = 27.11f;

    /// <summary>Skis that start here or further down go at <see cref="LateSpeed"/>, all the way.</summary>
    public float LateStart { get; private init; } = float.PositiveInfinity;

    public Func<float, float> LateSpeed { get; private init; } = Speed;

    /// <summary>Degrees, nose up.</summary>
    public Func<float, float> Tilt { get; private init; } = static _ => 0;

    /// <summary>Null for a number that no run has.</summary>
    public static SkiProfile? Of(int pathType) => pathType switch
    {
        1 => longSlope,
        2 => jump,
        3 => shortSlope,
        4 => terrace,
        5 => highTerrace,
        6 => nursery,
        _ => null,
    };

    static readonly SkiProfile longSlope = new(32.5f,
        d => 2.2f - 2.2f * Rise(d, 0, 20.9f),
        d => d <= 26.5f ? 2 + 1.5f * Rise(d, 0, 20.9f) : Brake(d, 26.5f, 32.5f, 3.5f));

    static readonly SkiProfile jump = new(32,
        d => d switch
        {
            <= TakeOff => Hill(d, 0, 8.84f, 3.44f, 1.85f),
            <= Peak => Hill(d, TakeOff, Peak, 1.85f, 5.49f),
            <= TouchDown => 5.49f * MathF.Cos(Share(d, Peak, TouchDown) * MathF.PI / 2),
            _ => 0,
        },
        d => d switch
        {
            < 0 => 1,
            <= TakeOff => 2 + 3 * Rise(d, 0, 8.84f) + 0.5f * Rise(d, 8.84f, TakeOff),
            <= TouchDown => 3 + FlightGain(d),
            _ => Brake(d, TouchDown, 32, 4.5f),
        })
    {
        LateStart = 6,
        LateSpeed = d => d switch
        {
            <= TakeOff => 1 + 1.5f * Rise(d, 6, TakeOff),
            <= TouchDown => 2 + FlightGain(d),
            _ => Brake(d, TouchDown, 32, 3),
        },
        Tilt = d => d switch
        {
            < TakeOff => 0,
            < Peak => 30 * MathF.Sin(Share(d, TakeOff, Peak) * MathF.PI),
            <= TouchDown => -15 * Rise(d, Peak, TouchDown),
            _ => 15 * Share(d, TouchDown, TouchDown + 1) - 15,
        },
    };

    static readonly SkiProfile shortSlope = new(16.6f,
        d => d < 0 ? 1.11f : Hill(d, 0, 11.13f, 1.1f, 0),
        d => d <= 11.13f ? 2 + Rise(d, 0, 11.13f) : d <= 16.6f ? Brake(d, 11.13f, 16.6f, 3) : 1);

    static readonly SkiProfile terrace = new(31.67f,
        d => d <= 12 ? Hill(d, 0, 9.06f, 4.24f, 2.79f) : Hill(d, 12, 28.45f, 2.79f, 0),
        d => d switch
        {
            <= 9.06f => 2 + 2 * Rise(d, 0, 9.06f),
            <= 12 => 4.5f,
            <= 28.45f => 4 + 2 * Rise(d, 12, 28.45f),
            _ => Brake(d, 28.45f, 31.67f, 6),
        })
    {
        LateStart = 7,
        LateSpeed = d => d <= 28.45f ? 1 + Rise(d, 0, 12) + Rise(d, 12, 28.45f) : Brake(d, 28.45f, 31.67f, 3),
    };

    static readonly SkiProfile highTerrace = new(31.6f,
        d => d <= 12.19f ? Hill(d, 0, 9.34f, 4.91f, 3.53f) : Hill(d, 12.19f, 28.23f, 3.53f, 0),
        d => d switch
        {
            <= 9.34f => 2 + 3 * Rise(d, 0, 9.34f),
            <= 12.19f => 5.5f,
            <= 28.23f => 5 + 2 * Rise(d, 12.19f, 28.23f),
            <= 31.6f => float.Lerp(7, 1.5f, Share(d, 28.23f, 31.6f)),
            _ => 0.5f,
        })
    {
        LateStart = 7,
        LateSpeed = d => d <= 28.23f ? 1 + 2 * Rise(d, 0, 12) + Rise(d, 12.19f, 28.23f) : Brake(d, 28.23f, 31.6f, 4),
    };

    static readonly SkiProfile nursery = new(12.32f,
        d => Hill(d, 0, 7.69f, 1.19f, 0),
        d => d <= 7.69f ? 2 + Rise(d, 0, 7.69f) : Brake(d, 7.69f, 12.32f, 3));

    /// <summary>0 before that stretch, 1 after it.</summary>
    static float Share(float d, float from, float to) => Math.Clamp((d - from) / (to - from), 0, 1);

    /// <summary>From 0 to 1 along a quarter of a sine.</summary>
    static float Rise(float d, float from, float to) => MathF.Sin(Share(d, from, to) * MathF.PI / 2);

    /// <summary>From one height to another, level at both ends.</summary>
    static float Hill(float d, float from, float to, float first, float last) =>
        last + (first - last) * (1 + MathF.Cos(Share(d, from, to) * MathF.PI)) / 2;

    /// <summary>Evenly down to half a unit a second.</summary>
    static float Brake(float d, float from, float to, float speed) => float.Lerp(speed, 0.5f, Share(d, from, to));

    /// <summary>A jump is slowest at its peak.</summary>
    static float FlightGain(float d) => 1 - Share(d, TakeOff, Peak) + Share(d, Peak, TouchDown);
}
