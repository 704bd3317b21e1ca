using System.Text.Json;

namespace Brambletown.ContentBuilder;

/// <summary>JSON as people write it: with comments, and with a comma too many.</summary>
static class WrittenJson
{
    static readonly JsonDocumentOptions leniently = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <exception cref="FormatException">This is no JSON; the message names the file and the line.</exception>
    public static JsonElement Parse(string path, string text)
    {
        try
        {
            return JsonElement.Parse(text, leniently);
        }
        catch (JsonException fault)
        {
            throw new FormatException($"{path}, line {fault.LineNumber + 1}: {fault.Message.Split(" LineNumber:")[0]}");
        }
    }
}
