namespace Brambletown.Game;

/// <summary><see cref="LoopStairs"/> whose target and spaces are measured in the world, wherever their node is.</summary>
public sealed class LoopMoveObject : LoopStairs
{
    private protected override Vector2 PlaceOf(Node child) => child.Position.XY;

    private protected override void Place(Node child, Vector2 at) => child.SetLocalPosition(new(Node.PointToLocal(at)));
}
