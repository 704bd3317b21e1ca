namespace Brambletown.Game;

// Leaving and arriving. A cab gathers speed evenly on its way out, and brakes in the same way on its way in.
public partial class ElevatorItem
{
    public enum Anim { Static, Close, Open, CloseAndChangeScene, SubwayMoveOut, SubwayMoveIn, ElevatorMoveOut, ElevatorMoveIn }

    /// <summary>In seconds: it waits so long behind its shut doors, and then moves for that long.</summary>
    const float PauseTime = 1, RideTime = 5;

    /// <summary>After t seconds they have come this much times t² far.</summary>
    const float SubwayPace = 0.5f, CabPace = 0.4f;

    const int Up = 1, Down = -1;

    /// <summary>The two stops of kind G.</summary>
    const int Studio = 1139, DressingRoom = 1142;

    Node? body, platformTrans;
    float originalBodyY, originalPlatformY;

    /// <summary>Seconds since <see cref="anim"/> began.</summary>
    float animTimer;
    int moveDir;

    public Anim anim { get; private set; }

    /// <summary>The others are simply there when the next place opens.</summary>
    public bool IsSeenArriving => elevatorType >= ElevatorType.D;

    bool MovesVertically => elevatorType >= ElevatorType.E;

    void InitCab()
    {
        if (!MovesVertically) return;
        (body, platformTrans) = (model?.Find("Body"), model?.Find("Platform"));
        (originalBodyY, originalPlatformY) = (body?.LocalPosition.Y ?? 0, platformTrans?.LocalPosition.Y ?? 0);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        if (state == State.Close) item!.SetAllCollidersEnabled(false);
        var starts = elevatorType == ElevatorType.G && !updatePosition && anim is Anim.Static or Anim.Open;
        if (starts && curSceneId is Studio or DressingRoom && LeaveFor(curSceneId == Studio ? DressingRoom : Studio))
        {
            moveDir = DirectionOfTrip();
            Start(Anim.ElevatorMoveOut);
        }
        return true;
    }

    public override bool HasBrought(SceneModel trip) => trip.isElevatorTransfer;

    public override bool Arrive(SceneModel trip)
    {
        if (IsSeenArriving) PlayChangeSceneAnim(trip.elevatorMoveDir);
        else SetState(State.Open);
        return IsSeenArriving;
    }

    /// <summary>It comes in with its doors shut, and frees the touches when it stands.</summary>
    /// <param name="dir">1 if the ride goes up, -1 if it goes down.</param>
    public void PlayChangeSceneAnim(int dir)
    {
        SetState(State.Close);
        if (!IsSeenArriving) return;
        moveDir = dir;
        Start(MovesVertically ? Anim.ElevatorMoveIn : Anim.SubwayMoveIn);
        Travel(-RideTime);
        if (!MovesVertically) Sound(AudioConst.SUBWAY_DRIVE_IN);
    }

    /// <summary>Moves the cab with its riders that far from where it rests.</summary>
    public void SetBodyY(float difVal)
    {
        body.SetLocalY(originalBodyY + difVal);
        platformTrans.SetLocalY(originalPlatformY + difVal);
    }

    void Depart()
    {
        moveDir = DirectionOfTrip();
        Start(elevatorType switch { ElevatorType.D => Anim.SubwayMoveOut, ElevatorType.E => Anim.ElevatorMoveOut, _ => Anim.CloseAndChangeScene });
        if (elevatorType == ElevatorType.D) Sound(AudioConst.SUBWAY_DRIVE_OUT);
        if (state == State.Open)
        {
            doorAnim?.PlayReversed();
            PlayElevatorDoorSound();
            SetAlertorEnabled(false);
        }
        else if (anim == Anim.CloseAndChangeScene) animTimer = DoorTime;
    }

    int DirectionOfTrip() => (elevatorType, curSceneId) switch
    {
        (ElevatorType.E, 66) => changeSceneId == 67 ? Up : Down,
        (ElevatorType.F, 10008) => changeSceneId == 10009 ? Up : Down,
        (ElevatorType.E, 68) or (ElevatorType.F, 10007 or 10010) or (ElevatorType.G, DressingRoom) => Up,
        (ElevatorType.E, 67) or (ElevatorType.F, 10009 or 10011) or (ElevatorType.G, Studio) => Down,
        _ => moveDir,
    };

    void Start(Anim next) => (anim, animTimer) = (next, 0);

    void StepAnim()
    {
        var isLeaving = anim is Anim.SubwayMoveOut or Anim.ElevatorMoveOut;
        if (isLeaving && IsDoorPlaying) return;
        animTimer += Clock.FrameTime;
        if (isLeaving) MoveOut();
        else if (anim is Anim.SubwayMoveIn or Anim.ElevatorMoveIn) MoveIn();
        else if (anim == Anim.CloseAndChangeScene) CloseForTrip();
        else StepDoors();
    }

    void CloseForTrip()
    {
        SlideDoors(1 - animTimer / SlideTime);
        if (elevatorType == ElevatorType.F && animTimer >= SlideTime) Start(Anim.ElevatorMoveOut);
        else if (animTimer >= DoorTime)
        {
            Start(Anim.Static);
            Transfer();
        }
    }

    void MoveOut()
    {
        Travel(MathF.Max(animTimer - PauseTime, 0));
        if (animTimer < PauseTime + RideTime || isTransfer) return;
        // A cab is out of sight by now. The car drives on until the place is gone.
        if (MovesVertically) Start(Anim.Static);
        Transfer();
    }

    void MoveIn()
    {
        Travel(MathF.Min(animTimer - RideTime, 0));
        if (animTimer < RideTime) return;
        Start(Anim.Static);
        TouchLock.Set(false);
        OpenDoor();
    }

    /// <param name="time">Seconds since it has set off; below 0, until it stands.</param>
    void Travel(float time)
    {
        var way = time * MathF.Abs(time);
        if (MovesVertically) SetBodyY(CabPace * moveDir * way);
        else model.SetLocalX(originalModelOffsetX + SubwayPace * way);
    }

    void Transfer() => Transfer(GameEvent.CHANGE_SCENE_BY_ELEVATOR, MovesVertically ? [2, changeSceneId, moveDir] : (object[])[1, changeSceneId]);
}
