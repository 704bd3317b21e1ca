namespace Brambletown.Game;

/// <summary>Something that can be ordered on a tab of the delivery screen, or something that comes with it.</summary>
public sealed class DeliveryData() : TreeRow<DeliveryData, int>(none: 0)
{
    public static readonly FieldList<DeliveryData> Table = new FieldList<DeliveryData>("delivery")
        .Int32(d => ref d.index).Int32(d => ref d.tabId).Text(d => ref d.itemId).Float32(d => ref d.x).Float32(d => ref d.y)
        .Int32(d => ref d.parentIndex).Text(d => ref d.sortType).Int32(d => ref d.attachType);

    public int tabId;
}
