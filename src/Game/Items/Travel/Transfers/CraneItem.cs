namespace Brambletown.Game;

/// <summary>
/// A hoist that a lever sends to another place with its load. <c>scriptParams</c>: the kind ("2" if only the wheels move), the side
/// ("B" at the upper end), the container's map id and the other place. Its wheels, "Wheel...", are drawn beside the model.
/// </summary>
[ScriptType(ItemScriptTypeConst.CRANE)]
public class CraneItem : TransferItem, IRemoteTarget
{
    public enum CraneType { A, B }

    /// <summary>The first leaves upward, the second downward.</summary>
    public enum CranePosType { L1, L2 }

    public enum AnimType { None, Transer, UpDown }

    /// <summary>In units and in degrees a second.</summary>
    const float Speed = 0.4f, WheelSpeed = 90;

    const float LeaveTime = 2, ArriveTime = 2.5f, Highest = 8, Deepest = 4;

    CraneType craneType;
    CranePosType cranePosType;
    Node[] wheels = [];
    Stages<AnimType> ride;

    public AnimType animType => ride.Now;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheels = Array.FindAll(Node.GetChildren(), node => node.Name.StartsWith("Wheel", StringComparison.Ordinal));
        craneType = Params.Text(0) == "2" ? CraneType.B : CraneType.A;
        cranePosType = Params.Text(1) == "B" ? CranePosType.L2 : CranePosType.L1;
        (containerLayer, changeSceneId) = (Params.Int(2), Params.Int(3));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animType == AnimType.None) return;
        ride.Step();
        ShowRide();
        if (animType == AnimType.UpDown && ride.Time >= ArriveTime)
        {
            ride.Go(AnimType.None);
            StopDragSound();
        }
        else if (animType == AnimType.Transer && ride.Time >= LeaveTime && !isTransfer)
        {
            Transfer(GameEvent.CHANGE_SCENE_BY_CRANE, changeSceneId);
            StopDragSound();
        }
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Switch) return RemoteAnswer.Ignored;
        if (!CanPlayAnim() || !CanLeaveFor(changeSceneId)) return RemoteAnswer.Refused;
        PlayTranserAnim();
        return RemoteAnswer.On;
    }

    public bool CanPlayAnim() => animType == AnimType.None;

    /// <summary>Leaves, unless it is moving.</summary>
    public void PlayTranserAnim()
    {
        if (CanPlayAnim() && LeaveFor(changeSceneId)) Start(AnimType.Transer);
    }

    public override bool HasBrought(SceneModel trip) => trip.isCraneTransfer;

    public override bool Arrive(SceneModel trip)
    {
        PlayUpDownAnim();
        return false;
    }

    /// <summary>It comes the last bit of the way. The touches are free meanwhile.</summary>
    public void PlayUpDownAnim()
    {
        if (CanPlayAnim()) Start(AnimType.UpDown);
    }

    void Start(AnimType type)
    {
        ride.Go(type);
        ShowRide();
        PlayDragSound();
    }

    void ShowRide()
    {
        var isLeaving = animType == AnimType.Transer;
        foreach (var wheel in wheels) wheel.SetLocalRotationZ((isLeaving ? WheelSpeed : -WheelSpeed) * ride.Time);
        if (craneType != CraneType.A) return;
        var way = Speed * (isLeaving ? ride.Time : MathF.Max(ArriveTime - ride.Time, 0));
        model.SetLocalY(originalModelOffsetY + (cranePosType == CranePosType.L1 ? MathF.Min(way, Highest) : -MathF.Min(way, Deepest)));
    }
}
