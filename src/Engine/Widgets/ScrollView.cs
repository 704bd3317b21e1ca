namespace Brambletown.Engine;

/// <summary>
/// Moves its content under the finger. What is seen of the content is the box of its parent: this node's own or that
/// of a window below it.
/// </summary>
public sealed class ScrollView : Component, IPointerTarget
{
    /// <summary>How much of its speed a content let go of has after another second.</summary>
    const float KeptPerSecond = 0.05f;

    /// <summary>In canvas units a second: slower than this, nobody sees it move, or thinks of stopping it.</summary>
    const float Slowest = 10, Slow = 100;

    readonly Handlers<Vector2> listeners = new();
    Vector2 told = new(float.NaN);
    Vector2 speed, dragged;

    /// <summary>Less than a pixel, by which the content has still to move.</summary>
    Vector2 owed;
    Vector2? lastPoint;

    /// <summary>The finger that moves it: of those that drag, the one that came down last. A thumb on the glass may creep.</summary>
    (int Finger, double PressedAt)? mover;

    /// <summary>All fingers that drag, and from where on the screen their way counts until the content follows them.</summary>
    readonly Dictionary<int, Vector2> dragging = [];

    /// <summary>
    /// Called before drawing, in each frame in which the position is a new one, whether a finger or code has changed it.
    /// A handler may set the position; one that stays the same isn't told again.
    /// </summary>
    public event Action<Vector2> Changed
    {
        add => listeners.Add(value);
        remove => listeners.Remove(value);
    }

    [Setting] public WidgetBox? Content { get; set; }
    [Setting] public bool IsHorizontal { get; set; }
    [Setting] public bool IsVertical { get; set; } = true;

    /// <summary>
    /// From 0,0 at the left and the bottom end to 1,1. Code may set it beyond these; fingers take it no further out than
    /// it is.
    /// </summary>
    public Vector2 Position
    {
        get
        {
            if (!Measure(out var view, out var content)) return default;
            var (hidden, room) = (view.Min - content.Min, content.Size - view.Size);
            return new(room.X > 0 ? hidden.X / room.X : 0, room.Y > 0 ? hidden.Y / room.Y : 0);
        }
        set
        {
            if (!Measure(out var view, out var content)) return;
            // Writing back what was read moves nothing, not even by a rounding.
            var (now, way) = (Position, view.Min - value * Vector2.Max(content.Size - view.Size, Vector2.Zero) - content.Min);
            MoveContent(new(value.X == now.X ? 0 : way.X, value.Y == now.Y ? 0 : way.Y));
        }
    }

    public float HorizontalPosition
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    public float VerticalPosition
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    /// <summary>Ends all motion, also that of a finger that is dragging.</summary>
    public void Stop()
    {
        dragging.Clear();
        mover = null;
        Rest();
    }

    /// <summary>A finger has touched the gliding content, which stops. False if it was hardly gliding: then the finger meant what lies there.</summary>
    public bool Catch()
    {
        if (mover != null || speed == default) return false;
        var isSlow = speed.Length() < Slow;
        speed = default;
        return !isSlow;
    }

    /// <summary>
    /// Takes the drag of another widget, such as a button that lies on the content: add this method there as the handler
    /// of <see cref="PointerKind.DragBegin"/>, <see cref="PointerKind.Drag"/> and <see cref="PointerKind.DragEnd"/>.
    /// </summary>
    public void Send(PointerEvent pointer)
    {
        switch (pointer.Kind)
        {
            case PointerKind.DragBegin:
                // Of its last drag nobody may have told the end: a button that hands drags on can go under the finger.
                if (mover?.Finger == pointer.Finger) mover = null;
                dragging[pointer.Finger] = pointer.PressPosition;
                break;
            case PointerKind.Drag when dragging.TryGetValue(pointer.Finger, out var start):
                if (mover is not { } other || other.PressedAt <= pointer.PressedAt)
                {
                    if (mover?.Finger != pointer.Finger && !TakesOver(pointer, start)) break;
                    dragged += Follow(pointer.Position);
                }
                dragging[pointer.Finger] = pointer.Position;
                break;
            case PointerKind.DragEnd:
                dragging.Remove(pointer.Finger);
                if (mover?.Finger == pointer.Finger) mover = null;
                break;
        }
    }

