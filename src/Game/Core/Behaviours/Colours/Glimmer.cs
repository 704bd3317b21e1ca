namespace Brambletown.Game;

/// <summary>A sprite that is seen now here, now there within a rectangle, with pauses between.</summary>
public abstract class Glimmer : Component
{
    public float minX, maxX, minY, maxY;

    /// <summary>Seconds that it stays away.</summary>
    public float minInterval, maxInterval;

    /// <summary>Begins its wait anew, with a length taken by chance.</summary>
    public abstract void RandInterval();

    public void SetSpriteLocalPosition(float x, float y) => Node.SetLocalXY(x, y);

    private protected float RandomInterval() => Chance.Range(minInterval, maxInterval);

    private protected void MoveElsewhere() => SetSpriteLocalPosition(Chance.Range(minX, maxX), Chance.Range(minY, maxY));
}
