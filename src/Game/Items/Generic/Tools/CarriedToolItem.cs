namespace Brambletown.Game;

/// <summary>A tool that meets other items not only under the finger, but also when somebody who has it is dragged about.</summary>
public abstract class CarriedToolItem : BaseItem
{
    /// <summary>Whoever has it is being dragged. At any other time it would meet the hands of bystanders, who would reach for it.</summary>
    protected bool IsCarried => !isDrag && parentItem is { isDrag: true } && ParentIsCharacter();

    public override void OnContactEnter(Collider other)
    {
        base.OnContactEnter(other);
        if (IsCarried) CollisionEnterCheck(other);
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
