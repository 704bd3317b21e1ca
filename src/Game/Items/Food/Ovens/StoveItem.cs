namespace Brambletown.Game;

/// <summary>
/// A tap lights the flames that <c>scriptParams</c> names, and the row's <c>dragSound</c> is heard while they burn. It cooks nothing:
/// the pans and pots on it do that by themselves.
/// </summary>
[Silent(Hook.PlayQuicklyClickSound | Hook.DragSound)]
public abstract class StoveItem : ClickShowItem
{
    public override void SetState(State val, bool updateBtn)
    {
        base.SetState(val, updateBtn: false);
        Hum(itemData.dragSound, on: val == State.Show);
        ShowControls(isLit: val == State.Show);
    }

    /// <summary>Also called by <see cref="ClickShowItem.Init"/>, so before the rest of a derived one.</summary>
    protected abstract void ShowControls(bool isLit);
}
