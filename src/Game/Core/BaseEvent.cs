namespace Brambletown.Game;

/// <summary>One event on its way. What it carries (nothing, a value, or an array of them) is written beside its name.</summary>
public sealed class BaseEvent(string eventName, object? parameters = null)
{
    /// <summary>Whose bus it travels on; none on the game's own.</summary>
    public object? sender;

    public string EventName { get; } = eventName;
    public object? Parameters { get; } = parameters;
}

/// <summary>
/// Two handlers are equal when they name the same method of the same object, so a method group made anew unbinds the one
/// that was bound. A lambda that captures something can never be unbound.
/// </summary>
public delegate void EventObjectHandler(BaseEvent evt);
