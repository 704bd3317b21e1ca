namespace Brambletown.Game;

/// <summary>
/// A brush that buzzes: a tap lets "action" run, with the row's drag sound, or freezes it: at its beginning if "scriptParams" says
/// anything. With the parameter "ts" at 1 the hand that holds it trembles along.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_B), Needs("Model/Spine"), Silent(Hook.PlayQuicklyClickSound | Hook.DragSound)]
public class ClickPlaySpineBItem : TapSwitchItem
{
    public enum TakeState { Default, Shake }

    const string ACTION_NAME = "action";

    SkeletalAnimation anim = null!;
    TakeState takeState;
    bool isJump2FirstFrame;

    protected override bool TapSwitches => !isDIYModel;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        takeState = Params.Key("ts").Choice<TakeState>(or: TakeState.Default);
        anim = Child<SkeletalAnimation>("Spine");
        isJump2FirstFrame = !Params.IsEmpty;
        UpdateAnim();
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        CheckTakeState();
    }

    /// <summary>It stands still while a house is being furnished, and runs afterwards.</summary>
    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        IsOn = !val;
        UpdateAnim();
        base.IsDIYModel(val, resetPlaceResult);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        UpdateAnim();
        CheckTakeState();
    }

    void UpdateAnim()
    {
        var trackTime = isJump2FirstFrame ? 0 : anim.State?.GetCurrent(0)?.TrackTime ?? 0;
        if (IsOn) Hum(itemData.dragSound, on: true);
        else StopDragSound();
        if (anim.PlayAnim(ACTION_NAME, loop: true, timeScale: IsOn ? 1 : 0) is not { } entry) return;
        entry.TrackTime = trackTime;
        entry.Event += StateEvent;
    }

    void CheckTakeState()
    {
        if (takeState != TakeState.Shake || parentItem is not CharacterItem takeChar) return;
        if (!IsHeld) return;
        takeChar.SetHandTakeState(attachType == AttachType.LeftHandTake, IsOn ? ItemData.HOLD_HAND_STATE.TakeState3 : ItemData.HOLD_HAND_STATE.Normal);
    }

    /// <summary>Every other "drop", by chance, is heard in place of the running sound.</summary>
    void StateEvent(TrackEntry entry, KeyedEvent keyed)
    {
        if (keyed.name == "drop" && itemData.quicklyClickSound is { Length: > 0 } sounds && Chance.Range(0, 2) == 0)
            PlayAudio(Chance.Pick(sounds), isLoop: false);
    }
}
