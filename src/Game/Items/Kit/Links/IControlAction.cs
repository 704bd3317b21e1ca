namespace Brambletown.Game;

/// <summary>A control that other items follow when it opens and closes.</summary>
public interface IControlAction
{
    /// <summary>Adds a listener, which is told whether the control is open now, whenever that changes.</summary>
    void SetCallBackAction(Action<bool> action);
}
