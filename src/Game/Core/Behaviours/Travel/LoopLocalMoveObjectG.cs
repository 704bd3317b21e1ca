namespace Brambletown.Game;

/// <summary>A <see cref="Crossing"/> on a slope: tilted and downhill to the right, upright and uphill to the left.</summary>
public sealed class LoopLocalMoveObjectG : LoopLocalMoveObjectB
{
    const float Tilt = -20;

    /// <summary>How much lower the right end is, as far as the heights allow.</summary>
    public float offestY;

    private protected override void ResetState()
    {
        var (dir, startY) = (RandomDirection(), Chance.Range(minY, maxY));
        Node.Rotation = dir == 1 ? Tilt : 0;
        SetOut(dir, leftX, rightX, startY, MathF.Min(MathF.Max(startY - offestY * dir, minY), maxY));
    }
}
