namespace Brambletown.Game;

/// <summary>
/// A roller shutter: its "Door" runs between the heights of "Open" and "Close", which are its two shapes as well. While it is up
/// it lets in as much light as <c>scriptParams</c> says. It is a fixture, which doesn't follow a finger.
/// </summary>
[Saves(AttributeName.STATE)]
public class RollingDoorItem : GatedItem
{
    public enum State { Open, Close }

    const float RollTime = 2;

    /// <summary>The clips are named for the roll: it closes as the shutter goes up.</summary>
    const string UpSound = "sound_rolling_door_close", DownSound = "sound_rolling_door_open";

    Node open = null!, close = null!, door = null!;
    float lightVal;
    Countdown roll;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    protected override bool IsShut => state == State.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (open, close, door) = (Child("Open"), Child("Close"), Child("Door"));
        lightVal = Params.Number(or: 0);
        state = (State)CheckedIndex(data.state, count: 2);
        PlaceDoor(progress: 1);
        if (IsShut) ShapeAndSwitch();
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState(state, updateDoorPos: true);
    }

    public override void LateTick()
    {
        if (!roll.IsRunning) return;
        if (roll.Ends()) RemoveAudioPlayer();
        PlaceDoor(roll.Progress);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (roll.IsRunning) return;
        SetState(IsShut ? State.Open : State.Close, updateDoorPos: false);
        PlayAudio(IsShut ? DownSound : UpSound, isLoop: false);
        roll.Start(RollTime);
    }

    public override void DestroySelf()
    {
        IsLightOn(false);
        base.DestroySelf();
    }

    public void SetState(State val, bool updateDoorPos)
    {
        var changes = val != state;
        state = val;
        if (changes) ShapeAndSwitch();
        if (updateDoorPos) PlaceDoor(progress: 1);
        IsLightOn(!IsShut);
    }

    void IsLightOn(bool on)
    {
        if (lightVal <= 0 || IsOnlyShown) return;
        ReportLight(on, lightVal);
    }

    void ShapeAndSwitch()
    {
        SwitchContents();
        FeelLike(IsShut ? close : open);
    }

    void PlaceDoor(float progress) =>
        door.SetLocalY(float.Lerp(open.LocalPosition.Y, close.LocalPosition.Y, IsShut ? progress : 1 - progress));
}
