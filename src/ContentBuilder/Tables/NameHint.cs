namespace Brambletown.ContentBuilder;

/// <summary>Guesses which name was meant by one that doesn't exist.</summary>
public static class NameHint
{
    /// <summary>"; did you mean 'color'?", or else the other way to mend it, when no name comes close.</summary>
    public static string DidYouMean(string wrong, IEnumerable<string> names, string? or = null)
    {
        var (name, distance) = names.Select(name => (name, Distance(wrong, name))).DefaultIfEmpty(("", int.MaxValue)).MinBy(pair => pair.Item2);
        return distance <= Math.Max(1, wrong.Length / 3) ? $"; did you mean '{name}'?" : or == null ? "" : $"; {or}";
    }

    /// <summary>How many letters have to be put in, taken out or changed, case aside.</summary>
    static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 0; i < from.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i + 1;
            for (var j = 0; j < to.Length; j++)
            {
                var changed = diagonal + (char.ToLowerInvariant(from[i]) == char.ToLowerInvariant(to[j]) ? 0 : 1);
                diagonal = row[j + 1];
                row[j + 1] = Math.Min(changed, 1 + Math.Min(row[j], diagonal));
            }
        }
        return row[^1];
    }
}
