using System.Collections;

namespace Brambletown.Engine;

/// <summary>A list to read. Walking over it each frame leaves no garbage, as it would behind an interface.</summary>
public readonly struct Listed<T> : IReadOnlyList<T>
{
    readonly List<T> items;

    internal Listed(List<T> items) => this.items = items;

    public int Count => items.Count;

    public T this[int index] => items[index];

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
