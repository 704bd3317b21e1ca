namespace Brambletown.Game;

/// <summary>An item to which another one reports a value, as a box tells a display how much is left.</summary>
public interface ICallBackAction
{
    /// <summary>Values of a type that it has no use for are ignored: <c>if (data is int count)</c>.</summary>
    /// <param name="item">Who reports.</param>
    /// <param name="data">The value.</param>
    void OnCallBack<T>(BaseItem item, T data);
}
