namespace Brambletown.Game;

public partial class BaseItem
{
    /// <summary>Whether the item is somewhere below this one.</summary>
    public bool ContainsChild(BaseItem? item) => item != null && item.IsParentItem(this);

    /// <summary>Whether the item is somewhere above this one.</summary>
    public bool IsParentItem(BaseItem? item)
    {
        for (var above = parentItem; above != null; above = above.parentItem)
            if (above == item) return true;
        return false;
    }

    /// <summary>It is that item, or somewhere below it.</summary>
    internal bool IsPartOf(BaseItem item) => this == item || IsParentItem(item);

    /// <inheritdoc cref="IsParentItem"/>
    public bool IsParentContains(BaseItem? item) => IsParentItem(item);

    /// <summary>Everything below, each child before its own children.</summary>
    public List<BaseItem> GetAllChilds()
    {
        var all = new List<BaseItem>();
        AddChildsTo(all);
        return all;
    }

    void AddChildsTo(List<BaseItem> all)
    {
        foreach (var child in childItems)
        {
            all.Add(child);
            child.AddChildsTo(all);
        }
    }

    /// <summary>Whether children keep the way they face when this one turns.</summary>
    public bool IsKeepChildDir() => itemData.childKeepDir;
}
