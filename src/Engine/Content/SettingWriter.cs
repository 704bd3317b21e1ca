/*
 * Turns a single value into JSON, its form chosen by the value's runtime type. Write calls itself
 * for the items of a list, and hands an object to Settings.Write, which comes back here for the
 * value of each setting. The same links go along all the way down, so a nested reference is
 * written like one at the top.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// Writes the values of settings as JSON: numbers, texts, names of enumerations, "#rrggbb" for colours, lists of numbers
/// for places, and an object for a class with settings of its own.
/// </summary>
static class SettingWriter
{
    /// <exception cref="ArgumentException">This sort of value has no written form.</exception>
    public static void Write(Utf8JsonWriter to, object? value, SettingLinks links)
    {
        // The first case that fits wins, so order matters: texts, flags and enumerations are
        // IConvertible too, and a link must be caught before it could be written out as a list or
        // an object.
        switch (value)
        {
            case null: to.WriteNullValue(); break;
            case not null when SettingLinks.IsLink(value.GetType()): links.Write(to, value); break;
            case string text: to.WriteStringValue(text); break;
            case bool flag: to.WriteBooleanValue(flag); break;
            case Enum name: to.WriteStringValue(name.ToString()); break;
            case float number when float.IsFinite(number): to.WriteNumberValue(number); break;
            case double number when double.IsFinite(number): to.WriteNumberValue(number); break;
            // JSON has no numbers for NaN and the infinities, so they become text.
            case float or double: to.WriteStringValue(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture)); break;
            // Above long.MaxValue, the ToInt64 of the next case would overflow.
            case ulong number: to.WriteNumberValue(number); break;
            case IConvertible number: to.WriteNumberValue(number.ToInt64(CultureInfo.InvariantCulture)); break;
            case Color color: WriteColor(to, color); break;
            case SoundClip clip: to.WriteStringValue(clip.Name); break;
            case ValueType plain when NumberRow.Of(plain.GetType()) is { } row: WriteNumbers(to, row.Split(plain)); break;
            case IList list:
                to.WriteStartArray();
                foreach (var item in list) Write(to, item, links);
                to.WriteEndArray();
                break;
            default: WriteObject(to, value, links); break;
        }
    }

    /// <summary>
    /// The float 0.1 arrives here as 0.10000000149011612, equals its own float and is written as
    /// 0.1.
    /// </summary>
    public static void WriteNumbers(Utf8JsonWriter to, params ReadOnlySpan<double> numbers)
    {
        to.WriteStartArray();
        foreach (var number in numbers)
        {
            // Most of them are floats by nature, and shorter that way.
            if ((float)number == number) to.WriteNumberValue((float)number);
            else to.WriteNumberValue(number);
        }
        to.WriteEndArray();
    }

    /// <summary>
    /// The short form is used where the bytes give back the very same colour: opaque red is
    /// "#ff0000", with an alpha byte of 128 "#ff000080". Any other colour becomes four numbers, so
    /// that nothing is rounded.
    /// </summary>
    static void WriteColor(Utf8JsonWriter to, Color color)
    {
        var (r, g, b, a) = color.ToBytes();
        if (Color.FromBytes(r, g, b, a) == color) to.WriteStringValue(a == 255 ? $"#{r:x2}{g:x2}{b:x2}" : $"#{r:x2}{g:x2}{b:x2}{a:x2}");
        else WriteNumbers(to, color.R, color.G, color.B, color.A);
    }

    static void WriteObject(Utf8JsonWriter to, object value, SettingLinks links)
    {
        if (Setting.Of(value.GetType()).Length == 0) throw new ArgumentException($"A {value.GetType().Name} can't be stored: it has no settings.");
        Settings.Write(to, value, links);
    }
}
