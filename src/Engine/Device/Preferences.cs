using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// Small things to remember, by key; a missing one reads as 0 or "". What was set is on the disk when the call
/// returns, as one preference says which save is the current one.
/// </summary>
public static class Preferences
{
    public static int GetInt(string key) => Store.Get(key) is int value ? value : 0;

    public static float GetFloat(string key) => Store.Get(key) switch { float value => value, int value => value, _ => 0 };

    public static string GetString(string key) => Store.Get(key) as string ?? "";

    /// <summary>The same, but null for one that is missing.</summary>
    public static string? FindString(string key) => Store.Get(key) as string;

    /// <summary>False if its file couldn't be opened. Then it reads as missing, and isn't changed in this run.</summary>
    public static bool CanOpen(string key) => Store.Get(key) != PreferenceStore.Unopened;

    public static void SetInt(string key, int value) => Store.Set(key, value);

    public static void SetFloat(string key, float value) => Store.Set(key, value);

    public static void SetString(string key, string value) => Store.Set(key, value);

    public static void Delete(string key) => Store.Delete(key);

    /// <summary>It counts as missing from now on, but its file is kept under another name.</summary>
    public static void SetAside(string key) => Store.SetAside(key);

    static PreferenceStore Store => Host.Current.Get<PreferenceStore>();
}

/// <summary>
/// One file a key. Whole drawings are kept here beside single numbers, and neither should be written again for the
/// other's sake, nor be lost with it.
/// </summary>
sealed class PreferenceStore
{
    static readonly JsonSerializerOptions plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    public static readonly object Unopened = new();

    readonly Dictionary<string, object?> known = [];

    public object? Get(string key)
    {
        if (known.TryGetValue(key, out var value)) return value;
        var file = FileOf(key);
        if (!Files.Player.TryRead(file, out var content)) value = Unopened;
        else if (content != null && !TryParse(content, out value)) Files.Player.SetAside(file);
        return known[key] = value;
    }

    /// <summary>What couldn't be written isn't remembered either: the next start would know nothing of it.</summary>
    public void Set(string key, object value)
    {
        if (value.Equals(Get(key)) || Get(key) == Unopened) return;
        if (Files.Player.Write(FileOf(key), JsonSerializer.SerializeToUtf8Bytes(value, plain))) known[key] = value;
    }

    public void Delete(string key)
    {
        if (Get(key) is { } value && value != Unopened && Files.Player.Delete(FileOf(key))) known[key] = null;
    }

    public void SetAside(string key)
    {
        if (Get(key) is not { } value || value == Unopened) return;
        Files.Player.SetAside(FileOf(key));
        known[key] = null;
    }

    static bool TryParse(byte[] content, out object? value)
    {
        value = null;
        try
        {
            var json = JsonSerializer.Deserialize<JsonElement>(content);
            value = json.ValueKind switch
            {
                JsonValueKind.String => json.GetString(),
                JsonValueKind.Number => json.TryGetInt32(out var whole) ? (object)whole : json.GetSingle(),
                _ => null,
            };
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException) { }
        return value != null;
    }

    /// <summary>Capitals are marked, as some systems take "a" and "A" for one file. The empty key is a key too.</summary>
    static string FileOf(string key)
    {
        var name = new StringBuilder("preferences/");
        foreach (var letter in key)
        {
            if (char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter) || letter is '_' or '-') name.Append(letter);
            else if (char.IsAsciiLetterUpper(letter)) name.Append('^').Append(char.ToLowerInvariant(letter));
            else name.Append('%').Append(((int)letter).ToString("x4"));
        }
        return name.Append(".json").ToString();
    }
}
