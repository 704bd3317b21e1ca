namespace Brambletown.Game;

/// <summary>A <see cref="LoopChain"/> that lies to the right of its target or, for type 1, to the left.</summary>
public sealed class LoopLocalMoveObject : LoopChain
{
    private protected override Vector2 OtherWay(Vector2 interval) => new(-interval.X, interval.Y);

    private protected override void Place(Node child, Vector2 at) => child.SetLocalXY(at);
}
