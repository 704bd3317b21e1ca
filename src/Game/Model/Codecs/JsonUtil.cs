using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// Members of saved documents. A value that is nothing isn't written, and a missing member reads as nothing. Numbers with a
/// fraction are texts.
/// </summary>
public static class JsonUtil
{
    public const string SIX_DECIMALS = "0.######";

    public static void SetJsonData(JsonObject json, string key, int value)
    {
        if (value != 0) json[key] = value;
    }

    public static void SetJsonData(JsonObject json, string key, float value)
    {
        if (value != 0) json[key] = FormatFloatVal(value);
    }

    public static void SetJsonData(JsonObject json, string key, string? value)
    {
        if (!string.IsNullOrEmpty(value)) json[key] = value;
    }

    public static void SetJsonData(JsonObject json, string key, Color value) =>
        SetJsonData(json, key, ColorUtil.PackColorStrExceptBlack(value));

    /// <summary>At most six decimals, always with a point.</summary>
    public static string FormatFloatVal(float value) => value.ToString(SIX_DECIMALS, CultureInfo.InvariantCulture);

    /// <summary>Writes it with five decimals, also a 0.</summary>
    public static void SetFiveDecimals(JsonObject json, string key, float value) => json[key] = value.ToString("F5", CultureInfo.InvariantCulture);

    public static string? GetText(JsonObject json, string key) => json[key]?.ToString();

    /// <summary>A number, also where it is written as a text; anything else is 0, also one without an end, where nothing can be.</summary>
    public static float GetFloat(JsonObject json, string key)
    {
        var number = (float)GetNumber(json, key);
        return float.IsFinite(number) ? number : 0;
    }

    /// <summary>A number without its fraction; anything that is none is 0.</summary>
    public static int GetInt(JsonObject json, string key) => (int)GetNumber(json, key);

    /// <summary>Whether the member is the number 1: neither true nor a text will do.</summary>
    public static bool IsOne(JsonObject json, string key) => json[key] is { } node && node.GetValueKind() == JsonValueKind.Number && GetInt(json, key) == 1;

    /// <exception cref="FormatException">The text is no whole number between these two.</exception>
    public static int ParseInt(string text, int least = int.MinValue, int most = int.MaxValue) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most
            ? number : throw new FormatException($"'{text}' is no whole number from {least} to {most}");

    static double GetNumber(JsonObject json, string key) =>
        double.TryParse(GetText(json, key), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
