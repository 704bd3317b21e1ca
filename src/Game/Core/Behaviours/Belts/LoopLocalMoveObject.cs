namespace Brambletown.Game;

/// <summary>A <see cref="LoopChain"/> that lies to the right of its target or, for type 1, to the left.</summary>
public sealed class LoopLocalMoveObject : LoopChain
{
    private protected override Vector2? Space => moveType == 1 ? new(-intervalX, intervalY) : base.Space;
}
