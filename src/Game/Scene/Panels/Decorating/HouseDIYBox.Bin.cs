namespace Brambletown.Game;

// The bin at the left edge swallows what is let go over it.
public sealed partial class HouseDIYBox
{
    const float BTN_DELETE_CLOSE_X = -1, BTN_DELETE_OPEN_X = 1.2f;

    /// <summary>From here on it leans towards what comes, and here it can swallow it.</summary>
    const float DESTROY_DIST = 4, SwallowDist = 1.2f;

    /// <summary>Degrees, and units and degrees a second.</summary>
    const float MostTilt = 45, SlideSpeed = 8, TiltSpeed = 180;

    /// <summary>Having swallowed something, it stays for so many seconds.</summary>
    const float SwallowTime = 0.8f;

    readonly Node leftBorder, btnDIYDelete;

    /// <summary>What is being dragged, and by which finger.</summary>
    readonly List<HouseDIYDragItemData> dragItems = [];

    float curBtnDeleteX, curBtnDeleteAngle;
    float destroyTimer;

    /// <summary>A decoration is being dragged from now on.</summary>
    public void AddDragItem(BaseItem item, TouchEventData touch)
    {
        item.isDIYCanDestroy = false;
        if (!dragItems.Exists(drag => drag.item == item)) dragItems.Add(new(item, touch));
    }

    /// <summary>It is let go, and perhaps swallowed. Call it before the item itself hears of it.</summary>
    public void RemoveDragItem(BaseItem item)
    {
        var isSwallowed = dragItems.RemoveAll(drag => drag.item == item) > 0 && item.isDIYCanDestroy;
        item.isDIYCanDestroy = false;
        if (!isSwallowed || !Scene.Instance.DestroyDIYItem(item)) return;
        destroyTimer = SwallowTime;
        EffectManager.Instance.ShowEffect(EffectConst.EXPLODE_6, btnDIYDelete, new(0, 0.5f, -0.01), 1);
        AudioManager.Instance.PlaySound(AudioConst.DESTROY_1);
    }

    /// <summary>Out of sight at once.</summary>
    public void ResetBtnDelete()
    {
        (curBtnDeleteX, curBtnDeleteAngle, destroyTimer) = (BTN_DELETE_CLOSE_X, 0, 0);
        PlaceBtnDelete();
    }

    void LateUpdateBtnDIYDelete()
    {
        dragItems.RemoveAll(static drag => !drag.item.IsAlive() || drag.item.IsDestroy);
        var nearest = float.MaxValue;
        foreach (var drag in dragItems) nearest = MathF.Min(nearest, CheckDIYCanDestroy(drag));
        var isNeeded = dragItems.Count > 0;
        var targetAngle = isNeeded ? -MostTilt * Math.Clamp(1 - nearest / DESTROY_DIST, 0, 1) : 0;
        MathUtil.Lerp(ref curBtnDeleteAngle, targetAngle, TiltSpeed);
        if (destroyTimer > 0) destroyTimer -= Clock.FrameTime;
        if (isNeeded) MathUtil.Lerp(ref curBtnDeleteX, BTN_DELETE_OPEN_X, SlideSpeed);
        else if (destroyTimer <= 0) MathUtil.Lerp(ref curBtnDeleteX, BTN_DELETE_CLOSE_X, SlideSpeed);
        PlaceBtnDelete();
    }

    /// <summary>
    /// Tells the decoration whether it would be swallowed, and answers how near it is. The finger decides, or else the thing
    /// itself, unless that keeps to heights of its own.
    /// </summary>
    float CheckDIYCanDestroy(HouseDIYDragItemData drag)
    {
        var (item, bin) = (drag.item, btnDIYDelete.Position.XY);
        var distance = Vector2.Distance(drag.touchEvtData.curPos, bin);
        if (distance >= SwallowDist && item.itemData is { hadDIYModelRange: false, hadDIYTransRange: false })
            distance = MathF.Min(distance, Vector2.Distance(item.GetDIYDeletePosition(), bin));
        item.isDIYCanDestroy = distance < SwallowDist;
        return distance;
    }

    void PlaceBtnDelete()
    {
        btnDIYDelete.SetLocalX(curBtnDeleteX);
        btnDIYDelete.LocalRotation = curBtnDeleteAngle;
        btnDIYDelete.SetZ(ZAxisConst.HOUSE_DIY_BTN_DELETE_Z);
    }
}
