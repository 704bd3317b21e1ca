namespace Brambletown.Game;

/// <summary>
/// The vault at the left end of a place. When every key box that its scriptParams name holds a key, a gate rises, the door behind
/// it swings open, and the view can go on to the left. It never shuts again.
/// </summary>
[ScriptType(ItemScriptTypeConst.TREASURE_A), Silent(Hook.DragSound), Needs("Model/Front/Door1", "Model/Front/Door2")]
public class TreasureAItem : VaultItem
{
    const float doorCloseVal = -0.73f, doorOpenVal = 10.18f, RiseTime = 4;

    /// <summary>The left edge of what can be seen.</summary>
    const float ShutBorder = 16.22f, OpenBorder = 0;

    Node door1 = null!;
    FrameAnimation door2 = null!;
    List<TreasureKeyBoxAItem> keyBoxList = [];
    Countdown rise;

    /// <summary>The state is open as soon as the gate moves, so that a save doesn't leave it shut with all its keys in.</summary>
    protected override bool IsShut => base.IsShut || rise.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (door1, door2) = (Child("Front/Door1"), Child<FrameAnimation>("Front/Door2"));
        PlaceDoors();
    }

    public override void ResetState()
    {
        base.ResetState();
        keyBoxList = FindLocks<TreasureKeyBoxAItem>();
        foreach (var box in keyBoxList) box.SetTreasure(this);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!rise.IsRunning) return;
        var isUp = rise.Ends();
        door1.SetLocalY(float.Lerp(doorCloseVal, doorOpenVal, rise.Progress));
        if (!isUp) return;
        door2.Play(isLoop: false);
        SetState(State.Open, update: false);
        Sound(AudioConst.TREASURE_DOOR_1_2);
    }

    public override void SetState(State val, bool update)
    {
        rise.Stop();
        base.SetState(val, update);
        if (!IsOnlyShown) CameraManager.Instance.SetBorderLeft(IsShut ? ShutBorder : OpenBorder);
    }

    public void CheckIsOpen()
    {
        if (keyBoxList.TrueForAll(box => !box.IsNull())) OpenDoor();
    }

    public void OpenDoor()
    {
        if (state == State.Open) return;
        state = State.Open;
        rise.Start(RiseTime);
        Sound(AudioConst.TREASURE_DOOR_1_1);
    }

    protected override void PlaceDoors()
    {
        door1.SetLocalY(IsShut ? doorCloseVal : doorOpenVal);
        PlaceDoor(door2);
    }
}
