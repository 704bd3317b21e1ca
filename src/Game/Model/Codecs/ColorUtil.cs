using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// Colours as text: red, green, blue and perhaps alpha, from 0 to 255, with commas between them. The B form counts down from
/// 255, so that white, which it mostly is, is short.
/// </summary>
public static class ColorUtil
{
    /// <summary>No text is black.</summary>
    /// <exception cref="FormatException">A part is no number from 0 to 255.</exception>
    public static Color ParseColorStr(string? text) => Parse(text, Color.Black, part => (byte)JsonUtil.ParseInt(part, 0, 255));

    /// <summary>No text is white.</summary>
    /// <exception cref="FormatException">A part is no number.</exception>
    public static Color ParseColorStrB(string? text) =>
        Parse(text, Color.White, part => unchecked((byte)(JsonUtil.ParseInt(part) + 255)));

    public static string PackColorStr(Color color)
    {
        var (r, g, b, _) = color.ToBytes();
        return $"{r},{g},{b}";
    }

    /// <summary>Null for black, however transparent it is.</summary>
    public static string? PackColorStrExceptBlack(Color color) =>
        color is { R: 0, G: 0, B: 0 } || color.ToBytes() is (0, 0, 0, _) ? null : PackColorStr(color);

    public static string PackColorStrB(Color color)
    {
        var (r, g, b, a) = color.ToBytes();
        var text = string.Create(CultureInfo.InvariantCulture, $"{r - 255},{g - 255},{b - 255}");
        return a == 255 ? text : string.Create(CultureInfo.InvariantCulture, $"{text},{a - 255}");
    }

    static Color Parse(string? text, Color ofNoText, Func<string, byte> parse)
    {
        if (string.IsNullOrEmpty(text)) return ofNoText;
        var parts = text.Split(',');
        if (parts.Length is 3 or 4)
            return Color.FromBytes(parse(parts[0]), parse(parts[1]), parse(parts[2]), parts.Length == 4 ? parse(parts[3]) : (byte)255);
        Log.Error($"{text}数据异常 (a colour needs three or four numbers)");
        return Color.White;
    }
}
