namespace Brambletown.Game;

/// <summary>What lists can't do by themselves.</summary>
public static class ListUtil
{
    /// <summary>
    /// Sorts in place and without garbage; unlike <see cref="List{T}.Sort()"/>, it leaves equal members in their order. It is
    /// quick for lists that are short or nearly sorted.
    /// </summary>
    public static void StableSort<T>(this List<T> list, Comparison<T> compare)
    {
        for (var i = 1; i < list.Count; i++)
        {
            var member = list[i];
            var at = i;
            for (; at > 0 && compare(list[at - 1], member) > 0; at--) list[at] = list[at - 1];
            list[at] = member;
        }
    }
}
