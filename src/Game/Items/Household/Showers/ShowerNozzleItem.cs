namespace Brambletown.Game;

/// <summary>
/// A shower that a tap turns on and off, on its "Btn" if it has one. Every child with "Switch" in its name makes a quarter
/// turn. A handle on the wall may link itself, and the two then stay in step.
/// </summary>
[ScriptType(ItemScriptTypeConst.SHOWER_NOZZLE)]
public class ShowerNozzleItem : ShowerItem, IRemoteTarget
{
    const float OPEN_ANGLE = 90;

    Node[] switchTransList = [];
    Node? btn;
    Countdown turn;
    ControlItemStateDItem? clrItem;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        switchTransList = [.. Child("").Children.Where(child => child.Name.Contains("Switch"))];
        btn = OptionalButton();
        SetState(StateOf(data.state == (int)State.Open), updateRotation: true);
    }

    public bool IsOpen() => state == State.Open;

    public bool CanChange() => !turn.IsRunning;

    public void SetControlItem(ControlItemStateDItem? handle) => clrItem = handle;

    /// <param name="val">The one that it has already changes nothing.</param>
    /// <param name="updateRotation">Puts the switches there at once. Otherwise they are left alone.</param>
    public void SetState(State val, bool updateRotation)
    {
        if (val == state) return;
        archiveData.state = (int)(state = val);
        RunWater(IsOpen());
        if (updateRotation) ShowTurn(progress: 1);
    }

    public void ChangeState()
    {
        SetState(StateOf(!IsOpen()), updateRotation: false);
        turn.Start(TurnTime);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanChange() || !IsOnButton(btn, touchEventData)) return;
        if (clrItem is { isDestroy: false } && clrItem.OnRemote(new(Remote.Follow, this, IsOn: !IsOpen())) == RemoteAnswer.Refused) return;
        ChangeState();
        Sound(AudioConst.BTN_1);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.From is not ControlItemStateDItem handle) return RemoteAnswer.Ignored;
        switch (call.Signal)
        {
            case Remote.Link:
                SetControlItem(handle);
                SetState(StateOf(call.IsOn), updateRotation: call.IsOn);
                return RemoteAnswer.Done;
            case Remote.Switch:
                if (!CanChange()) return RemoteAnswer.Refused;
                if (call.IsOn != IsOpen()) ChangeState();
                return RemoteAnswer.Done;
            default:
                return RemoteAnswer.Ignored;
        }
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!turn.IsRunning) return;
        turn.Ends();
        ShowTurn(turn.Progress);
    }

    void ShowTurn(float progress)
    {
        foreach (var handle in switchTransList) handle.SetLocalRotationZ(OPEN_ANGLE * (IsOpen() ? progress : 1 - progress));
    }
}
