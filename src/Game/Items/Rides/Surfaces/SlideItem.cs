namespace Brambletown.Game;

/// <summary>
/// Whatever is put on it slides down to "EndPoint", and pushes off what is still there. <c>scriptParams</c> are the
/// <see cref="SlidePath"/> and the direction: "14,left". With the key "needAction" people cheer on it, and "lw" is the width of the
/// widest thing that it takes.
/// </summary>
[ScriptType(ItemScriptTypeConst.SLIDE), Needs("Model/Platform")]
public class SlideItem : RideSurfaceItem, ISlide
{
    /// <summary>Whoever is nearer than this to the end of their ride has arrived.</summary>
    const float Almost = 0.001f;

    /// <summary>Null for bad data: nobody is started then.</summary>
    SlidePath? path;
    bool isSlideLeft, needAction;
    float limitWidth;
    Node? endPoint;

    protected override MoveAnimType Motion => MoveAnimType.Slide;

    /// <summary>The player may have turned it round in a house.</summary>
    int Side => isSlideLeft == IsWorldFrontSide() ? -1 : 1;

    Vector2 End => (endPoint ?? Node).Position.XY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        path = Params.Count == 2 ? SlidePath.Of(Params.Int(0)) : null;
        if (path == null) LogBadData("scriptParams should be a path from 1 to 17 and a direction", text: " 配置错误");
        isSlideLeft = Params.Has("left");
        needAction = Params.Key("needAction").Exists;
        limitWidth = Params.Key("lw").Number(or: 0);
        endPoint = model?.Find("EndPoint");
    }

    public override bool CanPlaceItem(BaseItem? item) => !(limitWidth > 0 && item?.GetWidth() > limitWidth) && base.CanPlaceItem(item);

    /// <summary>Where on the path a rider begins that is so far above the end point.</summary>
    public virtual float CalStartX(BaseItem child, float difY) => path?.StartOffset(difY, child.GetLocalPosition().X) ?? 0;

    public override Vector2 GetSlidePoint(float startMoveX, float startMoveY, Vector2 targetPoint, float startSlideX, float startSlideY, float moveTime) =>
        path?.PointAt(new(new(startMoveX, startMoveY), targetPoint, Side, startSlideX), moveTime) ?? targetPoint;

    public bool IsArrive(float newX, float newY, Vector2 moveEndPoint) => path?.HasArrived(new(newX, newY), moveEndPoint, Side) ?? true;

    public float ArriveCalculateX(float newX, Vector2 moveEndPoint) => path?.LandingX(newX, moveEndPoint) ?? newX;

    public float ArriveCalculateY(float newY, Vector2 moveEndPoint) => path?.LandingY(newY, moveEndPoint) ?? newY;

    public void Arrive(BaseItem item)
    {
        if (path == null) return;
        var at = item.GetPosition().XY;
        if (path.DropsBelow is { } below) LetFall(item, new(at.X, path.ExitY(at.Y, End) - below));
        else MakeRoom(item, Side);
    }

    protected override void OnGetOn(BaseItem item, bool isRestored)
    {
        item.IsWaitSlide = path != null;
        Cheer(item, true);
    }

    protected override void OnGetOff(BaseItem item)
    {
        item.IsWaitSlide = false;
        item.slideItem = null;
        Cheer(item, false);
    }

    protected override bool IsWaiting(BaseItem child) => child.IsWaitSlide;

    protected override void SetOff(BaseItem child)
    {
        var at = child.GetPosition().XY;
        if (HasArrived(at))
        {
            child.IsWaitSlide = false;
            Arrive(child);
            return;
        }
        var height = at.Y - End.Y;
        child.StartSlide(End, CalStartX(child, height), height, this);
    }

    /// <summary>After loading, most have. Another ride, however short, would take them on a little at each visit.</summary>
    bool HasArrived(Vector2 at)
    {
        var landing = new Vector2(ArriveCalculateX(at.X, End), ArriveCalculateY(at.Y, End));
        return IsArrive(landing.X, landing.Y, End) && Vector2.Distance(at, landing) < Almost;
    }

    void Cheer(BaseItem item, bool on)
    {
        if (!needAction || !item.IsScriptType(ItemScriptTypeConst.CHARACTER) || item is not CharacterItem character) return;
        character.ChangeHandState(on ? Hand.State.LiftUp : Hand.State.Default);
        character.ChangeFaceAnimation(on ? Face.State.KeepHappy : Face.State.Default, isForceChange: true);
    }
}
