/*
 * Pairs the writing and the reading of one member of a saved record, so that both directions share
 * one key and one field. Each factory takes a Place, which leads to the field by reference, and
 * builds two closures on it: one puts the field's value into a JsonObject, the other assigns what
 * it finds there. Lists pass through one generic helper as packed text, and If wraps a finished
 * pair in a condition.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>One member of a saved record: how it is written, unless it is at its default, and how it is read.</summary>
sealed record ArchiveField(string Key, Action<ItemArchiveData, JsonObject> Pack, Action<ItemArchiveData, JsonObject> Unpack)
{
    /// <summary>
    /// A missing text is read as "", so the field doesn't become null.
    /// </summary>
    public static ArchiveField Text(string key, Place<ItemArchiveData, string> place) =>
        new(key, (record, json) => JsonUtil.SetJsonData(json, key, place(record)), (record, json) => place(record) = JsonUtil.GetText(json, key) ?? "");

    public static ArchiveField Int(string key, Place<ItemArchiveData, int> place) =>
        new(key, (record, json) => JsonUtil.SetJsonData(json, key, place(record)), (record, json) => place(record) = JsonUtil.GetInt(json, key));

    /// <summary>
    /// Saved by number: members may be renamed, but renumbering them changes what old saves mean.
    /// ToObject accepts numbers that no member has.
    /// </summary>
    public static ArchiveField Enum<T>(string key, Place<ItemArchiveData, T> place) where T : struct, Enum => new(key,
        (record, json) => JsonUtil.SetJsonData(json, key, Convert.ToInt32(place(record), CultureInfo.InvariantCulture)),
        (record, json) => place(record) = (T)System.Enum.ToObject(typeof(T), JsonUtil.GetInt(json, key)));

    public static ArchiveField Float(string key, Place<ItemArchiveData, float> place, int decimals = 5) => new(key,
        (record, json) =>
        {
            // Tested before rounding: with 5 decimals 1.5 becomes "1.50000", and 0.000001 is still
            // written, as "0.00000".
            if (place(record) != 0) json[key] = place(record).ToString($"F{decimals}", CultureInfo.InvariantCulture);
        },
        (record, json) => place(record) = JsonUtil.GetFloat(json, key));

    /// <summary>A bool that is saved as true.</summary>
    public static ArchiveField Bool(string key, Place<ItemArchiveData, bool> place) => new(key,
        (record, json) =>
        {
            // False leaves no key. Only the JSON literal true is read as true, not 1 or "true".
            if (place(record)) json[key] = true;
        },
        (record, json) => place(record) = json[key]?.GetValueKind() == JsonValueKind.True);

    /// <summary>A bool that is saved as 1.</summary>
    public static ArchiveField One(string key, Place<ItemArchiveData, bool> place) =>
        new(key, (record, json) => JsonUtil.SetJsonData(json, key, place(record) ? 1 : 0), (record, json) => place(record) = JsonUtil.IsOne(json, key));

    /// <summary>A colour without its alpha; black isn't written.</summary>
    public static ArchiveField Color(string key, Place<ItemArchiveData, Color> place) =>
        new(key, (record, json) => JsonUtil.SetJsonData(json, key, place(record)), (record, json) => place(record) = ColorUtil.ParseColorStr(JsonUtil.GetText(json, key)));

    public static ArchiveField Ints(string key, Place<ItemArchiveData, List<int>?> place) =>
        List(key, place, ItemArchiveData.PackIntList, AttributeName.UnpackIntList);

    public static ArchiveField Texts(string key, Place<ItemArchiveData, List<string>?> place) =>
        List(key, place, ItemArchiveData.PackStringList, AttributeName.UnpackStringList);

    public static ArchiveField Nodes(string key, Place<ItemArchiveData, List<ChildNodeData>?> place) =>
        List(key, place, ItemArchiveData.PackNodeData, AttributeName.UnpackNodeData);

    /// <summary>
    /// A null list is handed on as null, not packed. An empty one packs to "" and is null when read
    /// again.
    /// </summary>
    static ArchiveField List<T>(string key, Place<ItemArchiveData, List<T>?> place, Func<List<T>, string> pack, Func<string?, List<T>?> unpack) =>
        new(key,
            (record, json) => JsonUtil.SetJsonData(json, key, place(record) is { } list ? pack(list) : null),
            (record, json) => place(record) = unpack(JsonUtil.GetText(json, key)));

    /// <summary>The same member, which counts only while this is set.</summary>
    public ArchiveField If(Place<ItemArchiveData, bool> isSet) => new(Key,
        (record, json) =>
        {
            if (isSet(record)) Pack(record, json);
        },
        (record, json) =>
        {
            // The condition must already have been read into the record, so its own member has to
            // come earlier in the list; otherwise it is still false and this one keeps its
            // default.
            if (isSet(record)) Unpack(record, json);
        });
}
