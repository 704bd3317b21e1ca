namespace Brambletown.Game;

// The things of the place: how they are made, changed and taken away.
public sealed partial class Scene
{
    /// <summary>All that is there, in the order in which it was made.</summary>
    readonly List<BaseItem> items = [];

    readonly Dictionary<string, Type> behavioursById = [];

    /// <summary>Items of that row get this class from now on. It is how a class that no script type selects is tested.</summary>
    public void SetBehaviour<T>(string id) where T : BaseItem => behavioursById[id] = typeof(T);

    /// <summary>
    /// Makes a thing from its record. None if its model wasn't loaded together with the place.
    /// </summary>
    /// <param name="data">The record, which lives on with the thing.</param>
    /// <param name="isChange">It takes the place of the thing with the same index, and its links.</param>
    /// <param name="isUIObj">A picture in a screen.</param>
    /// <param name="isDIYObj">An entry of a menu, which isn't part of the place.</param>
    public BaseItem? InitItem(ItemArchiveData data, bool isChange = false, bool isUIObj = false, bool isDIYObj = false)
    {
        var row = data.itemData!;
        if (NewModel(row) is not { } node)
        {
            if (!isUIObj) LogMissingModel(row);
            return null;
        }
        if (data.index == "") data.index = model.GenerateItemIndex();
        try
        {
            return InitItem(node, data, isChange, isUIObj, isDIYObj);
        }
        catch
        {
            // Half a thing is worse than none.
            node.Destroy();
            throw;
        }
    }

    BaseItem InitItem(Node node, ItemArchiveData data, bool isChange, bool isUIObj, bool isDIYObj)
    {
        var row = data.itemData!;
        var isPartOfPlace = !isUIObj && !isDIYObj;
        if (!isDIYObj) node.Name = $"{data.index}.{row.id}.{row.model}";
        if (isPartOfPlace) SetBody(node, row);

        var item = AddBehaviour(node, row);
        item.IsUIObj = isUIObj;
        item.IsDIYObj = isDIYObj;
        item.Init(data);
        if (isPartOfPlace)
        {
            SetItemParent(item);
            item.SetLocalScale(1, 1);
            item.SetPosition(data.x, data.y);
            RemoveTwin(item, isChange);
        }
        if (!isDIYObj) items.Add(item);
        // A tub refills itself also while the house is being furnished, and nothing can be tapped then. A decoration is told later.
        if (isDIYModel && isPartOfPlace && !item.IsDIY) item.IsDIYModel(true, resetPlaceResult: false);
        return item;
    }

    /// <summary>A new thing. None if there is no such kind, or if its model wasn't loaded together with the place.</summary>
    public BaseItem? CreateItem(string id, float x, float y, int layer = 0, string index = "", bool isUIObj = false, bool isDIYObj = false)
    {
        if (model.GetItemData(id) is not { } row) return null;
        if (!IsModelLoaded(row.model))
        {
            Log.Error($"模型{row.model}未预加载 (the model was not loaded with the place)");
            return null;
        }
        var data = BaseItem.CreateBasicData(row, layer, x, y);
        data.index = index;
        if (layer != GameConst.LAYER_STORAGE_BOX) data.mapId = GetMapId();
        return InitItem(data, isUIObj: isUIObj, isDIYObj: isDIYObj);
    }

    /// <summary>Turns a thing into another kind where it stands, with its record. One that carries others stays as it is.</summary>
    public BaseItem? ChangeItem(BaseItem item, string id)
    {
        var data = item.archiveData;
        if (item.childItems.Count > 0)
        {
            Trace.Log($"{data.index}含有子节点数据，无法改变物件 (an item with children can't be changed)");
            return null;
        }
        // The record is the old item's, too: it changes only when the new one can be made.
        if (!CanChangeInto(id)) return null;
        item.OnChange();
        var position = item.GetPosition();
        item.SetArchiveDataPosition(position.X, position.Y);
        // The record may still tell of water that the thing has left since the place was opened.
        (data.waterHeight, data.floatY, data.floatValue, data.floatRange) = (item.waterHeight, item.floatY, item.floatValue, item.floatRange);
        data.forceStand = false;
        data.itemData = model.GetItemData(id)!;
        // A hand has mirrored the old one, and lets go of it only when the new one is there.
        if (item.attachType is BaseItem.AttachType.LeftHandTake or BaseItem.AttachType.RightHandTake) data.dirX = data.itemData.dirX;
        return InitItem(data, isChange: true);
    }

