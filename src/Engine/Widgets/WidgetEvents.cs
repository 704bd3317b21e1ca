namespace Brambletown.Engine;

/// <summary>Brings presses, clicks and drags to the widgets under them.</summary>
sealed class WidgetEvents
{
    readonly List<Press> presses = [];

    public Canvas? Canvas { get; set; }

    public Font? DefaultFont { get; set; }

    public GlyphAtlas Glyphs { get; } = new();

    /// <summary>
    /// Chosen before anybody has acted on the press, so that a screen that closes doesn't let it through to the next one.
    /// </summary>
    public void PickPressed()
    {
        Canvas?.Fit(Host.Current.Drawing.Size);
        foreach (var touch in Touches.All)
            if (touch.Phase == TouchPhase.Began) presses.Add(new(touch, FindWidget(touch.Position)?.Node));
    }

    public void SendPointerEvents()
    {
        foreach (var touch in Touches.All)
        {
            var at = presses.Count - 1;
            while (at >= 0 && presses[at].Finger != touch.Finger) at--;
            if (at < 0) continue;
            presses[at].Follow(touch);
            if (touch.IsOver) presses.RemoveAt(at);
        }
    }

    /// <summary>The last one drawn is the one that is seen.</summary>
    public Widget? FindWidget(Vector2 screen)
    {
        var drawing = Host.Current.Drawing;
        if (drawing.CanvasCamera is not { } camera) return null;
        var world = camera.ScreenToWorld(screen).XY;
        var drawn = drawing.Canvas;
        for (var i = drawn.Length - 1; i >= 0; i--)
            if (drawn[i] is Widget { TakesTouches: true } widget && widget.Covers(world) && CanBeTouched(widget.Node, world))
                return widget;
        return null;
    }

    /// <summary>Not in a group that is switched off, nor where a list has been cut off.</summary>
    static bool CanBeTouched(Node node, Vector2 world)
    {
        var look = GroupLook.Plain;
        for (var at = node; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is GroupEffect effect) effect.Change(ref look);
        return !look.IsHidden && (look.Clip is not { } clip || clip.Contains(world));
    }

    /// <summary>The nearest node, from the widget hit upward, where somebody listens.</summary>
    static Node? FindTarget(Node? hit, bool drags)
    {
        for (var at = hit; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is IPointerTarget target && component.IsActive && target.Hears(drags)) return at;
        return null;
    }

    /// <summary>A finger from the press until it is lifted. Small hands shake: until it has travelled, it is where it came down.</summary>
    sealed class Press(Touch touch, Node? hit)
    {
        Node? pressed, dragged;
        Vector2 position = touch.Position;
        bool isInside, isDragging, isTap = true;

        public int Finger { get; } = touch.Finger;

        public void Follow(Touch now)
        {
            if (now.Phase == TouchPhase.Began)
            {
                (pressed, dragged, isInside) = (FindTarget(hit, drags: false), FindTarget(hit, drags: true), true);
                Send(pressed, PointerKind.Press);
                return;
            }
            var at = now.HasTravelled ? now.Position : touch.Position;
            var hasMoved = position != at;
            (position, isTap) = (at, now.IsLongTap);
            if (hasMoved) Drag();
            if (pressed != null && (hasMoved || now.IsOver)) LookWhetherInside();
            if (!now.IsOver) return;
            Send(pressed, PointerKind.Release);
            if (isDragging) Send(dragged, PointerKind.DragEnd);
            else if (isInside && now.Phase == TouchPhase.Ended) Send(pressed, PointerKind.Click);
        }

        void Drag()
        {
            if (dragged == null) return;
            if (!isDragging) Send(dragged, PointerKind.DragBegin);
            isDragging = true;
            Send(dragged, PointerKind.Drag);
        }

        void LookWhetherInside()
        {
            var wasInside = isInside;
            isInside = FindTarget(Host.Current.Widgets.FindWidget(position)?.Node, drags: false) == pressed;
            if (wasInside && !isInside) Send(pressed, PointerKind.Leave);
        }

        void Send(Node? to, PointerKind kind)
        {
            if (to == null) return;
            var pointer = new PointerEvent(kind, Finger, position, touch.Position, touch.PressedAt, isTap, Host.Current.Drawing.CanvasCamera);
            // By index: a handler may add components.
            for (var i = 0; i < to.Components.Count; i++)
                if (to.Components[i] is IPointerTarget target and Component { IsActive: true } && target.Hears(kind >= PointerKind.DragBegin))
                    target.Send(pointer);
        }
    }
}
