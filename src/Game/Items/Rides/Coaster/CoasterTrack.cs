namespace Brambletown.Game;

/// <summary>
/// A layout of the roller coaster. Its speeds are for a <see cref="SeatRideItem.curSpeed"/> of 1. In a segment that it lacks a
/// car stands upright at 0,0.
/// </summary>
public abstract class CoasterTrack : ITrack
{
    public abstract int SegmentCount { get; }

    public abstract Vector2 CalculateXY(int index, float timer);

    /// <summary>The car's tilt, in degrees counter-clockwise.</summary>
    public abstract float CalculateAngle(int index, float timer);

    public abstract float CalculateSpeed(int index, float timer);

    public abstract DepthType CalculateDepthType(int index);

    /// <summary>By how many degrees a car that enters the segment is jolted, for each unit of speed.</summary>
    public abstract float CalculateShake(int index);

    /// <summary>Where the riders cheer, if it is fast.</summary>
    public virtual bool IsThrilling(int index) => false;

    /// <summary>Where a car whistles, if it is fast.</summary>
    public virtual bool IsPitchDown(int index, float timer) => false;

    /// <summary>In half turns a second at level 1.</summary>
    public virtual float CalculateTyreSpeed(int index, float timer) => 0;

    /// <summary>1 is counter-clockwise, for a car that goes to the left.</summary>
    public virtual int CalculateTyreDir(int index, float timer) => 1;

    protected static float Lerp(float from, float to, float share) => float.Lerp(from, to, Math.Clamp(share, 0, 1));
}
