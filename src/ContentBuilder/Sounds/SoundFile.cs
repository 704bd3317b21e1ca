using System.Text.RegularExpressions;

namespace Brambletown.ContentBuilder;

/// <summary>
/// The sounds that a recipe makes. "sound_boing.txt" is one. "sound_drum_1-5.txt" is five, from sound_drum_1 to sound_drum_5: where
/// its text has "C3/E3/G3/A3/D4", each takes its own.
/// </summary>
static partial class SoundFile
{
    public static string[] NamesOf(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        return Series().Match(name) is { Success: true, Groups: [_, var first, var count] }
            ? [.. Enumerable.Range(1, int.Parse(count.ValueSpan)).Select(number => first.Value + number)]
            : [name];
    }

    [GeneratedRegex(@"^(\w+_)1-(\d{1,2})$")]
    private static partial Regex Series();
}
