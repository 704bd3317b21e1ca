namespace Brambletown.Game;

// Where a decoration may stand: on an area of its own kind, and across no border. Elsewhere it hovers.
public partial class BaseItem
{
    /// <summary>For its present spot, as it is dragged.</summary>
    void CheckDIYPlaceArea() => CheckDIYPlaceArea(needFindPlacePoint: false, ignoreLRUDColl: false, needMoveAnim: true, checkNum: 150, checkDif: 0.005f);

    /// <summary>Puts a decoration down where it is, if it may stand there. <see cref="isDIYPlaceSuccess"/> tells what came of it.</summary>
    /// <param name="needFindPlacePoint">Or else on the next spot all around.</param>
    /// <param name="ignoreLRUDColl">Never where it is, but only on a spot around, and where it covers others the least.</param>
    /// <param name="needMoveAnim">It glides there.</param>
    /// <param name="checkNum">How many spots are tried in each direction.</param>
    /// <param name="checkDif">How far they are from each other.</param>
    public void CheckDIYPlaceArea(bool needFindPlacePoint, bool ignoreLRUDColl, bool needMoveAnim, int checkNum, float checkDif)
    {
        var crossesNone = udCollTrans.Count == 0 && lrCollTrans.Count == 0;
        var isPlaced = !ignoreLRUDColl && crossesNone && PlaceDIYItem(GetPosition().XY);
        if (isPlaced)
        {
            ResetArchiveDataPosition();
            // First, or sorting leaves it before everything else.
            isDIYPlaceSuccess = true;
            depthSystem.SortBaseNode();
        }
        else
        {
            ReleaseFromParent();
            if (needFindPlacePoint)
            {
                if (itemData.hadDIYModelRange && GetPosition().Y < 0)
                {
                    SetPositionY(0);
                    UpdateDIYModelY();
                }
                isPlaced = CheckDIYPlacePoint(needMoveAnim, checkNum, checkDif, ignoreLRUDColl ? FindOtherDecorations() : []);
            }
        }
        SetIsDIYPlaceSuccess(isPlaced);
    }

    /// <summary>The room that they take. Only a rug lies below everything else.</summary>
    List<Rect> FindOtherDecorations() =>
    [
        .. from other in Scene.Instance.GetAllItem()
           where other != this && other is { IsDIY: true, isDIYPlaceSuccess: true, coll: not null } && IsRug == other.IsRug
           select other.coll!.Bounds,
    ];

    bool IsRug => itemData.diyType == ItemData.DIY_TYPE.FLOOR;

    /// <summary>
    /// Goes to the first spot that suits it, in one direction after the other, and in each from near to far. If it would cover others
    /// everywhere, it goes where it covers the least of them.
    /// </summary>
    bool CheckDIYPlacePoint(bool needMoveAnim, int checkNum, float checkDif, List<Rect> others)
    {
        var start = GetPosition().XY;
        var (best, least) = (start, float.PositiveInfinity);
        foreach (var dir in checkDirs)
        {
            for (var i = 1; i <= checkNum && least > 0; i++)
            {
                var point = start + dir * (i * checkDif);
                // The quickest question comes first: there may be thousands of spots.
                if (Covers(point, others) is var covered && covered >= least || !IsDIYPlace(point) || IsHitDIYBorder(point) || !PlaceDIYItem(point)) continue;
                (best, least) = (point, covered);
            }
        }
        if (least == float.PositiveInfinity) return false;
        // It has tried others since.
        if (least > 0) PlaceDIYItem(best);
        best.Y = WithinDIYTransRange(best.Y);
        if (needMoveAnim) MoveToLocalPosition(best.X, best.Y, 3, needInverse: true);
        else
        {
            SetPosition(best.X, best.Y);
            ResetArchiveDataPosition();
        }
        return true;
    }

