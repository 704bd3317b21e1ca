namespace Brambletown.Game;

// Nobody comes to rest any more where no finger reaches them, but in towns of older versions some did: they come out.
public sealed partial class Scene
{
    /// <summary>It has to be known already what stands before what.</summary>
    static void BringOut(BaseItem[] all)
    {
        var hidden = new List<BaseItem>();
        foreach (var item in all)
            if (!item.IsDestroy) Try(item, static (item, hidden) => { if (IsShutOff(item)) hidden.Add(item); }, hidden);
        foreach (var item in hidden) Try(item, static (item, _) => ComeOut(item), 0);
    }

    /// <summary>
    /// It could be taken along, but stands behind what stays there, and that gets every finger. What can be pushed or shovelled away
    /// hides nothing for ever.
    /// </summary>
    static bool IsShutOff(BaseItem item)
    {
        const int steps = 5;
        return item is { coll: not null, Node.IsShown: true } && item.CanDrag() && item.ParentIsGround() && !item.InStorageBox()
            && ItemTouchPoint.PointsIn(item.coll.Bounds, steps).All(static point =>
                ItemTouchPoint.TouchedAt(point) is { rail: null } first and not RubbishItem && !first.CanDrag());
    }

    /// <summary>It comes to stand before whatever shuts it off.</summary>
    static void ComeOut(BaseItem item)
    {
        item.ReleaseFromParent();
        item.DropDown(item.GetPosition().XY, needCheckPlatform: false);
        // At once, so that the next one sees who stands there.
        item.StopMoveAnim();
        item.SetLocalPosition(item.archiveData.x, item.archiveData.y);
    }
}
