namespace Brambletown.Game;

/// <summary>A toy or a house that wobbles when it is tapped.</summary>
public sealed class MapViewTouchItemA : MapViewTouchItem
{
    private protected override (float Lean, bool IsLeft) Begin() => (5, true);

    private protected override float TimeOf(float lean) => MathF.PI / 10;

    private protected override float After(float lean, bool isLeft) => lean - 1;
}
