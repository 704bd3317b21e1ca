namespace Brambletown.Game;

// The doors, and what follows them: the riders, the call button and the alarm lamp.
public partial class ElevatorItem
{
    public enum State { Open, Close }

    /// <summary>In seconds: the doors slide for so long, and the lift takes no order for that long.</summary>
    const float SlideTime = 1, DoorTime = 1.6f;

    const string AlertorId = "alertor2";

    Node? leftDoor, rightDoor;
    FrameAnimation? doorAnim;
    float closeX, openX;

    /// <summary>It stays open while the doors close for a trip, so that whoever comes back by the map finds them open.</summary>
    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    bool HasFlipBookDoor => elevatorType is ElevatorType.C or ElevatorType.D or ElevatorType.E;

    bool IsDoorPlaying => doorAnim is { isPlaying: true };

    void InitDoors()
    {
        // Kind G has no call button that could open it, if it was saved while it arrived.
        state = elevatorType == ElevatorType.G ? State.Open : (State)CheckedIndex(archiveData.state, count: 2);
        (closeX, openX) = (Params.Key("f1").Number(or: 1.303f), Params.Key("f2").Number(or: 3.3f));
        if (elevatorType == ElevatorType.G) return;
        (leftDoor, rightDoor) = (frontMask?.Find("LeftDoor"), frontMask?.Find("RightDoor"));
        if (HasFlipBookDoor) doorAnim = frontMask?.Find("Door")?.GetComponent<FrameAnimation>();
    }

    /// <summary>What the call button does: opens or closes, unless something moves.</summary>
    public void OCDoor(bool needAudio)
    {
        if (anim != Anim.Static) return;
        if (needAudio) Sound(AudioConst.BTN_1);
        if (state == State.Close) OpenDoor();
        else CloseDoor();
    }

    public void OpenDoor() => MoveDoors(State.Open);

    public void CloseDoor() => MoveDoors(State.Close);

    /// <summary>Without a move or a sound. It is for an arrival: <see cref="ResetState"/> follows, and switches platform and lamp.</summary>
    public void SetState(State val)
    {
        if (state == val) return;
        state = val;
        ShowDoors();
        SwitchRidersAndButton();
    }

    public void SetBtnState(ElevatorButtonItem.State val) =>
        (Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.ELEVATOR_BUTTON) as ElevatorButtonItem)?.SetState(val);

    /// <summary>The lamp hangs in the cab but is an item of the place, and would be seen through the shut doors.</summary>
    public void SetAlertorEnabled(bool val) => (Scene.Instance.GetItemById(AlertorId) as AlertorItem)?.SetModelEnabled(val);

    public void PlayElevatorDoorSound() => Sound(itemData.clickSound, or: elevatorType == ElevatorType.G ? null : AudioConst.ELEVATOR_DOOR);

    void MoveDoors(State to)
    {
        if (anim != Anim.Static || state == to) return;
        state = to;
        Start(to == State.Open ? Anim.Open : Anim.Close);
        if (to == State.Open) doorAnim?.Play(isLoop: false);
        else doorAnim?.PlayReversed();
        PlayElevatorDoorSound();
        SwitchCab();
    }

    void StepDoors()
    {
        var isOpening = anim == Anim.Open;
        SlideDoors(isOpening ? animTimer / SlideTime : 1 - animTimer / SlideTime);
        if (HasFlipBookDoor ? !IsDoorPlaying : animTimer >= (isOpening ? DoorTime : SlideTime)) Start(Anim.Static);
    }

    void ShowDoors()
    {
        SlideDoors(state == State.Open ? 1 : 0);
        if (state == State.Open) doorAnim?.GotoLastFrame();
        else doorAnim?.GotoFirstFrame();
    }

    /// <param name="open">From 0 to 1; more or less counts as these.</param>
    void SlideDoors(float open)
    {
        var x = float.Lerp(closeX, openX, Math.Clamp(open, 0, 1));
        leftDoor.SetLocalX(-x);
        rightDoor.SetLocalX(x);
    }

    void SwitchCab()
    {
        SetPlatformColliderEnable(state == State.Open);
        SetAlertorEnabled(state == State.Open);
        SwitchRidersAndButton();
    }

    void SwitchRidersAndButton()
    {
        SetChildsColliderEnabled(state == State.Open);
        SetBtnState(state == State.Open ? ElevatorButtonItem.State.Open : ElevatorButtonItem.State.Close);
    }
}
