namespace Brambletown.Game;

/// <summary>
/// A tool on a cable that nobody keeps. It hums while it is held against a patient: somebody's body, or an animal. The one that
/// it has met last is its target.
/// </summary>
[Silent(Hook.DragSound)]
public abstract class ContactToolItem : LinkRopeItem
{
    public BaseItem? targetItem { get; private set; }

    /// <summary>Asked of whoever's body it meets.</summary>
    protected abstract bool CanTreat(BaseItem person);

    /// <summary>For what else happens to the new target. The one before has been left.</summary>
    protected virtual void OnMeet(BaseItem patient) { }

    protected virtual void OnLeave(BaseItem patient) { }

    /// <summary>It touches nobody any more.</summary>
    protected virtual void OnRest() { }

    public override bool CanHoldInHand() => false;

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (IsBody(collData) && CanTreat(collData.item)) Meet(collData.item);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (collData.item.IsAnimal()) Meet(collData.item);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (IsBody(collData) && collData.item == targetItem) Rest();
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        if (collData.item == targetItem && collData.item.IsAnimal()) Rest();
    }

    static bool IsBody(ColliderData contact) => contact.trigger?.type == ItemComponentTrigger.Type.Body;

    void Meet(BaseItem patient)
    {
        Leave();
        targetItem = patient;
        OnMeet(patient);
        PlayDragSound();
    }

    void Leave()
    {
        if (targetItem.IsAlive()) OnLeave(targetItem);
        targetItem = null;
    }

    void Rest()
    {
        if (targetItem is null) return;
        Leave();
        StopDragSound();
        OnRest();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        Rest();
    }

    public override void DestroySelf()
    {
        Rest();
        base.DestroySelf();
    }
}
