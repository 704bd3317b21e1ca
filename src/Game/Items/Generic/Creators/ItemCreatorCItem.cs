namespace Brambletown.Game;

/// <summary>
/// Remembers what was last put on it. When all that it counts as its own is eaten or thrown away, such an item is back at the
/// next visit. What no bin takes it only holds, and of what others have made it takes over one thing at a time. With the row's
/// <c>state</c> 1 it passes everything on to what it stands on, as the mark of a spot on a grill.
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_C), Saves(AttributeName.STRING_PARAM)]
[Preloads(ByRecord = nameof(ContentOf))]
public class ItemCreatorCItem : BaseItem
{
    const int Relay = 1;

    public string createId { get => archiveData.stringParam; private set => archiveData.stringParam = value; }

    public static IEnumerable<string> ContentOf(ItemArchiveData data) => data.stringParam != "" ? [data.stringParam] : [];

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    public void CheckState()
    {
        if (createId == "" || archiveData.createIndexs.Count > 0 || childItems.Count > 0) return;
        var at = (model ?? Node).Position;
        if (Scene.Instance.CreateItem(createId, at.X, at.Y) is not { } item) return;
        AddCreateItem(item);
        AttachProduct(item);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (item == null) return false;
        if (itemData.state != Relay)
        {
            if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
            Remember(item);
            return true;
        }
        Remember(item);
        if (parentItem != null) return parentItem.AttachItem(item, depthSystem.depthType, this.attachType, updatePosition: true, -1);
        if (archiveData.layer == GameConst.LAYER_SCENE)
        {
            Scene.Instance.AttachItemToLayer(item, GameConst.LAYER_SCENE);
            return true;
        }
        Log.Error($"物件层级不对 ({itemData.id} can't pass an item on outside the scene's layer)");
        return base.AttachItem(item, depthType, attachType, updatePosition, -1);
    }

    void Remember(BaseItem item)
    {
        if (!IsReplaceable(item)) return;
        // Its maker gives another one for each that is taken over: that would never end.
        if (item.archiveData.createParentIndex == "" || archiveData.createIndexs.Count == 0) AdoptProduct(item);
        createId = item.itemData.id;
    }
}
