namespace Brambletown.Game;

// A finger goes down on the item, moves and goes up again.
public partial class BaseItem
{
    /// <summary>Between the two of a double tap the finger is up for no longer than this. How long it presses is left to small hands.</summary>
    const float DoubleTapPause = 0.3f;

    /// <summary>Dragged faster than this to one side, in units a second, a thing turns that way.</summary>
    const float FlipSpeed = 30;

    /// <summary>What has got so far out from under a finger that rests on it is held back.</summary>
    const float SlipWay = 0.5f;

    /// <summary>The finger that is on it now.</summary>
    public TouchEventData? lastTouchEvtData;

    /// <summary>Seconds since the start, as the finger tells them: a tap is one however slow the frames are.</summary>
    public double touchDownTime, lastTouchUpTime = double.NegativeInfinity;

    int touchDownFrame;

    /// <summary>A press that may still become a drag, and where it was.</summary>
    public bool isWaitCheckDrag, touchDownInSBArea;
    public Vector2 touchDownPoint;

    /// <summary>Where it was itself then, in the world and on its belt.</summary>
    Vector2 touchDownPosition, touchDownOnBelt;

    /// <summary>On which fingers push the whole item to and fro. Its row then needs <c>lockCamera</c>, or the view goes along.</summary>
    protected internal Rail? rail;

    /// <summary>The finger is over the drawer.</summary>
    public bool isInSBArea;

    /// <summary>Small hands touch a thing with more than one finger. Only one carries it, and the scene keeps the others away.</summary>
    internal bool IsCarriedByOther(TouchEventData finger) => (isDrag || IsGrasped) && lastTouchEvtData != null && lastTouchEvtData != finger;

    /// <summary>A finger has been on it for longer than a tap takes, and takes it along as soon as it goes anywhere.</summary>
    bool IsGrasped => isWaitCheckDrag && Clock.RealTime - touchDownTime > Touch.TapTime;

    /// <summary>Where the point is now that the finger has pressed.</summary>
    Vector2 TakenPoint => touchDownPoint + GetPosition().XY - touchDownPosition;

    /// <summary>People, and what they sit or stand on. What would carry a pear off is a ride to them.</summary>
    bool LikesRides => IsCharacter() || itemData.canSit || childItems.Exists(static child => child.IsCharacter());

    /// <summary>On a slide, a slope, a rink or a trampoline.</summary>
    bool IsRiding => LikesRides && moveAnimType is MoveAnimType.Slide or MoveAnimType.Ski or MoveAnimType.Skating or MoveAnimType.Bounce;

    /// <summary>Where it lies on a belt, or where its plate does. On a ride nothing changes its place, as the seat itself moves.</summary>
    Vector2 PlaceOnBelt
    {
        get
        {
            var load = this;
            while (!load.LikesRides && load.parentItem is { } holder && holder.CanDrag()) load = holder;
            return load.LikesRides ? default : load.GetLocalPosition().XY;
        }
    }

    /// <summary>
    /// Called when a finger comes down on the item, unless another finger drags it. A drag starts later, or at once if the item
    /// is falling or gliding. Whoever rides goes on.
    /// </summary>
    public virtual void TouchDown(TouchEventData touchEventData)
    {
        (lastTouchEvtData, givenTo) = (touchEventData, null);
        (touchDownTime, touchDownFrame) = (touchEventData.touchTime, Clock.FrameCount);
        ClearColls();
        NotePress(touchEventData);
        if (!IsSilent(Hook.PlayClickSound)) PlayClickSound();
        isWaitCheckDrag = false;
        if (!CanDrag()) StopMoveAnim();
        else if (!IsStatic() && !IsRiding) CheckDrag(touchEventData.curPos, touchEventData.inSBArea);
        else
        {
            (isWaitCheckDrag, touchDownPoint, touchDownInSBArea) = (true, touchEventData.curPos, touchEventData.inSBArea);
            (touchDownPosition, touchDownOnBelt) = (GetPosition().XY, PlaceOnBelt);
        }
        PressButtons(touchEventData);
        rail?.Begin(touchEventData);
    }

    /// <summary>
    /// What a finger rests on grows under it, but stays where it is, with whoever has it, and also on a ride: small hands press long, and
    /// mean nothing by it. Only what a belt would carry away is held back, and what another finger would leave behind with the view.
    /// </summary>
    public virtual void LateUpdateCheckDrag()
    {
        // After a slow frame the finger may have gone already, which only the next frame will tell.
        if (Clock.FrameCount == touchDownFrame || !IsGrasped) return;
        var isCarriedOff = Vector2.Distance(PlaceOnBelt, touchDownOnBelt) > SlipWay;
        if (lastTouchEvtData is { } finger && (isCarriedOff || finger.HasGoneFar) && Vector2.Distance(TakenPoint, finger.curPos) > SlipWay)
        {
            if (isCarriedOff || !Scene.IsAtEdge(finger)) CheckDrag(TakenPoint, touchDownInSBArea);
            else
            {
                // The other hand has moved the view on, and this is a thumb that holds the screen.
                isWaitCheckDrag = false;
                if (zoomTime > 0) ZoomOut();
            }
        }
        else if (!IsDIY && CanDrag())
        {
            if (zoomTime == 0) AudioManager.Instance.PlaySound(AudioConst.DRAG);
            ZoomIn();
        }
    }

