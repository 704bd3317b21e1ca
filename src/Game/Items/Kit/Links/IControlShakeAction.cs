namespace Brambletown.Game;

/// <summary>A machine that makes linked items tremble.</summary>
public interface IControlShakeAction
{
    /// <summary>Adds a listener, which is called with the machine whenever it starts (true) or stops (false) shaking.</summary>
    /// <remarks>A method of an item is no longer called once that item is removed.</remarks>
    /// <returns>Whether it shakes now.</returns>
    bool SetCallBackAction(Action<IControlShakeAction, bool> listener);
}
