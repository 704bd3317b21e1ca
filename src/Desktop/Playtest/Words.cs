using System.Globalization;

/// <summary>The words of one command, taken one by one.</summary>
sealed class Words(string line)
{
    string rest = line.Trim();

    public bool HasNext => rest != "";

    public bool IsAtNumber => IsNumber(rest.Split(' ')[0], out _);

    public string Next(string what)
    {
        if (!HasNext) throw new FormatException($"'{line}' lacks {what}");
        var end = rest.IndexOf(' ');
        var word = end < 0 ? rest : rest[..end];
        rest = end < 0 ? "" : rest[end..].TrimStart();
        return word;
    }

    /// <summary>All that is left: a path may have blanks in it.</summary>
    public string Rest(string what) => HasNext ? rest : Next(what);

    public float Number(string what) => IsNumber(Next(what), out var number) ? number : throw new FormatException($"'{line}' needs {what}");

    public static bool IsNumber(string word, out float number) => float.TryParse(word, CultureInfo.InvariantCulture, out number);
}
