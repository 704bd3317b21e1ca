namespace Brambletown.Game;

// The models of a place: everything that stands there or may be made there is loaded before it opens.
public sealed partial class Scene
{
    readonly Dictionary<string, ResourceLoader> modelLoaderDic = [];

    /// <summary>Asked for already since the place was entered.</summary>
    readonly HashSet<string> needLoadItemIds = [];

    readonly HashSet<string> preLoadEfcRess = [];

    /// <summary>Asks for the models of a thing and of all that it may make or become. <see cref="LoadAllModel"/> loads them.</summary>
    public void AddModelLoader(ItemData row, ItemArchiveData? data = null)
    {
        // Some things hold others that only their records tell.
        if (data != null)
            foreach (var id in ItemTraits.Of(row.scriptType).PreloadedByRecord(data)) AddModelLoader(id);
        if (!needLoadItemIds.Add(row.id)) return;
        if (row.scriptType == ItemScriptTypeConst.DELIVERY_MACHINE_A) AddGoods();
        if (!modelLoaderDic.ContainsKey(row.model)) modelLoaderDic.Add(row.model, NewModelLoader(row.model));
        foreach (var id in row.createIds ?? []) AddModelLoader(id);
        foreach (var id in row.changeIds ?? []) AddModelLoader(id);
        foreach (var id in row.selfPackIds ?? []) AddModelLoader(id);
        var traits = ItemTraits.Of(row.scriptType);
        foreach (var id in traits.PreloadedItems) AddModelLoader(id);
        preLoadEfcRess.UnionWith(traits.PreloadedEffects);
        if (row.effect != "") preLoadEfcRess.Add(row.effect);
        if (row.dragEfc != "") preLoadEfcRess.Add(row.dragEfc);
        if (model.GetComposeData(row.id) is not { } mixtures) return;
        row.composeData = mixtures;
        // An animal that has eaten is itself again, so its own model will do; its food lies in many places.
        foreach (var mixture in mixtures)
            if (!mixture.IsMeal) AddModelLoader(mixture.id3);
    }

    public void AddModelLoader(string id)
    {
        if (model.GetItemData(id) is { } row) AddModelLoader(row);
        else Log.Error($"物件ID为{id}的物件不存在 (no row has this id)");
    }

    /// <summary>Loads what was asked for and isn't there yet, and gives the end of it to wait for.</summary>
    public LoaderGroup LoadAllModel()
    {
        var group = new LoaderGroup();
        foreach (var loader in modelLoaderDic.Values)
            if (!loader.isLoadComplete) group.Load(loader);
        return group;
    }

    public bool IsModelLoaded(string val) => GetModelLoader(val) is { isLoadComplete: true };

    public ResourceLoader? GetModelLoader(string modelName) => modelLoaderDic.GetValueOrDefault(modelName);

    /// <summary>All that can be ordered, and the crates that it comes in.</summary>
    void AddGoods()
    {
        AddModelLoader(DeliveryView.SMALL_PACKING_BOX);
        AddModelLoader(DeliveryView.BIG_PACKING_BOX);
        foreach (var goods in model.deliveryConfig.Values)
            foreach (var row in goods) AddWithChilds<DeliveryData, int>(row);
    }

    /// <summary>All that the box of decorations offers.</summary>
    void AddDecorations(List<int> packs)
    {
        foreach (var tabName in model.houseDIYConfig.Keys)
            foreach (var row in model.GetHouseDIYBoxData(tabName, packs)!) AddWithChilds<HouseDIYData, short>(row);
    }

    void AddWithChilds<TRow, TIndex>(TRow row) where TRow : TreeRow<TRow, TIndex>
    {
        AddModelLoader(row.itemId);
        foreach (var child in row.childs) AddWithChilds<TRow, TIndex>(child);
    }

    /// <summary>Most models are drawn. Those that begin with "@" or "#" are a set of sprites, put together as the row says.</summary>
    static ResourceLoader NewModelLoader(string name) =>
        name.StartsWith(GameConst.SPRITE_PREFIX) ? new(name.Replace(GameConst.SPRITE_PREFIX, PathConst.SPRITES))
        : name.StartsWith(GameConst.MAPITEM_PREFIX) ? new(name.Replace(GameConst.MAPITEM_PREFIX, PathConst.MAPITEM))
        : new(PathConst.MODEL + name, name + GameConst.TEMPLATE_SUFFIX);

    /// <summary>The look of a thing, without its behaviour. None, if it wasn't loaded.</summary>
    public Node? NewModel(ItemData row) => !IsModelLoaded(row.model) ? null
        : GetModelLoader(row.model)!.resource is Node template ? template.Copy()
        : SpriteModelUtil.GenerateBasicModel(row);

    /// <summary>Effects of the things that are there, and some that are needed everywhere.</summary>
    public IRequest LoadEffects()
    {
        preLoadEfcRess.UnionWith([EffectConst.ELECTRIC_2, EffectConst.WATER_WAVE, EffectConst.WATER_FALL, EffectConst.EXPLODE_1, EffectConst.BLINK_1]);
        return EffectManager.Instance.Preload(preLoadEfcRess);
    }
}
