/*
 * Turns JSON into setting values through one reader per type, built at the first request and then
 * kept in a shared table. Of hands out the reader, and New puts the handling of null around what
 * NewFilled picks by the type. List readers ask Of for their element's reader and object readers
 * go through Setting, whose members hold readers from here, so nested values take the same path
 * down. Both do so only while reading, which lets a class hold a list of itself without endless
 * building.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// Reads what <see cref="SettingWriter"/> writes. How to read a type is decided once: entering a place reads tens of
/// thousands of values.
/// </summary>
static class SettingReader
{
    /// <exception cref="FormatException">The value doesn't fit; the message says what is wanted.</exception>
    public delegate object? Read(JsonElement json, SettingLinks links);

    /// <summary>
    /// Two threads that ask for a new type at once may both build its reader; one is kept, and both
    /// read alike.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Read> known = new();

    public static Read Of(Type type) => known.GetOrAdd(type, static t => New(t));

    static Read New(Type type)
    {
        // A nullable type is read as the type inside it, but the value for null is made from the
        // outer one: null gives 0 for an int and stays null for an int?.
        var read = NewFilled(Nullable.GetUnderlyingType(type) ?? type);
        var empty = type.IsValueType ? Activator.CreateInstance(type) : null;
        return (json, links) => json.ValueKind == JsonValueKind.Null ? empty : read(json, links);
    }

    static Read NewFilled(Type type)
    {
        // Links go first, as the last line would otherwise make a new object where one is to be
        // looked up. Bool has to come before IsPrimitive, which covers it too: ReadNumber would
        // refuse a plain true.
        if (SettingLinks.IsLink(type)) return (json, links) => links.Read(json, type);
        if (type == typeof(string)) return (json, _) => json.ValueKind == JsonValueKind.String ? json.GetString() : json.GetRawText();
        if (type == typeof(bool)) return (json, _) => ReadBool(json);
        // Only a float in quotes, such as "NaN", takes the longer way through ReadNumber.
        if (type == typeof(float)) return (json, _) => json.ValueKind == JsonValueKind.Number ? json.GetSingle() : ReadNumber(json, type);
        if (type == typeof(Color)) return (json, _) => ReadColor(json);
        if (type == typeof(SoundClip)) return (json, _) => json.ValueKind == JsonValueKind.String
            ? new SoundClip(json.GetString()!)
            : throw Wrong(json, "a sound's name in quotes");
        if (type.IsEnum) return (json, _) => ReadEnum(json, type);
        if (type.IsPrimitive) return (json, _) => ReadNumber(json, type);
        if (NumberRow.Of(type) is { } row) return (json, _) => row.Join(ReadNumbers(json, row.Count));
        if (type.IsArray) return (json, links) => ReadList(json, n => Array.CreateInstance(type.GetElementType()!, n), type.GetElementType()!, links);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return (json, links) => ReadList(json, n => (IList)Activator.CreateInstance(type, n)!, type.GetGenericArguments()[0], links);
        return (json, links) => ReadObject(json, type, links);
    }

    static bool ReadBool(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw Wrong(json, "true or false"),
    };

    static object ReadEnum(JsonElement json, Type type)
    {
        // TryParse also takes several names with commas between them, and digits in quotes.
        if (json.ValueKind == JsonValueKind.String && Enum.TryParse(type, json.GetString(), out var named)) return named;
        // Whether the number has a name in the enumeration is not checked.
        if (json.ValueKind == JsonValueKind.Number && json.TryGetInt32(out var number)) return Enum.ToObject(type, number);
        throw Wrong(json, $"one of {string.Join(", ", Enum.GetNames(type))}");
    }

    static object ReadNumber(JsonElement json, Type type)
    {
        var text = json.ValueKind switch
        {
            JsonValueKind.Number => json.GetRawText(),
            JsonValueKind.String => json.GetString(),
            _ => null,
        };
        try
        {
            // Parsing is strict for the type: 1.5 for an int fails as a format and 300 for a byte
            // as an overflow, and both end in the same message below.
            if (text != null) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
        }
        throw Wrong(json, $"a number ({type.Name})");
    }

    static double[] ReadNumbers(JsonElement json, int count)
    {
        if (json.ValueKind != JsonValueKind.Array || json.GetArrayLength() != count) throw Wrong(json, $"a list of {count} numbers");
        var numbers = new double[count];
        // The numbers stay doubles here, as a Vector3 keeps its depth as one; NumberRow narrows
        // the others to floats.
        for (var i = 0; i < count; i++)
            numbers[i] = json[i].ValueKind == JsonValueKind.Number ? json[i].GetDouble() : throw Wrong(json, $"a list of {count} numbers");
        return numbers;
    }

    static Color ReadColor(JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.Array && ReadNumbers(json, 4) is [var r, var g, var b, var a])
            return new((float)r, (float)g, (float)b, (float)a);
        if (json.ValueKind == JsonValueKind.String && json.GetString() is { Length: 7 or 9 } text && text[0] == '#'
            && uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
        {
            // Six digits get a full alpha behind them: "#ffcc00" becomes ffcc00ff, which is 255,
            // 204, 0 and 255.
            if (text.Length == 7) bits = bits << 8 | 255;
            return Color.FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        }
        throw Wrong(json, "a colour such as \"#ffcc00\"");
    }

    static IList ReadList(JsonElement json, Func<int, IList> make, Type element, SettingLinks links)
    {
        if (json.ValueKind != JsonValueKind.Array) throw Wrong(json, "a list in [ ]");
        var read = Of(element);
        var list = make(json.GetArrayLength());
        var at = 0;
        foreach (var item in json.EnumerateArray())
        {
            var value = read(item, links);
            // An array has its length from the start and can only be filled by index. A List was
            // given the count as its capacity, is still empty and has to grow.
            if (list.IsFixedSize) list[at++] = value;
            else list.Add(value);
        }
        return list;
    }

    static object ReadObject(JsonElement json, Type type, SettingLinks links)
    {
        if (json.ValueKind != JsonValueKind.Object) throw Wrong(json, "an object in { }");
        // Settings that the JSON leaves out keep what the constructor gave them. A struct is boxed
        // here, so that each setting changes this one value and not a copy.
        var value = Activator.CreateInstance(type)!;
        foreach (var member in json.EnumerateObject())
        {
            var setting = Setting.Find(type, member.Name) ?? throw new FormatException($"{type.Name} has no setting '{member.Name}'");
            setting.Read(value, member.Value, links);
        }
        return value;
    }

    static FormatException Wrong(JsonElement json, string wanted) => new($"{wanted} is wanted, not {json.GetRawText()}");
}
