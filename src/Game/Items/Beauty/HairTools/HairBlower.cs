namespace Brambletown.Game;

/// <summary>The air of a hair dryer. It ruffles one at a time: somebody's hair, or else a pet's fur.</summary>
/// <param name="dryer">The item that blows.</param>
public sealed class HairBlower(BaseItem dryer)
{
    /// <summary>Nobody dries their own hair.</summary>
    readonly Predicate<ItemComponentTrigger> isOtherHead = slot => slot.IsHeadOfCharacter && slot.owner != dryer.parentItem;

    public BaseItem? targetItem { get; private set; }

    /// <summary>Call it in every frame in which it blows.</summary>
    public void Blow(Area heads, Area pets) =>
        BlowAt(dryer.NearestSlotIn(heads, isOtherHead)?.owner ?? dryer.NearestIn<BaseItem>(pets, GameUtil.IsAnimal));

    public void Stop() => BlowAt(null);

    void BlowAt(BaseItem? item)
    {
        if (item == targetItem) return;
        if (targetItem.IsAlive()) targetItem.StopBlowHairAnim();
        targetItem = item;
        item?.PlayBlowHairAnim(strength: 1);
    }
}
