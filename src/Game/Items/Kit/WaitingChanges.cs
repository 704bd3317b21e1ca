namespace Brambletown.Game;

/// <summary>An item that waits to be changed into another one.</summary>
public sealed class BurnBoxWaitItem(BaseItem item) : WaitingItem(item)
{
    /// <summary>What the scene couldn't make of it. Asking for that again would only fill the log.</summary>
    internal string? refusedId;
}

/// <summary>
/// The children of a vat or an oven that turn into something else after three seconds in it. The owner steps them while it works.
/// </summary>
/// <param name="newId">What an item becomes. The owner's row names it among its <c>changeIds</c>, so that it is loaded.</param>
/// <param name="seconds">How long an item waits.</param>
/// <param name="change">Makes the change, in place of <see cref="BaseItem.ChangeInPlace"/>, and gives the new item or none.</param>
public sealed class WaitingChanges(Func<BaseItem, string> newId, float seconds = 3, Func<BaseItem, string, BaseItem?>? change = null)
    : WaitingItems<BurnBoxWaitItem>
{
    /// <summary>Takes this frame's step. An item that carries others waits until they are taken off.</summary>
    public void Step()
    {
        // From the end: a change removes its own entry, and may append one for what it has made.
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var entry = waiting[i];
            entry.time += Clock.FrameTime;
            if (entry.time <= seconds || entry.item.childItems.Count > 0) continue;
            var id = newId(entry.item);
            if (id == entry.refusedId) continue;
            if ((change != null ? change(entry.item, id) : entry.item.ChangeInPlace(id)) == null) entry.refusedId = id;
        }
    }

    protected override BurnBoxWaitItem Entry(BaseItem item) => new(item);
}
