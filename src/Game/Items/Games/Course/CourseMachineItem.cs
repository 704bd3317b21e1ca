namespace Brambletown.Game;

/// <summary>
/// An obstacle of the course. The start button (<see cref="ChangeStateBtnItem"/>) switches it, and saves for all of them
/// whether they run. What it catches rests on one certain platform: whoever stands elsewhere is safe.
/// </summary>
public abstract class CourseMachineItem : BaseItem
{
    /// <summary>Those that were struck in this stroke, so that each sounds once.</summary>
    protected readonly List<BaseItem> hitedItems = [];

    /// <summary>The phase of its motion, in radians.</summary>
    protected float curVal;

    /// <summary>The depths are sorted once, after this frame's step.</summary>
    protected bool needSort;

    /// <summary>The phase is in the second half of its turn.</summary>
    protected bool isCheckPI;

    readonly List<Collider> colls = [];
    readonly List<BaseItem> caught = [];

    public StateEnum state { get; private set; }

    protected bool IsRunning => state == StateEnum.Open;

    public virtual void UpdateState(StateEnum stateEnum) => state = stateEnum;

    public override void LateTick()
    {
        base.LateTick();
        Step();
        if (needSort) depthSystem.SortBaseNode();
        needSort = false;
    }

    /// <summary>One frame of its motion, also while it is switched off: most take a while to come to rest.</summary>
    protected abstract void Step();

    /// <summary>What rests on the platform with that id and touches the circle. The list is good until the next call.</summary>
    protected List<BaseItem> Catch(CircleCollider circle, string platformId)
    {
        Hits.InCircle(circle.Node.PointToWorld(circle.Offset), circle.Radius, LayerConst.ITEM, colls);
        return RestingOn(platformId);
    }

    /// <summary>The same for a box, turned as its node is.</summary>
    protected List<BaseItem> Catch(BoxCollider box, string platformId)
    {
        var area = Area.Of(box);
        Hits.InBox(area.Center, area.Size, area.Angle, LayerConst.ITEM, colls);
        return RestingOn(platformId);
    }

    List<BaseItem> RestingOn(string platformId)
    {
        caught.Clear();
        foreach (var hit in colls)
            if (OwnerOfModel(hit) is { moveAnimType: MoveAnimType.Static } item && item.parentItem?.itemData.id == platformId && item.CanDrag() && !caught.Contains(item))
                caught.Add(item);
        return caught;
    }

    /// <summary>Sounds only for an item that isn't in the list yet.</summary>
    protected static void Strike(BaseItem item, List<BaseItem> struck, string sound = AudioConst.BUMPER_CAR_HIT)
    {
        if (struck.Contains(item)) return;
        struck.Add(item);
        Sound(sound);
    }

    /// <summary>Moves an item along its platform, where a save will find it. Gives its new position on the platform.</summary>
    protected static Vector2 Push(BaseItem item, float x = 0, float y = 0)
    {
        var from = item.GetPosition();
        item.SetPosition(from.X + x, from.Y + y);
        item.ResetArchiveDataPosition();
        return item.GetLocalPosition().XY;
    }

    /// <summary>It falls onto whatever lies below its own position, or below that height of the world.</summary>
    protected void KnockOff(BaseItem item, float? fromY = null)
    {
        var position = item.GetPosition();
        item.ReleaseFromParent();
        item.DropDown(new(position.X, fromY ?? position.Y), isChosen: false);
        needSort = true;
    }

    /// <summary>Each half of a turn is a stroke of its own.</summary>
    protected void ForgetHitsByHalfTurns()
    {
        if (curVal < (isCheckPI ? MathF.Tau : MathF.PI)) return;
        isCheckPI = curVal < MathF.Tau;
        curVal %= MathF.Tau;
        hitedItems.Clear();
    }
}
