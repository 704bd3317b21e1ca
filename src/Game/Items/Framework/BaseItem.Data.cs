namespace Brambletown.Game;

// What the item's two records say, and the links between a maker and what it has made.
public partial class BaseItem
{
    public bool IsType(int type) => itemData.type == type;

    public bool IsScriptType(int type) => itemData.scriptType == type;

    /// <summary>A value from the row's own list of names and values, or null.</summary>
    public string? GetParamsValue(string key) => null;

    public bool GetParamsValue(string key, out string? val) => (val = GetParamsValue(key)) != null;

    /// <summary>In which layer of which place it and its children are saved.</summary>
    public virtual void SetLayer(int layer, int mapId)
    {
    }

    public virtual int GetLayer() => archiveData.layer;

    public virtual void AddCreateItem(BaseItem? item)
    {
    }

    public virtual void RemoveCreateItem(BaseItem? item)
    {
    }
}
