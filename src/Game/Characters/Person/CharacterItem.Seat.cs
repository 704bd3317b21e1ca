namespace Brambletown.Game;

// Let go over the drawer, a seat or a bed, somebody goes there.
public partial class CharacterItem
{
    public override void CheckColls()
    {
        if (IsScriptType(ItemScriptTypeConst.CHARACTER))
        {
            if (storageBoxColls.Count > 0)
            {
                Scene.Instance.AttachItemToLayer(this, GameConst.LAYER_STORAGE_BOX);
                CheckDontPutOtherSceneItem();
                return;
            }
            var isSeated = CheckSeats();
            ClearLegTargetList();
            if (isSeated || CheckBeds()) return;
        }
        base.CheckColls();
    }

    /// <summary>The left leg knows better: the right one is only asked if the left one touches no seat.</summary>
    bool CheckSeats()
    {
        var leg = leftLeg is { targetList.Count: > 0 } ? leftLeg : rightLeg;
        if (leg == null) return false;
        leg.SortTargetList();
        foreach (var seat in leg.targetList)
            if (SitDownOn(seat)) return true;
        return false;
    }

    bool SitDownOn(BaseItem seat)
    {
        if (!seat.IsAlive() || !seat.CanSit(this) || ContainsChild(seat)) return false;
        if (!seat.AttachItem(this, DepthType.Front, AttachType.Sit, updatePosition: false, attachTypeIndex: -1)) return false;
        var position = GetPosition().XY;
        if (seat.itemData.sitType == ItemData.SIT_TYPE.Point)
        {
            FreeFallLocalPoint(position, new(0, -sitY), rebound: true, needCalEndPoint: false);
            return true;
        }
        var toSeat = new Vector2(0, sitY);
        var found = CheckPlatform(position + toSeat, LayerConst.PLATFORM, seat, seat.GetPlatform(), checkDir: 0, calPlacePoint: true, placeAngle: 0, ignoreStopPA: true);
        var end = found.result ? found.position : (seat.model ?? seat.Node).Position.XY;
        FreeFallLocalPoint(position, end - toSeat, rebound: true, needCalEndPoint: true);
        return true;
    }

    bool CheckBeds()
    {
        var position = GetPosition().XY;
        foreach (var platform in platformColls)
        {
            var bed = platform.item;
            if (!bed.CanLie(this) || !CheckPointInPlatformArea(bed, position, platform, isForce: true)) continue;
            var way = WayToLieOn(bed);
            if (way == AttachType.None || !bed.AttachItem(this, DepthType.Front, way, updatePosition: false, attachTypeIndex: -1)) continue;
            FreeFallLocalPoint(position, GetLyingPlace(way), rebound: true, needCalEndPoint: false);
            return true;
        }
        return false;
    }

    public static AttachType WayToLieOn(BaseItem bed) => bed.itemData.lieType switch
    {
        GameConst.LIE_LEFT => AttachType.LieLeft,
        GameConst.LIE_RIGHT => AttachType.LieRight,
        GameConst.LIE_CENTER => AttachType.LieCenter,
        GameConst.LIE_CENTER_B => AttachType.LieCenterB,
        _ => AttachType.None,
    };

    void OnSeatEnter(BaseItem item, Leg? leg)
    {
        if (!isDrag || isInSBArea) return;
        if (item.CanSit(this))
        {
            leg?.AddTargetItem(item);
            CheckLegState();
        }
        if (item.IsInCollisionField() && !item.IsCharacter()) HitOtherItem(item);
    }

    /// <summary>Held over a seat, they bend their legs.</summary>
    public void CheckLegState()
    {
        if (leftLeg == null || rightLeg == null) return;
        if (leftLeg.targetList.Count + rightLeg.targetList.Count > 0)
        {
            leftLeg.ChangeToReadyToSit();
            rightLeg.ChangeToReadyToSit();
        }
        else
        {
            leftLeg.ChangeToDefault();
            rightLeg.ChangeToDefault();
        }
    }

    public void ClearLegTargetList()
    {
        leftLeg?.targetList.Clear();
        rightLeg?.targetList.Clear();
    }

    public override int CalculateAngle() => attachType switch
    {
        AttachType.LieLeft => 90,
        AttachType.LieRight => -90,
        AttachType.Sit when parentItem?.GetSitAngle() is { } angle => angle,
        _ => base.CalculateAngle(),
    };
}
