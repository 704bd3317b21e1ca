using System.Globalization;
using System.Text.Json.Nodes;
using static Brambletown.Game.AttributeName;

namespace Brambletown.Game;

// The item writes its record. Saving changes nothing: the player may go on right afterwards.
public partial class BaseItem
{
    /// <summary>Whether what hangs on it is written, too.</summary>
    public bool saveChildNodesData = true;

    /// <summary>Writes the record. A kind calls the base first and adds what is its own.</summary>
    public virtual void PackData(JsonObject json)
    {
        PackBasicData(json);
        PackSavedMembers(json);
    }

    /// <summary>What would come back if the world was saved now.</summary>
    public ItemArchiveData GetSavedData()
    {
        var json = new JsonObject();
        PackData(json);
        return AttributeName.UnpackData(json, itemData);
    }

    public void PackBasicData(JsonObject json)
    {
        var data = archiveData;
        PackArchiveData(json, INDEX, data.index);
        PackArchiveData(json, MAP_ID, data.mapId);
        PackArchiveData(json, DIY_MAP_ID, data.diyMapId);
        PackArchiveData(json, ID, itemData.id);
        PackArchiveData(json, LAYER, data.layer);
        PackArchiveData(json, DIR_X, data.dirX);
        PackPlace(json);
        PackArchiveData(json, CREATE_PARENT_INDEX, data.createParentIndex);
        PackArchiveData(json, CREATE_INDEXS, PackStringList(data.createIndexs));
        if (forceStand) json[FORCE_STAND] = true;
        if (!isDIYPlaceSuccess) json[IS_DIY_PLACE_FAILURE] = true;
        if (saveChildNodesData)
        {
            PackArchiveData(json, FRONT_NODES, PackNodeData(depthSystem.frontNodes));
            PackArchiveData(json, AHEAD_NODES, PackNodeData(depthSystem.aheadNodes));
            PackArchiveData(json, BEHIND_NODES, PackNodeData(depthSystem.behindNodes));
            PackArchiveData(json, BACK_NODES, PackNodeData(depthSystem.backNodes));
        }
        if (CheckCanPutOtherScene()) return;
        PackArchiveData(json, PUT_PARENT_ITEM_INDEX, parentItem!.archiveData.index);
        PackArchiveData(json, PUT_PARENT_ITEM_ATTACH_TYPE, (int)attachType);
        PackArchiveData(json, PUT_PARENT_ITEM_DEPTH_TYPE, (int)depthSystem.depthType);
    }

    void PackPlace(JsonObject json)
    {
        var (data, position) = (archiveData, RestingPosition);
        // Far down in a full drawer the world's numbers are coarse: worked out anew, the place would creep at each save.
        var local = position == Node.Position.XY ? Node.LocalPosition.XY : SeenFromParent(position);
        if (HasPlaceOnParent)
        {
            PackArchiveData(json, RESET_PLACE, 1);
            PackArchiveData(json, PLACE_X, local.X);
            PackArchiveData(json, PLACE_Y, local.Y);
        }
        if (data.mapId != Scene.Instance.GetMapId()) position = new(data.x, data.y);
        PackArchiveData(json, X, position.X);
        if (floatValue != 0 || floatY != 0 || floatRange != 0 || waterHeight != 0)
        {
            PackRounded(json, FLOAT_VALUE, floatValue % MathF.PI);
            PackRounded(json, FLOAT_Y, floatY);
            PackRounded(json, FLOAT_RANGE, floatRange);
            PackArchiveData(json, WATER_HEIGHT, waterHeight);
            PackArchiveData(json, Y, waterHeight);
        }
        else PackArchiveData(json, Y, position.Y);
        if (parentItem is TransferItem vehicle) PackArchiveData(json, LOAD_ORDER, vehicle.childItems.IndexOf(this));
        // Who stands in another place is saved from the drawer.
        else if (data.mapId != Scene.Instance.GetMapId()) PackArchiveData(json, LOAD_ORDER, data.loadOrder);
        else if (parentItem == null && !InStorageBox()) PackArchiveData(json, LOAD_ORDER, depthSystem.OrderInParent);
        if (!HasPlaceInCab) return;
        var inside = parentItem != null && parentItem.IsScriptType(ItemScriptTypeConst.ELEVATOR) ? local : new(data.localX, data.localY);
        PackArchiveData(json, LOCAL_X, inside.X);
        PackArchiveData(json, LOCAL_Y, inside.Y);
    }

