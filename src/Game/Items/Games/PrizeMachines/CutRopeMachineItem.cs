namespace Brambletown.Game;

/// <summary>
/// A prize hangs on a rope between two blades, and one closing in twenty cuts it. The case around it opens then; once that is
/// empty and shut again, the next of the four <c>createIds</c> is lowered through a hatch.
/// </summary>
[ScriptType(ItemScriptTypeConst.CUT_ROPE_MACHINE_ITEM), Saves(AttributeName.STATE)]
[Needs("Model/Left", "Model/Right", "Model/Line/LineUp", "Model/Line/LineDown", "Model/Door/LeftDoor", "Model/Door/RightDoor")]
[Needs("Model/DropPoint", "Model/CreatePoint", "Model/SwitchPoint", "Model/Platform/Point")]
public partial class CutRopeMachineItem : BaseItem
{
    /// <summary>In B the rope has been cut, and the prize lies in the case.</summary>
    public enum State { A, B }

    public enum CutStateType { Static, Closing, Wait, Opening, WaitCreateRagDollA, WaitCreateRagDollB, CraeteRagDollA, CraeteRagDollB }

    public const string MachineId = "s109gamemachine4", BoxId = "s109gamemachine4a";

    /// <summary>How far each blade travels, and how near to the end of that a closing is decided.</summary>
    const float Offest = 0.195f, NearlyShut = 0.015f;

    const float WaitTime = 1, OpeningTime = 1;

    /// <summary>It cuts once in so many closings.</summary>
    const int Odds = 20;

    Node cutLeft = null!, cutRight = null!, line = null!, lineDown = null!;
    FrameAnimation lineUpAnim = null!, lineDownAnim = null!;
    Stages<CutStateType> stages;
    float leftMinX, rightMaxX, lineDownY;

    /// <summary>How far the blades have closed, and how far they had when they began to open.</summary>
    float closed, closedAtTurn;

    /// <summary>The prize, hanging or fallen.</summary>
    public BaseItem? ragdoll { get; private set; }

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public CutStateType cutStateType => stages.Now;

    CutRopeMachineContainerItem? Box => Partner<CutRopeMachineContainerItem>(BoxId);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (cutLeft, cutRight, line, lineDown) = (Child("Left"), Child("Right"), Child("Line"), Child("Line/LineDown"));
        (lineUpAnim, lineDownAnim) = (Child<FrameAnimation>("Line/LineUp"), Child<FrameAnimation>("Line/LineDown"));
        (leftMinX, rightMaxX, lineDownY) = (cutLeft.LocalPosition.X, cutRight.LocalPosition.X, lineDown.LocalPosition.Y);
        InitSupply();
    }

    public override void ResetState()
    {
        base.ResetState();
        if (state == State.B && ragdoll != null) ragdoll.SetPositionY(DropPoint.Y);
        else if (!IsOnlyShown)
        {
            state = State.A;
            // The prize comes first, or shutting the case would lower one.
            CreateRagdoll(placePoint.Position.XY);
            Box?.ChangeToCloseState();
            Box?.SetIsCanOpenDoor(false);
        }
        line.Active = state == State.A && HadRagdoll();
    }

    public bool CanCut() => state == State.A && cutStateType == CutStateType.Static && Box is { } box && box.IsClose() && !box.IsPlayAnim();

    public bool HadRagdoll() => ragdoll != null;

    public void StartCut()
    {
        if (CanCut()) stages.Go(CutStateType.Closing);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (itemData.createIds?.Contains(item!.itemData.id) == true) ragdoll ??= item;
        ragdoll?.IsHoisted = state == State.A;
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item != ragdoll) return;
        (ragdoll, state, item.IsHoisted) = (null, State.A, false);
        stages.Go(CutStateType.Static);
        SetBlades(0);
        SetDoors(0);
        PutRopeAway();
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (stages.Step())
        {
            case CutStateType.Static:
                return;
            case CutStateType.Closing:
                SetBlades(float.Lerp(closed, Offest, MathF.Min(Clock.FrameTime, 1)));
                if (Offest - closed <= NearlyShut) Snap();
                break;
            case CutStateType.Wait:
                if (stages.Time > WaitTime) stages.Go(CutStateType.Opening);
                break;
            case CutStateType.Opening:
                SetBlades(closedAtTurn * (1 - stages.Progress(OpeningTime)));
                if (stages.Time >= OpeningTime) EndOpening();
                break;
            default:
                StepSupply();
                break;
        }
        // The cut end falls with the prize.
        if (state == State.B && line.Active && ragdoll != null) lineDown.SetLocalY(lineDownY + ragdoll.GetLocalPosition().Y);
    }

    void Snap()
    {
        var isCut = Chance.Range(0, Odds) == 1 && HadRagdoll();
        SetBlades(closedAtTurn = isCut ? Offest : Offest - NearlyShut);
        stages.Go(isCut ? CutStateType.Wait : CutStateType.Opening);
        Sound(isCut ? AudioConst.CUT_ROPE_1 : AudioConst.GAME_MACHINE_2_2);
        if (!isCut) return;
        state = State.B;
        lineUpAnim.Play(isLoop: false);
        lineDownAnim.Play(isLoop: false);
        ragdoll!.FreeFallLocalPoint(ragdoll.GetPosition().XY, DropPoint, rebound: true, needCalEndPoint: true);
        ragdoll.IsHoisted = false;
    }

    void EndOpening()
    {
        stages.Go(CutStateType.Static);
        if (state != State.B) return;
        if (Box is { } box && box.IsClose()) box.ChangeState();
        Box?.SetIsCanOpenDoor(true);
        PutRopeAway();
    }

    void PutRopeAway()
    {
        lineDown.SetLocalY(lineDownY);
        line.Active = false;
    }

    void SetBlades(float by)
    {
        closed = by;
        cutLeft.SetLocalX(leftMinX + by);
        cutRight.SetLocalX(rightMaxX - by);
    }
}
