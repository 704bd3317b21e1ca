/*
 * Turns one JSON value into a boxed object of exactly the type that its table field has. The
 * public Read looks up by the field's name whether its numbers have names, and the private one
 * picks a reader by type, calling itself for each entry of a list. Whatever doesn't fit ends in a
 * FormatException whose message lacks a subject, because RowReader puts the place and the field's
 * name before it. RowReader also deals with null before it calls this.
 */
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Brambletown.ContentBuilder;

/// <summary>Turns what a file says about a field into the value that the row holds.</summary>
static class FieldValue
{
    /// <summary>Where the numbers of these fields have their names. Other enumerations are known by the field's type.</summary>
    static readonly Dictionary<string, Type> constants = new()
    {
        ["scriptType"] = typeof(ItemScriptTypeConst),
        ["type"] = typeof(ItemTypeConst),
        ["placeType"] = typeof(PlaceTypeConst),
        ["canPlaceTypes"] = typeof(PlaceTypeConst),
        ["parentAngleTyes"] = typeof(PlaceTypeConst),
        ["childAngleTyes"] = typeof(PlaceTypeConst),
        ["attachPosTypes"] = typeof(BaseItem.AttachType),
    };

    /// <exception cref="FormatException">The value doesn't fit; the message says what would.</exception>
    public static object Read(Field field, JsonElement json) => Read(json, field.Type, constants.GetValueOrDefault(field.Name));

    static object Read(JsonElement json, Type type, Type? names)
    {
        if (type.IsArray) return ReadArray(json, type.GetElementType()!, names);
        // An enumeration is written by name only, since ReadName refuses a number.
        if (type.IsEnum) return Enum.ToObject(type, ReadName(json, type));
        // A number in such a field passes this line and is read below like any other, without a
        // check that a constant has it.
        if (names != null && json.ValueKind == JsonValueKind.String) return ToNumber(ReadName(json, names), type);
        if (type == typeof(bool)) return json.ValueKind is JsonValueKind.True or JsonValueKind.False ? json.GetBoolean() : throw Wrong(json, "true or false");
        if (type == typeof(float)) return json.ValueKind == JsonValueKind.Number ? json.GetSingle() : throw Wrong(json, "a number");
        if (type == typeof(string)) return ReadText(json);
        if (type == typeof(Color)) return ReadColor(json);
        return ReadWholeNumber(json, type);
    }

    static object ReadWholeNumber(JsonElement json, Type type)
    {
        var (least, most) = type == typeof(byte) ? (byte.MinValue, byte.MaxValue)
            : type == typeof(short) ? (short.MinValue, short.MaxValue)
            : type == typeof(ushort) ? (ushort.MinValue, ushort.MaxValue)
            : (int.MinValue, int.MaxValue);
        // TryGetInt32 turns down fractions such as 2.5 and what overflows an int. The range has to
        // be checked before ToNumber: 300 for a byte would raise an OverflowException there, which
        // RowReader doesn't catch.
        return json.ValueKind == JsonValueKind.Number && json.TryGetInt32(out var number) && number >= least && number <= most
            ? ToNumber(number, type) : throw Wrong(json, $"a whole number from {least} to {most}");
    }

    static string ReadText(JsonElement json)
    {
        if (json.ValueKind != JsonValueKind.String) throw Wrong(json, "a text in quotes");
        var text = json.GetString()!;
        // The limit counts bytes in UTF-8, so a letter such as "é" takes two of it.
        return Encoding.UTF8.GetByteCount(text) <= ParseUtil.MaxTextBytes
            ? text : throw new FormatException($"is longer than {ParseUtil.MaxTextBytes} bytes; shorten it");
    }

    static Array ReadArray(JsonElement json, Type element, Type? names)
    {
        if (json.ValueKind != JsonValueKind.Array) throw Wrong(json, "a list in square brackets");
        if (json.GetArrayLength() > byte.MaxValue) throw new FormatException($"has more than {byte.MaxValue} entries; shorten it");
        var values = json.EnumerateArray().Select(entry => Read(entry, element, names)).ToArray();
        // The table can't tell such a list from none.
        if (values is [""]) throw new FormatException("holds nothing but an empty text; leave it out");
        // The field needs an array of its own element type, not object[]. CopyTo unboxes each
        // entry into it.
        var array = Array.CreateInstance(element, values.Length);
        values.CopyTo(array, 0);
        return array;
    }

    static object ReadColor(JsonElement json)
    {
        // Takes "#" and exactly six hex digits. "#FFC83D" gives 255, 200 and 61, as each cast to
        // byte drops the higher digits that the shift leaves.
        if (json.ValueKind == JsonValueKind.String && json.GetString() is ['#', .. { Length: 6 } digits]
            && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgb))
            return Color.FromBytes((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
        throw Wrong(json, "a colour such as \"#FFC83D\"");
    }

    static int ReadName(JsonElement json, Type names)
    {
        const BindingFlags Constants = BindingFlags.Public | BindingFlags.Static;
        var name = json.ValueKind == JsonValueKind.String ? json.GetString()! : null;
        // IsLiteral admits constants and the members of enumerations, but no static readonly
        // field. Capitals count here, though the hint below ignores them.
        if (name != null && names.GetField(name, Constants) is { IsLiteral: true } found)
            return Convert.ToInt32(found.GetRawConstantValue(), CultureInfo.InvariantCulture);
        var known = names.GetFields(Constants).Where(field => field.IsLiteral).Select(field => field.Name);
        throw name == null ? Wrong(json, $"one of {string.Join(", ", known)}") : new FormatException($"can't be '{name}'{NameHint.DidYouMean(name, known)}");
    }

    /// <summary>
    /// Boxes the number as the field's own type, since a boxed int can't be unboxed as a short or a
    /// byte.
    /// </summary>
    static object ToNumber(int number, Type type) => Convert.ChangeType(number, type, CultureInfo.InvariantCulture);

    static FormatException Wrong(JsonElement json, string wanted) => new($"is {json.GetRawText()}; it should be {wanted}");
}
