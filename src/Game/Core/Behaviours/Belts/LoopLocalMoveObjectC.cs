namespace Brambletown.Game;

/// <summary>A <see cref="LoopChain"/> that lies above its target. With any type but 0 it is laid out and stands still.</summary>
public sealed class LoopLocalMoveObjectC : LoopChain
{
    private protected override Vector2? Space => new(intervalX, intervalY);

    public override void LateTick()
    {
        if (moveType == 0) base.LateTick();
    }
}
