namespace Brambletown.Game;

/// <summary>Its drag effect doesn't fade when the finger lifts: it is gone at once.</summary>
public class DragEffectItem : BaseItem
{
    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        dragEfc.SetObjectActive(true);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        // Before the base, which forgets the effect.
        dragEfc.SetObjectActive(false);
        base.TouchUp(touchEventData);
    }
}
