namespace Brambletown.Game;

/// <summary>
/// A tap switches it on or off, and turns its knob "RotateButton" if it has one. The nodes in "scriptParams" ("Beam|Glow") are
/// seen while it is on, those of the parameter "hide" ("Lid_Cap") while it is off. With the parameter "hos" the row's drag sound
/// runs while it is on.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHOW), Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound)]
public class ClickShowItem : BaseItem, IBtnAction, IRemoteTarget
{
    public enum State { Hide, Show }

    const float TurnTime = 0.5f;

    protected float btnOpenAngle, btnCloseAngle = 90;

    string[] showItems = [], hideItems = [];
    bool hadOpenSound;
    Node? rotateBtn;
    Countdown turn;

    public State state => archiveData.state == (int)State.Show ? State.Show : State.Hide;

    State OtherState => state == State.Show ? State.Hide : State.Show;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        showItems = Params.Split('|').Texts();
        hideItems = Params.Key("hide", '_').Texts();
        hadOpenSound = itemData.parmsKey?.Contains("hos") == true;
        rotateBtn = model?.Find("RotateButton");
        SetState(state, updateBtn: true);
        UpdateDIYHideObjs();
    }

    public State GetState() => state;

    /// <summary>Also called by <see cref="Init"/>, so before the rest of a derived one.</summary>
    /// <param name="val">On or off.</param>
    /// <param name="updateBtn">Puts the knob there at once. Otherwise it is left alone.</param>
    public virtual void SetState(State val, bool updateBtn)
    {
        archiveData.state = (int)val;
        SetItemsVisible(val == State.Show);
        if (hadOpenSound) Hum(itemData.dragSound, on: val == State.Show);
        if (updateBtn) ShowKnob(progress: 1);
    }

    /// <summary>Switches without a sound, and leaves the knob.</summary>
    public void ChangeState() => SetState(OtherState, updateBtn: false);

    public void SetItemsVisible(bool val)
    {
        foreach (var name in showItems) model?.Find(name).SetObjectActive(val);
        foreach (var name in hideItems) model?.Find(name).SetObjectActive(!val);
    }

    /// <summary>Called after the change. Of exactly two sounds the first is for off and the second for on.</summary>
    public void PlayChangeSound() =>
        Sound(itemData.quicklyClickSound, at: itemData.quicklyClickSound is [_, _] ? (int)state : 0, or: AudioConst.BTN_1);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (turn.IsRunning)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        if (rotateBtn != null) turn.Start(TurnTime);
        ChangeState();
        PlayChangeSound();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!turn.IsRunning) return;
        turn.Ends();
        ShowKnob(turn.Progress);
    }

    public virtual void OnBtnDown(BaseItem item)
    {
        ChangeState();
        PlayChangeSound();
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        switch (call.Signal)
        {
            case Remote.Switch:
                ChangeState();
                return state == State.Show ? RemoteAnswer.On : RemoteAnswer.Off;
            case Remote.Pull:
                ChangeState();
                return RemoteAnswer.Done;
            case Remote.Occupy:
                SetState(call.IsOn ? State.Show : State.Hide, updateBtn: false);
                return RemoteAnswer.Done;
            default:
                return RemoteAnswer.Ignored;
        }
    }

    public override void PlayDragSound()
    {
        if (!hadOpenSound) base.PlayDragSound();
    }

    public override void StopDragSound()
    {
        if (!hadOpenSound) base.StopDragSound();
    }

    void ShowKnob(float progress) =>
        rotateBtn.SetLocalRotationZ(float.Lerp(btnCloseAngle, btnOpenAngle, state == State.Show ? progress : 1 - progress));
}
