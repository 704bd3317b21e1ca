namespace Brambletown.Game;

/// <summary>Somebody whom a drawer holds at first, or something that hangs on them.</summary>
public sealed class StorageBoxData() : TreeRow<StorageBoxData, string>(none: "")
{
    public static readonly FieldList<StorageBoxData> Table = new FieldList<StorageBoxData>("storagebox")
        .Text(s => ref s.index).Text(s => ref s.itemId).Int32(s => ref s.mapId).Float32(s => ref s.x).Float32(s => ref s.y)
        .Int32(s => ref s.sbId).Text(s => ref s.parentIndex).Text(s => ref s.sortType).Int32(s => ref s.attachType);

    public int mapId, sbId;
}
