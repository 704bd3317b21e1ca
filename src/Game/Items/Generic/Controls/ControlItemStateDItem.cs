namespace Brambletown.Game;

/// <summary>
/// The handle of a shower: a tap turns "Btn" and switches the water, and it turns along when the nozzle is tapped. The closed and
/// the open angle may follow the nozzle's id. "State1" and "State2" are only the shapes in which it is felt.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTROL_ITEM_STATE_D), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Btn", "Model/State1", "Model/State2")]
public class ControlItemStateDItem : RemoteControlItem, IRemoteTarget
{
    public enum ItemType { Null, SHOWER_NOZZLE }

    const float TurnTime = 1;

    ItemType itemType;
    Node btn = null!;
    float closeAngle, openAngle = 90;
    Countdown turn;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        itemType = (ItemType)ReadTarget(mayHaveMore: true);
        if (Params.Count > 2) (closeAngle, openAngle) = (Params.Number(2), Params.Number(3, or: openAngle));
        btn = Child("Btn");
        SetState(IsOpen(), needUpdate: true);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (itemType == ItemType.SHOWER_NOZZLE) Send(itemId, new(Remote.Link, this, IsOpen()));
    }

    public bool IsOpen() => archiveData.state == 1;

    public bool CanChange() => !turn.IsRunning;

    /// <param name="isOpen">The new position.</param>
    /// <param name="needUpdate">Puts the handle there at once. Otherwise it is left alone.</param>
    public void SetState(bool isOpen, bool needUpdate)
    {
        archiveData.state = isOpen ? 1 : 0;
        FeelLike(Child(isOpen ? "State2" : "State1"));
        if (needUpdate) ShowTurn(progress: 1);
    }

    /// <summary>Turns to that position, without a sound or a word to the nozzle.</summary>
    public void ChangeState(bool isOpen)
    {
        SetState(isOpen, needUpdate: false);
        turn.Start(TurnTime);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeItemState();
    }

    public void ChangeItemState()
    {
        if (!IsConfigured) return;
        var open = !IsOpen();
        var canAsk = CanChange() && itemType == ItemType.SHOWER_NOZZLE && Partner<BaseItem>(itemId) != null;
        var answer = canAsk ? Send(itemId, new(Remote.Switch, this, open)) : RemoteAnswer.Refused;
        if (IsDone(answer)) ChangeState(open);
        if (answer != null) Sound(IsDone(answer) ? AudioConst.BTN_1 : AudioConst.ERROR);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Follow) return RemoteAnswer.Ignored;
        if (!CanChange()) return RemoteAnswer.Refused;
        if (call.IsOn != IsOpen()) ChangeState(call.IsOn);
        return RemoteAnswer.Done;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!turn.IsRunning) return;
        turn.Ends();
        ShowTurn(turn.Progress);
    }

    void ShowTurn(float progress) => btn.SetLocalRotationZ(float.Lerp(closeAngle, openAngle, IsOpen() ? progress : 1 - progress));
}
