/*
 * Searches walk the scene's item list from the front: the single lookups stop at the first match
 * or give null, the others gather all matches in list order, or an empty list.
 */
namespace Brambletown.Game;

// Looking for things of the place; the first that was made comes first.
public sealed partial class Scene
{
    /// <summary>The list itself: it changes with the place.</summary>
    public List<BaseItem> GetAllItem() => items;

    public BaseItem? GetItem(string index)
    {
        foreach (var item in items)
            if (item.archiveData.index == index) return item;
        return null;
    }

    public BaseItem? GetItemById(string itemId)
    {
        if (itemId == "") return null;
        foreach (var item in items)
            if (item.itemData.id == itemId) return item;
        return null;
    }

    public BaseItem? GetItemByScriptType(int type)
    {
        foreach (var item in items)
            if (item.IsScriptType(type)) return item;
        return null;
    }

    /// <summary>
    /// FindAll builds a new list, so items can leave the scene while a caller loops over the
    /// result.
    /// </summary>
    public List<BaseItem> GetItemsById(string val) => items.FindAll(item => item.itemData.id == val);

    public List<BaseItem> GetItemsByScriptType(int type) => items.FindAll(item => item.IsScriptType(type));

    /// <summary>
    /// IndexOf gives -1 for a scriptType that isn't asked for; with no types given, nothing
    /// matches.
    /// </summary>
    public List<BaseItem> GetItemsByScriptTypes(params int[] types) => items.FindAll(item => Array.IndexOf(types, item.itemData.scriptType) >= 0);

    public List<BaseItem> GetItemByType(int type) => items.FindAll(item => item.IsType(type));
}
