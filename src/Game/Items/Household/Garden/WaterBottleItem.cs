namespace Brambletown.Game;

/// <summary>A bottle that pours while it is carried: the row's <c>dragEfc</c>, in its <c>color</c> unless that is white.</summary>
[ScriptType(ItemScriptTypeConst.WATER_BOTTLE), Needs("Model/DragEfc")]
public class WaterBottleItem : DragEffectItem
{
    const double PouringZ = -0.01;

    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(PouringZ, sortType);
        TintDragEffect();
    }
}