    /// <summary>What is left of its way while it moves by itself.</summary>
    internal Vector2 WayToRest => RestingPosition - Node.Position.XY;

    /// <summary>Where it is, or will be: what is saved in mid-air has landed when the player comes back.</summary>
    internal Vector2 RestingPosition => landing ?? moveAnimType switch
    {
        MoveAnimType.MoveToLocalPoint or MoveAnimType.FreeFallLocalPoint or MoveAnimType.Bounce =>
            Node.Parent?.PointToWorld(moveEndPoint) ?? moveEndPoint,
        MoveAnimType.Slide => moveEndPoint,
        MoveAnimType.Ski when skiRunItem != null => skiRunItem.EndOfRun,
        MoveAnimType.MoveToTransform when moveToTrans.IsAlive() => moveToTrans.Position.XY,
        // A diver goes on bobbing about the same height.
        _ when isDivingFloat => new(Node.Position.X, floatY),
        _ => Node.Position.XY,
    };

    bool HasPlaceOnParent => attachType is AttachType.Place or AttachType.Sit or AttachType.LieLeftPlace or AttachType.LieRightPlace;

    /// <summary>The records of these five lifts' riders also say where in the cab they are.</summary>
    bool HasPlaceInCab => archiveData.mapId is GameConst.MAP_ARCHIVE_CONTAINER_1 or GameConst.MAP_ARCHIVE_CONTAINER_2
        or GameConst.MAP_ARCHIVE_CONTAINER_3 or GameConst.MAP_ARCHIVE_CONTAINER_6 or GameConst.MAP_ARCHIVE_CONTAINER_7;

    public void PackArchiveData(JsonObject json, string key, string value) => JsonUtil.SetJsonData(json, key, value);

    public void PackArchiveData(JsonObject json, string key, int value) => JsonUtil.SetJsonData(json, key, value);

    public void PackArchiveData(JsonObject json, string key, float value) => JsonUtil.SetJsonData(json, key, value);

    public void PackArchiveData(JsonObject json, string key, Color value) => JsonUtil.SetJsonData(json, key, value);

    static void PackRounded(JsonObject json, string key, float value)
    {
        if (value != 0) json[key] = value.ToString("F2", CultureInfo.InvariantCulture);
    }

    /// <summary>What is saved as hanging here: not what is on its way out, and not what stays when the bearer leaves.</summary>
    public string PackNodeData(List<DepthSystem> list) => ItemArchiveData.PackNodeData(
        from node in list
        let child = node.item
        where child is { isDestroy: false } && child.CheckCanPutOtherScene()
        select new ChildNodeData(child.archiveData.index, child.attachType, child.attachTypeIndex));

    /// <summary>For <see cref="PackData"/>: the numbers as one text, with commas between them.</summary>
    public virtual string PackUIntList(List<uint> list) => string.Join(',', list);

    /// <summary>For <see cref="PackData"/>: the numbers as one text, in the form that the record's reader takes.</summary>
    public virtual string PackIntList(List<int> list) => ItemArchiveData.PackIntList(list);

    /// <summary>The same for an array.</summary>
    public virtual string PackIntList(int[] list) => ItemArchiveData.PackIntList(list);

    /// <summary>For <see cref="PackData"/>: the texts as one text, in the form that the record's reader takes.</summary>
    public virtual string PackStringList(List<string> list) => ItemArchiveData.PackStringList(list);
}
