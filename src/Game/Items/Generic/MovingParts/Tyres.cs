namespace Brambletown.Game;

/// <summary>The wheels of a model: all its shown nodes with "Tyre" in their names.</summary>
public sealed class Tyres(Node model)
{
    const float DegreesPerSecond = -180;

    readonly Node[] nodes = [.. model.GetTree().Where(node => node.Active && node.Name.Contains("Tyre", StringComparison.Ordinal))];
    float angle;

    /// <summary>Takes this frame's step, clockwise.</summary>
    public void Roll()
    {
        angle += DegreesPerSecond * Clock.FrameTime;
        foreach (var node in nodes) node.SetLocalRotationZ(angle);
    }
}
