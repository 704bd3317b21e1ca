namespace Brambletown.Game;

/// <summary>An item that waits to be changed into another one, and the seconds that it has waited.</summary>
public sealed class BurnBoxWaitItem(BaseItem item)
{
    public readonly BaseItem item = item;
    public float time;
}

/// <summary>
/// The children of a vat or an oven that turn into something else after three seconds in it. The owner adds them in
/// <c>AttachItem</c>, removes them in <c>ReleaseAttachItem</c>, and steps the list while it works.
/// </summary>
/// <param name="newId">What an item becomes. The owner's row names it among its <c>changeIds</c>, so that it is loaded.</param>
public sealed class WaitingChanges(Func<BaseItem, string> newId)
{
    const float WaitTime = 3;

    readonly List<BurnBoxWaitItem> waiting = [];

    public bool Contains(BaseItem item) => IndexOf(item) >= 0;

    /// <summary>One that waits already keeps its time.</summary>
    public void Add(BaseItem item)
    {
        if (!Contains(item)) waiting.Add(new(item));
    }

    public void Remove(BaseItem item)
    {
        if (IndexOf(item) is >= 0 and var at) waiting.RemoveAt(at);
    }

    /// <summary>Takes this frame's step. An item that carries others waits until they are taken off.</summary>
    public void Step()
    {
        // From the end: a change removes its own entry, and may append one for what it has made.
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var entry = waiting[i];
            entry.time += Clock.FrameTime;
            if (entry.time > WaitTime && entry.item.childItems.Count == 0) entry.item.ChangeInPlace(newId(entry.item));
        }
    }

    int IndexOf(BaseItem item)
    {
        for (var i = 0; i < waiting.Count; i++)
            if (waiting[i].item == item) return i;
        return -1;
    }
}
