namespace Brambletown.Game;

/// <summary>Wheels that turn together, each around its own 0,0.</summary>
public sealed class Tyres(Node[] nodes)
{
    /// <summary>All shown nodes of a model with "Tyre" in their names.</summary>
    public Tyres(Node model) : this([.. model.GetTree().Where(node => node.Active && node.Name.Contains("Tyre", StringComparison.Ordinal))]) { }

    /// <summary>In degrees, counter-clockwise as the model is drawn.</summary>
    public float angle { get; private set; }

    /// <summary>Takes this frame's step. A negative one is clockwise, for what drives to the right.</summary>
    public void Roll(float degreesPerSecond = -180) => TurnTo((angle + degreesPerSecond * Clock.FrameTime) % 360);

    public void TurnTo(float angle)
    {
        this.angle = angle;
        foreach (var node in nodes) node.SetLocalRotationZ(angle);
    }
}
