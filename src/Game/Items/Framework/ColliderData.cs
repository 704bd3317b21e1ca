namespace Brambletown.Game;

/// <summary>Something that a dragged item touches: what of it, whose that is, and the slot where it is one.</summary>
public readonly record struct ColliderData(Collider coll, BaseItem item, ItemComponentTrigger? trigger = null)
{
    public ColliderData(Collider coll, ItemComponentTrigger trigger) : this(coll, trigger.owner, trigger)
    {
    }

    /// <summary>The lower edge, in the world.</summary>
    public float GetItemBottomY() => coll.Bounds.Min.Y;
}