    /// <summary>
    /// Called in every frame while that finger is down, also at rest and off the item. Starts the drag when it has gone too far for
    /// a tap.
    /// </summary>
    public virtual void TouchMove(TouchEventData touchEventData)
    {
        lastTouchEvtData = touchEventData;
        isInSBArea = touchEventData.inSBArea;
        rail?.Push(touchEventData);
        if (isWaitCheckDrag)
        {
            if (!touchEventData.hasTravelled) return;
            CheckDrag(TakenPoint, touchDownInSBArea);
        }
        if (isInSBArea || !isDrag || !CanDrag()) return;
        if (itemData.canFlip)
        {
            var speed = (touchEventData.curPos.X - touchEventData.lastTouchPos.X) / Clock.FrameTime;
            if (MathF.Abs(speed) > FlipSpeed) FlipHorizontal(turnToFront: speed > 0);
        }
        dragPosition = touchEventData.curPos;
    }

    /// <summary>
    /// Called before <see cref="TouchUp"/> when the finger that has brought the item here lets go of it, but not when it only puts it
    /// back, nor in the drawer, where people get things to take along. Small hands don't wait: what a tool would do here after a
    /// while, it does now, if it hasn't yet.
    /// </summary>
    public virtual void OnLetGo() { }

    /// <summary>
    /// Called when the finger lifts, wherever it is, or when the game ends the touch. The base calls the taps, then ends the
    /// drag with the drop decision.
    /// </summary>
    public virtual void TouchUp(TouchEventData touchEventData)
    {
        lastTouchEvtData = null;
        if (!isDIYModel && touchEventData.isTap)
        {
            if (touchDownTime - lastTouchUpTime < DoubleTapPause) DoubleTouch(touchEventData);
            QuicklyTouch(touchEventData);
        }
        lastTouchUpTime = touchEventData.touchTime;
        if (isDrag)
        {
            ReleaseFromParent();
            ReleaseDrag(touchEventData, needCheckColls: true);
            if (isDIYPlaceSuccess) Scene.Instance.RemoveDragItem(this);
            else touchUpCameraPosDif = GetPosition().XY - CameraManager.Instance.GetPosition().XY;
        }
        else if (zoomTime > 0) ZoomOut();
        ClearColls();
        ClearDIYUDLRData();
        isWaitCheckDrag = false;
        ReleaseButtons(touchEventData);
        OnDragChange();
    }

    /// <summary>One hand rests on a drum, and the other one plays it. The first one means nothing by it any more.</summary>
    internal void TapHeld(TouchEventData finger)
    {
        lastTouchUpTime = finger.touchTime;
        if (!IsSilent(Hook.PlayClickSound)) PlayClickSound();
        QuicklyTouch(finger);
    }

    /// <summary>Never called by the framework. To hear of a lifted finger, override <see cref="TouchUp"/>.</summary>
    public virtual void TriggerTouchUpEvent() { }

    /// <summary>Called for a tap, before the drop decision. An item with <c>selfPackIds</c> packs itself.</summary>
    /// <param name="touchEventData">Null when another item taps this one, without a finger.</param>
    public virtual void QuicklyTouch(TouchEventData? touchEventData)
    {
        // A button that has clicked under the finger needs no second answer when that lifts.
        if (!IsSilent(Hook.PlayQuicklyClickSound) && !(isPressedOnButton && touchEventData is { hasSounded: true })) PlayQuicklyClickSound();
        TapButton(touchEventData);
        if (!isDestroy) NodOrGive(touchEventData);
        if (isDestroy || attachType == AttachType.Pack || itemData.selfPackIds is not { Length: > 0 } boxes || !CanPack()) return;
        var position = GetPosition().XY;
        if (Scene.Instance.CreateItem(Chance.Pick(boxes), position.X, position.Y) is not { } box)
        {
            Log.Error($"{itemData.id}的打包盒配置错误 (the box in selfPackIds can't be made)");
            return;
        }
        ReleaseDrag(touchEventData, needCheckColls: false);
        PackInto(box);
        box.DropDown(position);
        AudioManager.Instance.PlaySound(AudioConst.EXPLODE);
        box.ShowMagic(0.8f, 0.6f);
    }

    /// <summary>
    /// Called for a tap that began within 0.3 s of the last finger's release, before <see cref="QuicklyTouch"/>, which comes for both
    /// taps.
    /// </summary>
    public virtual void DoubleTouch(TouchEventData touchEventData) { }

    /// <summary>
    /// Called before <see cref="TouchUp"/> when the finger lifts over the item that it pressed, if that can't be dragged.
    /// </summary>
    public virtual void TouchUpOnSameItem(TouchEventData touchEventData) { }

    /// <summary>Called at every press, also one that becomes a drag. Plays one of the row's <c>clickSound</c>.</summary>
    public virtual void PlayClickSound() => Sound(itemData.clickSound);

    /// <summary>Called by the base of <see cref="QuicklyTouch"/>. Plays one of the row's <c>quicklyClickSound</c>.</summary>
    public virtual void PlayQuicklyClickSound() => Sound(itemData.quicklyClickSound);
}
