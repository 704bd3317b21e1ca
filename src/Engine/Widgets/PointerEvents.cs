namespace Brambletown.Engine;

public enum PointerKind { Leave, Press, Release, Click, DragBegin, Drag, DragEnd }

/// <summary>What a finger does to a widget.</summary>
/// <param name="Position">In pixels, from the bottom left.</param>
/// <param name="PressPosition">Where the finger came down.</param>
/// <param name="PressedAt">When it did, by <see cref="Clock.RealTime"/>.</param>
/// <param name="IsTap">It has been no drag so far, and hasn't rested there for longer than <see cref="Touch.LongestTap"/>.</param>
/// <param name="Camera">The one that sees the widget.</param>
public readonly record struct PointerEvent(
    PointerKind Kind, int Finger, Vector2 Position, Vector2 PressPosition, double PressedAt, bool IsTap, Camera? Camera);

/// <summary>Somebody to whom the fingers on a widget, or on what lies below it, can be told.</summary>
interface IPointerTarget
{
    /// <summary>Drags look for a target of their own: a button leaves them to the list that it lies in.</summary>
    bool Hears(bool drags);

    void Send(PointerEvent pointer);
}

/// <summary>
/// Tells what fingers do to the widgets at and below its node. A press goes to the nearest node with handlers, from the
/// widget hit upward; release and click follow it there. A drag goes to the nearest one that handles drags.
/// </summary>
public class PointerEvents : Component, IPointerTarget
{
    readonly Handlers<PointerEvent>?[] handlers = new Handlers<PointerEvent>?[(int)PointerKind.DragEnd + 1];

    /// <summary>The node's own; it is added when missing.</summary>
    public static PointerEvents Of(Node node) => node.GetComponent<PointerEvents>() ?? node.AddComponent<PointerEvents>();

    /// <summary>Handlers of a kind are called in the order in which they were added.</summary>
    public void Add(PointerKind kind, Action<PointerEvent> handler) => (handlers[(int)kind] ??= new()).Add(handler);

    public void Clear() => Array.Clear(handlers);

    /// <summary>Calls the handlers of that kind; also for handing on what another widget has heard.</summary>
    public void Send(PointerEvent pointer) => handlers[(int)pointer.Kind]?.Call(this, pointer);

    bool IPointerTarget.Hears(bool drags)
    {
        for (var kind = drags ? PointerKind.DragBegin : 0; (int)kind < handlers.Length; kind++)
            if (handlers[(int)kind] is { Count: > 0 }) return true;
        return false;
    }
}
