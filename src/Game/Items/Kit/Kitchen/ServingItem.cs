namespace Brambletown.Game;

/// <summary>What tilts and gurgles while it is held to a mouth or a cup: a bottle, a jug. Its kinds differ in how the drink leaves.</summary>
public abstract class ServingItem : BaseItem
{
    const float PourAngle = 30;

    string? pourSound;

    /// <summary>The cup or the drinker that it serves.</summary>
    protected BaseItem? targetItem { get; private set; }

    /// <summary>There is something to pour, and it can get out.</summary>
    protected abstract bool CanServe { get; }

    protected abstract float TiltSpeed { get; }

    /// <summary>False for what is drunk through a straw. Over a cup everything tilts.</summary>
    protected virtual bool TiltsAtMouth => true;

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (CanServe && collData.item is CupItem cup && cup.CanAdd()) Serve(cup, AudioConst.FRUIT_MACHINE, tilts: true);
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        if (collData.item is CupItem && collData.item == targetItem) RecoverNormal();
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (CanServe && DrinkerAt(collData) is { } drinker) Serve(drinker, AudioConst.DRINKING, TiltsAtMouth);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (DrinkerAt(collData) == targetItem) RecoverNormal();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        RecoverNormal();
    }

    public override void DestroySelf()
    {
        ResetTargetItem();
        base.DestroySelf();
    }

    void Serve(BaseItem item, string sound, bool tilts)
    {
        ResetTargetItem();
        SetTargetItem(item);
        if (tilts) RotateToAngle(PourAngle, TiltSpeed);
        Hum(pourSound = sound, on: true);
    }

    protected virtual void SetTargetItem(BaseItem item) => GameUtil.SetItemMouthOpen(targetItem = item);

    void ResetTargetItem()
    {
        if (targetItem.IsAlive()) GameUtil.SetItemMouthNormal(targetItem);
        targetItem = null;
    }

    /// <summary>Ends the serving.</summary>
    protected void RecoverNormal()
    {
        if (targetItem == null) return;
        ResetTargetItem();
        // What was let go is turning already, to its angle in a hand or on a table.
        if (isDrag) RotateToAngle(0, TiltSpeed);
        Hum(pourSound, on: false);
    }

    static BaseItem? DrinkerAt(ColliderData collData) => collData.trigger is { type: ItemComponentTrigger.Type.Mouth } mouth ? mouth.owner : null;
}
