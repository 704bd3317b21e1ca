using System.Text;
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// The settings of a component, an asset or a plain object as JSON, by the names of its public fields, letter for
/// letter: <c>{"speed": 2, "colors": ["#ff0000"]}</c>.
/// </summary>
public static class Settings
{
    static readonly JsonDocumentOptions lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>
    /// Overwrites what the text names; all else keeps its value. What doesn't fit is left out and told in
    /// <paramref name="errors"/>, or in the log. Texts that name an asset are looked up with <paramref name="find"/>;
    /// nodes and components of the same tree are named by their path: "Body/Head", "../Door".
    /// </summary>
    public static void Read(object target, string json, List<string>? errors = null, Func<string, Type, object?>? find = null)
    {
        JsonDocument document;
        try
        {
            document = JsonDocument.Parse(json, lenient);
        }
        catch (JsonException failure)
        {
            Tell(target, $"these settings can't be read: {failure.Message}", errors);
            return;
        }
        using (document) Read(target, document.RootElement, new PathLinks(target as Component, find), errors);
    }

    /// <summary>All settings, ready to be read into another object of that class.</summary>
    public static string Write(object source)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text)) Write(writer, source, new PathLinks(source as Component, null));
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    internal static void Read(object target, JsonElement json, SettingLinks links, List<string>? errors)
    {
        if (json.ValueKind != JsonValueKind.Object)
        {
            Tell(target, "settings are an object in { }", errors);
            return;
        }
        foreach (var member in json.EnumerateObject())
        {
            if (Setting.Find(target.GetType(), member.Name) is not { } setting)
            {
                var names = string.Join(", ", Setting.Of(target.GetType()).Select(s => s.Name));
                Tell(target, $"there is no setting '{member.Name}', but {names}", errors);
                continue;
            }
            try
            {
                setting.Read(target, member.Value, links);
            }
            catch (FormatException failure)
            {
                Tell(target, $"{member.Name}: {failure.Message}", errors);
            }
        }
    }

    /// <summary>With a <paramref name="plain"/> twin, only what differs from it.</summary>
    internal static void Write(Utf8JsonWriter to, object source, SettingLinks links, object? plain = null)
    {
        to.WriteStartObject();
        foreach (var setting in Setting.Of(source.GetType()))
        {
            var value = setting.Get(source);
            if (plain != null && Equals(value, setting.Get(plain))) continue;
            to.WritePropertyName(setting.Name);
            SettingWriter.Write(to, value, links);
        }
        to.WriteEndObject();
    }

    static void Tell(object target, string problem, List<string>? errors)
    {
        var message = $"{target.GetType().Name}: {problem}";
        if (errors != null) errors.Add(message);
        else Log.Warning(message);
    }
}
