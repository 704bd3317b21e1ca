namespace Brambletown.Game;

/// <summary>
/// A showcase behind light beams. While they pulse, nothing in it can be touched, and whoever tries sets off the alarm lamp that
/// "scriptParams" names. A switch elsewhere puts them out, and the lamp with them. The beams are "Door/Light" in "Front".
/// </summary>
[ScriptType(ItemScriptTypeConst.INFRARED_DOOR), Saves(AttributeName.STATE), Needs("Model/Front/Door/Light")]
public class InfraredDoorItem : BaseItem, IRemoteTarget
{
    /// <summary>Armed, and open.</summary>
    public enum State { Close, Opne }

    const float PulseSpeed = 0.3f, LowestAlpha = 0.4f, HighestAlpha = 0.9f;

    AlphaAnimObjectB lightAnim = null!;

    public State state { get => archiveData.state == (int)State.Opne ? State.Opne : State.Close; private set => archiveData.state = (int)value; }

    bool IsArmed => state == State.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var light = Child("Front/Door/Light");
        lightAnim = light.AddComponent<AlphaAnimObjectB>();
        lightAnim.Init(light, PulseSpeed, LowestAlpha, HighestAlpha);
        SetState(state, needUpdateLampState: false);
    }

    public State GetState() => state;

    public void SetState(State val, bool needUpdateLampState)
    {
        state = val;
        if (IsArmed) lightAnim.Play();
        else lightAnim.Stop();
        SetColliderEnabled(IsArmed);
        SetPlatformColliderEnable(!IsArmed);
        SetChildsColliderEnabled(!IsArmed);
        if (!IsArmed && needUpdateLampState) IsAlarmLampOpen(false);
    }

    /// <summary>Switches the alarm lamp.</summary>
    public void IsAlarmLampOpen(bool val)
    {
        if (Partner<ClickChangerGItem>(itemData.scriptParams) is not { } lamp) return;
        if (val && lamp.GetState() == ClickChangerGItem.State.B) return;
        lamp.SetState(val ? ClickChangerGItem.State.B : ClickChangerGItem.State.A, isInit: false);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Switch) return RemoteAnswer.Ignored;
        SetState(IsArmed ? State.Opne : State.Close, needUpdateLampState: true);
        return IsArmed ? RemoteAnswer.Off : RemoteAnswer.On;
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (!IsArmed) return;
        IsAlarmLampOpen(true);
        Sound(AudioConst.ERROR);
    }

    public override void SetPlatformColliderEnable(bool val)
    {
        if (!val || !IsArmed) base.SetPlatformColliderEnable(val);
    }

    /// <summary>The alarm lamp may stand on it, and can always be touched.</summary>
    public override void SetChildsColliderEnabled(bool val)
    {
        if (val && IsArmed) return;
        base.SetChildsColliderEnabled(val);
        if (val) return;
        foreach (var child in childItems) LetOut(child);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (IsArmed) LetOut(item!);
        return true;
    }

    void LetOut(BaseItem child)
    {
        if (child.itemData.id == itemData.scriptParams) child.SetAllCollidersEnabled(true);
    }
}
