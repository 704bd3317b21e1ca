namespace Brambletown.Game;

/// <summary>Things to wear, in a list for each tab of the character creator. Every list begins with nothing at all.</summary>
public sealed class Catalogue<T> where T : notnull
{
    readonly Dictionary<string, T[]> lists = [];
    readonly Dictionary<string, T[]> offered = [];
    readonly HashSet<T> known = [];

    /// <param name="none">What stands for wearing nothing.</param>
    /// <param name="tabs">The words of each list; a ! before one keeps it from being offered.</param>
    /// <param name="read">The ids that a word stands for.</param>
    internal Catalogue(T none, IEnumerable<(string Name, IEnumerable<string> Words)> tabs, Func<string, IEnumerable<T>> read)
    {
        foreach (var (tab, words) in tabs)
        {
            List<T> all = [none], some = [none];
            foreach (var word in words)
            {
                foreach (var id in read(word.TrimStart('!')))
                {
                    known.Add(id);
                    all.Add(id);
                    if (word[0] != '!') some.Add(id);
                }
            }
            lists.Add(tab, [.. all]);
            offered.Add(tab, [.. some]);
        }
    }

    public IReadOnlyCollection<string> Tabs => lists.Keys;

    /// <summary>All of a tab, offered or not.</summary>
    public T[] this[string tab] => lists[tab];

    /// <summary>Whether the thing stands in any of the lists, offered or not.</summary>
    public bool Contains(T id) => known.Contains(id);

    /// <summary>What a player may choose from these tabs, joined: each thing once, at its first place.</summary>
    public T[] GetOffered(params string[] tabs) => [.. tabs.SelectMany(tab => offered[tab]).Distinct()];
}
