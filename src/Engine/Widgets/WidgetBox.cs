namespace Brambletown.Engine;

/// <summary>
/// The rectangle of a widget around its node, in canvas units. It follows the rectangle of the parent by its anchors:
/// with both anchors in one corner it keeps its distance to that corner, with anchors apart it grows along.
/// </summary>
public sealed class WidgetBox : Component
{
    static readonly Vector2 middle = new(0.5f, 0.5f);

    Vector2 size = new(100, 100);
    Vector2 pivot = middle;
    bool isLaidOut;

    [Setting]
    public Vector2 Size
    {
        get => size;
        set
        {
            // Settings come in one by one, while the boxes below still wait for theirs.
            if (isLaidOut) Reshape(value, pivot);
            else size = value;
        }
    }

    /// <summary>The point of the rectangle that lies on the node, from 0,0 (bottom left) to 1,1.</summary>
    [Setting]
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (isLaidOut) Reshape(size, value);
            else pivot = value;
        }
    }

    /// <summary>What the bottom left corner follows: a point of the parent's rectangle, from 0,0 to 1,1.</summary>
    [Setting] public Vector2 AnchorMin { get; set; } = middle;

    /// <summary>The same for the top right corner. Changing an anchor moves nothing; it counts from now on.</summary>
    [Setting] public Vector2 AnchorMax { get; set; } = middle;

    /// <summary>
    /// The rectangle that it was laid out in: the parent's, or for the topmost box of a template the screen that it was
    /// drawn on. When it comes under another one, it adapts.
    /// </summary>
    [Setting] public Rect? Frame { get; set; }

    /// <summary>The node's place as seen from its anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => Node.LocalPosition.XY - AnchorIn(Frame ?? default);
        set => Node.LocalPosition = new(AnchorIn(Frame ?? default) + value, Node.LocalPosition.Z);
    }

    /// <summary>The rectangle around the node, in its units.</summary>
    public Rect Shape => new(-pivot * size, (Vector2.One - pivot) * size);

    /// <summary>
    /// Where a point of the screen lies on this plane, in the node's units; no answer without a canvas or when the node is
    /// squeezed to nothing.
    /// </summary>
    public Vector2? PointFromScreen(Vector2 screen)
    {
        if (Host.Current.Drawing.CanvasCamera is not { } camera || Node.Scale is { X: 0 } or { Y: 0 }) return null;
        return Node.PointToLocal(camera.ScreenToWorld(screen).XY);
    }

    public override void OnCreate()
    {
        isLaidOut = true;
        if (Around is { } frame) Adapt(Frame ?? frame, frame);
    }

    internal override void OnHung(bool keptWorld)
    {
        var frame = Around;
        if (keptWorld) Frame = frame;
        else if (frame is { } to) Adapt(Frame ?? to, to);
    }

    Rect? Around => Node.Parent?.GetComponent<WidgetBox>()?.Shape;

    void Adapt(Rect from, Rect to)
    {
        Frame = to;
        if (from == to) return;
        Node.LocalPosition += new Vector3(AnchorIn(to) - AnchorIn(from));
        Reshape(size + (to.Size - from.Size) * (AnchorMax - AnchorMin), pivot);
    }

    Vector2 AnchorIn(Rect frame) => frame.Min + frame.Size * (AnchorMin + (AnchorMax - AnchorMin) * pivot);

    void Reshape(Vector2 newSize, Vector2 newPivot)
    {
        if (newSize == size && newPivot == pivot) return;
        var old = Shape;
        (size, pivot) = (newSize, newPivot);
        foreach (var component in Node.Components)
            if (component is Widget widget) widget.OnReshaped();
        foreach (var child in Node.Children) child.GetComponent<WidgetBox>()?.Adapt(old, Shape);
    }
}
