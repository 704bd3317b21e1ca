namespace Brambletown.Engine;

/// <summary>
/// Finds the colliders of one layer near a place. Each one is listed in the single cell that holds its middle, so
/// moving it costs next to nothing, and a search looks half a cell further. What is larger than a cell is listed apart.
/// </summary>
sealed class ColliderGrid
{
    const float CellSize = 2;
    const int Columns = 64, Rows = 16;
    const int Large = Columns * Rows;

    /// <summary>What lies further out is in this one: a count up to the largest number would never end.</summary>
    const int LastCell = 1 << 30;

    struct Entry
    {
        public Rect Bounds;
        public Collider? Collider;
        public int Column, Row, Chain, Next, Previous;
    }

    // The cells repeat every 64 columns and 16 rows, so the world has no edge. They hold the first entry of a chain.
    readonly int[] cells = new int[Large + 1];
    Entry[] entries = new Entry[16];
    int used, firstFree = -1;

    public ColliderGrid() => Array.Fill(cells, -1);

    /// <summary>Lists a collider and returns its number here.</summary>
    public int Add(Collider collider)
    {
        var at = firstFree;
        if (at >= 0) firstFree = entries[at].Next;
        else
        {
            at = used++;
            if (at == entries.Length) Array.Resize(ref entries, at * 2);
        }
        entries[at].Collider = collider;
        Place(at, collider.Bounds);
        Link(at);
        return at;
    }

    public void Move(int at)
    {
        ref var entry = ref entries[at];
        var (column, row, chain) = (entry.Column, entry.Row, entry.Chain);
        Place(at, entry.Collider!.Bounds);
        if (entry.Column == column && entry.Row == row && entry.Chain == chain) return;
        Unlink(at, chain);
        Link(at);
    }

    public void Remove(int at)
    {
        Unlink(at, entries[at].Chain);
        entries[at] = new() { Next = firstFree };
        firstFree = at;
    }

    /// <summary>Adds every collider whose bounds overlap the area.</summary>
    public void Find(Rect area, List<Collider> found)
    {
        var reach = new Vector2(CellSize / 2);
        var (left, bottom) = CellOf(area.Min - reach);
        var (right, top) = CellOf(area.Max + reach);
        if (((long)right - left + 1) * ((long)top - bottom + 1) >= used)
        {
            foreach (ref readonly var entry in entries.AsSpan(0, used))
                if (entry.Collider != null && entry.Bounds.Overlaps(area)) found.Add(entry.Collider);
            return;
        }
        FindInCell(Large, 0, 0, area, found);
        for (var row = bottom; row <= top; row++)
            for (var column = left; column <= right; column++) FindInCell(ChainOf(column, row), column, row, area, found);
    }

    void FindInCell(int chain, int column, int row, Rect area, List<Collider> found)
    {
        for (var at = cells[chain]; at >= 0;)
        {
            ref readonly var entry = ref entries[at];
            if (entry.Column == column && entry.Row == row && entry.Bounds.Overlaps(area)) found.Add(entry.Collider!);
            at = entry.Next;
        }
    }

    void Place(int at, Rect bounds)
    {
        ref var entry = ref entries[at];
        entry.Bounds = bounds;
        var size = bounds.Size;
        var fits = size.X <= CellSize && size.Y <= CellSize;
        (entry.Column, entry.Row) = fits ? CellOf(bounds.Center) : (0, 0);
        entry.Chain = fits ? ChainOf(entry.Column, entry.Row) : Large;
    }

    void Link(int at)
    {
        ref var entry = ref entries[at];
        entry.Previous = -1;
        entry.Next = cells[entry.Chain];
        if (entry.Next >= 0) entries[entry.Next].Previous = at;
        cells[entry.Chain] = at;
    }

    void Unlink(int at, int chain)
    {
        var (previous, next) = (entries[at].Previous, entries[at].Next);
        if (previous >= 0) entries[previous].Next = next;
        else cells[chain] = next;
        if (next >= 0) entries[next].Previous = previous;
    }

    static (int Column, int Row) CellOf(Vector2 point)
    {
        var cell = Vector2.Clamp(point / CellSize, new(-LastCell), new(LastCell));
        return ((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y));
    }

    static int ChainOf(int column, int row) => (row & Rows - 1) * Columns + (column & Columns - 1);
}
