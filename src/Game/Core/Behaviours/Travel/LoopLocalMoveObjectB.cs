namespace Brambletown.Game;

/// <summary>A <see cref="Crossing"/> without pauses, from any height to any other.</summary>
public class LoopLocalMoveObjectB : Crossing
{
    public float leftX, rightX, minY, maxY;

    private protected override void ResetState() =>
        SetOut(RandomDirection(), leftX, rightX, Chance.Range(minY, maxY), Chance.Range(minY, maxY));
}
