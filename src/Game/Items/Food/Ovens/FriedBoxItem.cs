/*
 * Turns listed items into others after a wait on the plate. An item whose id is in targetIds joins
 * friedItems when it is attached and leaves when it is released. LateUpdateChildItems steps
 * friedItems, which was given the picker of the new id, the wait and Fry; Fry swaps the item and
 * attaches the result here.
 */
namespace Brambletown.Game;

/// <summary>
/// A hot plate that browns nothing: after two seconds on it, what its <c>scriptParams</c> list turns into one of its
/// <c>createIds</c>, in a puff of its <c>dragEfc</c>.
/// </summary>
[ScriptType(ItemScriptTypeConst.FRIED_BOX), Silent(Hook.PlayDragEffect)]
public class FriedBoxItem : BurnItem
{
    const float FryTime = 2, EffectHeight = 0.2f;

    string[] targetIds = [];
    WaitingChanges friedItems = null!;

    protected override bool IsSmokeInFront => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        friedItems = new(_ => Chance.Pick(itemData.createIds!), FryTime, Fry);
        // Without createIds, targetIds stays empty, so nothing is added to friedItems and the
        // picker has no missing list to draw from.
        if (itemData.createIds is { Length: > 0 }) targetIds = Params.Texts();
        else LogBadData("it has no createIds", text: "配置错误！");
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (targetIds.Contains(item!.itemData.id)) friedItems.Add(item);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        friedItems.Remove(item);
    }

    protected override void LateUpdateChildItems() => friedItems.Step();

    BaseItem? Fry(BaseItem raw, string id)
    {
        if (Scene.Instance.ChangeItem(raw, id) is not { } fried) return null;
        // This runs the override above, so a result whose own id is in targetIds is added to
        // friedItems in turn.
        AttachItem(fried, itemData.placeSortType, GetAttachTypeByPlaceAttachType(itemData.placeAttachType), updatePosition: false, attachTypeIndex: -1);
        fried.TakeRest();
        fried.depthSystem.SortBaseNode();
        Bang(fried.GetPosition(), EffectHeight, puff: itemData.dragEfc);
        return fried;
    }
}
