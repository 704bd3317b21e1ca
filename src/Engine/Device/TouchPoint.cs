namespace Brambletown.Engine;

/// <summary>Where a finger has to go to meet something.</summary>
static class TouchPoint
{
    /// <summary>
    /// The middle of a node's colliders, else of what is seen of it, in pixels of the screen; null while no
    /// camera sees it.
    /// </summary>
    public static Vector2? Of(Node node)
    {
        var drawing = Host.Current.Drawing;
        var camera = Drawing.IsOnCanvas(node) ? drawing.CanvasCamera : drawing.SceneCamera;
        return camera?.WorldToScreen(new(MiddleOf(node)));
    }

    static Vector2 MiddleOf(Node node)
    {
        if (node.GetComponent<WidgetBox>() is { } box) return node.PointToWorld(box.Shape.Center);
        if (node.GetComponentInTree<Collider>(withHidden: false) is { } collider) return collider.Bounds.Center;
        if (node.GetComponentInTree<Renderer>(withHidden: false) is { } renderer) return renderer.Bounds.Center;
        return node.Position.XY;
    }
}
