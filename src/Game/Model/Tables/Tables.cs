namespace Brambletown.Game;

/// <summary>All configuration tables, and the form in which they are stored.</summary>
public static class Tables
{
    public static readonly IReadOnlyList<FieldList> All =
    [
        ItemData.Table, ComposeData.Table, TopsData.Table, PantsData.Table, ShoesData.Table, BodyData.Table, SushiData.Table,
        StorageBoxData.Table, TextData.Table, HouseDIYData.Table, DeliveryData.Table,
    ];

    /// <summary>
    /// Changes one byte of a table before it is stored, and changes it back when it is loaded. A table that skipped this has
    /// a row count that can't be, and so is refused at once.
    /// </summary>
    public static byte[] SwitchMark(byte[] table)
    {
        if (table.Length > 0) table[0] ^= 0x80;
        return table;
    }
}
