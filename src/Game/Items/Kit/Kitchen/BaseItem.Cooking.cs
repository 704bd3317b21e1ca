namespace Brambletown.Game;

// What pans, ovens, grills and pots do to their children.
public partial class BaseItem
{
    /// <summary>What a machine can take in: a food of the plain kind, with nothing on it.</summary>
    protected static bool IsBareFood(BaseItem? item) => item is { itemData.scriptType: ItemScriptTypeConst.FOOD, childItems.Count: 0 };

    /// <summary>
    /// Whether a cooker reacts to it. What can't be dragged, such as its hob, is a part of it. So is a holder that refills itself,
    /// which counts with something on it.
    /// </summary>
    public bool CountsOnCooker => IsResetItem() ? childItems.Count > 0 : itemData.canDrag;

    /// <summary>One of its children counts, and is of the wanted kind.</summary>
    public bool HasSomethingToCook(Predicate<BaseItem>? wanted = null)
    {
        foreach (var child in childItems)
            if (child.CountsOnCooker && wanted?.Invoke(child) != false) return true;
        return false;
    }

    /// <summary>For <c>AttachItem</c>: lets a new child begin to burn, if it can. False if it doesn't count.</summary>
    protected static bool StartCooking(BaseItem item)
    {
        if (item.CountsOnCooker && item.CanBurn()) item.StartBurn();
        return item.CountsOnCooker;
    }

    /// <summary>Hands so many seconds of heat to each child that can burn.</summary>
    protected void BurnChildren(float time)
    {
        foreach (var child in childItems)
            if (child.CanBurn()) child.Burn(time);
    }

    /// <summary>The loop of what fries. Like <see cref="Hum(string, bool)"/> it may be called in every frame.</summary>
    protected void Sizzle(bool on) => Hum(AudioConst.GRILLING, on);
}
