namespace Brambletown.Game;

/// <summary>An electric bell: its hammer "Pole" rattles until it is tapped again. A switch elsewhere rings it too, and stays in step.</summary>
[ScriptType(ItemScriptTypeConst.ALARM_BELL), Needs("Model/Pole")]
public class AlarmBellItem : BaseItem, IRemoteTarget
{
    /// <summary>The hammer's angles, in degrees: away from the bell, and on it.</summary>
    const float MIN_ANGLE = -60, MAX_ANGLE = -40;

    /// <summary>Of the swing, in radians a second.</summary>
    const float SwingSpeed = 60;

    Node pole = null!;
    bool isPlayAnim;
    float animTimer;
    ControlItemStateBItem? clrItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Child("Pole");
        pole.SetLocalRotationZ(MIN_ANGLE);
    }

    public void PlayAlarmBell() => Ring(true);

    /// <param name="needChangeClrItem">Puts the switch back, too. Not for a call from that switch.</param>
    public void StopAlarmBell(bool needChangeClrItem)
    {
        Ring(false);
        if (needChangeClrItem && clrItem is { isDestroy: false }) clrItem.OnRemote(new(Remote.Follow, this, IsOn: false));
    }

    public void SetClrItem(ControlItemStateBItem? item) => clrItem = item;

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal == Remote.Link) SetClrItem(call.From as ControlItemStateBItem);
        else if (call.Signal != Remote.Switch) return RemoteAnswer.Ignored;
        else if (call.IsOn) PlayAlarmBell();
        else StopAlarmBell(needChangeClrItem: false);
        return RemoteAnswer.Done;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) StopAlarmBell(needChangeClrItem: true);
        else PlayAlarmBell();
        Sound(AudioConst.BTN_1);
    }

    /// <summary>The end of a drag doesn't silence a bell that rings: both have the same sound.</summary>
    public override void StopDragSound()
    {
        if (!isPlayAnim) base.StopDragSound();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        animTimer = (animTimer + SwingSpeed * Clock.FrameTime) % MathF.Tau;
        pole.SetLocalRotationZ(float.Lerp(MIN_ANGLE, MAX_ANGLE, (MathF.Sin(animTimer) + 1) / 2));
    }

    void Ring(bool on)
    {
        isPlayAnim = on;
        Hum(itemData.dragSound, on);
        pole.SetLocalRotationZ(MIN_ANGLE);
    }
}
