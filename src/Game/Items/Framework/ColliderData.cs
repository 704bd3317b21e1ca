namespace Brambletown.Game;

/// <summary>Something that a dragged item touches.</summary>
public sealed class ColliderData(Collider coll, BaseItem item)
{
    public readonly Collider coll = coll;
    public readonly BaseItem item = item;

    /// <summary>The slot, where one is touched.</summary>
    public readonly ItemComponentTrigger? trigger;

    public ColliderData(Collider coll, ItemComponentTrigger trigger) : this(coll, trigger.owner) => this.trigger = trigger;

    /// <summary>The lower edge of the box, in the world.</summary>
    public float GetItemBottomY() => coll is BoxCollider box ? box.Node.Position.Y + box.Offset.Y - box.Size.Y / 2 : coll.Bounds.Min.Y;
}
