namespace Brambletown.Game;

/// <summary>
/// Restocks itself. At the first visit at which it holds anything it notes all that is in it or on it. Whatever of that has been
/// eaten or thrown away is back in its old place at the next visit; what was only taken elsewhere is not.
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_RESET), Saves(AttributeName.STRING_PARAM, AttributeName.PRELOAD_ITEM_ID_LIST)]
[Preloads(ByRecord = nameof(ContentOf))]
public class ItemResetItem : BaseItem
{
    /// <summary>Parents before their children, so that a parent is back when its children look for it.</summary>
    readonly List<ItemResetItemChildData> needResetItems = [];

    /// <summary>The snapshot as it is saved. Once there is one, it never changes.</summary>
    string childData { get => archiveData.stringParam; set => archiveData.stringParam = value; }

    public static IEnumerable<string> ContentOf(ItemArchiveData data) => data.preloadItemIdList ?? [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        needResetItems.AddRange(childData.Split('|').Select(ItemResetItemChildData.Unpack).OfType<ItemResetItemChildData>());
    }

    public override void ResetState()
    {
        base.ResetState();
        if (childData == "") TakeSnapshot();
        else Restock();
    }

    /// <summary>It has noted what was there, as close together as it was drawn.</summary>
    private protected override bool OnlyCountsProducts => true;

    public bool IsNeedResetItemExist(string index) => needResetItems.Exists(record => record.index == index);

    public void AddNeedResetItem(BaseItem? item)
    {
        if (item == null || IsNeedResetItemExist(item.archiveData.index)) return;
        needResetItems.Add(new(item));
        AdoptProduct(item);
        (archiveData.preloadItemIdList ??= []).Add(item.itemData.id);
    }

    void TakeSnapshot()
    {
        foreach (var item in GetAllChilds()) AddNeedResetItem(item);
        childData = string.Join('|', needResetItems.Select(record => record.PackData()));
    }

    void Restock()
    {
        var boxes = new Stack<BaseItem>();
        foreach (var record in needResetItems)
        {
            if (Exists(record.index) || Scene.Instance.GetItem(record.parentIndex) is not { attachType: not AttachType.Wear } parent) continue;
            if (!HasRoom(parent, record) || ResetChild(parent, record) is not { } child) continue;
            if (child.IsScriptType(ItemScriptTypeConst.PACKING_BOX) && child.itemData.changeIds == null) boxes.Push(child);
        }
        // A box isn't wanted for itself. The innermost come first, as their going may empty another.
        foreach (var box in boxes)
            if (box.IsNull()) Scene.Instance.RemoveItem(box, removeRelationship: true);
    }

    /// <summary>One that another item has adopted is no product of this one any more, but its index is still taken.</summary>
    bool Exists(string index) => archiveData.createIndexs.Contains(index) || Scene.Instance.GetItem(index) != null
        || SceneModel.Instance.FindRecordElsewhere(Scene.Instance.GetMapId(), index) != null;

    static bool HasRoom(BaseItem parent, ItemResetItemChildData record)
    {
        var (count, most) = (parent.childItems.Count, parent.itemData.placeAmount);
        switch (record.attachType)
        {
            case AttachType.Place:
                return most == 0 || count < most;
            case AttachType.PutHead or AttachType.PutFace or AttachType.PutBody or AttachType.PutLeftHand or AttachType.PutRightHand
                or AttachType.Pack or AttachType.LieRightPlace:
                return true;
            case AttachType.PlacePoint or AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint:
                return parent.CanPlaceOnPoint(record.attachType);
            case AttachType.LeftHandTake or AttachType.RightHandTake:
                return count == 0;
            case AttachType.StackUp:
                return count == 0 || count < most;
            default:
                Log.Error($"{record.itemId}放置的类型{record.attachType}未处理 (an item that is attached in this way can't be restocked)");
                return false;
        }
    }

    /// <summary>Makes the item again, where it was.</summary>
    public BaseItem? ResetChild(BaseItem parent, ItemResetItemChildData record)
    {
        var at = IsWaterItem(parent.itemData) ? new Vector2(parent.GetPlatform().Position.X + record.x, record.waterHeight) : default;
        var child = CreateChild(record, parent, at);
        child?.SetLocalPosition(record.x, record.y);
        child?.ResetArchiveDataPosition();
        return child;
    }

    public BaseItem? CreateChild(ItemResetItemChildData record, BaseItem parent, Vector2 position)
    {
        if (Scene.Instance.CreateItem(record.itemId, position.X, position.Y, index: record.index) is not { } child) return null;
        parent.AttachItem(child, record.depthType, record.attachType, updatePosition: true, attachTypeIndex: -1);
        child.ResetState();
        AdoptProduct(child);
        return child;
    }
}
