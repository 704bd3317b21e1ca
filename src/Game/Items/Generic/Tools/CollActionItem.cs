namespace Brambletown.Game;

/// <summary>
/// A key: it works the item that <c>scriptParams</c> names as soon as it touches one of its slots. While it is dragged it is
/// felt only at "DragColl", if it has that.
/// </summary>
[ScriptType(ItemScriptTypeConst.COLL_ACTION)]
public class CollActionItem : CarriedToolItem
{
    internal const string NoTarget = "CollActionItem Init error, scriptParams is null";

    Vector2 originalCollSize, originalCollOffset;
    Node? dragColl;

    /// <summary>The item whose slot it touches now.</summary>
    public BaseItem? targetItem { get; private set; }

    string targetId => itemData.scriptParams;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (targetId == "") LogBadData(NoTarget);
        if (coll != null) (originalCollSize, originalCollOffset) = (coll.Size, coll.Offset);
        dragColl = model?.Find("DragColl");
    }

    public void SetTargetItem(BaseItem? item) => targetItem = item;

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        targetItem = null;
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        dragEfc.SetObjectActive(true);
        FeelLike(dragColl);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        // Before the base, so that it is dropped with its whole shape.
        SetModelCollSize(originalCollSize);
        SetModelCollOffset(originalCollOffset);
        base.TouchUp(touchEventData);
        targetItem = null;
        if (ParentIsCharacter()) return;
        dragEfc.SetObjectActive(false);
        StopDragEffect();
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (collData.item.itemData.id != targetId) return;
        targetItem = collData.item;
        (collData.item as IRemoteTarget)?.OnRemote(new(Remote.Tool, this));
        (collData.item as ICallBackAction)?.OnCallBack(this, true);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (collData.item == targetItem) targetItem = null;
    }
}
