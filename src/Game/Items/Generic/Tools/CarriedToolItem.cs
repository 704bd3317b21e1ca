namespace Brambletown.Game;

/// <summary>
/// A tool that meets other items not only under the finger, but also in somebody's hand: when they are dragged about, and when
/// something is dragged against it.
/// </summary>
public abstract class CarriedToolItem : BaseItem
{
    /// <summary>Somebody's hands are met only while its holder is dragged: bystanders would reach for it.</summary>
    public override void OnContactEnter(Collider other)
    {
        base.OnContactEnter(other);
        if (isDrag || !ParentIsCharacter()) return;
        if (parentItem!.isDrag || other.Node.Layer == LayerConst.ITEM) CollisionEnterCheck(other);
    }

    public override void OnParentDrag()
    {
        base.OnParentDrag();
        if (ParentIsCharacter()) SetCollilderTriggerEnabled(true);
    }

    public override void OnParentReleaseDrag()
    {
        base.OnParentReleaseDrag();
        SetCollilderTriggerEnabled(false);
        // No exit comes for what it touches now, and a contact that is still filed isn't reported again.
        ClearColls();
    }
}
