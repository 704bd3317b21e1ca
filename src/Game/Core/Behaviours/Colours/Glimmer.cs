namespace Brambletown.Game;

/// <summary>A sprite that is seen now here, now there within a rectangle, with pauses between.</summary>
public abstract class Glimmer : Component
{
    public float minX, maxX, minY, maxY;

    /// <summary>Seconds that it stays away.</summary>
    public float minInterval, maxInterval;

    private protected float RandomInterval() => Chance.Range(minInterval, maxInterval);

    private protected void MoveElsewhere() => Node.SetLocalXY(Chance.Range(minX, maxX), Chance.Range(minY, maxY));
}
