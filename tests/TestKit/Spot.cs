namespace Brambletown.TestKit;

/// <summary>
/// Where a finger goes: a node, a point of the world, or with <see cref="Screen"/> one of the screen. A node is looked
/// for when the finger sets out.
/// </summary>
public readonly struct Spot
{
    Spot(Vector2 onScreen) => OnScreen = onScreen;

    public Vector2 OnScreen { get; }

    /// <summary>In pixels from the bottom left.</summary>
    public static Spot Screen(float x, float y) => new(new(x, y));

    public static implicit operator Spot(Vector2 world) =>
        new((Camera.Main ?? throw new InvalidOperationException("No camera sees the scene.")).WorldToScreen(new(world)));

    public static implicit operator Spot(Node node) =>
        new(TouchPoint.Of(node) ?? throw new InvalidOperationException($"No camera sees {node}."));

    public static implicit operator Spot(Component component) => component.Node;
}
