namespace Brambletown.Game;

/// <summary>An object with a bus of its own: others bind to what happens to it, and it fires.</summary>
public class EventObject(string name = "EventObject")
{
    readonly EventTable events = new();

    public string Name { get; private set; } = name;

    /// <summary>False when the handler was bound already.</summary>
    public bool Bind(string eventName, EventObjectHandler handler) => events.Add(eventName, handler);

    /// <summary>False when the handler was not bound. The name stays known without any handler.</summary>
    public bool UnBind(string eventName, EventObjectHandler handler) => events.Remove(eventName, handler);

    /// <summary>
    /// Calls those that are bound at this moment, in their order. If one fails, the others are not called and the failure
    /// reaches whoever fired. False when nobody ever bound to the name.
    /// </summary>
    public bool Fire(BaseEvent evt)
    {
        if (!events.Knows(evt.EventName)) return false;
        evt.sender = this;
        events.Find(evt.EventName)?.Invoke(evt);
        return true;
    }

    public bool HasEvent(string eventName) => events.Knows(eventName);

    /// <summary>Where an object starts its work, for those that don't in their constructor.</summary>
    public virtual void Init() { }

    /// <summary>Lets go of all handlers.</summary>
    public virtual void Destroy()
    {
        events.Clear();
        Name = "";
    }
}
