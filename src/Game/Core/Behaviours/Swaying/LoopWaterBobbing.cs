namespace Brambletown.Game;

/// <summary>Something that bobs on the water. All that are equally quick bob together.</summary>
public sealed class LoopWaterBobbing : Component
{
    /// <summary>How high it rises and sinks.</summary>
    public float amplitude = 0.5f;

    /// <summary>Radians in a second.</summary>
    public float frequency = 1;

    float restY;

    public override void OnBegin() => restY = Node.LocalPosition.Y;

    public override void Tick() => Node.SetLocalY(restY + amplitude * (float)Math.Sin(Clock.GameTime * frequency));
}
