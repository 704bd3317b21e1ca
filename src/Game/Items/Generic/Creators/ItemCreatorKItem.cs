/*
 * Entering the trigger of the item that targetId names makes it the target and starts the timer;
 * leaving it clears the one and stops the other. While the tool is held, LateTick waits for the
 * timer to end, and CreateItem then makes the product and attaches it to the target. OnLetGo takes
 * the same path early if the timer is still running.
 */
namespace Brambletown.Game;

/// <summary>
/// A tool that makes a product on another item, at that one's "CreatePoint", when it is held over it for a while: by a finger
/// or in somebody's hand. <c>scriptParams</c>: "that item's id,seconds".
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_K), Silent(Hook.StopDragEffect)]
public class ItemCreatorKItem : TippedToolItem
{
    const float UsualTime = 2, MagicHeight = 0.4f;
    const double MagicGap = 0.0005, DragEffectDepth = -0.01;

    string targetId = "";
    float intervalTime;
    Countdown timer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.IsEmpty) LogBadData("ItemCreatorKItem Init error, scriptParams is null");
        if (Params.Count >= 2) (targetId, intervalTime) = (Params.Text(0), Params.Number(1, or: UsualTime));
    }

    public override void ResetState()
    {
        base.ResetState();
        if (ParentIsCharacter()) PlayDragEffect(DragEffectDepth, 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        // Ends is asked last, so that an end isn't used up while nothing holds the tool.
        if (targetItem != null && (isDrag || ParentIsCharacter()) && timer.Ends()) CreateItem(targetItem);
    }

    public override void OnLetGo()
    {
        if (timer.IsRunning) CreateItem(targetItem);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        // Stopped before the base runs, so that an OnLetGo from here on finds no running timer and
        // makes nothing.
        timer.Stop();
        base.TouchUp(touchEventData);
    }

    public void CreateItem(BaseItem? target)
    {
        if (!target.IsAlive() || target.isDestroy || !CanMake) return;
        // Looked up before Make, so that a target without the point costs no product.
        if (target.model?.Find("CreatePoint") is not { } point)
        {
            target.LogBadData("it has no CreatePoint", text: "未配置创建点！");
            return;
        }
        if (Make(point.Position.XY) is not { } product)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        // The depth comes from the target's row, but the way of attaching from the tool's own.
        target.AttachItem(product, target.itemData.placeSortType, GetAttachTypeByPlaceAttachType(itemData.placeAttachType), true, -1);
        depthSystem.SortBaseNode();
        Sound(AudioConst.EXPLODE);
        product.ShowMagic(MagicHeight, MagicHeight, MagicGap);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (collData.item.itemData.id != targetId) return;
        SetTargetItem(collData.item);
        timer.Start(intervalTime);
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        // Another item that leaves doesn't break off the wait.
        if (collData.item != targetItem) return;
        SetTargetItem(null);
        timer.Stop();
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        if (!isDrag) EndDragEffect();
    }

    /// <summary>
    /// The z passed in is ignored in favour of DragEffectDepth.
    /// </summary>
    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(DragEffectDepth, sortType);
        dragEfc.SetObjectActive(true);
        TintDragEffect();
    }
}
