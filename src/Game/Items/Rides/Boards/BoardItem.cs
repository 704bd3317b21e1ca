namespace Brambletown.Game;

/// <summary>Something that is carried while it is empty, and stood on while it isn't carried: skis, a surfboard.</summary>
public abstract class BoardItem : RiddenItem
{
    public override bool CanHoldInHand() => childItems.Count == 0 && base.CanHoldInHand();

    public override bool CanAttatchItem(BaseItem? item) => !IsHeld && !(IsRider(item) && IsOutOfReach) && base.CanAttatchItem(item);

    protected override void OnGetOff(CharacterItem character) => StandAtEase(character);

    protected static void StandAtEase(CharacterItem character)
    {
        character.ChangeHandState(Hand.State.Default);
        character.ChangeLegState(Leg.State.Default);
    }
}
