namespace Brambletown.Game;

/// <summary>An object that listens to the whole game from its first moment on.</summary>
public abstract class BaseController : EventObject
{
    protected BaseController() => BindGlobalEvents();

    /// <summary>Runs before the constructor of the derived class: bind, and touch nothing else.</summary>
    protected virtual void BindGlobalEvents() { }
}
