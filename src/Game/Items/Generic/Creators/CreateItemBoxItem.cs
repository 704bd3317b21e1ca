namespace Brambletown.Game;

/// <summary>
/// A box that always offers one more, until as many exist as its row allows. It tells the item that <c>scriptParams</c> names
/// how many can still be taken out.
/// </summary>
[ScriptType(ItemScriptTypeConst.CREATE_ITEM_BOX)]
public class CreateItemBoxItem : FillingHolderItem
{
    public override void CreateItem(bool needSort)
    {
        base.CreateItem(needSort);
        var left = itemData.createAmount - archiveData.createIndexs.Count + childItems.Count;
        Partner<ICallBackAction>(itemData.scriptParams)?.OnCallBack(this, left);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (!isDestroy) CreateItem(needSort: true);
    }

    public override void RemoveCreateItem(BaseItem? item)
    {
        base.RemoveCreateItem(item);
        if (!isDestroy) CreateItem(needSort: true);
    }
}
