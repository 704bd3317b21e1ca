namespace Brambletown.Game;

/// <summary>The shape of a slide: where a rider is after some time, when it has arrived, and what becomes of it then.</summary>
/// <param name="pace">After t seconds a rider has come pace * t * t units.</param>
public abstract class SlidePath(float pace)
{
    /// <summary>One way down, in the world.</summary>
    /// <param name="Start">Where the rider set off.</param>
    /// <param name="End">The slide's end point.</param>
    /// <param name="Side">1 toward the right, -1 toward the left.</param>
    /// <param name="Offset">What <see cref="StartOffset"/> said.</param>
    public readonly record struct Ride(Vector2 Start, Vector2 End, int Side, float Offset);

    /// <summary>Null for a number that no slide has.</summary>
    public static SlidePath? Of(int pathType) => pathType switch
    {
        1 => new Curve(1, scale: 1, power: 3),
        2 or 6 => new Curve(0.6f, scale: 10, power: 2),
        3 => new Curve(2, scale: 1 / 1.184f, power: 1),
        4 => new Curve(4, scale: 0.1f, power: 3) { EndsAtHeight = false, EndsAtSide = true },
        5 => new Curve(0.2f, scale: 5, power: 2) { DropsBelow = 0.2f },
        7 => new Curve(4, scale: 0.1f, power: 2.5f) { EndsAtHeight = false, EndsAtSide = true },
        8 => new Curve(3, scale: 0.5f, power: 1),
        9 => new Curve(2, scale: 0.64f, power: 2),
        10 => new Curve(2, scale: 1.466f, power: 1),
        11 => new Curve(2, scale: 0.3876f, power: 1),
        12 => new Curve(0.8f, scale: 6.1631f, power: 1),
        13 => new Curve(1, scale: 1, power: 3, sideways: 0),
        14 => new Curve(2, scale: 1 / 1.238f, power: 1) { EndsAtSide = true, StopsAnywhere = true, DropsBelow = 0 },
        15 => new Wave { EndsAtSide = true, StopsAnywhere = true },
        16 => new Cone { StopsAnywhere = true, DropsBelow = 0 },
        17 => new Tube { EndHeight = 0.4f, StopsAnywhere = true, DropsBelow = 0.1f },
        _ => null,
    };

    /// <summary>The rider is let go at the end, and falls from so far below it. Null if it stays on the slide.</summary>
    public float? DropsBelow { get; private init; }

    /// <summary>What ends the ride: coming down to <see cref="EndHeight"/> above the end point, or reaching its x.</summary>
    bool EndsAtHeight { get; init; } = true;
    bool EndsAtSide { get; init; }
    float EndHeight { get; init; }

    /// <summary>The rider stays where its last step took it, and isn't set onto the end point.</summary>
    bool StopsAnywhere { get; init; }

    /// <summary>What the path needs to know of a rider that starts so high above the end point, at that x of the platform.</summary>
    public abstract float StartOffset(float height, float localX);

    public Vector2 PointAt(Ride ride, float time) => PointAfter(ride, pace * time * time);

    public bool HasArrived(Vector2 point, Vector2 end, int side) =>
        EndsAtHeight && point.Y <= end.Y + EndHeight || EndsAtSide && side * (point.X - end.X) >= 0;

    public float LandingX(float x, Vector2 end) => EndsAtSide && !StopsAnywhere ? end.X : x;

    public float LandingY(float y, Vector2 end) => StopsAnywhere ? y : end.Y;

    /// <summary>The height from which <see cref="DropsBelow"/> counts.</summary>
    public virtual float ExitY(float riderY, Vector2 end) => riderY;

    protected abstract Vector2 PointAfter(Ride ride, float advance);

    /// <summary>The height is scale * run ^ power, for the run that is left. Whoever starts below the end has none left.</summary>
    sealed class Curve(float pace, float scale, float power, float sideways = 1) : SlidePath(pace)
    {
        public override float StartOffset(float height, float localX) => MathF.Pow(MathF.Max(height, 0) / scale, 1 / power);

        protected override Vector2 PointAfter(Ride ride, float advance) =>
            new(ride.Start.X + ride.Side * sideways * advance, ride.End.Y + scale * MathF.Pow(MathF.Max(ride.Offset - advance, 0), power));
    }

    /// <summary>A parabola that is level at the end point, and falls again beyond it.</summary>
    sealed class Wave() : SlidePath(2)
    {
        const float Scale = 0.2f;

        public override float StartOffset(float height, float localX) => MathF.CopySign(MathF.Sqrt(MathF.Abs(height) / Scale), height);

        protected override Vector2 PointAfter(Ride ride, float advance)
        {
            var run = ride.Offset - advance;
            return new(ride.Start.X + ride.Side * advance, ride.End.Y + Scale * run * MathF.Abs(run));
        }
    }

    /// <summary>Straight down in the middle, and outward at both sides.</summary>
    sealed class Cone() : SlidePath(2)
    {
        const float Middle = 0.4f, Drift = 0.1834f;

        public override float StartOffset(float height, float localX) => localX;

        protected override Vector2 PointAfter(Ride ride, float advance) =>
            ride.Start + advance * new Vector2(MathF.Abs(ride.Offset) > Middle ? MathF.CopySign(Drift, ride.Offset) : 0, -1);
    }

    /// <summary>Half a circle that stands on the end point and bulges to the right, whatever the slide's direction.</summary>
    sealed class Tube() : SlidePath(1.5f)
    {
        const float Radius = 3.2f;

        public override float StartOffset(float height, float localX) => localX;

        public override float ExitY(float riderY, Vector2 end) => end.Y;

        protected override Vector2 PointAfter(Ride ride, float advance)
        {
            var height = ride.Start.Y - ride.End.Y;
            return new(ride.Start.X - Bulge(height) + Bulge(height - advance), ride.End.Y + MathF.Max(height - advance, 0));
        }

        /// <summary>0 above the circle and below it.</summary>
        static float Bulge(float height) => MathF.Sqrt(MathF.Max(height * (2 * Radius - height), 0));
    }
}
