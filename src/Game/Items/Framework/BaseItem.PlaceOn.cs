/*
 * CheckPlatforms offers one candidate at a time: water goes to PlaceInWater, other platforms to
 * PlaceOnPlatform, which passes surfaces on to PlaceOnSurface and handles points itself. Each path
 * first asks whether the platform accepts the item, then attaches it through TakePlace, and only
 * then starts the fall or dive. False lets the caller go on to its next candidate. PlaceOnSurface
 * also relies on fullAreas, which DropDown empties before each fall.
 */
namespace Brambletown.Game;

// What happens on the platform that was found: a thing stands on it, hangs from it, floats or sinks.
public partial class BaseItem
{
    /// <summary>Where it will lie on the surface that is just taking it, as it is attached before it falls.</summary>
    Vector2? landing;

    bool PlaceOnPlatform(Vector2 checkPoint, BaseItem platform, Node area, bool isPassed, bool needCheckPlatform)
    {
        // A baby that can't be laid down here is still tried as an ordinary thing below.
        if (IsScriptType(ItemScriptTypeConst.BABY) && CheckBabyPlace(platform)) return true;
        var kind = platform.GetAttachTypeByPlaceAttachType(platform.itemData.placeAttachType);
        var hasRoom = kind switch
        {
            AttachType.PlacePoint => platform.CanPlaceOnPoint(this),
            AttachType.PlaceUpperPoint => platform.CanPlaceOnUpperPoint(this),
            AttachType.PlaceCenterPoint => platform.CanPlaceOnCenterPoint(this),
            _ => platform.CanPlaceOnPlatform(this),
        };
        if (!hasRoom || !platform.CanPlaceItem(this)) return false;
        if (kind == AttachType.Place) return PlaceOnSurface(checkPoint, platform, area, isPassed, needCheckPlatform);
        if (!TakePlace(platform, kind)) return false;
        // The end is an offset from the platform's point, not a place in the world as on a
        // surface.
        FreeFallLocalPoint(platform, GetPlacePointPos(kind));
        return true;
    }

    bool PlaceOnSurface(Vector2 checkPoint, BaseItem platform, Node area, bool isPassed, bool needCheckPlatform)
    {
        var found = FindSurface(checkPoint, platform, area);
        if (!found.result) return false;
        // What stands before this platform gets the item first. With isPassed the call already
        // comes from FindPlacePoint, so asking again would recurse.
        if (!isPassed && FindPlacePoint(checkPoint, found.position, platform, needUpdateState: true, needCheckPlatform)) return true;
        var point = found.position;
        // Checked only now, so that things on the way to a full area still get their chance.
        if (fullAreas.Contains(area)) return false;
        if (!FindSpot(ref point, platform, FindBelow))
        {
            fullAreas.Add(area);
            return false;
        }
        var dives = platform.IsScriptType(ItemScriptTypeConst.WATER_VAT);
        // In ordinary water it rests lower by the water's depth; a vat leaves the point alone, as
        // the dive starts from it.
        if (!dives && platform.IsWaterPlace()) point.Y -= platform.GetPlaceWaterDepth();
        SetArchiveDataPosition(point.X, point.Y);
        landing = point;
        try
        {
            if (!TakePlace(platform, AttachType.Place)) return false;
        }
        finally
        {
            // Cleared even if attaching fails or throws, as it holds only during that call.
            landing = null;
        }
        if (dives) DivingIntoWater(point, platform.LetsRebound);
        else FreeFallLocalPoint(GetPosition().XY, point, platform.LetsRebound, needCalEndPoint: true);
        return true;

        // Keeps to the same platform and area while FindSpot tries other points.
        PlacePointData FindBelow(Vector2 at) => FindSurface(at, platform, area);
    }

