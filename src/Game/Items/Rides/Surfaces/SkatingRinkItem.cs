namespace Brambletown.Game;

/// <summary>
/// Ice, a pitch or a billiard table: what is flicked onto it glides on, and rebounds from the edges. The row's <c>state</c>
/// chooses the outline, and <c>scriptParams</c> 1 the lopsided kind of rink.
/// </summary>
[ScriptType(ItemScriptTypeConst.SKATING_RINK), Needs("Model/Platform")]
public class SkatingRinkItem : RideSurfaceItem, ISkatingRink
{
    public enum PathType { SkatingRink = 1, CollisionField, Billiards, IceSurface1, IceSurface2 }

    PathType pathType = PathType.SkatingRink;
    RinkOutline outline = RinkOutline.Of(PathType.SkatingRink, lineIndex: 0);

    /// <summary>A ball that begins its fall through a pocket is still over the cloth, which must not take it back.</summary>
    BaseItem? pocketed;

    public bool IsCollisionField => pathType == PathType.CollisionField;

    protected override MoveAnimType Motion => MoveAnimType.Skating;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pathType = (PathType)itemData.state;
        outline = RinkOutline.Of(pathType, lineIndex: Params.Int(0, or: 0));
    }

    public PathType GetPathType() => pathType;

    public Vector2 CalculateXRange(float curX, float curY, float leftRange, float rightRange) => outline.XRange(new(curX, curY, leftRange, rightRange));

    public Vector2 CalculateYRange(float curX, float curY, float leftRange, float rightRange) => outline.YRange(new(curX, curY, leftRange, rightRange));

    public float CalculateY(float curX, float curY, float leftRange, float rightRange) => outline.YAtWall(new(curX, curY, leftRange, rightRange));

    /// <summary>Whether it is a ball that has reached a pocket.</summary>
    public bool IsOutOfRange(BaseItem child)
    {
        var at = child.GetLocalPosition();
        return outline.IsInPocket(new(at.X, at.Y, child.skateLeftRange, child.skateRightRange), child.GetWidth());
    }

    public override bool CanPlaceOnPlatform(BaseItem? item) => item != pocketed && base.CanPlaceOnPlatform(item);

    protected override void OnGetOn(BaseItem item, bool isRestored)
    {
        // On a pitch things lie where they land, until somebody kicks them.
        if (isRestored || !item.itemData.canDrag || IsCollisionField || !Enum.IsDefined(pathType)) return;
        item.IsWaitShate = true;
        // The end of a drag gives it its speed. What falls here without a finger must not go on with that of its last glide.
        item.SetSkatingParms(0, 0);
    }

    protected override void OnGetOff(BaseItem item)
    {
        item.IsWaitShate = false;
        item.StopSkating();
    }

    protected override bool IsWaiting(BaseItem child) => child.IsWaitShate;

    protected override void SetOff(BaseItem child) => child.StartSkating(this);

    protected override void WatchRider(BaseItem child)
    {
        if (!IsOutOfRange(child)) return;
        ReleaseAttachItem(child);
        pocketed = child;
        child.DropDown(child.GetPosition().XY, isChosen: false);
        pocketed = null;
    }
}
