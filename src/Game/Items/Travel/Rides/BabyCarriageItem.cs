namespace Brambletown.Game;

/// <summary>
/// A pram, which can be pushed by hand with somebody in it. With "OnlyBaby" in "scriptParams" nothing else is put in, and with
/// "ChildSit" only children sit down.
/// </summary>
[ScriptType(ItemScriptTypeConst.BABY_CARRIAGE)]
public class BabyCarriageItem : BaseItem
{
    Tyres tyres = null!;
    bool isOnlyBaby, isChildSit, isParentDrag;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (isOnlyBaby, isChildSit) = (Params.Has("OnlyBaby"), Params.Has("ChildSit"));
        tyres = new(Child(""));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag || isParentDrag) tyres.Roll();
    }

    public override void OnParentDrag()
    {
        base.OnParentDrag();
        isParentDrag = parentItem?.IsCharacter() == true;
    }

    public override void OnParentReleaseDrag()
    {
        base.OnParentReleaseDrag();
        isParentDrag = false;
    }

    /// <summary>A second finger can take it out of the hand that pushes it.</summary>
    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        isParentDrag = false;
    }

    public override bool CanAttatchItem(BaseItem? item) =>
        (!isOnlyBaby || item?.IsScriptType(ItemScriptTypeConst.BABY) == true) && base.CanAttatchItem(item);

    public override bool CanSit(BaseItem item) => (!isChildSit || item.IsChild()) && base.CanSit(item);

    public override bool CanHoldInHand() => itemData.canHold;
}
