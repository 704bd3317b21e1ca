namespace Brambletown.Game;

/// <summary>
/// A whale that spouts: a tap fires the row's effect at "Efc", and then it needs a rest. "scriptParams" has the seconds of that
/// rest, and may go on with those of the row's drag sound, which otherwise never ends.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_EFC_B), Needs("Model/Efc")]
[Silent(Hook.PlayQuicklyClickSound | Hook.DragSound | Hook.DragEffect)]
public class ClickPlayEfcBItem : BaseItem, IRemoteTarget
{
    Countdown timer, soundTimer;
    float waitTime, soundTime;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (waitTime, soundTime) = (Params.Number(0, or: 0), Params.Number(1, or: 0));
    }

    public override void LateTick()
    {
        base.LateTick();
        timer.Ends();
        if (soundTimer.Ends()) StopDragSound();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (CanPlayEfc()) PlayEfc();
    }

    public bool CanPlayEfc() => !timer.IsRunning;

    /// <summary>Also while it rests: ask <see cref="CanPlayEfc"/> first.</summary>
    public void PlayEfc()
    {
        if (waitTime > 0) timer.Start(waitTime);
        if (soundTime > 0) soundTimer.Start(soundTime);
        PlayQuicklyClickSound();
        PlayDragSound();
        Sound(AudioConst.BTN_1);
        EffectManager.Instance.ShowEffect(itemData.effect, Child("Efc"), waitTime);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        if (!CanPlayEfc()) return RemoteAnswer.Refused;
        PlayEfc();
        return RemoteAnswer.Done;
    }
}
