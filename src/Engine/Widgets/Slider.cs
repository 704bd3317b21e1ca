namespace Brambletown.Engine;

/// <summary>A value from 0 to 1 that a finger sets, wherever it presses the widgets at and below this node.</summary>
public sealed class Slider : Component, IPointerTarget
{
    readonly Handlers<float> listeners = new();
    float current;
    int? finger;

    /// <summary>Called at once when a finger or code has changed the value, and not for one that stays the same.</summary>
    public event Action<float> Changed
    {
        add => listeners.Add(value);
        remove => listeners.Remove(value);
    }

    /// <summary>It travels from the left edge of its parent's box to the right one.</summary>
    [Setting] public WidgetBox? Handle { get; set; }

    public float Value
    {
        get => current;
        set
        {
            var clamped = Math.Clamp(value, 0, 1);
            if (clamped == current) return;
            current = clamped;
            PlaceHandle();
            listeners.Call(this, current);
        }
    }

    WidgetBox? Track => Handle.IsAlive() ? Handle.Node.Parent?.GetComponent<WidgetBox>() : null;

    public override void OnCreate() => PlaceHandle();

    public override void OnDeactivated() => finger = null;

    /// <summary>It takes drags too, so that a list around it stays where it is.</summary>
    bool IPointerTarget.Hears(bool drags) => true;

    void IPointerTarget.Send(PointerEvent pointer)
    {
        if (pointer.Kind == PointerKind.Press) finger = pointer.Finger;
        if (finger != pointer.Finger) return;
        if (pointer.Kind == PointerKind.Release) finger = null;
        else if (pointer.Kind is PointerKind.Press or PointerKind.Drag
            && Track is { Size.X: > 0 } track && track.PointFromScreen(pointer.Position) is { } point)
            Value = (point.X - track.Shape.Min.X) / track.Size.X;
    }

    void PlaceHandle()
    {
        if (Track is { } track) Handle!.Node.LocalPosition = Handle.Node.LocalPosition with { X = track.Shape.Min.X + current * track.Size.X };
    }
}
