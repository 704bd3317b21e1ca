namespace Brambletown.Game;

/// <summary>
/// It rocks while it is on, and stays as it leans when it is switched off. "scriptParams" has the angle, the speed in radians a
/// second, and perhaps the child that rocks instead of the model. A flip-book "Anim" in what rocks runs along.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROTATE_C)]
public class RotateCItem : TapSwitchItem
{
    Node? rotateObj;
    FrameAnimation? anim;
    int rotateAngle;
    float rotateSpeed, phase;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var values = Params;
        if (values.IsEmpty) LogBadData("scriptParams should be an angle and a speed", text: " 未配置旋转参数");
        else (rotateAngle, rotateSpeed, rotateObj) = (values.Int(0), values.Number(1), Child(values.Count == 3 ? values.Text(2) : ""));
        anim = rotateObj?.Find("Anim")?.GetComponent<FrameAnimation>();
        IsPlayAnim(IsOn);
    }

    public void IsPlayAnim(bool val)
    {
        IsOn = val;
        if (val) anim?.ContinueLooping();
        else anim?.Stop();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsOn) return;
        phase = (phase + rotateSpeed * Clock.FrameTime) % MathF.Tau;
        rotateObj.SetLocalRotationZ(MathF.Sin(phase) * rotateAngle);
    }

    protected override void Switch(bool on) => IsPlayAnim(on);
}
