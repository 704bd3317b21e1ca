namespace Brambletown.Game;

/// <summary>
/// A mood or a pose on its way from the strip to people: whoever it touches takes it. Let go, it pops. A hasty finger lets go before it has come
/// after, so until then it flies on.
/// </summary>
public sealed class ExpressionItem : Component
{
    /// <summary>So far above the finger, to be seen.</summary>
    const float Lift = 0.3f;

    /// <summary>The share of the way to the finger that it covers in a second.</summary>
    const float DragSpeed = 20;

    /// <summary>It swells so much, and then is gone.</summary>
    const float Swell = 0.3f, SwellSpeed = 2, ShrinkSpeed = 10;

    enum Stage { Dragged, Swelling, Shrinking }

    Stage stage;
    string btnName = "";
    Vector2 dragPosition;
    float size = 1;

    /// <summary>Since it was taken by somebody; at 1 the wobble ends.</summary>
    float zoomAnimTimer = 1;

    /// <param name="btnName">What it gives: see <see cref="ExpressionBox.ParseBtnName"/>.</param>
    /// <param name="finger">Whose it is.</param>
    public void Init(string btnName, TouchEventData finger)
    {
        this.btnName = btnName;
        Node.Layer = LayerConst.EXPRESSION_DRAG;
        Node.GetComponent<Collider>()!.IsTrigger = true;
        Node.AddComponent<Engine.Body>();
        TouchMove(finger);
    }

    public void TouchMove(TouchEventData finger) => dragPosition = finger.curPos;

    /// <summary>The finger has let go.</summary>
    public void Disappear()
    {
        if (stage == Stage.Dragged) stage = Stage.Swelling;
    }

    public override void LateTick()
    {
        var goal = dragPosition + new Vector2(0, Lift);
        var position = Vector2.Lerp(Node.Position.XY, goal, MathF.Min(DragSpeed * Clock.FrameTime, 1));
        Node.SetXYZ(position.X, position.Y, ZAxisConst.DRAG_EXPRESSION);
        if (stage == Stage.Dragged) Wobble();
        else Pop();
    }

    public override void OnContactEnter(Collider other)
    {
        if (stage == Stage.Shrinking || other.Node.GetComponent<ItemComponentTrigger>() is not { owner: { } owner } slot) return;
        if (!ExpressionBox.IsTakenBy(btnName, slot.type) || !ExpressionBox.Give(btnName, owner, isTouched: false)) return;
        Scene.Instance.SetLastTouchCharacter((CharacterItem)owner);
        zoomAnimTimer = 0;
    }

    void Wobble()
    {
        const float speed = 3, strength = 0.33f;
        if (zoomAnimTimer == 1) return;
        MathUtil.Lerp(ref zoomAnimTimer, 1, speed);
        Node.SetLocalScaleXY(1 + (1 - zoomAnimTimer) * strength * MathF.Sin(4 * MathF.PI * zoomAnimTimer));
    }

    void Pop()
    {
        if (stage == Stage.Swelling)
        {
            MathUtil.Lerp(ref size, 1 + Swell, SwellSpeed);
            if (size == 1 + Swell) stage = Stage.Shrinking;
        }
        else MathUtil.Lerp(ref size, 0, ShrinkSpeed);
        Node.SetLocalScaleXY(size);
        if (size == 0) Node.Destroy();
    }
}
