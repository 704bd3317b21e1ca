namespace Brambletown.Game;

/// <summary>An item that waits until something is done to it, and the seconds that it has waited.</summary>
public abstract class WaitingItem(BaseItem item)
{
    public readonly BaseItem item = item;
    public float time;
}

/// <summary>
/// Those that wait, the first to come before the others. The owner adds them in <c>AttachItem</c> and removes them in
/// <c>ReleaseAttachItem</c>.
/// </summary>
public abstract class WaitingItems<T> where T : WaitingItem
{
    protected readonly List<T> waiting = [];

    public bool Contains(BaseItem item) => IndexOf(item) >= 0;

    /// <summary>One that waits already keeps its time.</summary>
    public void Add(BaseItem item)
    {
        if (!Contains(item)) waiting.Add(Entry(item));
    }

    public void Remove(BaseItem item)
    {
        if (IndexOf(item) is >= 0 and var at) waiting.RemoveAt(at);
    }

    protected abstract T Entry(BaseItem item);

    int IndexOf(BaseItem item)
    {
        for (var i = 0; i < waiting.Count; i++)
            if (waiting[i].item == item) return i;
        return -1;
    }
}
