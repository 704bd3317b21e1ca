/*
 * Names the keys of a saved record and turns its JSON back into an ItemArchiveData. UnpackData
 * fills a new record with the members that FieldsOf picks for the script type, then derives a
 * character's time. The list readers undo the packing methods of ItemArchiveData and share one
 * splitter. What is thrown here is caught by WorldArchive for each record, which then keeps the
 * raw JSON.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>The members of a saved record, and the reading of one. 53 and 61 have been used before: leave them free.</summary>
public static partial class AttributeName
{
    /// <summary>
    /// Existing saves hold these values, so a changed one loses its member there, and no two may be
    /// equal. The order of writing comes from ItemArchiveData.fields, not from here.
    /// </summary>
    public const string
        INDEX = "0", ID = "1", X = "2", Y = "3", LAYER = "4", DIR_X = "5", CREATE_PARENT_INDEX = "6", CREATE_INDEXS = "7",
        FORCE_STAND = "8", FRONT_NODES = "9", AHEAD_NODES = "10", BEHIND_NODES = "11", BACK_NODES = "12", HEAD_ID = "13",
        HAIR_ID = "14", BODY_ID = "15", TOPS_ID = "16", TOPS_ICON_ID = "17", PANTS_ID = "18", SHOES_ID = "19", BROW_ID = "20",
        EYE_ID = "21", NOSE_ID = "22", MOUTH_ID = "23", HAIR_COLOR = "24", BODY_COLOR = "27", COLOR = "30", STATE = "33",
        MODEL_X = "34", MODEL_Y = "39", INT_LIST = "48", FLOAT_VALUE = "49", FLOAT_Y = "50", FLOAT_RANGE = "51",
        WATER_HEIGHT = "52", MAP_ID = "54", FEATURE_ID = "55", LOCAL_X = "57", LOCAL_Y = "58", INT_PARAM_1 = "59",
        INT_PARAM_2 = "60", FLOAT_PARAM_1 = "62", FLOAT_PARAM_2 = "63", MAP_X = "64", MAP_Y = "65", RESET_PLACE = "66",
        PLACE_X = "67", PLACE_Y = "68", PUT_PARENT_ITEM_INDEX = "69", PUT_PARENT_ITEM_ATTACH_TYPE = "70",
        PUT_PARENT_ITEM_DEPTH_TYPE = "71", STRING_LIST = "72", STRING_PARAM = "73", BROW_COLOR = "74", EYE_COLOR = "77",
        NOSE_COLOR = "80", MOUTH_COLOR = "83", FEATURE_COLOR = "86", TATTOO_ID = "89", IS_CHANGE_FACE = "90",
        CHANGE_BROW_ID = "91", CHANGE_BROW_COLOR = "92", CHANGE_EYE_ID = "93", CHANGE_EYE_COLOR = "94", CHANGE_NOSE_ID = "95",
        CHANGE_NOSE_COLOR = "96", CHANGE_MOUTH_ID = "97", CHANGE_MOUTH_COLOR = "98", CHANGE_FEATURE_ID = "99",
        CHANGE_FEATURE_COLOR = "100", CHANGE_BODY_COLOR = "101", PRELOAD_ITEM_ID_LIST = "102", IS_DIY_PLACE_FAILURE = "103",
        DIY_MAP_ID = "104", LOAD_ORDER = "105";

    /// <summary>Reads a record of a thing with this row.</summary>
    /// <exception cref="FormatException">A list, a colour or a time can't be read.</exception>
    public static ItemArchiveData UnpackData(JsonObject json, ItemData itemData)
    {
        // The row is set here because the reader of ID does nothing.
        var record = new ItemArchiveData { itemData = itemData };
        // Members that the script type doesn't keep stay at their defaults.
        FieldsOf(itemData).Unpack(record, json);
        if (itemData.scriptType == ItemScriptTypeConst.CHARACTER && record.stringParam != "")
        {
            // Only digits with an optional leading sign pass: "-5" is read, "1,000" throws.
            record.operateTime = long.TryParse(record.stringParam, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var ticks)
                ? ticks : throw new FormatException($"'{record.stringParam}' is no time");
        }
        return record;
    }

    /// <summary>
    /// "a,2|b,3,1" gives a with type 2 and point 0, and b with type 3 and point 1. Parts after the
    /// third are ignored; a lone "a" throws.
    /// </summary>
    public static List<ChildNodeData>? UnpackNodeData(string? text) => Split(text, '|')?.ConvertAll(node => node.Split(',') switch
    {
        [var index, var type] => new ChildNodeData(index, (BaseItem.AttachType)JsonUtil.ParseInt(type)),
        [var index, var type, var typeIndex, ..] => new ChildNodeData(index, (BaseItem.AttachType)JsonUtil.ParseInt(type), JsonUtil.ParseInt(typeIndex)),
        _ => throw new FormatException($"'{node}' is no link to a thing"),
    });

    public static List<int>? UnpackIntList(string? text) => Split(text, ',')?.ConvertAll(number => JsonUtil.ParseInt(number));

    public static List<string>? UnpackStringList(string? text) => Split(text, ',');

    /// <summary>
    /// Without this test "" would give a list with one empty entry. Empty entries between
    /// separators are kept: "a,,b" gives three.
    /// </summary>
    static List<string>? Split(string? text, char separator) => string.IsNullOrEmpty(text) ? null : [.. text.Split(separator)];
}
