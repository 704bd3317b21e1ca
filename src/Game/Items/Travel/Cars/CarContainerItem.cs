/*
 * Remembers the car attached last and passes the holder's own touches on to it, so that a press
 * starts the car's drag effect, a move rolls its tyres and a release stops the effect.
 */
namespace Brambletown.Game;

/// <summary>Carries a car. For as long as a finger is on the holder, that car's tyres spin and its exhaust puffs.</summary>
[ScriptType(ItemScriptTypeConst.CAR_CONTAINER)]
public class CarContainerItem : BaseItem
{
    public CarItem? targetCar { get; private set; }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        // Reached only once the base has accepted the item; a second car replaces the first, other
        // items change nothing.
        if (item is CarItem car) targetCar = car;
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        if (item == targetCar) targetCar = null;
        base.ReleaseAttachItem(item);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        targetCar?.PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        // The car's own TouchMove rolls the tyres only while the car itself is dragged, so the
        // holder must ask for the step.
        targetCar?.UpdateTyreRotate();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        targetCar?.StopDragEffect();
    }

    public override void UpdateDragPosition(Vector2 dragPosition, Vector2 dragDifVal, double z) =>
        base.UpdateDragPosition(dragPosition, dragDifVal, Road.DragDepth(this, z));

    /// <summary>
    /// The road can only add a yes during a drag; otherwise the base decides.
    /// </summary>
    public override bool CanUpdateZ() => isDrag && Road.NeedForceSetPositionZ(this) || base.CanUpdateZ();
}
