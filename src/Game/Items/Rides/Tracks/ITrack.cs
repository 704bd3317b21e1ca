namespace Brambletown.Game;

/// <summary>
/// A closed chain of numbered segments, in the coordinates of the machine whose seats go round on it. <c>timer</c> is the
/// progress through a segment, from 0 to 1.
/// </summary>
public interface ITrack
{
    int SegmentCount { get; }

    Vector2 CalculateXY(int index, float timer);

    /// <summary>In segments a second.</summary>
    float CalculateSpeed(int index, float timer);

    /// <summary>On which side of the machine the seats are drawn there.</summary>
    DepthType CalculateDepthType(int index);
}
