namespace Brambletown.Game;

/// <summary>A <see cref="Blink"/> of the node itself.</summary>
public sealed class BlinkObject : Blink
{
    public override void SetLocalScale(Vector3 val) => Node.LocalScale = val;
}
