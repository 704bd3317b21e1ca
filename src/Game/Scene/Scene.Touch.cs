namespace Brambletown.Game;

// Up to eleven fingers play at once: each presses, moves and releases a thing of the place, or moves the view.
public sealed partial class Scene
{
    const int MostFingers = 11;

    /// <summary>By finger; one more than play at once, as a new finger may come before a lifted one is gone.</summary>
    readonly TouchEventData[] touchEvtDatas = [.. Enumerable.Range(0, MostFingers + 1).Select(finger => new TouchEventData(finger))];

    readonly List<Collider> hits = [];

    /// <summary>As if all fingers were lifted. Those that are still down do nothing more.</summary>
    public void ReleaseAllTouch()
    {
        foreach (var touch in touchEvtDatas) Forget(touch);
    }

    /// <summary>Takes a thing out of all hands.</summary>
    public void ReleaseDragItem(BaseItem item)
    {
        foreach (var touch in touchEvtDatas)
            if (touch.selectItem == item) Forget(touch);
    }

    void ReadTouches()
    {
        var touches = Touches.All;
        // That is no play, but a palm or an elbow.
        if (touches.Length > MostFingers) return;
        ForgetLost(touches);
        foreach (ref readonly var touch in touches)
        {
            if (touch.Finger >= touchEvtDatas.Length) continue;
            var data = touchEvtDatas[touch.Finger];
            Follow(data, touch);
            if (data.hasTravelled) TakeHold(data);
            if (touch.Phase == TouchPhase.Began) TouchDown(data);
            else if (touch.IsOver) TouchUp(data);
            else TouchMove(data);
        }
    }

    /// <summary>A finger may have gone while nobody looked. What it held doesn't stay in the air.</summary>
    void ForgetLost(ReadOnlySpan<Touch> touches)
    {
        foreach (var data in touchEvtDatas)
        {
            if (data is { selectItem: null, dragExpression: null, touchHouseDIYItem: null } && !IsOwner(data.fingerId)) continue;
            var isThere = false;
            foreach (ref readonly var touch in touches) isThere |= touch.Finger == data.fingerId && touch.Phase != TouchPhase.Began;
            if (!isThere) Forget(data);
        }
    }

    /// <summary>It moves the view or scrolls a panel.</summary>
    bool IsOwner(int finger) => finger == clrCameraTouchId || finger == clrStorageBoxTouchId || finger == clrHouseDIYBoxTouchId;

    void Follow(TouchEventData data, in Touch touch)
    {
        (data.lastTouchScreenPos, data.curTouchPos) = (data.curTouchPos, touch.Position);
        data.curPos = cameraManager.camera!.ScreenToWorld(touch.Position).XY;
        data.touchTime = touch.ChangedAt;
        data.hasTravelled = touch.HasTravelled;
        // A long press is a tap, too, unless it has caught something that moves.
        data.isTap = touch.IsTap || touch.IsLongTap && data.IsStillMeant;
        data.UpdateFollowPoint(Clock.FrameTime);
    }

    /// <summary>It has gone further than a tap may, so it moves the view or the panel on which it came down.</summary>
    void TakeHold(TouchEventData touch)
    {
        if (touch.inHouseDIYArea) TakeHouseDIYBox(touch);
        else if (touch.inSBArea) TakeStorageBox(touch);
        else if (touch.canClrCameraMove) TakeCamera(touch);
    }

    /// <summary>
    /// True when it becomes the owner of the view or a panel, which follows it from here on. The way before isn't made up for: that would be a jump,
    /// and a press that slips would fling the view. If another finger has had it meanwhile, the way counts from there, as a thumb may creep.
    /// </summary>
    bool TakesOver(ref int owner, TouchEventData touch)
    {
        if (owner == touch.fingerId) return false;
        if (!IsFree(owner, touch)) touch.wayStart = touch.curTouchPos;
        if (Vector2.Distance(touch.wayStart, touch.curTouchPos) <= Touch.TapWay * Device.ScreenSize.Y) return false;
        owner = touch.fingerId;
        return true;
    }

    /// <summary>One finger at a time has the view or a panel. Another one takes it over if it came down later.</summary>
    bool IsFree(int owner, TouchEventData touch) => owner == Nobody || touchEvtDatas[owner].touchDownTimer <= touch.touchDownTimer;

    void TouchDown(TouchEventData touch)
    {
        touch.Init(isClickUI: UIManager.Instance.IsPointerOverUI(touch.curTouchPos));
        touch.touchDownTimer = touch.touchTime;
        touch.touchDownPos = touch.lastTouchPos = touch.followPoint = touch.curPos;
        touch.lastTouchScreenPos = touch.wayStart = touch.curTouchPos;
        if (touch.isClickUI) return;
        if (isOnlyCheckDIYBtn) TouchDownHouseDIYCheck(touch);
        else if (TouchDownStorageBoxCheck(touch)) expressionBox?.SetSelectExpression(null);
        else if (!TouchDownExpressionBoxCheck(touch) && !TouchDownHouseDIYCheck(touch)) TouchDownItemCheck(touch);
    }