    bool PlaceInWater(BaseItem water, ColliderData platform)
    {
        var row = water.itemData;
        if (row.state is not (DEEP_WATER or SHALLOW_WATER) || !water.CanPlaceOnPlatform(this) || !water.CanPlaceItem(this)) return false;
        var found = FindSurface(GetPosition().XY, water, platform.coll.Node);
        // A thing that would only be seen through the edge of the pool doesn't go into it.
        if (!found.result || FindStopPlaceArea(found.position, []) is { } stop && stop.item != water && stop.item.Node.Depth < water.Node.Depth) return false;
        var (point, placeAngle, isDeep) = (found.position, CalculatePlaceAngle(water), row.state == DEEP_WATER);
        CalculateWaterItemHeight(placeAngle);
        if (isDeep) CalculateFloatData(water, point, placeAngle);
        // The distance from landing point to floating height has to survive a move to a free spot.
        // Landing at 2 with floatY 1.5 gives 0.5; if the spot moves to 3, floatY becomes 2.5.
        var draught = isDeep ? point.Y - floatY : 0;
        if (!new SpotInSight(this, water, at => FindSurface(at, water, platform.coll.Node), draught).Find(ref point)) return false;
        if (isDeep) floatY = point.Y - draught;
        waterHeight = isDeep ? point.Y : point.Y + row.underWaterRange;
        SetArchiveDataPosition(point.X, point.Y);
        if (!TakePlace(water, AttachType.Place)) return false;
        var isMute = row.scriptParams.Contains("Mute");
        if (isDeep) FallIntoWater(point, isMute, row.effect);
        else FallIntoShallowWater(point, isMute, row.effect);
        return true;
    }

    /// <summary>Lays a baby into a cot or a pram that lies right under it.</summary>
    public bool CheckBabyPlace(BaseItem bed)
    {
        if (!bed.CanBabyLie(this) || !bed.CanAttatchItem(this) || !bed.CanPlaceOnPlatform(this)) return false;
        var position = GetPosition().XY;
        // One of the bed's own areas must lie under the baby's position; a bed without platforms
        // is refused.
        if (!Hits.AllAt(position, LayerConst.PLATFORM_CHECK_AREA).Exists(area => bed.platforms?.Contains(area.Node) == true)) return false;
        var (kind, angle) = (int)bed.itemData.babyLieType switch
        {
            GameConst.BABY_LIE_LEFT => (AttachType.LieLeftPlace, 90),
            GameConst.BABY_LIE_RIGHT => (AttachType.LieRightPlace, -90),
            GameConst.BABY_LIE_CENTER => (AttachType.LieCenterPlace, 0),
            _ => (AttachType.None, 0),
        };
        if (kind == AttachType.None) return false;
        // In the centre the bed's point decides. At the sides the surface below is sought on this
        // bed alone, and the model's position serves if none is found.
        var end = kind == AttachType.LieCenterPlace ? bed.GetPlacePoint().Position.XY
            : CheckPlatform(position, LayerConst.PLATFORM, bed, bed.GetPlatform(), checkDir: 0, calPlacePoint: true, angle, ignoreStopPA: false)
                is { result: true, position: var found } ? found : (bed.model ?? bed.Node).Position.XY;
        // Tested before attaching, with a lying box for 90 or -90 degrees and an upright one for
        // 0.
        if (coll != null && IsBehindSomebody(bed, RestingBoxAt(end, lies: angle != 0)) || !TakePlace(bed, kind)) return false;
        FreeFallLocalPoint(position, end, rebound: true, needCalEndPoint: true);
        return true;
    }

    /// <summary>
    /// Attaches without updating the position, because the caller's fall brings the item to its end
    /// point.
    /// </summary>
    bool TakePlace(BaseItem platform, AttachType kind) =>
        platform.AttachItem(this, platform.itemData.placeSortType, kind, updatePosition: false, attachTypeIndex: -1);

    /// <summary>The angle at which it would stand there, to find room for it.</summary>
    public int CalculatePlaceAngle(BaseItem parentItem)
    {
        var parent = parentItem.itemData;
        // A set clrChildAngle overrules the angles by placeType; otherwise the first one found
        // counts, and the item's normalAngle comes last.
        if (parent.clrChildAngle) return parent.childAngle;
        return Find(parent.childAngleTyes, itemData.placeType, parent.childAngles) ?? FindAngleOn(parent) ?? itemData.normalAngle;
    }
}
