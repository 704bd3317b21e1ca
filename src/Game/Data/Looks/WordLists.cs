using System.Globalization;

namespace Brambletown.Game;

/// <summary>Reads the lists that people edit: a [heading], then words up to the next one. // starts a remark.</summary>
static class WordLists
{
    public static Dictionary<string, List<string>> Read(string file)
    {
        using var stream = typeof(WordLists).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException("The program was built without it.", file);
        using var reader = new StreamReader(stream);
        var lists = new Dictionary<string, List<string>>();
        List<string> words = [];
        while (reader.ReadLine() is { } line)
        {
            if (line.StartsWith("//", StringComparison.Ordinal)) continue;
            if (line.StartsWith('['))
                lists.Add(line.Trim('[', ']'), words = []);
            else
                words.AddRange(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        }
        return lists;
    }

    /// <summary>The numbers of a text such as "0 5 12-15".</summary>
    public static int[] Numbers(string text) =>
        [.. text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).SelectMany(Range)];

    /// <summary>One number, or all from the first to the last: "12-15".</summary>
    public static IEnumerable<int> Range(string word)
    {
        var dash = word.IndexOf('-');
        var first = Number(dash < 0 ? word : word[..dash]);
        return Enumerable.Range(first, dash < 0 ? 1 : Number(word[(dash + 1)..]) - first + 1);
    }

    static int Number(string digits) => int.Parse(digits, NumberStyles.None, CultureInfo.InvariantCulture);
}
