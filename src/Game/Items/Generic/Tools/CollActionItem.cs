/*
 * Entering a slot compares the touched item's id with the row's, makes a match the target and
 * signals it through whichever of the two interfaces it has; leaving clears that target.
 */
namespace Brambletown.Game;

/// <summary>A key: it works the item that <c>scriptParams</c> names as soon as it touches one of its slots.</summary>
[ScriptType(ItemScriptTypeConst.COLL_ACTION)]
public class CollActionItem : TippedToolItem
{
    internal const string NoTarget = "CollActionItem Init error, scriptParams is null";

    string targetId => itemData.scriptParams;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (targetId == "") LogBadData(NoTarget);
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (collData.item.itemData.id != targetId) return;
        // Set before the calls, so it is already in place when the item answers.
        SetTargetItem(collData.item);
        (collData.item as IRemoteTarget)?.OnRemote(new(Remote.Tool, this));
        (collData.item as ICallBackAction)?.OnCallBack(this, true);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        // Leaving some other item's slot doesn't drop the target.
        if (collData.item == targetItem) SetTargetItem(null);
    }
}
