/// <summary>Lets every finger drag what it has pressed.</summary>
sealed class Hands : Component
{
    /// <summary>What is held hangs before all that lies, each a little before the last one.</summary>
    const double HeldDepth = -100, Gap = 0.01;

    readonly Dictionary<int, (Node Toy, Vector2 Grip)> held = [];
    double depth = HeldDepth;

    public override void Tick()
    {
        if (Camera.Main is not { } camera) return;
        foreach (var touch in Touches.All)
        {
            var point = camera.ScreenToWorld(touch.Position).XY;
            if (touch.Phase == TouchPhase.Began && !Canvas.HasWidgetAt(touch.Position)) Take(touch.Finger, point);
            else if (held.TryGetValue(touch.Finger, out var grip)) grip.Toy.Position = new(point + grip.Grip, grip.Toy.Depth);
            if (touch.IsOver) held.Remove(touch.Finger);
        }
    }

    void Take(int finger, Vector2 point)
    {
        if (Hits.At(point, Layers.All)?.Node is not { } toy) return;
        while (toy.Parent != null && toy.Parent != Node) toy = toy.Parent;
        held[finger] = (toy, toy.Position.XY - point);
        toy.Position = toy.Position with { Z = depth -= Gap };
    }
}
