namespace Brambletown.Game;

/// <summary>A <see cref="LoopChain"/> that lies above its target or, for type 1, below. All children are equally deep.</summary>
public abstract class LoopStairs : LoopChain
{
    private protected override Vector2? Space => moveType == 1 ? new(-intervalX, -intervalY) : base.Space;

    /// <summary>For who adds it while the game runs: before its first frame.</summary>
    public void SetData(float targetX, float targetY, float speed, float intervalX, float intervalY, int moveType)
    {
        (this.targetX, this.targetY, this.speed) = (targetX, targetY, speed);
        (this.intervalX, this.intervalY, this.moveType) = (intervalX, intervalY, moveType);
    }
}