    void TouchDownItemCheck(TouchEventData touch)
    {
        touch.Select(FindTouched(touch, touch.curPos));
        SetLastTouchDIYItem(touch.selectItem);
        var sounds = AudioManager.Instance.soundCount;
        if (touch.selectItem?.IsCarriedByOther(touch) == false) Try(touch.selectItem, static (item, touch) => item.TouchDown(touch), touch);
        touch.hasSounded = AudioManager.Instance.soundCount > sounds;
        GiveSelectedExpression(touch.selectItem);
        CheckTouchClrCamera(touch);
        LeaveCarriedItem(touch);
    }

    /// <summary>A second finger on an item that is being dragged holds nothing from then on: no hook of the item hears of it.</summary>
    static void LeaveCarriedItem(TouchEventData touch)
    {
        if (touch.selectItem?.IsCarriedByOther(touch) == true) (touch.heldByOther, touch.selectItem) = (touch.selectItem, null);
    }

    void TouchMove(TouchEventData touch)
    {
        if (touch.isClickUI) return;
        LeaveCarriedItem(touch);
        TouchMoveHouseDIYBoxCheck(touch);
        TouchMoveStorageBoxCheck(touch);
        TouchMoveExpressionBoxCheck(touch);
        if (touch.selectItem != null && !StaysInStorageBox(touch)) Try(touch.selectItem, static (item, touch) => item.TouchMove(touch), touch);
        if (touch.canClrCameraMove) MoveCamera(touch);
        else MoveCameraAtEdge(touch);
        touch.lastTouchPos = touch.curPos;
    }

    void TouchUp(TouchEventData touch)
    {
        if (touch.isClickUI) return;
        LeaveCarriedItem(touch);
        // A quick swipe has only this step.
        TouchMoveStorageBoxCheck(touch);
        ReleaseClrStorageBoxTouch(touch);
        TouchUpExpressionBoxCheck(touch);
        TouchUpHouseDIYBoxCheck(touch);
        ReleaseCamera(touch);
        // Whoever has moved the view took along what they had pressed, and doesn't mean it.
        var hasMovedView = touch is { canClrCameraMove: true, hasTravelled: true };
        if (!hasMovedView && touch.selectItem is { } item && !item.CanDrag() && FindTouched(touch, touch.AimPos) == item)
            Try(item, static (item, touch) => item.TouchUpOnSameItem(touch), touch);
        if (!isDIYModel && touch is { HasGoneFar: true, selectItem: { isDrag: true, isInSBArea: false } brought })
            Try(brought, static (item, _) => item.OnLetGo(), touch);
        if (!isDIYModel && touch is { isTap: true, heldByOther: { IsDestroy: false, isDrag: false } held })
            Try(held, static (item, touch) => item.TapHeld(touch), touch);
        TouchUpSelectItem(touch);
    }

    void TouchUpSelectItem(TouchEventData touch)
    {
        var item = touch.selectItem;
        // First, as a tap may end all touches, this one included, and must not come a second time then.
        touch.selectItem = null;
        // It may be over the bin.
        if (item != null) houseDIYBox?.RemoveDragItem(item);
        if (item is not { IsDestroy: false }) return;
        Try(item, static (item, touch) => item.TouchUp(touch), touch);
        if (!item.InStorageBox()) storageBox?.RemoveItem(item);
        // The touch has stopped them on the way to their place among the others.
        else storageBox?.AddItem(item);
    }

    void Forget(TouchEventData touch)
    {
        // A finger at rest still has the time of its press.
        touch.touchTime = Math.Max(touch.touchTime, Clock.RealTime);
        touch.isTap = false;
        LeaveCarriedItem(touch);
        if (clrCameraTouchId == touch.fingerId) StopCamera();
        ReleaseClrStorageBoxTouch(touch);
        ReleaseClrHouseDIYBoxTouch(touch);
        TouchUpSelectItem(touch);
        touch.Init(isClickUI: false);
    }

    /// <summary>
    /// The nearest thing that lets itself be touched, or else the nearest one: it may want to say why not. While a house is being
    /// furnished, only what can be moved counts.
    /// </summary>
    BaseItem? FindTouched(TouchEventData touch, Vector2 at)
    {
        Hits.AllAt(at, LayerConst.ITEM, hits);
        BaseItem? nearest = null;
        foreach (var hit in hits)
        {
            if (BaseItem.OwnerOfModel(hit) is not { } item || item.IsCovered(at)) continue;
            // From the drawer people are taken out with all that they have, and nothing is taken through it.
            if (item.InStorageBox() ? !item.IsScriptType(ItemScriptTypeConst.CHARACTER) : touch.inSBArea) continue;
            if (isDIYModel ? item.CanDrag() : item.CanTouch()) return item;
            if (!isDIYModel) nearest ??= item;
        }
        return nearest ?? (IsAmongStored(at) ? storageBox?.FindBeside(at.Y) : null);
    }

    /// <summary>A failure in one item is logged, and stops nobody else.</summary>
    public static void Try<T>(BaseItem item, Action<BaseItem, T> action, T with)
    {
        try
        {
            action(item, with);
        }
        catch (Exception failure)
        {
            Log.Failure(item, failure);
        }
    }
}