    /// <summary>
    /// True once it has gone further than a tap may. That way isn't lost, as the content stays under the finger. But it counts for no
    /// speed: a press that slips flings nothing.
    /// </summary>
    bool TakesOver(PointerEvent pointer, Vector2 start)
    {
        var way = pointer.Position - start;
        var tapShare = Touch.TapWay * Device.ScreenSize.Y / way.Length();
        if (tapShare >= 1) return false;
        Rest();
        (mover, lastPoint) = ((pointer.Finger, pointer.PressedAt), ViewPoint(start));
        Follow(start + way * tapShare);
        return true;
    }

    /// <summary>Takes the content along to that point of the screen, and returns how far it went.</summary>
    Vector2 Follow(Vector2 to)
    {
        var (from, point) = (lastPoint, ViewPoint(to));
        lastPoint = point;
        return point - from is { } way ? Roll(way) : default;
    }

    void Rest() => speed = dragged = owed = default;

    bool IPointerTarget.Hears(bool drags) => drags;

    public override void LateTick()
    {
        var time = Clock.FrameTime;
        if (mover != null)
        {
            // Fingers jerk: the speed that remains is that of the last tenth of a second.
            speed = Vector2.Lerp(speed, dragged / time, Math.Min(1, 10 * time));
            dragged = default;
        }
        else if (speed != default)
        {
            speed = Roll(speed * time) / time * MathF.Pow(KeptPerSecond, time);
            if (speed.Length() < Slowest) speed = default;
        }
        if (!Measure(out _, out _) || Position == told) return;
        told = Position;
        listeners.Call(this, told);
    }

    public override void OnDeactivated() => Stop();

    /// <summary>
    /// Moves the content as far as it may go, and returns how far that was. It goes by whole pixels but for its ends: so a picture
    /// that it fills needn't be painted anew, but only moved.
    /// </summary>
    Vector2 Roll(Vector2 way)
    {
        if (!Measure(out var view, out var content)) return default;
        var wanted = owed + way;
        var most = new Vector2(IsHorizontal ? Limit(wanted.X, view.Min.X, view.Max.X, content.Min.X, content.Max.X) : 0,
            IsVertical ? Limit(wanted.Y, view.Min.Y, view.Max.Y, content.Min.Y, content.Max.Y) : 0);
        var step = new Vector2(most.X == wanted.X ? ToPixels(most.X) : most.X, most.Y == wanted.Y ? ToPixels(most.Y) : most.Y);
        MoveContent(step);
        way = most - owed;
        owed = most - step;
        return way;

        static float Limit(float way, float viewMin, float viewMax, float min, float max) =>
            max - min <= viewMax - viewMin ? 0
            : Math.Clamp(way, Math.Min(0, viewMax - max), Math.Max(0, viewMin - min));
    }

    /// <summary>The nearest whole number of pixels, in the units of the window.</summary>
    float ToPixels(float way)
    {
        var pixel = ViewPoint(Vector2.UnitX)?.X - ViewPoint(Vector2.Zero)?.X;
        return pixel > 0 ? MathF.Round(way / pixel.Value) * pixel.Value : way;
    }

    void MoveContent(Vector2 way) => Content!.Node.LocalPosition += new Vector3(way);

    Vector2? ViewPoint(Vector2 screen) =>
        Content.IsAlive() ? Content.Node.Parent?.GetComponent<WidgetBox>()?.PointFromScreen(screen) : null;

    /// <summary>What is seen and what there is, both as their common parent sees them.</summary>
    bool Measure(out Rect view, out Rect content)
    {
        (view, content) = (default, default);
        if (!Content.IsAlive() || Content.Node.Parent?.GetComponent<WidgetBox>() is not { } window) return false;
        var (place, scale) = (Content.Node.LocalPosition.XY, Content.Node.LocalScale.XY);
        view = window.Shape;
        content = new(place + Content.Shape.Min * scale, place + Content.Shape.Max * scale);
        return true;
    }
}
