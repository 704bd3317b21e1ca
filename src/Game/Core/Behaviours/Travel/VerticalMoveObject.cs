namespace Brambletown.Game;

/// <summary>A <see cref="Drift"/> up or down, such as a bubble's.</summary>
public sealed class VerticalMoveObject : Drift
{
    private protected override int Axis => 1;
}
