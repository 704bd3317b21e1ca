namespace Brambletown.Game;

/// <summary>One finger, as long as the game runs. Whoever it has pressed reads here where it is.</summary>
public sealed class TouchEventData(int fingerId)
{
    /// <summary>How fast <see cref="followPoint"/> comes after.</summary>
    const float FollowSpeed = 8;

    public readonly int fingerId = fingerId;

    /// <summary>What it has pressed.</summary>
    public BaseItem? selectItem;

    /// <summary>What it has pressed while another finger rests on that. It can tap it, and no more.</summary>
    public BaseItem? heldByOther;

    /// <summary>It came down on a widget: the place knows nothing of it.</summary>
    public bool isClickUI;

    /// <summary>It is over the drawer.</summary>
    public bool inSBArea;

    /// <summary>The mood or pose that it has pressed, and the one that it has pulled off the strip.</summary>
    public Node? touchExpressionBtn;
    public ExpressionItem? dragExpression;

    /// <summary>The decoration that it has pressed in the box, and the picture of it that it has pulled out, so far from the finger.</summary>
    public Node? touchHouseDIYItem, dragHouseDIYItem;
    public Vector2 dragHouseDIYItemPosDifVal;

    /// <summary>It has moved the list up or down: it gets the pressed decoration only beside the list.</summary>
    public bool isHouseDIYScroll;

    /// <summary>It has carried that out of the box: so many seconds must it stay at an edge before the view moves.</summary>
    public float edgeWait;

    /// <summary>It came down where it can move the view, or on the list of decorations.</summary>
    public bool canClrCameraMove, inHouseDIYArea;

    /// <summary>In the world: now, at the last move, at the press, and a point that trails behind.</summary>
    public Vector2 curPos, lastTouchPos, touchDownPos, followPoint;

    /// <summary>Where the finger was when the trailing point last moved.</summary>
    Vector2 followedPos;

    /// <summary>On the screen, in pixels: now, in the last frame, and from where its way counts until the view or a panel follows it.</summary>
    public Vector2 curTouchPos, lastTouchScreenPos, wayStart;

    /// <summary>When it came down and when it was last heard of, in seconds since the start: a quick tap is over before a slow frame.</summary>
    public double touchDownTimer, touchTime;

    /// <summary>It has gone further than a tap may.</summary>
    public bool hasTravelled;

    /// <summary>What it has pressed was heard at once.</summary>
    public bool hasSounded;

    /// <summary>Once lifted: it was a tap.</summary>
    public bool isTap;

    /// <summary>What it came down on, and where: a belt may carry that on meanwhile.</summary>
    Node? pressed;
    Vector2 pressedPoint;

    /// <summary>What it means, in the world. Small hands shake: until it has travelled, that's where it came down.</summary>
    public Vector2 AimPos => hasTravelled ? curPos : pressed.IsAlive() ? pressed.PointToWorld(pressedPoint) : touchDownPos;

    /// <summary>
    /// It has pressed something and lifted nothing, and no other finger has tapped that meanwhile, or moved it away with the view or
    /// the list of decorations.
    /// </summary>
    public bool IsStillMeant => touchHouseDIYItem.IsAlive() ? !IsFar(touchHouseDIYItem.Position.XY + dragHouseDIYItemPosDifVal)
        : (selectItem ?? heldByOther) is { isDrag: false } thing && thing.lastTouchUpTime <= touchDownTimer && !(HasGoneFar && IsFar(AimPos));

    /// <summary>It isn't where it came down any more: what it carries is more than put back.</summary>
    public bool HasGoneFar => IsFar(touchDownPos);

    bool IsFar(Vector2 point) => Vector2.Distance(point, curPos) > 0.5f;

    /// <summary>A new press, or none.</summary>
    public void Init(bool isClickUI)
    {
        Select(null);
        heldByOther = null;
        this.isClickUI = isClickUI;
        inSBArea = canClrCameraMove = inHouseDIYArea = hasTravelled = isTap = false;
        touchExpressionBtn = null;
        dragExpression?.Disappear();
        dragExpression = null;
        touchHouseDIYItem = null;
        edgeWait = 0;
        DestroyDragHouseDIYItem();
    }

    /// <summary>It has come down on that, or on nothing.</summary>
    public void Select(BaseItem? item)
    {
        selectItem = item;
        pressed = item?.Node;
        pressedPoint = pressed?.PointToLocal(curPos) ?? default;
    }

    public void DestroyDragHouseDIYItem()
    {
        dragHouseDIYItem.Destroy();
        dragHouseDIYItem = null;
    }

    /// <summary>
    /// Brings the trailing point nearer. How far it is behind tells how fast the finger is: after a slow frame, too, as that is many
    /// quick ones along the finger's way.
    /// </summary>
    public void UpdateFollowPoint(float time)
    {
        var steps = MathF.Ceiling(time / GameConst.MAX_FRAME_INTERVAL);
        for (var step = 1; step <= steps; step++)
            followPoint += (Vector2.Lerp(followedPos, curPos, step / steps) - followPoint) * (FollowSpeed * time / steps);
        followedPos = curPos;
    }
}
