namespace Brambletown.Game;

/// <summary>
/// A power tool. A tap switches it on ("DragModel" and the row's <c>dragSound</c>) and off ("Hide"); with the key "f1" it is
/// always on. Held over one of the items that <c>scriptParams</c> lists, it sets that off after a moment.
/// </summary>
[ScriptType(ItemScriptTypeConst.COLL_ACTION_B), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
public class CollActionBItem : BaseItem
{
    const float DwellTime = 0.6f;

    readonly List<ColliderData> targetItems = [];
    readonly List<float> targetItemTimers = [];
    string[] targetIds = [];
    Node? dragColl, dragModel, hideTrans;
    bool isParentDrag, isAwalyOpen;

    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    bool IsMoved => isDrag || isParentDrag;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.IsEmpty) LogBadData(CollActionItem.NoTarget);
        targetIds = Params.Texts();
        (dragColl, dragModel, hideTrans) = (model?.Find("DragColl"), model?.Find("DragModel"), model?.Find("Hide"));
        ShowState();
        isAwalyOpen = Params.Key("f1").Exists;
        if (isAwalyOpen) isOpen = true;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isAwalyOpen)
        {
            // It has no switch, so it answers like all that can be carried.
            Give();
            return;
        }
        isOpen = !isOpen;
        ShowState();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        ClearTargetItems();
    }

    /// <summary>Once it has been dragged while on, it keeps the shape of "DragColl".</summary>
    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        if (isOpen) FeelLike(dragColl);
    }

    public override void OnLetGo()
    {
        if (FindNearestTarget() is { } at) OnCollCallBack(targetItems[at].item);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        ClearTargetItems();
    }

    public override void OnParentDrag()
    {
        base.OnParentDrag();
        if (!isOpen || parentItem?.IsCharacter() != true) return;
        SetParentDrag(true);
        ShowState();
    }

    public override void OnParentReleaseDrag()
    {
        base.OnParentReleaseDrag();
        SetParentDrag(false);
    }

    public override void OnContactEnter(Collider other)
    {
        if (IsMoved) CollisionEnterCheck(other);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (isOpen && targetIds.Contains(collData.item.itemData.id)) AddTargetItem(collData);
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        RemoveTargetItem(collData);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsMoved || FindNearestTarget() is not { } at) return;
        targetItemTimers[at] += Clock.FrameTime;
        if (targetItemTimers[at] > DwellTime) OnCollCallBack(targetItems[at].item);
    }

    public void SetDragModel(bool val) => ShowEither(val, dragModel, hideTrans);

    /// <summary>Called in every frame once the time is up: the target ignores the repeats.</summary>
    public void OnCollCallBack(BaseItem targetItem) => (targetItem as ICollAction)?.OnCollAction(this);

    public void AddTargetItem(ColliderData collData)
    {
        if (targetItems.Contains(collData)) return;
        targetItems.Add(collData);
        targetItemTimers.Add(0);
    }

    public void RemoveTargetItem(ColliderData collData)
    {
        var at = targetItems.IndexOf(collData);
        if (at < 0) return;
        targetItems.RemoveAt(at);
        targetItemTimers.RemoveAt(at);
    }

    public void ClearTargetItems()
    {
        targetItems.Clear();
        targetItemTimers.Clear();
    }

    void ShowState()
    {
        SetDragModel(isOpen);
        Hum(itemData.dragSound, on: isOpen);
    }

    void SetParentDrag(bool val)
    {
        isParentDrag = val;
        SetCollilderTriggerEnabled(val);
        ClearTargetItems();
        // A contact that is still filed from the last time wouldn't be reported again.
        ClearColls();
    }

    int? FindNearestTarget()
    {
        int? nearest = null;
        for (var i = 0; i < targetItems.Count; i++)
        {
            var item = targetItems[i].item;
            if (!item.IsAlive() || item is not ICollAction target || !target.CanColl()) continue;
            if (nearest is not { } at || item.Node.Depth < targetItems[at].item.Node.Depth) nearest = i;
        }
        return nearest;
    }
}
