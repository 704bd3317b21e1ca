/*
 * Converts setting values to JSON and back without keeping anything between calls. Read chooses
 * the form by the wanted type, while Write chooses by the value it is given; both call themselves
 * for the items of lists and the members of objects, and leave nodes, components and assets to the
 * links passed along. The two sides have to change together: what Write puts in quotes for
 * colours, enumerations and numbers that aren't finite is what the Read helpers take apart again.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// The values of settings as JSON: numbers, texts, names of enumerations, "#rrggbb" for colours, lists of numbers for
/// places, and an object for a class with settings of its own.
/// </summary>
static class SettingValues
{
    /// <exception cref="FormatException">The value doesn't fit; the message says what is wanted.</exception>
    public static object? Read(JsonElement json, Type type, SettingLinks links)
    {
        // This has to come before the nullable type is unwrapped: null for an int? stays null,
        // while afterwards it would turn into 0.
        if (json.ValueKind == JsonValueKind.Null) return type.IsValueType ? Activator.CreateInstance(type) : null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Nodes, components and assets are classes too and would otherwise reach ReadObject, which
        // makes a new object instead of finding the one meant.
        if (SettingLinks.IsLink(type)) return links.Read(json, type);
        if (type == typeof(string)) return json.ValueKind == JsonValueKind.String ? json.GetString() : json.GetRawText();
        // Bool is a primitive type as well, so it is dealt with before the numbers.
        if (type == typeof(bool)) return ReadBool(json);
        if (type.IsEnum) return ReadEnum(json, type);
        if (type.IsPrimitive) return ReadNumber(json, type);
        if (type == typeof(Color)) return ReadColor(json);
        // ReadFloats gives exactly the asked count or throws, so the null at the end of these
        // three lines is there for the compiler and never a result.
        if (type == typeof(Vector2)) return ReadFloats(json, 2) is [var x, var y] ? new Vector2((float)x, (float)y) : null;
        if (type == typeof(Vector3)) return ReadFloats(json, 3) is [var across, var up, var depth] ? new Vector3((float)across, (float)up, depth) : null;
        if (type == typeof(Rect)) return ReadFloats(json, 4) is [var left, var bottom, var right, var top] ? new Rect(new((float)left, (float)bottom), new((float)right, (float)top)) : null;
        if (ElementOf(type) is { } element) return ReadList(json, type, element, links);
        return ReadObject(json, type, links);
    }

    public static void Write(Utf8JsonWriter to, object? value, SettingLinks links)
    {
        // The order matters, as the first case that fits wins. Strings, bools, enumerations,
        // floats and ulongs are all IConvertible and have to stand before that case, and lists
        // before the default, which would write them as objects. A nullable needs no case: boxed,
        // it is either null or the plain value.
        switch (value)
        {
            case null: to.WriteNullValue(); break;
            case not null when SettingLinks.IsLink(value.GetType()): links.Write(to, value); break;
            case string text: to.WriteStringValue(text); break;
            case bool flag: to.WriteBooleanValue(flag); break;
            // Combined flags give their names with commas between them and a value without a name
            // gives its digits; Enum.TryParse reads both.
            case Enum name: to.WriteStringValue(name.ToString()); break;
            case float number when float.IsFinite(number): to.WriteNumberValue(number); break;
            case double number when double.IsFinite(number): to.WriteNumberValue(number); break;
            // JSON has no number for these and the writer would throw. They go out as "NaN" or
            // "Infinity", which ReadNumber accepts in quotes.
            case float or double: to.WriteStringValue(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture)); break;
            // A ulong above long.MaxValue would overflow in the ToInt64 of the next case.
            case ulong number: to.WriteNumberValue(number); break;
            case IConvertible number: to.WriteNumberValue(number.ToInt64(CultureInfo.InvariantCulture)); break;
            case Color color: WriteColor(to, color); break;
            case Vector2 place: WriteFloats(to, place.X, place.Y); break;
            case Vector3 place: WriteFloats(to, place.X, place.Y, place.Z); break;
            case Rect area:
                to.WriteStartArray();
                // The edges go out as floats and not as doubles, which keeps them short: 0.1 stays
                // 0.1, where the widened value would be 0.10000000149011612. Read expects this
                // same order of left, bottom, right and top.
                foreach (var edge in (ReadOnlySpan<float>)[area.Min.X, area.Min.Y, area.Max.X, area.Max.Y]) to.WriteNumberValue(edge);
                to.WriteEndArray();
                break;
            case IList list:
                to.WriteStartArray();
                foreach (var item in list) Write(to, item, links);
                to.WriteEndArray();
                break;
            default:
                to.WriteStartObject();
                // Every setting is written, also one that still has its default, with those of the
                // base classes first.
                foreach (var setting in Setting.Of(value.GetType()))
                {
                    to.WritePropertyName(setting.Name);
                    Write(to, setting.Get(value), links);
                }
                to.WriteEndObject();
                break;
        }
    }

    /// <summary>
    /// Only arrays and List itself count as lists here; a class derived from List gives null and is
    /// read as an object.
    /// </summary>
    static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    static bool ReadBool(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw new FormatException($"true or false is wanted, not {json.GetRawText()}"),
    };

    static object ReadEnum(JsonElement json, Type type)
    {
        if (json.ValueKind == JsonValueKind.String && Enum.TryParse(type, json.GetString(), out var named)) return named;
        // A whole number within an int's range is taken even if no name belongs to it; 1.5 is
        // refused.
        if (json.ValueKind == JsonValueKind.Number && json.TryGetInt32(out var number)) return Enum.ToObject(type, number);
        throw new FormatException($"one of {string.Join(", ", Enum.GetNames(type))} is wanted, not {json.GetRawText()}");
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
            // The invariant culture keeps the point as the decimal sign on every machine. Text
            // that doesn't parse and numbers out of range, such as 300 for a byte, are caught and
            // reported below with the type that was wanted.
            if (text != null) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
        }
        throw new FormatException($"a number ({type.Name}) is wanted, not {json.GetRawText()}");
    }

    /// <summary>
    /// Nothing is checked first: the caller has to know that this is a list of at least three
    /// numbers. Anything else fails with the JSON library's own exceptions and not with a
    /// FormatException.
    /// </summary>
    public static Vector3 ReadVector3(JsonElement json) =>
        new(json[0].GetSingle(), json[1].GetSingle(), json[2].GetDouble());

    /// <summary>
    /// The counts are the lengths allowed, at least one of them. The message names only the last:
    /// two numbers for a colour, which may have 3 or 4, are answered with "a list of 4 numbers".
    /// </summary>
    static double[] ReadFloats(JsonElement json, params ReadOnlySpan<int> counts)
    {
        if (json.ValueKind == JsonValueKind.Array && counts.Contains(json.GetArrayLength())
            && json.EnumerateArray().All(n => n.ValueKind == JsonValueKind.Number))
            return [.. json.EnumerateArray().Select(n => n.GetDouble())];
        throw new FormatException($"a list of {counts[^1]} numbers is wanted, not {json.GetRawText()}");
    }

    /// <summary>
    /// Without z the list has two numbers, as a Vector2 is read; a z of 0 is still written, since a
    /// Vector3 needs its third.
    /// </summary>
    public static void WriteFloats(Utf8JsonWriter to, float x, float y, double? z = null)
    {
        to.WriteStartArray();
        to.WriteNumberValue(x);
        to.WriteNumberValue(y);
        if (z is { } depth) to.WriteNumberValue(depth);
        to.WriteEndArray();
    }

    static Color ReadColor(JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.String)
        {
            var text = json.GetString()!;
            if (text.Length is 7 or 9 && text[0] == '#'
                && uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            {
                // Moves the six digits up by one byte and fills in a full alpha, so that both
                // lengths are split alike: "#ffcc00" becomes ffcc00ff, and "#ffcc0080" already has
                // its alpha of 128.
                if (text.Length == 7) bits = bits << 8 | 255;
                return Color.FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
            }
            throw new FormatException($"a colour such as \"#ffcc00\" is wanted, not {json.GetRawText()}");
        }
        var channels = ReadFloats(json, 3, 4);
        // Three channels mean an opaque colour.
        return new((float)channels[0], (float)channels[1], (float)channels[2], channels.Length > 3 ? (float)channels[3] : 1);
    }

    static void WriteColor(Utf8JsonWriter to, Color color)
    {
        var (r, g, b, a) = color.ToBytes();
        // The short form is used only if the bytes give back the very same colour. One that lies
        // between the steps of a byte, or outside their range, is written as four numbers, so that
        // nothing is lost.
        if (Color.FromBytes(r, g, b, a) == color)
        {
            to.WriteStringValue(a == 255 ? $"#{r:x2}{g:x2}{b:x2}" : $"#{r:x2}{g:x2}{b:x2}{a:x2}");
            return;
        }
        to.WriteStartArray();
        to.WriteNumberValue(color.R);
        to.WriteNumberValue(color.G);
        to.WriteNumberValue(color.B);
        to.WriteNumberValue(color.A);
        to.WriteEndArray();
    }

    static IList ReadList(JsonElement json, Type type, Type element, SettingLinks links)
    {
        if (json.ValueKind != JsonValueKind.Array) throw new FormatException($"a list in [ ] is wanted, not {json.GetRawText()}");
        var count = json.GetArrayLength();
        // The count is the length of an array but only the capacity of a List, which is still
        // empty; hence the index for one and Add for the other below.
        var list = type.IsArray ? Array.CreateInstance(element, count) : (IList)Activator.CreateInstance(type, count)!;
        var at = 0;
        foreach (var item in json.EnumerateArray())
        {
            var value = Read(item, element, links);
            if (type.IsArray) list[at++] = value;
            else list.Add(value);
        }
        return list;
    }

    static object ReadObject(JsonElement json, Type type, SettingLinks links)
    {
        if (json.ValueKind != JsonValueKind.Object) throw new FormatException($"an object in {{ }} is wanted, not {json.GetRawText()}");
        // The class needs a constructor without parameters, and what that sets remains for each
        // setting that the JSON doesn't mention.
        var value = Activator.CreateInstance(type)!;
        foreach (var member in json.EnumerateObject())
        {
            // Names are compared letter for letter, and an unknown one stops the reading, so that
            // a misspelt setting is reported and not passed over.
            var setting = Setting.Find(type, member.Name) ?? throw new FormatException($"{type.Name} has no setting '{member.Name}'");
            setting.Set(value, Read(member.Value, setting.Type, links));
        }
        return value;
    }
}
