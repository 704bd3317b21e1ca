/*
 * Keeps somebody who is dragged within the upper floor's rectangle attached to that floor and at
 * their own depth, while outside it they are released and dragged in the usual way.
 */
namespace Brambletown.Game;

// The clock tower has an upper floor that is open to the front: whoever is held there is already inside, behind its railing.
public partial class CharacterItem
{
    const int ClockTower = 1148;
    const string UpperFloor = "s148platform13";
    const float FloorBottom = 3.78f, FloorLeft = 61.33f, FloorRight = 67.72f;

    public override void UpdateDragPosition(Vector2 dragPosition, Vector2 dragDifVal, double z)
    {
        // This tests where they are before the base method applies the new drag position.
        if (!NeedForceSetPositionZ(this))
        {
            ReleaseFromParent();
            base.UpdateDragPosition(dragPosition, dragDifVal, z);
            return;
        }
        if (Scene.Instance.GetItemById(UpperFloor) is { } floor)
        {
            var row = floor.itemData;
            floor.AttachItem(this, row.placeSortType, GetAttachTypeByPlaceAttachType(row.placeAttachType), updatePosition: false, attachTypeIndex: -1);
        }
        else ReleaseFromParent();
        // Their present depth is passed on instead of z, so the drag can't bring them out in front
        // of the railing.
        base.UpdateDragPosition(dragPosition, dragDifVal, Node.Depth);
        ResetArchiveDataPosition();
        depthSystem.SortBaseNode();
    }

    public bool NeedForceSetPositionZ(BaseItem item)
    {
        if (item.IsDIY || Scene.Instance.GetMapId() != ClockTower) return false;
        var position = item.GetPosition();
        // The edges count as inside: X 61.33 passes, 67.73 doesn't. There is no upper limit for Y.
        return position.Y >= FloorBottom && position.X is >= FloorLeft and <= FloorRight;
    }

    public override bool CanUpdateZ() => isDrag && NeedForceSetPositionZ(this) || base.CanUpdateZ();
}
