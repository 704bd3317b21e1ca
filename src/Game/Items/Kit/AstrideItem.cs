namespace Brambletown.Game;

/// <summary>What is ridden like a horse: the first person on it has the far arm and leg behind it.</summary>
public abstract class AstrideItem : BaseItem
{
    /// <summary>Somebody who comes later doesn't take their place, not even when they have left.</summary>
    public CharacterItem? rideCharacter { get; private set; }

    public override bool NeedCheckRideState() => true;

    public override void CheckRideCharacter() => rideCharacter?.SetHalfSideToBack(toBack: true, isLeft: !IsFrontSide(), targetItem: null);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (rideCharacter != null || item is not CharacterItem person || !person.IsScriptType(ItemScriptTypeConst.CHARACTER)) return true;
        rideCharacter = person;
        CheckRideCharacter();
        OnRiderChange();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item != rideCharacter) return;
        rideCharacter.SetHalfSideToBack(toBack: false, isLeft: false, targetItem: null);
        rideCharacter = null;
        OnRiderChange();
    }

    /// <summary>Called when <see cref="rideCharacter"/> has come or gone.</summary>
    protected virtual void OnRiderChange() { }

    public override void FlipHorizontal(bool turnToFront)
    {
        base.FlipHorizontal(turnToFront);
        CheckRideCharacter();
        depthSystem.SortBaseNode();
    }
}
