namespace Brambletown.Game;

// The item follows the finger.
public partial class BaseItem
{
    /// <summary>The share of the way to the finger that it covers in a second.</summary>
    public const float DRAG_SPEED = 20;

    /// <summary>Near the lower edge of the screen a thing comes down to the finger: from here on, and at this height wholly.</summary>
    const float LowestLift = 0.3f, FullLift = 1.3f;

    public bool isDrag;

    /// <summary>Where the finger is, and how far from it the item goes.</summary>
    public Vector2 dragPosition, dragDifVal;

    /// <summary>How far from the finger it was taken; that shrinks while it is lifted.</summary>
    public float originalDifValX, originalDifValY;

    /// <summary>A decoration that stands nowhere keeps its place on the screen.</summary>
    public Vector2 touchUpCameraPosDif;

    /// <summary>
    /// Starts a drag, if <see cref="CanDrag"/> allows it: ask <c>isDrag</c> after the base. Called when a press has gone
    /// too far for a tap.
    /// </summary>
    public virtual void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        isWaitCheckDrag = false;
        if (!CanDrag()) return;
        ClearDIYUDLRData();
        StopMoveAnim();
        dragPosition = touchDownPoint;
        dragDifVal = GetPosition().XY - touchDownPoint;
        (originalDifValX, originalDifValY) = (dragDifVal.X, dragDifVal.Y);
        IsDrag(true);
        Scene.Instance.AddDragItem(this);
        ReleaseFromParent();
        // One finger was on it when another one shut the box over it.
        if (!Node.Active) SetVisible(true);
        // Whoever is only lifted in the drawer goes on swimming where they are at home.
        if (!InStorageBox()) LeaveWater();
        forceStand = false;
        this.isInSBArea = isInSBArea;
        SetComponentTriggerEnabled(true);
        SetCollilderTriggerEnabled(true);
        foreach (var child in childItems) child.OnParentDrag();
        if (!IsDIY) zoomAnimType = ZoomAnimType.ZoomIn;
        MoveUp();
        PlayDragRotateAnim(isBack: false);
        if (itemData.dragResetAngle)
        {
            ResetModelAngle();
            ResetModelXY();
        }
        if (!IsSilent(Hook.PlayDragEffect)) PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
        if (!IsSilent(Hook.PlayDragSound)) PlayDragSound();
        // A finger that has rested on it has heard that already.
        if (zoomTime == 0) AudioManager.Instance.PlaySound(AudioConst.DRAG);
        OnDragChange();
    }

    /// <summary>
    /// For a look that depends on <c>isDrag</c>. Called last by the base of <see cref="CheckDrag"/> when a drag has begun, and by
    /// that of <see cref="TouchUp"/>: after the drop decision, and also after a press that was no drag.
    /// </summary>
    protected virtual void OnDragChange() { }

    /// <summary>
    /// A step of <see cref="LateTick"/>: calls <see cref="OnMove"/> while the item is dragged outside the drawer. Not called at
    /// rest.
    /// </summary>
    public virtual void LateUpdateDrag()
    {
        if (isDrag && !isInSBArea) OnMove();
    }

    /// <summary>Called by the scene in every frame of a drag outside the drawer, with the depth that the item is to have.</summary>
    public virtual void UpdateDragPosition(double z)
    {
        if (IsDIY && !isDIYPlaceSuccess && !isDrag)
        {
            Approach(CameraManager.Instance.GetPosition().XY + touchUpCameraPosDif, z);
            return;
        }
        UpdateDragPosition(dragPosition, dragDifVal, IsDIY && isDIYPlaceSuccess ? Node.Depth : z);
    }

    /// <summary>Moves the item a frame's way toward the finger plus its offset. Override it to limit where a drag can go.</summary>
    public virtual void UpdateDragPosition(Vector2 dragPosition, Vector2 dragDifVal, double z)
    {
        if (itemData.dragY > 0) dragDifVal.Y *= Math.Clamp((dragPosition.Y - LowestLift) / (FullLift - LowestLift), 0, 1);
        Approach(dragPosition + dragDifVal, z);
    }

    void Approach(Vector2 goal, double z)
    {
        var position = Vector2.Lerp(GetPosition().XY, goal, MathF.Min(Clock.FrameTime * DRAG_SPEED, 1));
        SetPosition(position.X, position.Y, z);
    }

    /// <summary>Ends a drag.</summary>
    public void ReleaseDrag(TouchEventData? touchEventData, bool needCheckColls)
    {
        IsDrag(false);
        if (!IsDIY) zoomAnimType = ZoomAnimType.ZoomOut;
        if (!isDestroy)
        {
            if (needCheckColls && !isInSBArea)
            {
                SortCollList(itemColls);
                SortCollList(itemCompColls);
                SortCollList(platformColls);
                CheckColls();
            }
            PlayDragRotateAnim(isBack: true);
        }
        SetComponentTriggerEnabled(false);
        SetCollilderTriggerEnabled(false);
        foreach (var child in childItems) child.OnParentReleaseDrag();
        if (!IsSilent(Hook.StopDragEffect)) StopDragEffect();
        if (!IsSilent(Hook.StopDragSound)) StopDragSound();
        if (isDestroy) return;
        // Another finger carries whoever has it now.
        if (parentItem is { isDrag: true }) OnParentDrag();
        depthSystem.SortBaseNode();
        if (IsWornUpsideDown) SpillChildren();
        if (!waitSkateAnim || touchEventData == null) return;
        // It glides on as the finger has pushed it.
        var (from, to) = (touchEventData.followPoint, touchEventData.curPos);
        SetSkatingParms(4 * Vector2.Distance(from, to), MathUtil.CalTwoPointAngle(from, to));
    }

    /// <summary>Called with true when a drag starts, and with false when it ends or the item is removed, dragged or not.</summary>
    public virtual void IsDrag(bool val) => isDrag = val;

    public bool IsDrag() => isDrag;

    public bool InDrag() => isDrag;

    /// <summary>Also a decoration that was let go where it can't stand.</summary>
    public bool IsInDragItemList() => isDrag || !isDIYPlaceSuccess;

    public Vector2 GetDragDifVal() => dragDifVal;

    /// <summary>
    /// Called on the direct children when their parent's drag starts, and on what is let go onto a parent that is being dragged. The
    /// base doesn't pass it further down.
    /// </summary>
    public virtual void OnParentDrag() { }

    /// <summary>Called on the direct children when their parent's drag has ended, after the drop decision.</summary>
    public virtual void OnParentReleaseDrag() { }
}
