using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// Renderers in the order in which they are drawn. Only those that have moved are taken out and put in again, so a
/// place at rest is never sorted, and a heap that is dragged about costs what the heap weighs.
/// </summary>
sealed class DrawOrder(Comparison<Renderer> compare)
{
    readonly List<Renderer> placed = [];
    readonly List<Renderer> newcomers = [];

    public ReadOnlySpan<Renderer> All => CollectionsMarshal.AsSpan(placed);

    /// <summary>Those that have moved leave in their old order, which is nearly the new one.</summary>
    public void TakeOutLoose(List<Renderer> to)
    {
        var all = CollectionsMarshal.AsSpan(placed);
        var (kept, from) = (0, 0);
        for (var i = 0; i < all.Length; i++)
        {
            if (!all[i].IsLoose) continue;
            to.Add(all[i]);
            Keep(all, i);
        }
        Keep(all, all.Length);
        placed.RemoveRange(kept, placed.Count - kept);

        // What lies between two of them moves up in one go.
        void Keep(Span<Renderer> all, int end)
        {
            if (kept < from) all[from..end].CopyTo(all[kept..]);
            kept += end - from;
            from = end + 1;
        }
    }

    public void Add(Renderer renderer)
    {
        var at = newcomers.Count;
        if (at > 0 && compare(newcomers[^1], renderer) > 0) at = PlaceAmongNewcomers(renderer);
        newcomers.Insert(at, renderer);
    }

    public void Merge() => Sorted.Merge(placed, newcomers, compare);

    int PlaceAmongNewcomers(Renderer renderer)
    {
        int low = 0, high = newcomers.Count - 1;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (compare(newcomers[middle], renderer) > 0) high = middle;
            else low = middle + 1;
        }
        return low;
    }
}
