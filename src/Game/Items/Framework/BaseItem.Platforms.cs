namespace Brambletown.Game;

// What can stand on the item, and where.
public partial class BaseItem
{
    /// <summary>The areas in which a thing finds a place here; none for most items.</summary>
    public List<Node>? platforms;

    /// <summary>Nobody comes to rest in these: people in the first, things in the second.</summary>
    public Node? stopCPA, stopIPA;

    /// <summary>The areas are met by what is dragged; the surfaces in them are what it comes to rest on.</summary>
    void InitPlatform()
    {
        if (model == null) return;
        if (itemData.canPlaceTypes == null && itemData.sitType != ItemData.SIT_TYPE.Platform)
        {
            if (itemData.lieType != 0 && model.Find("Platform") is { } bed) bed.Layer = LayerConst.PLATFORM_CHECK_AREA;
            return;
        }
        platforms = null;
        foreach (var area in model.Children)
        {
            if (!area.Name.StartsWith("Platform", StringComparison.Ordinal)) continue;
            area.SetLocalZ(0);
            area.Layer = LayerConst.PLATFORM_CHECK_AREA;
            (platforms ??= []).Add(area);
            if (itemData.placeAttachType != GameConst.ATTACH_TYPE_NORMAL) continue;
            foreach (var surface in area.Children) surface.Layer = LayerConst.PLATFORM;
        }
        if (platforms == null && !IsScriptType(ItemScriptTypeConst.ITEM_RESET)) Log.Error($"物件{itemData.id}未配置平台检测区域 (the row takes items, but the model has no Platform)");
    }

    void InitStopPlaceArea(Node? node)
    {
        if (node == null) return;
        node.Layer = LayerConst.TOLU;
        node.SetLocalZ(0);
    }

    public void SetPlatformEnabled(bool val)
    {
        if (platforms == null) return;
        foreach (var area in platforms) area.Active = val;
    }

    /// <summary>Called by <see cref="SetAllCollidersEnabled"/>. While false, nothing that is dropped finds the item's platforms.</summary>
    public virtual void SetPlatformColliderEnable(bool val)
    {
        if (platforms == null) return;
        foreach (var area in platforms)
        {
            SetEnabled(area, val);
            foreach (var surface in area.Children) SetEnabled(surface, val);
        }

        static void SetEnabled(Node node, bool val)
        {
            foreach (var component in node.Components)
                if (component is Collider collider) collider.Enabled = val;
        }
    }

    public Node GetPlatform() => platforms is [var first, ..] ? first : model ?? Node;

    /// <summary>Asked when an item is attached to a point: the node that it goes under, "Platform/Point" in the base.</summary>
    public virtual Node GetPlacePoint()
    {
        if (model?.Find("Platform/Point") is { } point) return point;
        Trace.LogWarning($"物件{itemData.id} {archiveData.index} 未配置PlacePoint (the model has no Platform/Point)");
        return model ?? Node;
    }

    /// <summary>It is the ground itself, or as good as that.</summary>
    public bool IsGround() => itemData.canPlaceTypes?.Contains((short)PlaceTypeConst.GROUND) == true;

    /// <summary>Pictures hang on it wherever they are held against it.</summary>
    public bool IsWall() => itemData is { placeAnimType: 1, canPlaceTypes: { } types } && types.Contains((short)PlaceTypeConst.WALL);

    public bool ParentIsGround() => parentItem == null || parentItem.IsGround();

    /// <summary>Things go to a point of it, such as a hook, and not anywhere on it.</summary>
    public bool IsPointPlace() => itemData.placeAttachType is GameConst.ATTACH_TYPE_POINT or GameConst.ATTACH_TYPE_UPPER_POINT or GameConst.ATTACH_TYPE_CENTER_POINT;
}
