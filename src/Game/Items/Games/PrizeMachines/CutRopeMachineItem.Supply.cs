namespace Brambletown.Game;

// The next prize: which one it is, and how it comes down through the hatch.
public partial class CutRopeMachineItem
{
    const float DOOR_CLOSE = 0.365f, DOOR_OPEN = 0.95f, RightDoorOpen = 0.965f;
    const float HoldTime = 0.5f, DoorOpeningTime = 2, LoweringTime = 1 / 0.3f, DoorClosingTime = 1;

    /// <summary>The prize is so much nearer than its rope.</summary>
    const double BeforeRope = 0.00003;

    Node createPoint = null!, switchPoint = null!, placePoint = null!, leftDoor = null!, rightDoor = null!;
    float lineDifY;

    /// <summary>Which of the four prizes a number from 0 to 99 stands for: 49, 30, 20 and 1 in a hundred.</summary>
    public static int PrizeFor(int draw) => draw switch { 0 => 3, < 50 => 0, < 80 => 1, _ => 2 };

    /// <summary>Lowers a new prize, unless the machine is busy, holds one, or has made all that it may.</summary>
    public void PlayCreateRagdollAnim()
    {
        if (cutStateType != CutStateType.Static || !CreateRagdoll(createPoint.Position.XY)) return;
        stages.Go(CutStateType.WaitCreateRagDollA);
        lineUpAnim.GotoFrame(0);
        lineDownAnim.GotoFrame(0);
        line.Active = true;
        Box?.SetIsCanOpenDoor(false);
        Lower(0);
    }

    void InitSupply()
    {
        (createPoint, switchPoint, placePoint) = (Child("CreatePoint"), Child("SwitchPoint"), Child("Platform/Point"));
        (leftDoor, rightDoor) = (Child("Door/LeftDoor"), Child("Door/RightDoor"));
        lineDifY = line.Position.Y - placePoint.Position.Y;
    }

    bool CreateRagdoll(Vector2 at)
    {
        if (HadRagdoll() || !IsBelowLimit) return false;
        if (itemData.createIds is not { Length: 4 } ids)
        {
            LogBadData("createIds should name four prizes", text: " 配置错误！");
            return false;
        }
        if (!AttachItem(Make(at, ids[PrizeFor(Chance.Range(0, 100))]), DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1))
            return false;
        depthSystem.SortBaseNode();
        return true;
    }

    void StepSupply()
    {
        switch (cutStateType)
        {
            case CutStateType.WaitCreateRagDollA:
                Lower(0);
                if (stages.Time >= HoldTime) stages.Go(CutStateType.WaitCreateRagDollB);
                break;
            case CutStateType.WaitCreateRagDollB:
                Lower(0);
                SetDoors(stages.Progress(DoorOpeningTime));
                if (stages.Time >= DoorOpeningTime) stages.Go(CutStateType.CraeteRagDollA);
                break;
            case CutStateType.CraeteRagDollA:
                Lower(stages.Progress(LoweringTime));
                if (stages.Time < LoweringTime) break;
                stages.Go(CutStateType.CraeteRagDollB);
                depthSystem.SortBaseNode();
                break;
            case CutStateType.CraeteRagDollB:
                SetDoors(1 - stages.Progress(DoorClosingTime));
                if (stages.Time >= DoorClosingTime) stages.Go(CutStateType.Static);
                break;
        }
    }

    /// <summary>Puts prize and rope at a share of their way. They pass behind hatch and blades, and then come forward.</summary>
    void Lower(float share)
    {
        var y = float.Lerp(createPoint.Position.Y, placePoint.Position.Y, share);
        var z = (share < 1 && y >= switchPoint.Position.Y ? createPoint : placePoint).Depth;
        ragdoll?.SetPosition(ragdoll.GetPosition().X, y, z - BeforeRope);
        line.Position = new(line.Position.X, lineDifY + y, z);
    }

    void SetDoors(float openness)
    {
        leftDoor.SetLocalX(-float.Lerp(DOOR_CLOSE, DOOR_OPEN, openness));
        rightDoor.SetLocalX(float.Lerp(DOOR_CLOSE, RightDoorOpen, openness));
    }
}
