namespace Brambletown.Game;

/// <summary>An item that waits to be packed.</summary>
public sealed class WaitPackItem(BaseItem item) : WaitingItem(item);

/// <summary>What lies on a packer until it is packed. In every frame the owner steps it, and takes out whoever is due.</summary>
public sealed class PackingQueue : WaitingItems<WaitPackItem>
{
    /// <summary>Long enough to change one's mind.</summary>
    const float Wait = 0.6f;

    /// <summary>Takes this frame's step.</summary>
    public void Step()
    {
        foreach (var entry in waiting) entry.time += Clock.FrameTime;
    }

    /// <summary>The next one whose time is up, the last to come first. It is out of the queue then.</summary>
    public WaitPackItem? TakeDue()
    {
        if (waiting.FindLastIndex(static entry => entry.time > Wait) is not (>= 0 and var at)) return null;
        var due = waiting[at];
        waiting.RemoveAt(at);
        return due;
    }

    protected override WaitPackItem Entry(BaseItem item) => new(item);
}
