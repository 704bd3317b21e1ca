/*
 * Brushing lasts as long as targetTrigger holds a mouth: entering one starts it, and leaving that
 * mouth or lifting the finger ends it through ResetTarget.
 */
namespace Brambletown.Game;

/// <summary>A toothbrush: before the mouth of a person or a pet, that opens and is brushed, with foam and a scrubbing sound.</summary>
[ScriptType(ItemScriptTypeConst.TOOTH_BRUSH), Silent(Hook.DragEffect | Hook.DragSound)]
public class ToothBrushItem : BaseItem
{
    ItemComponentTrigger? targetTrigger;

    public BaseItem? targetItem => targetTrigger?.owner;

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (collData.trigger is not { type: ItemComponentTrigger.Type.Mouth } mouth || mouth.owner is not IEater) return;
        // The previous mouth has to close before targetTrigger changes, because targetItem is read
        // from it.
        ResetTarget();
        targetTrigger = mouth;
        GameUtil.SetItemMouthOpen(targetItem);
        PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
        PlayDragSound();
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        // If mouth B is entered before A is left, A's late exit no longer matches and B stays
        // open.
        if (collData.trigger != null && collData.trigger == targetTrigger) ResetTarget();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        ResetTarget();
    }

    void ResetTarget()
    {
        if (targetTrigger == null) return;
        // An owner that is gone is skipped, but the sound and foam still stop.
        if (targetItem.IsAlive()) GameUtil.SetItemMouthNormal(targetItem);
        targetTrigger = null;
        StopDragSound();
        StopDragEffect();
    }
}
