namespace Brambletown.Game;

/// <summary>A <see cref="Crossing"/> with a pause after each. It waits where it has arrived: let both ends lie out of sight.</summary>
public sealed class LoopLocalMoveObjectL : Crossing
{
    /// <summary>The way of the last crossing: 1 is to the right, -1 to the left.</summary>
    public int dir = 1;

    /// <summary>Off, it goes there and back in turn.</summary>
    public bool isRandomDir = true;

    public Vector2 leftAndRightX = new(-10, 10), minAndMaxY = new(0, 10);

    /// <summary>Seconds of a pause.</summary>
    public Vector2 minAndMaxInterval = new(5, 15);

    float nextTimer;

    public override void LateTick()
    {
        if (nextTimer <= 0) base.LateTick();
        else if ((nextTimer -= Clock.FrameTime) <= 0) ResetState();
    }

    private protected override void Arrive()
    {
        nextTimer = Between(minAndMaxInterval);
        if (nextTimer <= 0) ResetState();
    }

    private protected override void ResetState()
    {
        dir = isRandomDir ? RandomDirection() : dir == 1 ? -1 : 1;
        SetOut(dir, leftAndRightX.X, leftAndRightX.Y, Between(minAndMaxY), Between(minAndMaxY));
    }

    static float Between(Vector2 bounds) => Chance.Range(bounds.X, bounds.Y);
}
