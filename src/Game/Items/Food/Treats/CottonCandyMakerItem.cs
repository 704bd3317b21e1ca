namespace Brambletown.Game;

/// <summary>Spins sugar while a stick is held to it: its row's <c>dragEfc</c> at "DragEfc", and its <c>dragSound</c>.</summary>
[ScriptType(ItemScriptTypeConst.COTTON_CANDY_MAKER), Silent(Hook.DragEffect | Hook.PlayDragSound)]
public class CottonCandyMakerItem : BaseItem
{
    /// <summary>How many are held to it: two fingers can bring two.</summary>
    int sticks;

    public void PlayCottonCandyEfc()
    {
        if (sticks++ > 0) return;
        RunDragEffect(on: true);
        PlayDragSound();
    }

    public void StopCottonCandyEfc()
    {
        if (--sticks > 0) return;
        RunDragEffect(on: false);
        StopDragSound();
    }
}
