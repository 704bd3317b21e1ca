namespace Brambletown.Game;

/// <summary>
/// Handlers by event name. A name's handlers are one delegate, which never changes: whoever is calling it goes on with the
/// handlers of that moment, whatever they bind and unbind.
/// </summary>
sealed class EventTable
{
    readonly Dictionary<string, EventObjectHandler?> handlers = [];

    public bool Knows(string eventName) => handlers.ContainsKey(eventName);

    public EventObjectHandler? Find(string eventName) => handlers.GetValueOrDefault(eventName);

    public bool Add(string eventName, EventObjectHandler handler)
    {
        var bound = Find(eventName);
        foreach (var other in Delegate.EnumerateInvocationList(bound))
            if (other == handler) return false;
        handlers[eventName] = bound + handler;
        return true;
    }

    public bool Remove(string eventName, EventObjectHandler handler)
    {
        var bound = Find(eventName);
        var rest = bound - handler;
        if (ReferenceEquals(rest, bound)) return false;
        handlers[eventName] = rest;
        return true;
    }

    public void Clear() => handlers.Clear();
}
