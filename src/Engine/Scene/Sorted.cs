namespace Brambletown.Engine;

/// <summary>For lists that stay in their order while members come and go.</summary>
static class Sorted
{
    /// <summary>Takes over newcomers, which are in order too. Each goes behind its equals.</summary>
    public static void Merge<T>(List<T> members, List<T> newcomers, Comparison<T> compare)
    {
        if (newcomers.Count == 0) return;
        // From the back, so that nothing is copied elsewhere; newcomers mostly belong at the end.
        var old = members.Count - 1;
        members.AddRange(newcomers);
        for (int next = newcomers.Count - 1, to = members.Count - 1; next >= 0; to--)
            members[to] = old >= 0 && compare(members[old], newcomers[next]) > 0 ? members[old--] : newcomers[next--];
        newcomers.Clear();
    }
}
