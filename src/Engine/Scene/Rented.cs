namespace Brambletown.Engine;

/// <summary>A list for the time of one walk, so that the tree may change underneath and nothing is allocated.</summary>
readonly struct Rented<T> : IDisposable
{
    static readonly Stack<List<T>> spare = new();

    public readonly List<T> Items;

    Rented(List<T> items) => Items = items;

    public static Rented<T> List() => new(spare.TryPop(out var list) ? list : []);

    public void Dispose()
    {
        Items.Clear();
        spare.Push(Items);
    }
}
