namespace Brambletown.Game;

/// <summary>A widget that a finger moves about its screen, anywhere. It comes before its siblings when it is pressed.</summary>
public sealed class DragObject : Component
{
    /// <summary>What is moved, if not the node itself: the panel of a handle.</summary>
    public WidgetBox? targetObject;

    /// <summary>The one that pressed it last: a second hand takes it over, and the first one's moves no longer count.</summary>
    int finger;

    Vector2 pressedAt;
    Vector3 placeAtPress;

    public override void OnCreate()
    {
        targetObject ??= Node.GetComponent<WidgetBox>();
        var events = PointerEvents.Of(Node);
        events.Add(PointerKind.Press, OnPressDown);
        events.Add(PointerKind.Drag, OnDragMove);
    }

    public void OnPressDown(PointerEvent pointer)
    {
        if (!targetObject.IsAlive()) return;
        (finger, placeAtPress, pressedAt) = (pointer.Finger, targetObject.Node.LocalPosition, PointInParent(pointer) ?? default);
        targetObject.Node.MoveToLast();
    }

    public void OnDragMove(PointerEvent pointer)
    {
        if (pointer.Finger == finger && targetObject.IsAlive() && PointInParent(pointer) is { } at) targetObject.Node.SetLocalXY(placeAtPress.XY + at - pressedAt);
    }

    Vector2? PointInParent(PointerEvent pointer) => targetObject?.Node.Parent?.GetComponent<WidgetBox>()?.PointFromScreen(pointer.Position);
}
