namespace Brambletown.Game;

/// <summary>A bottle that pours while it is carried: the row's <c>dragEfc</c>, in its <c>color</c> unless that is white.</summary>
[ScriptType(ItemScriptTypeConst.WATER_BOTTLE), Needs("Model/DragEfc")]
public class WaterBottleItem : BaseItem
{
    const double PouringZ = -0.01;

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        dragEfc.SetObjectActive(true);
    }

    /// <summary>The drops go at once, or they would fall along with the bottle.</summary>
    public override void TouchUp(TouchEventData touchEventData)
    {
        dragEfc.SetObjectActive(false);
        base.TouchUp(touchEventData);
    }

    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(PouringZ, sortType);
        if (itemData.color.WithAlpha(1) != Color.White) TintEffect(dragEfc, itemData.color);
    }
}
