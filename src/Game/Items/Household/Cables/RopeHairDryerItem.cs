namespace Brambletown.Game;

/// <summary>A hair dryer on a cable. While it is dragged it ruffles the hair of whoever is before its nozzle, or else a pet's fur.</summary>
[ScriptType(ItemScriptTypeConst.ROPE_HAIR_DRYER)]
public class RopeHairDryerItem : LinkRopeItem
{
    /// <summary>The stream of air, seen from the dryer as it is drawn: its nozzle points to the left.</summary>
    static readonly Vector2 streamCentre = new(-1.6f, 0.96f), streamSize = new(3, 0.5f);

    public BaseItem? targetItem { get; private set; }

    public override void LateTick()
    {
        base.LateTick();
        BlowAt(isDrag ? CheckHitItem() : null);
    }

    BaseItem? CheckHitItem()
    {
        var stream = new Area(GetPosition().XY + streamCentre * new Vector2(IsWorldFrontSide() ? 1 : -1, 1), streamSize);
        return NearestSlotIn(stream, static slot => slot.IsHeadOfCharacter)?.owner ?? NearestIn<BaseItem>(stream, GameUtil.IsAnimal);
    }

    void BlowAt(BaseItem? item)
    {
        if (item == targetItem) return;
        if (targetItem.IsAlive()) targetItem.StopBlowHairAnim();
        targetItem = item;
        item?.PlayBlowHairAnim(strength: 1);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        BlowAt(null);
        base.TouchUp(touchEventData);
    }

    public override void DestroySelf()
    {
        BlowAt(null);
        base.DestroySelf();
    }
}
