namespace Brambletown.Game;

/// <summary>A whole ride, which may carry more seats (<see cref="RidePointItem"/>).</summary>
public abstract class MountItem : SaddleItem
{
    public override void CheckRideCharacter()
    {
        foreach (var child in childItems) (child as RidePointItem)?.CheckRideCharacter();
        if (!isNeedFront) base.CheckRideCharacter();
    }

    public override bool CanPlaceCharacter() => ParentCanPlaceCharacter();

    /// <summary>With nothing on it, it turns into one of its row's <c>changeIds</c>, by chance. False if it stays.</summary>
    protected bool ChangeIfEmpty()
    {
        if (!IsNull() || itemData.changeIds is not { Length: > 0 } variants || ChangeInto(Chance.Pick(variants)) is not { } changed) return false;
        changed.depthSystem.SortBaseNode();
        Sound(AudioConst.BTN_1);
        return true;
    }
}
