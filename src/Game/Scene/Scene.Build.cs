namespace Brambletown.Game;

// The last step of entering a place: all things stand and hang where they did.
public sealed partial class Scene
{
    void InitItems()
    {
        RenameTwins();
        ForgetLostProducts();
        // First, as a baby comes or waits by its mapId.
        model.world.GatherBelongings();
        LeaveOutUnbuildable();
        BringPeople();
        foreach (var list in ListsToBuild) InitItems(list);
        // Some change the place while they settle.
        BaseItem[] all = [.. items];
        foreach (var item in all) Try(item, static (item, scene) => scene.AttachChildNodes(item), this);
        InitSky();
        ReceiveTravellers(all);
        foreach (var item in Enumerable.Reverse(all))
            if (!item.IsDestroy) Try(item, static (item, scene) => scene.Restore(item), this);
        // It was let go where it can't stand, and nobody came back for it.
        foreach (var item in all)
            if (!item.IsDestroy && !item.isDIYPlaceSuccess) Try(item, static (item, scene) => scene.DestroyDIYItem(item), this);
        storageBox!.InitStorageBoxItems();
        depthManager.sceneLayer?.RestoreOrder();
        depthManager.SortSceneLayer(true);
        depthManager.SortDistLayer(true);
        depthManager.SortStorageBoxLayer(true);
        BringOut(all);
    }

    /// <summary>Of two things with one name only one would come. The later gets a new name, by which its own list knows it from now on.</summary>
    void RenameTwins()
    {
        var known = new HashSet<string>();
        foreach (var list in ListsToBuild)
        {
            foreach (var data in list)
            {
                if (data.index == "" || known.Add(data.index)) continue;
                Log.Error($"场景出现了重复的物件{data.index} {data.itemData!.id} (two items have the same index)");
                var (old, isFirstInList) = (data.index, list.Find(other => other.index == data.index) == data);
                data.index = model.GenerateItemIndex();
                if (isFirstInList) list.ForEach(other => other.Relink(old, data.index));
            }
        }
    }

    /// <summary>
    /// Things also go while no place is open: with the old town, with a house that is torn down, in the creator. Whatever has made them
    /// would count them for ever, and make no more.
    /// </summary>
    void ForgetLostProducts()
    {
        var known = model.world.Indexes.Concat(RecordsToBuild.Select(data => data.index)).ToHashSet();
        foreach (var data in RecordsToBuild) data.createIndexs.RemoveAll(index => !known.Contains(index));
    }

    /// <summary>What can't be built is saved again as it was: a model that is missing today may be there tomorrow.</summary>
    void InitItems(List<ItemArchiveData> records)
    {
        // Somebody may change clothes while they are being built, and with them their drawer.
        foreach (var data in records.ToArray())
        {
            if (model.unbuiltArchiveData.Contains(data)) continue;
            try
            {
                if (InitItem(data) != null) continue;
            }
            catch (Exception failure)
            {
                Log.Failure(data.itemData!.id, failure);
            }
            model.unbuiltArchiveData.Add(data);
            LeaveOutChildren(data);
        }
    }

    /// <summary>
    /// People whose records say that they are here come out of the drawers, with all that they have on them. Their records
    /// stay there: that is where people are saved, wherever they are.
    /// </summary>
    void BringPeople()
    {
        foreach (var data in model.sbData.Values.SelectMany(drawer => drawer))
            data.layer = IsHere(data) ? 0 : GameConst.LAYER_STORAGE_BOX;
    }

    bool IsHere(ItemArchiveData data) => data.mapId == map!.mapId || CharacterItem.IsInArchiveContainer(data);

    /// <summary>Hangs on it what hung there when it was saved.</summary>
    public void AttachChildNodes(BaseItem item)
    {
        var data = item.archiveData;
        AttachChildNodes(item, data.frontNodes, DepthType.Front);
        AttachChildNodes(item, data.aheadNodes, DepthType.Ahead);
        AttachChildNodes(item, data.behindNodes, DepthType.Behind);
        AttachChildNodes(item, data.backNodes, DepthType.Back);
    }

    void AttachChildNodes(BaseItem parent, IEnumerable<ChildNodeData>? links, DepthType depthType)
    {
        foreach (var link in links ?? [])
        {
            if (GetItem(link.index) is not { } child)
            {
                if (!parent.IsScriptType(ItemScriptTypeConst.ESCALATOR)) Log.Error($"{parent.itemData.id}物件的子节点丢失：{link.attachType} {link.index} (a saved child is missing)");
            }
            else if (child.GetLayer() == parent.GetLayer() && child.archiveData.mapId == parent.archiveData.mapId
                && !parent.AttachItem(child, depthType, link.attachType, true, link.attachTypeIndex))
            {
                Log.Error($"{child.itemData.id} 放回 {parent.itemData.id} 失败{depthType} {link.attachType} (a saved child could not be attached again)");
            }
        }
    }

    void Restore(BaseItem item)
    {
        // Somebody from the drawer of a place that the world doesn't have any more.
        if (item.IsScriptType(ItemScriptTypeConst.CHARACTER) && !sbIds.Contains(item.itemData.sbId))
        {
            if (!item.InStorageBox())
            {
                item.ReleaseFromParent();
                AttachItemToLayer(item, GameConst.LAYER_STORAGE_BOX);
            }
            item.needHide = true;
        }
        // An unread record keeps its link for ever, also to somebody who has long since found another seat or place.
        var falls = unseated.Remove(item.archiveData) && item.parentItem == null && !item.InStorageBox();
        if (falls) item.archiveData.resetPlace = false;
        // Older versions saved it at the height of a water that it had left.
        var hangs = item is { parentItem: null, inWater: false, waterHeight: not 0 } && !item.InStorageBox();
        if (hangs) item.LeaveWater();
        Try(item, static (item, _) => item.ResetState(), 0);
        if (falls) Try(item, static (item, _) => Fall(item), 0);
        // People's records tell where they stood.
        else if (hangs && !item.IsScriptType(ItemScriptTypeConst.CHARACTER)) Try(item, static (item, _) => LetGo(item), 0);
        if (IsOutOfReach(item)) Try(item, static (item, place) => BringIn(item, place), Borders);
    }

    Rect Borders => new(Vector2.Zero, new(map!.sceneLayerBorder, 2 * CameraManager.orthographicSize));

    /// <summary>It could be taken along, but lies where neither eye nor finger gets. What a place keeps there itself can't be dragged.</summary>
    bool IsOutOfReach(BaseItem item) =>
        item is { IsDestroy: false, coll: { } coll, itemData.canDrag: true, Node.IsShown: true }
        && (item.parentItem == null || item.ParentIsWater()) && !item.InStorageBox() && !coll.Bounds.Overlaps(Borders);

    /// <summary>Lets it go at the border.</summary>
    static void BringIn(BaseItem item, Rect place)
    {
        var box = item.coll!.Bounds;
        var way = Vector2.Max(Vector2.Min(box.Min, place.Max - box.Size), place.Min) - box.Min;
        item.ReleaseFromParent();
        var position = item.GetPosition().XY + way;
        item.SetPosition(position.X, position.Y);
        LetGo(item);
    }

    /// <summary>As a finger does. What can fly stays in the air.</summary>
    static void LetGo(BaseItem item)
    {
        item.CheckColls();
        item.PlayDragRotateAnim(isBack: true);
    }
}