    /// <summary>How much of them it would hide there, or they of it.</summary>
    float Covers(Vector2 point, List<Rect> others)
    {
        if (others.Count == 0 || coll == null) return 0;
        var position = GetPosition().XY;
        // What hangs from the ceiling hangs there wherever the item is.
        var way = new Vector2(point.X, itemData.hadDIYModelRange ? position.Y : WithinDIYTransRange(point.Y)) - position;
        var (box, covered) = (coll.Bounds, 0f);
        box = new(box.Min + way, box.Max + way);
        foreach (var other in others)
        {
            var size = box.Cut(other).Size;
            covered += size.X * size.Y;
        }
        return covered;
    }

    bool IsDIYPlace(Vector2 pos)
    {
        Hits.AllAt(pos, LayerConst.HOUSE_DIY_PLACE_AREA, diyAreas);
        foreach (var area in diyAreas)
            if (!IsOwnPart(area.Node) && (IsDIYGround(area) || GetDIYPlaceHitItem(area) != null)) return true;
        return false;
    }

    /// <summary>
    /// Attaches it to whatever takes it at that point, and else to the ground. The first area of its kind decides, and the item
    /// itself doesn't move.
    /// </summary>
    public bool PlaceDIYItem(Vector2 pos)
    {
        Hits.AllAt(pos, LayerConst.HOUSE_DIY_PLACE_AREA, diyAreas);
        var isOnGround = false;
        foreach (var area in diyAreas)
        {
            if (IsOwnPart(area.Node)) continue;
            if (GetDIYPlaceHitItem(area) is { } host) return PlaceDIYItem(host);
            isOnGround |= IsDIYGround(area);
        }
        if (!isOnGround) return false;
        ReleaseFromParent();
        Scene.Instance.AttachItemToLayer(this, GameConst.LAYER_SCENE);
        return true;
    }

    bool IsDIYGround(Collider area) => itemData.diyType == ItemData.DIY_TYPE.GROUND && area.Node.Name == HouseDIYConst.PA_GROUND;

    /// <summary>Whose area that is, if it is one for such a decoration.</summary>
    BaseItem? GetDIYPlaceHitItem(Collider area)
    {
        var isMine = (itemData.diyType, area.Node.Name) switch
        {
            (ItemData.DIY_TYPE.GROUND, HouseDIYConst.PA_ITEM_GROUND) => true,
            (ItemData.DIY_TYPE.WALL, HouseDIYConst.PA_ITEM_WALL) => true,
            (ItemData.DIY_TYPE.WALL, HouseDIYConst.PA_ITEM_SIDE_WALL) => itemData.canPlaceSideWall,
            (ItemData.DIY_TYPE.FLOOR, HouseDIYConst.PA_ITEM_FLOOR) => true,
            (ItemData.DIY_TYPE.WALL_FRONT, HouseDIYConst.PA_ITEM_WALL_FRONT) => true,
            _ => false,
        };
        return isMine ? OwnerOfPart(area) : null;
    }

    public bool PlaceDIYItem(BaseItem? hitItem)
    {
        if (hitItem == null) return false;
        if (parentItem != hitItem) ReleaseFromParent();
        if (parentItem == null) hitItem.AttachItem(this, hitItem.itemData.placeDIYSortType, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        return parentItem == hitItem;
    }

    public void SetIsDIYPlaceSuccess(bool val)
    {
        isDIYPlaceSuccess = val;
        if (!val) ReleaseFromParent();
        SetDragFloatAnim(val ? DragFloatAnimType.Static : DragFloatAnimType.Float);
        stopIPA.SetObjectActive(val);
        stopCPA.SetObjectActive(val);
        UpdateDIYState();
    }

    /// <summary>
    /// A step of <see cref="LateTick"/>: shows at every moment of a drag whether a decoration would stay where it is. Not called
    /// at rest.
    /// </summary>
    public virtual void LateUpdateCheckDIYPlace()
    {
        if (!isDrag || !isDIYModel) return;
        if (IsDIY) CheckDIYPlaceArea();
        else if (itemData.diyModelDrag) UpdateDIYState();
    }
}
