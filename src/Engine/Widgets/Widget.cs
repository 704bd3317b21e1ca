namespace Brambletown.Engine;

/// <summary>Something flat on the canvas, as large as its <see cref="Box"/> and drawn in the order of the tree.</summary>
public abstract class Widget : Renderer
{
    WidgetBox? box;

    /// <summary>Its rectangle; it is added when missing.</summary>
    public WidgetBox Box => box ??= Node.GetComponent<WidgetBox>() ?? Node.AddComponent<WidgetBox>();

    /// <summary>
    /// Touches end here, also where the picture is see-through: an invisible widget is how play is blocked. Otherwise
    /// they go through to what lies behind.
    /// </summary>
    [Setting] public bool TakesTouches { get; set; } = true;

    internal override bool InTreeOrder => true;

    public override void OnCreate() => _ = Box;

    internal bool Covers(Vector2 world) => Bounds.Contains(world) && Box.Shape.Contains(Node.PointToLocal(world));

    /// <summary>The box has another size or pivot.</summary>
    internal virtual void OnReshaped() => Reshape();

    private protected override Rect FindBounds() => Box.Shape.Through(Node.ToWorld);
}
