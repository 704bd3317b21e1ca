namespace Brambletown.Game;

// What lies in an area at this moment, nearest to the viewer first. With a static lambda none of it allocates.
public partial class BaseItem
{
    List<Collider>? areaHits;

    /// <summary>The nearest other item of that class or interface whose model is in the area.</summary>
    protected internal T? NearestIn<T>(Area area, Predicate<T>? wanted = null) where T : class
    {
        foreach (var hit in HitsIn(area, LayerConst.ITEM))
            if (OtherOwner(hit) is T item && wanted?.Invoke(item) != false) return item;
        return null;
    }

    /// <summary>Fills a list that the caller keeps with all of them, each once.</summary>
    protected List<T> ItemsIn<T>(Area area, List<T> found, Predicate<T>? wanted = null) where T : class
    {
        found.Clear();
        foreach (var hit in HitsIn(area, LayerConst.ITEM))
            if (OtherOwner(hit) is T item && !found.Contains(item) && wanted?.Invoke(item) != false) found.Add(item);
        return found;
    }

    /// <summary>The nearest slot of another item in the area, such as a head.</summary>
    protected internal ItemComponentTrigger? NearestSlotIn(Area area, Predicate<ItemComponentTrigger> wanted)
    {
        foreach (var hit in HitsIn(area, LayerConst.ITEM_COMPONENT))
            if (hit.Node.GetComponent<ItemComponentTrigger>() is { } slot && slot.owner != this && wanted(slot)) return slot;
        return null;
    }

    List<Collider> HitsIn(Area area, int layer)
    {
        Hits.InBox(area.Center, area.Size, area.Angle, layer, areaHits ??= []);
        return areaHits;
    }

    BaseItem? OtherOwner(Collider hit) => OwnerOfModel(hit) is { } owner && owner != this ? owner : null;
}
