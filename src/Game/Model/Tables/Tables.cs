namespace Brambletown.Game;

/// <summary>All configuration tables, and the form in which they are stored.</summary>
public static class Tables
{
    /// <summary>Each with what reads it into the model, in the order in which they are read.</summary>
    internal static readonly (FieldList Table, Action<SceneModel, TableStream> Parse)[] Parsers =
    [
        (ItemData.Table, (model, stream) => model.ParseItemConfig(stream)),
        (ComposeData.Table, (model, stream) => model.ParseComposeConfig(stream)),
        (TopsData.Table, (model, stream) => model.ParseTopsConfig(stream)),
        (PantsData.Table, (model, stream) => model.ParsePantsConfig(stream)),
        (ShoesData.Table, (model, stream) => model.ParseShoesConfig(stream)),
        (BodyData.Table, (model, stream) => model.ParseBodyConfig(stream)),
        (SushiData.Table, (model, stream) => model.ParseSushiConfig(stream)),
        (StorageBoxData.Table, (model, stream) => model.ParseStorageBoxConfig(stream)),
        (TextData.Table, (model, stream) => model.ParseTextConfig(stream)),
        (HouseDIYData.Table, (model, stream) => model.ParseHouseDIYConfig(stream)),
        (DeliveryData.Table, (model, stream) => model.ParseDeliveryConfig(stream)),
    ];

    public static readonly IReadOnlyList<FieldList> All = Array.ConvertAll(Parsers, parser => parser.Table);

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
