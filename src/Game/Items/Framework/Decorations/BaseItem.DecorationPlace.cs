namespace Brambletown.Game;

// Where a decoration may stand: on an area of its own kind, and across no border. Elsewhere it hovers.
public partial class BaseItem
{
    /// <summary>For its present spot, as it is dragged.</summary>
    void CheckDIYPlaceArea() => CheckDIYPlaceArea(needFindPlacePoint: false, ignoreLRUDColl: false, needMoveAnim: true, checkNum: 150, checkDif: 0.005f);

    /// <summary>Puts a decoration down where it is, if it may stand there. <see cref="isDIYPlaceSuccess"/> tells what came of it.</summary>
    /// <param name="needFindPlacePoint">Or else on the next spot all around.</param>
    /// <param name="ignoreLRUDColl">Never where it is, but only on a spot around.</param>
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
                isPlaced = CheckDIYPlacePoint(needMoveAnim, checkNum, checkDif);
            }
        }
        SetIsDIYPlaceSuccess(isPlaced);
    }

    /// <summary>Goes to the first spot that suits it: in one direction after the other, and in each from near to far.</summary>
    bool CheckDIYPlacePoint(bool needMoveAnim, int checkNum, float checkDif)
    {
        var start = GetPosition().XY;
        foreach (var dir in checkDirs)
        {
            for (var i = 1; i <= checkNum; i++)
            {
                var point = start + dir * (i * checkDif);
                // The quickest question comes first: there may be thousands of spots.
                if (!IsDIYPlace(point) || IsHitDIYBorder(point) || !PlaceDIYItem(point)) continue;
                point.Y = WithinDIYTransRange(point.Y);
                if (needMoveAnim) MoveToLocalPosition(point.X, point.Y, 3, needInverse: true);
                else
                {
                    SetPosition(point.X, point.Y);
                    ResetArchiveDataPosition();
                }
                return true;
            }
        }
        return false;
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
