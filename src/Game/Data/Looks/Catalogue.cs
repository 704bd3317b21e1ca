using System.Collections.Frozen;

namespace Brambletown.Game;

/// <summary>Things to wear, in a list for each tab of the character creator. Every list begins with nothing at all.</summary>
public sealed class Catalogue<T> where T : notnull
{
    readonly Dictionary<string, T[]> lists = [];
    readonly HashSet<(string Tab, T Id)> notOffered = [];
    readonly FrozenSet<T> known;

    /// <param name="none">What stands for wearing nothing.</param>
    /// <param name="tabs">The words of each list; a ! before one keeps it from being offered.</param>
    /// <param name="read">The ids that a word stands for.</param>
    internal Catalogue(T none, IEnumerable<(string Name, IEnumerable<string> Words)> tabs, Func<string, IEnumerable<T>> read)
    {
        foreach (var (tab, words) in tabs)
        {
            var ids = new List<T> { none };
            foreach (var word in words)
            {
                var start = ids.Count;
                ids.AddRange(read(word.TrimStart('!')));
                if (word[0] != '!') continue;
                foreach (var id in ids.Skip(start)) notOffered.Add((tab, id));
            }
            lists.Add(tab, [.. ids]);
        }
        known = lists.Values.SelectMany(ids => ids).Where(id => !id.Equals(none)).ToFrozenSet();
    }

    public IReadOnlyCollection<string> Tabs => lists.Keys;

    /// <summary>All of a tab, offered or not.</summary>
    public T[] this[string tab] => lists[tab];

    /// <summary>Whether the thing stands in any of the lists, offered or not.</summary>
    public bool Contains(T id) => known.Contains(id);

    /// <summary>What a player may choose from these tabs, joined: each thing once, at its first place.</summary>
    public T[] GetOffered(params string[] tabs) =>
        [.. tabs.SelectMany(tab => lists[tab].Where(id => !notOffered.Contains((tab, id)))).Distinct()];
}
