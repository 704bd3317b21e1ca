namespace Brambletown.Game;

/// <summary>
/// While it is on, it quivers, "Btn" is down, and the skeleton "Spine" loops one of its animations, by chance. The row's drag sound
/// runs meanwhile, and so does its drag effect, which a drag starts and ends too.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHAKE_B), Silent(Hook.DragSound)]
public class ClickShakeBItem : TapSwitchItem
{
    const float TiltTime = 0.033f, LeastTilt = 0.15f, MostTilt = 0.3f;

    SkeletalAnimation? spineAnim;
    Node? btn;
    Metronome tilt;
    int shakeDir = 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spineAnim = model?.Find("Spine")?.GetComponent<SkeletalAnimation>();
        btn = model?.Find("Btn");
        UpdateState();
    }

    public void UpdateState()
    {
        if (!IsOn) spineAnim.StopAnim(isJumpToStart: true);
        else if (spineAnim?.Data?.animations is { Count: > 0 } dances) spineAnim.PlayAnim(Chance.Pick(dances).name, loop: true);
        btn.SetBtnState(IsOn);
        RunDragEffect(IsOn);
        Hum(itemData.dragSound, IsOn);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsOn || !tilt.Every(TiltTime)) return;
        shakeDir = -shakeDir;
        model.SetLocalRotationZ(Chance.Range(LeastTilt, MostTilt) * shakeDir);
    }

    protected override void Switch(bool on)
    {
        if (!on) model.SetLocalXY(originalModelOffsetX, originalModelOffsetY);
        IsOn = on;
        UpdateState();
    }
}
