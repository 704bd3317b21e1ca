namespace Brambletown.Game;

/// <summary>
/// A coin ride for one person or thing. It goes round a small ellipse to one of its row's <c>dragSound</c>, and finishes its
/// round when it is left. The keys "f1" and "f2" are the half axes.
/// </summary>
[ScriptType(ItemScriptTypeConst.KIDDIE_RIDE_B)]
public class KiddieRideBItem : SpringRideItem
{
    const float UsualHalfAxis = 0.06f, Stretch = 0.1f;

    Vector2 halfAxes;
    float animAngle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        halfAxes = new(Params.Key("f1").Number(or: UsualHalfAxis), Params.Key("f2").Number(or: UsualHalfAxis));
        FindSeat(model?.Find("BackMask"), model?.Find("Platform"));
    }

    protected override void SetState(State val)
    {
        state = val;
        Hum(itemData.dragSound, on: state == State.Shake);
        ShowSeat(Vector2.Zero, springScale: 1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Static && animAngle == 0) return;
        animAngle += MathF.PI * Clock.FrameTime;
        if (animAngle >= MathF.Tau) animAngle = state == State.Shake ? animAngle % MathF.Tau : 0;
        var (sin, cos) = MathF.SinCos(-animAngle);
        ShowSeat(new Vector2(sin, cos) * halfAxes, 1 + Stretch * cos);
    }

    public override bool CanSit(BaseItem item) => childItems.Count == 0 && base.CanSit(item);

    /// <summary>Asked before <see cref="AttachItem"/>, so that what it would refuse falls on to the floor.</summary>
    public override bool CanAttatchItem(BaseItem? item) => childItems.Count == 0 && base.CanAttatchItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex) =>
        childItems.Count == 0 && base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
}
