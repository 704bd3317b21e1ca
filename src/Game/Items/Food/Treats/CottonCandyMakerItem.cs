namespace Brambletown.Game;

/// <summary>Spins sugar while a stick is held to it: its row's <c>dragEfc</c> at "DragEfc", and its <c>dragSound</c>.</summary>
[ScriptType(ItemScriptTypeConst.COTTON_CANDY_MAKER), Silent(Hook.DragEffect | Hook.PlayDragSound)]
public class CottonCandyMakerItem : BaseItem
{
    public void PlayCottonCandyEfc()
    {
        RunDragEffect(on: true);
        PlayDragSound();
    }

    public void StopCottonCandyEfc()
    {
        RunDragEffect(on: false);
        StopDragSound();
    }
}
