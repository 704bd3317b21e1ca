namespace Brambletown.Game;

/// <summary>An item that a push button with several targets can press.</summary>
public interface IBtnAction
{
    /// <summary>Called when a finger goes down on a linked button.</summary>
    /// <param name="item">The button.</param>
    void OnBtnDown(BaseItem item);
}
