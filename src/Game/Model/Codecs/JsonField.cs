using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// One member of a saved record: how it is written, unless it is at its default, and how it is read. A record has a list of
/// these for both.
/// </summary>
sealed record JsonField<TRecord>(string Key, Action<TRecord, Utf8JsonWriter> Pack, Action<TRecord, JsonObject> Unpack)
{
    public static JsonField<TRecord> Text(string key, Place<TRecord, string> place) =>
        new(key, (record, json) => WriteText(json, key, place(record)), (record, json) => place(record) = JsonUtil.GetText(json, key) ?? "");

    public static JsonField<TRecord> Int(string key, Place<TRecord, int> place) => new(key,
        (record, json) =>
        {
            if (place(record) is not 0 and var value) json.WriteNumber(key, value);
        },
        (record, json) => place(record) = JsonUtil.GetInt(json, key));

    /// <summary>An enumeration, whose members are ints.</summary>
    public static JsonField<TRecord> Enum<T>(string key, Place<TRecord, T> place) where T : struct, Enum =>
        Int(key, record => ref Unsafe.As<T, int>(ref place(record)));

    /// <summary>A number whose default isn't 0 is written as its distance from it.</summary>
    public static JsonField<TRecord> Float(string key, Place<TRecord, float> place, float defaultValue = 0) => new(key,
        (record, json) => WriteNumber(json, key, place(record) - defaultValue, JsonUtil.SIX_DECIMALS),
        (record, json) => place(record) = JsonUtil.GetFloat(json, key) + defaultValue);

    /// <summary>A number that is always written with five decimals, or with as many as the format says.</summary>
    public static JsonField<TRecord> Rounded(string key, Place<TRecord, float> place, string format = "F5") => new(key,
        (record, json) => WriteNumber(json, key, place(record), format),
        (record, json) => place(record) = JsonUtil.GetFloat(json, key));

    /// <summary>A bool that is written as true.</summary>
    public static JsonField<TRecord> Bool(string key, Place<TRecord, bool> place) => new(key,
        (record, json) =>
        {
            if (place(record)) json.WriteBoolean(key, true);
        },
        (record, json) => place(record) = json[key]?.GetValueKind() == JsonValueKind.True);

    /// <summary>A bool that is written as 1 when it is what it rarely is.</summary>
    public static JsonField<TRecord> One(string key, Place<TRecord, bool> place, bool rarely = true) => new(key,
        (record, json) =>
        {
            if (place(record) == rarely) json.WriteNumber(key, 1);
        },
        (record, json) => place(record) = JsonUtil.IsOne(json, key) == rarely);

    /// <summary>A colour without its alpha; black isn't written.</summary>
    public static JsonField<TRecord> ColorExceptBlack(string key, Place<TRecord, Color> place) => new(key,
        (record, json) => WriteText(json, key, ColorUtil.PackColorStrExceptBlack(place(record))),
        (record, json) => place(record) = ColorUtil.ParseColorStr(JsonUtil.GetText(json, key)));

    /// <summary>A colour with its alpha; white isn't written.</summary>
    public static JsonField<TRecord> ColorExceptWhite(string key, Place<TRecord, Color> place) => new(key,
        (record, json) => WriteText(json, key, place(record).ToBytes() is (255, 255, 255, 255) ? null : ColorUtil.PackColorStrB(place(record))),
        (record, json) => place(record) = ColorUtil.ParseColorStrB(JsonUtil.GetText(json, key)));

    /// <summary>A list that is written as one text.</summary>
    public static JsonField<TRecord> List<T>(string key, Place<TRecord, List<T>?> place, Func<List<T>, string> pack, Func<string?, List<T>?> unpack) => new(key,
        (record, json) => WriteText(json, key, place(record) is { Count: > 0 } list ? pack(list) : null),
        (record, json) => place(record) = unpack(JsonUtil.GetText(json, key)));

    /// <summary>A list of objects; an empty one reads as none.</summary>
    public static JsonField<TRecord> Objects<T>(string key, Place<TRecord, List<T>?> place, Action<T, Utf8JsonWriter> pack, Func<JsonObject, T> unpack) => new(key,
        (record, json) =>
        {
            if (place(record) is not { } list) return;
            json.WriteStartArray(key);
            foreach (var entry in list) pack(entry, json);
            json.WriteEndArray();
        },
        (record, json) => place(record) = json[key] is JsonArray { Count: > 0 } list ? [.. list.Select(entry => unpack(entry!.AsObject()))] : null);

    /// <summary>The same member, which counts only while this is set.</summary>
    public JsonField<TRecord> If(Place<TRecord, bool> isSet) => new(Key,
        (record, json) =>
        {
            if (isSet(record)) Pack(record, json);
        },
        (record, json) =>
        {
            if (isSet(record)) Unpack(record, json);
        });

    static void WriteText(Utf8JsonWriter json, string key, string? value)
    {
        if (!string.IsNullOrEmpty(value)) json.WriteString(key, value);
    }

    static void WriteNumber(Utf8JsonWriter json, string key, float value, string format)
    {
        if (value == 0) return;
        // The longest number has 39 digits before its point.
        Span<byte> text = stackalloc byte[64];
        value.TryFormat(text, out var length, format, CultureInfo.InvariantCulture);
        json.WriteString(key, text[..length]);
    }
}

static class JsonFields
{
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static Utf8JsonWriter NewWriter(Stream stream) => new(stream, plain);

    /// <summary>Writes the record as an object.</summary>
    public static void Pack<TRecord>(this JsonField<TRecord>[] fields, TRecord record, Utf8JsonWriter json)
    {
        json.WriteStartObject();
        foreach (var field in fields) field.Pack(record, json);
        json.WriteEndObject();
    }

    public static string Pack<TRecord>(this JsonField<TRecord>[] fields, TRecord record)
    {
        var text = new MemoryStream();
        using (var json = NewWriter(text)) fields.Pack(record, json);
        return Encoding.UTF8.GetString(text.ToArray());
    }

    public static void Unpack<TRecord>(this JsonField<TRecord>[] fields, TRecord record, JsonObject json)
    {
        foreach (var field in fields) field.Unpack(record, json);
    }
}
