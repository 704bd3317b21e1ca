namespace Brambletown.Game;

/// <summary>A <see cref="Blink"/> of the node itself.</summary>
public sealed class BlinkObject : Blink
{
    private protected override Node[] FindEyes() => [Node];
}
