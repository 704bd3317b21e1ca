namespace Brambletown.Game;

/// <summary><see cref="LoopStairs"/> that go where their node goes.</summary>
public sealed class LoopMoveObjectC : LoopStairs
{
    private protected override void Place(Node child, Vector2 at) => child.SetLocalPosition(new(at));
}