    /// <summary>The kind has a row, and its model has come with the place. A missing model is logged.</summary>
    public bool CanChangeInto(string id)
    {
        if (model.GetItemData(id) is not { } row) return false;
        if (IsModelLoaded(row.model)) return true;
        LogMissingModel(row);
        return false;
    }

    /// <param name="item">What goes.</param>
    /// <param name="removeRelationship">With all that hangs on it, and without leaving a trace in what it has made.</param>
    public bool RemoveItem(BaseItem? item, bool removeRelationship)
    {
        if (item == null) return false;
        item.IsDestroy = true;
        if (removeRelationship)
        {
            foreach (var child in item.childItems.LastFirst) RemoveItem(child, true);
            RemoveCreateParentRelevance(item);
            RemoveCreatedLinks(item);
        }
        foreach (var touch in touchEvtDatas)
            if (touch.selectItem == item) touch.selectItem = null;
        // No finger will lift from it any more, and somebody may still reach out for it.
        item.ClearColls();
        items.Remove(item);
        storageBox?.RemoveItem(item);
        item.DestroySelf();
        return true;
    }

    public bool RemoveItemByIndex(string index, bool removeRelationship) => RemoveItem(GetItem(index), removeRelationship);

    /// <summary>Its maker forgets it.</summary>
    public void RemoveCreateParentRelevance(BaseItem item)
    {
        var data = item.archiveData;
        if (data.createParentIndex == "") return;
        if (GetItem(data.createParentIndex) is { } maker) maker.RemoveCreateItem(item);
        else model.CheckRedundantData(map?.mapId ?? -1, data.createParentIndex, RedundantData.DataType.CreateIndex, data.index);
    }

    /// <summary>What it has made forgets it, also in other places. Not if it comes back itself: then it still counts that.</summary>
    void RemoveCreatedLinks(BaseItem maker)
    {
        var made = maker.archiveData.createIndexs;
        if (made.Count == 0 || model.FindDrawnKind(maker.archiveData.index) != null) return;
        for (var i = made.Count - 1; i >= 0; i--)
        {
            if (GetItem(made[i]) is { } item) maker.RemoveCreateItem(item);
            else model.CheckRedundantData(map?.mapId ?? -1, made[i], RedundantData.DataType.CreateParentIndex, maker.archiveData.index);
        }
    }

    void RemoveTwin(BaseItem item, bool isChange)
    {
        if (GetItem(item.archiveData.index) is not { } twin) return;
        if (!isChange) Log.Error($"场景出现了重复的物件{item.archiveData.index} {item.itemData.id} {twin.itemData.id} (two items have the same index)");
        RemoveItem(twin, removeRelationship: !isChange);
    }

    static void LogMissingModel(ItemData row) => Log.Error($"不存在该模型 {row.id} {row.model} (the item's model is missing or not loaded)");

    /// <summary>Only what can be moved meets others while it is.</summary>
    static void SetBody(Node node, ItemData row)
    {
        var body = node.GetComponent<Engine.Body>();
        var needsBody = row.canDrag || row.diyType != ItemData.DIY_TYPE.NULL;
        if (!needsBody) body.DestroyNow();
        else if (body == null) node.AddComponent<Engine.Body>();
    }

    BaseItem AddBehaviour(Node node, ItemData row)
    {
        if (behavioursById.TryGetValue(row.id, out var given)) return (BaseItem)node.AddComponent(given);
        if (ItemScriptTypeConst.scriptTypes.TryGetValue(row.scriptType, out var type)) return (BaseItem)node.AddComponent(type);
        if (row.scriptType != ItemScriptTypeConst.DEAULT)
            Log.Error($"无法找到的脚本类型：{row.scriptType} 物件ID：{row.id} (the item has an unknown script type)");
        return node.AddComponent<BaseItem>();
    }
}
