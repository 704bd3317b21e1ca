namespace Brambletown.Game;

/// <summary>The game's own bus, for what concerns everybody. It works like that of an <see cref="EventObject"/>.</summary>
public static class GlobalEventSystem
{
    static EventTable Events => Host.Current.Get<EventTable>();

    public static bool Bind(string eventName, EventObjectHandler handler) => Events.Add(eventName, handler);

    public static bool UnBind(string eventName, EventObjectHandler handler) => Events.Remove(eventName, handler);

    /// <summary>False when nobody is bound to the name at present.</summary>
    public static bool Fire(BaseEvent evt)
    {
        if (Events.Find(evt.EventName) is not { } handlers) return false;
        handlers(evt);
        return true;
    }
}
