using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// A text of an item's row, cut into values that count from 0. A value that is asked for without a default must be there.
/// One that is missing then, or that can't be read, is logged, and the default or 0 is taken.
/// </summary>
public sealed class Parameters
{
    readonly BaseItem item;
    readonly string source;
    readonly string? text;
    readonly string[] values;

    internal Parameters(BaseItem item, string source, string? text, char separator)
    {
        (this.item, this.source, this.text) = (item, source, text);
        values = StringUtil.SplitString(text, separator) ?? [];
    }

    /// <summary>False for a key that the row doesn't have, and for a piece beyond the last one.</summary>
    public bool Exists => text != null;

    public bool IsEmpty => values.Length == 0;

    public int Count => values.Length;

    /// <summary>The text as it stands, uncut.</summary>
    public string Whole => text ?? "";

    /// <summary>Whether the word stands anywhere in the text.</summary>
    public bool Has(string word) => Whole.Contains(word, StringComparison.Ordinal);

    /// <summary>The same text, cut at another sign.</summary>
    public Parameters Split(char separator) => new(item, source, text, separator);

    /// <summary>One value, cut up in its turn: <c>Params.Split('|').Piece(2).Ints()</c>.</summary>
    public Parameters Piece(int at, char separator = ',') => new(item, $"piece {at} of {source}", values.ElementAtOrDefault(at), separator);

    /// <summary>The row's <c>parmsVal</c> for the first such <c>parmsKey</c>.</summary>
    public Parameters Key(string key, char separator = ',') => new(item, $"the parameter \"{key}\"", item.GetParamsValue(key), separator);

    /// <summary>The row's <c>parmsVal</c> by its position, whatever its key.</summary>
    public Parameters KeyAt(int at, char separator = ',') =>
        new(item, $"parmsVal {at}", item.itemData.parmsVal?.ElementAtOrDefault(at), separator);

    public string Text(int at = 0, string? or = null) => Find(at, "a text", isNeeded: or == null) ?? or ?? "";

    public float Number(int at = 0, float? or = null)
    {
        if (Find(at, "a number", isNeeded: or == null) is not { } value) return or ?? 0;
        if (float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)) return number;
        LogExpected(at, "a number");
        return or ?? 0;
    }

    public int Int(int at = 0, int? or = null)
    {
        if (Find(at, "a whole number", isNeeded: or == null) is not { } value) return or ?? 0;
        if (int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) return number;
        LogExpected(at, "a whole number");
        return or ?? 0;
    }

    /// <summary>A member of an enumeration, by its number or its name.</summary>
    public T Choice<T>(int at = 0, T? or = null) where T : struct, Enum
    {
        var expected = "a " + typeof(T).Name;
        if (Find(at, expected, isNeeded: or == null) is not { } value) return or ?? default;
        if (Enum.TryParse<T>(value, out var choice) && Enum.IsDefined(choice)) return choice;
        LogExpected(at, expected);
        return or ?? default;
    }

    /// <summary>Two numbers, x first.</summary>
    public Vector2 Point(int at = 0) => new(Number(at), Number(at + 1));

    /// <summary>Red, green and blue, and perhaps alpha, from 0 to 255.</summary>
    public Color Color()
    {
        return Engine.Color.FromBytes(Byte(0), Byte(1), Byte(2), Byte(3, or: byte.MaxValue));

        byte Byte(int at, int? or = null) => (byte)Math.Clamp(Int(at, or), 0, byte.MaxValue);
    }

    public string[] Texts() => [.. values];

    /// <summary>Texts to choose from, so never none: an empty list is logged, and gives one empty text.</summary>
    public string[] Names() => IsEmpty ? [Text()] : Texts();

    public float[] Numbers() => [.. values.Select((_, at) => Number(at))];

    public int[] Ints() => [.. values.Select((_, at) => Int(at))];

    string? Find(int at, string expected, bool isNeeded)
    {
        if (values.ElementAtOrDefault(at) is { Length: > 0 } value) return value;
        if (isNeeded) LogExpected(at, expected);
        return null;
    }

    void LogExpected(int at, string expected) => item.LogBadData($"value {at} of {source} should be {expected}: \"{text}\"");
}
