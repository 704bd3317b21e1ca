namespace Brambletown.Game;

/// <summary>A <see cref="Drift"/> sideways, such as a cloud's.</summary>
public sealed class HorizontalMoveObject : Drift
{
    private protected override int Axis => 0;
}
