using System.Diagnostics.CodeAnalysis;

namespace Brambletown.Game;

// What the item's two records say, and the links between a maker and what it has made.
public partial class BaseItem
{
    public bool IsType(int type) => itemData.type == type;

    public bool IsScriptType(int type) => itemData.scriptType == type;

    /// <summary>A value from the row's own list of names and values, or null.</summary>
    public string? GetParamsValue(string key)
    {
        var at = itemData.parmsKey == null ? -1 : Array.IndexOf(itemData.parmsKey, key);
        return at < 0 ? null : itemData.parmsVal?.ElementAtOrDefault(at);
    }

    public bool GetParamsValue(string key, [NotNullWhen(true)] out string? val) => (val = GetParamsValue(key)) != null;

    /// <summary>In which layer of which place it and its children are saved.</summary>
    public virtual void SetLayer(int layer, int mapId)
    {
        // A tool that can't travel stays with its place, also in the hand of somebody in a lift.
        if (!CheckCanPutOtherScene()) mapId = Scene.Instance.GetMapId();
        (archiveData.layer, archiveData.mapId) = (layer, mapId);
        foreach (var child in childItems) child.SetLayer(layer, mapId);
    }

    /// <summary>
    /// Asked by the scene when it parents the item: 0 is the place, 1 its distance, 9 the drawer. Not a collider's layer.
    /// </summary>
    public virtual int GetLayer() => archiveData.layer;

    /// <summary>A maker calls it for each product: both records note the link, which counts for <see cref="CanCreateItem"/>.</summary>
    public virtual void AddCreateItem(BaseItem? item)
    {
        if (item == null || archiveData.createIndexs.Contains(item.archiveData.index)) return;
        archiveData.createIndexs.Add(item.archiveData.index);
        item.archiveData.createParentIndex = archiveData.index;
        OnProductsChange();
    }

    /// <summary>Called on the maker when a product or the maker itself is removed. Ends the link in both records.</summary>
    public virtual void RemoveCreateItem(BaseItem? item)
    {
        if (item == null) return;
        archiveData.createIndexs.Remove(item.archiveData.index);
        item.archiveData.createParentIndex = "";
        OnProductsChange();
    }

    /// <summary>True if it hasn't made what it counts as its products. That lies where somebody has put it, and may cover others.</summary>
    private protected virtual bool OnlyCountsProducts => false;

    /// <summary>Called when a product has begun or ceased to count: for a look that depends on how many are out.</summary>
    protected virtual void OnProductsChange() { }
}
