using static Brambletown.Game.DepthType;

namespace Brambletown.Game;

/// <summary>The way of a cable car's chairs. The drawings' cables follow these numbers.</summary>
public sealed class CableTrack : ITrack
{
    /// <summary>Up to the left before the masts, round the upper station, and down behind them.</summary>
    public static readonly CableTrack LongLoop = new(
        new(Line(27.96f, 3.37f, -34.9f, 5.24f), 0.03f, Ahead),
        new(Line(-6.94f, 8.61f, -12.71f, 0), 0.09f, Ahead),
        new(Line(-19.65f, 8.61f, -7.68f, -1.085f), 0.14f, Ahead),
        new(Line(-27.33f, 7.525f, -0.83f, 0), 1.286f, Ahead),
        new(Arc(-28.16f, 8.0425f, 1.79f, 0.5175f, quarter: 2), 0.4f, Ahead),
        new(Arc(-28.16f, 8.0425f, 1.79f, 0.5175f, quarter: 3), 0.4f, Behind, Jolt: -1),
        new(Line(-28.16f, 8.56f, 8.51f, 1.085f), 0.1254f, Behind),
        new(Line(-19.65f, 9.645f, 13.66f, 0), 0.078f, Behind),
        new(Line(-5.99f, 9.645f, 34.86f, -5.24f), 0.03f, Behind),
        new(Arc(28.87f, 3.8875f, 1.79f, 0.5175f, quarter: 0), 0.4f, Behind),
        new(Arc(28.87f, 3.8875f, 1.79f, 0.5175f, quarter: 1), 0.4f, Ahead, Jolt: 1),
        new(Line(28.87f, 3.37f, -0.91f, 0), 1.286f, Ahead));

    /// <summary>Round the left wheel, to the right behind the masts, round the other wheel and back.</summary>
    public static readonly CableTrack SaggingLoop = new(
        new(Arc(-12.46f, -0.45f, 0.45f, 0.45f, quarter: 2), 0.8f, Ahead),
        new(Arc(-12.46f, -0.45f, 0.45f, 0.45f, quarter: 3), 0.8f, Behind, Jolt: 1),
        new(Sag(-12.46f, 23.483f, 0.01074f, lowest: new(-0.8f, -1.46f)), 0.03f, Behind),
        new(Arc(11.023f, -0.29f, 0.332f, 0.332f, quarter: 0), 0.8f, Behind),
        new(Arc(11.023f, -0.29f, 0.332f, 0.332f, quarter: 1), 0.8f, Ahead, Jolt: -1),
        new(Sag(11.023f, -23.483f, 0.015498f, lowest: new(-1.1f, -2.9f)), 0.03f, Ahead));

    /// <summary>There, a rest, back, a rest.</summary>
    public static readonly CableTrack Shuttle = new(
        new(Line(-1.043f, 0.06f, 2.182f, -0.163f), 0.05f, Back),
        new(Line(1.139f, -0.103f, 0, 0), 0.5f, Back, Jolt: -1),
        new(Line(1.139f, -0.103f, -2.182f, 0.163f), 0.05f, Back),
        new(Line(-1.043f, 0.06f, 0, 0), 0.5f, Back, Jolt: 1));

    readonly Segment[] segments;

    CableTrack(params Segment[] segments) => this.segments = segments;

    public int SegmentCount => segments.Length;

    public Vector2 CalculateXY(int index, float timer) => segments[index].PointAt(timer);

    public float CalculateSpeed(int index, float timer) => segments[index].Speed;

    public DepthType CalculateDepthType(int index) => segments[index].Side;

    /// <summary>By how many degrees a chair swings when it enters the segment; mostly 0.</summary>
    public float JoltAt(int index) => segments[index].Jolt;

    static Func<float, Vector2> Line(float x, float y, float byX, float byY) => t => new(x + byX * t, y + byY * t);

    /// <summary>A quarter of an ellipse around x, y. They are counted clockwise from its top.</summary>
    static Func<float, Vector2> Arc(float x, float y, float radiusX, float radiusY, int quarter) => t =>
    {
        var (sin, cos) = MathF.SinCos((quarter + t) * MathF.PI / 2);
        return new(x + radiusX * sin, y + radiusY * cos);
    };

    static Func<float, Vector2> Sag(float fromX, float byX, float steepness, Vector2 lowest) => t =>
    {
        var x = fromX + byX * t;
        return new(x, lowest.Y + steepness * (x - lowest.X) * (x - lowest.X));
    };

    readonly record struct Segment(Func<float, Vector2> PointAt, float Speed, DepthType Side, float Jolt = 0);
}
