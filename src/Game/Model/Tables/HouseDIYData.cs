namespace Brambletown.Game;

/// <summary>Something on a tab of the house-decorating box, or something that comes with it.</summary>
public sealed class HouseDIYData() : TreeRow<HouseDIYData, short>(none: 0)
{
    public static readonly FieldList<HouseDIYData> Table = new FieldList<HouseDIYData>("housediy")
        .Int16(h => ref h.index).Text(h => ref h.tabName).Int16(h => ref h.packageId).Text(h => ref h.itemId)
        .Float32(h => ref h.x).Float32(h => ref h.y)
        .Int16(h => ref h.parentIndex).Text(h => ref h.sortType).Int16(h => ref h.attachType);

    public string tabName = "";
    public short packageId;
}
