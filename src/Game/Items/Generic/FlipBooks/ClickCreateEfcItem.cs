namespace Brambletown.Game;

/// <summary>
/// A confetti cannon: a tap fires the row's effect at "CreatePoint", where it moves along with the item. "scriptParams" may have
/// the seconds that the effect lives, and those until the next shot.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_CREATE_EFC), Silent(Hook.PlayQuicklyClickSound)]
public class ClickCreateEfcItem : BaseItem, IRemoteTarget
{
    Countdown waitTimer;
    float aliveTime, intervalTime;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (aliveTime, intervalTime) = (Params.Number(0, or: 3), Params.Number(1, or: 0));
    }

    public override void LateTick()
    {
        base.LateTick();
        waitTimer.Ends();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanCreate()) return;
        CreateEfc();
        Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    public bool CanCreate() => !waitTimer.IsRunning;

    /// <summary>Without a sound, and also too soon after the last one: ask <see cref="CanCreate"/> first.</summary>
    public void CreateEfc()
    {
        if (itemData.effect == "") return;
        if (model?.Find("CreatePoint") is { } point && EffectManager.Instance.ShowEffect(itemData.effect, point.Position, aliveTime) is { } effect)
        {
            effect.SetParent(point);
            effect.SetLocalZ(0);
        }
        if (intervalTime > 0) waitTimer.Start(intervalTime);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        if (!CanCreate()) return RemoteAnswer.Refused;
        CreateEfc();
        return RemoteAnswer.Done;
    }
}
