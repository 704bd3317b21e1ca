namespace Brambletown.Game;

/// <summary>An item that waits to be packed, and the seconds that it has waited.</summary>
public sealed class WaitPackItem(BaseItem item, float time)
{
    public readonly BaseItem item = item;
    public float time = time;
}

/// <summary>
/// What lies on a packer until it is packed. The owner adds in <c>AttachItem</c>, removes in <c>ReleaseAttachItem</c>, and in every
/// frame steps the queue and takes out whoever is due.
/// </summary>
public sealed class PackingQueue
{
    /// <summary>Long enough to change one's mind.</summary>
    const float Wait = 0.6f;

    readonly List<WaitPackItem> waiting = [];

    public bool Contains(BaseItem item) => waiting.FindIndex(entry => entry.item == item) >= 0;

    /// <summary>One that waits already keeps its time.</summary>
    public void Add(BaseItem item)
    {
        if (!Contains(item)) waiting.Add(new(item, 0));
    }

    public void Remove(BaseItem item)
    {
        if (waiting.FindIndex(entry => entry.item == item) is >= 0 and var at) waiting.RemoveAt(at);
    }

    /// <summary>Takes this frame's step.</summary>
    public void Step()
    {
        foreach (var entry in waiting) entry.time += Clock.FrameTime;
    }

    /// <summary>The next one whose time is up, the last to come first. It is out of the queue then.</summary>
    public WaitPackItem? TakeDue()
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var entry = waiting[i];
            if (entry.time <= Wait) continue;
            waiting.RemoveAt(i);
            return entry;
        }
        return null;
    }
}
