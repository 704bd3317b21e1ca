namespace Brambletown.Game;

/// <summary>A shaker: what it gives off while it is dragged has the row's <c>color</c>. White leaves the effect its own colours.</summary>
[ScriptType(ItemScriptTypeConst.COLOR_DRAG_EFC)]
public class ColorDragEfcItem : BaseItem
{
    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(z, sortType);
        TintDragEffect();
    }
}
