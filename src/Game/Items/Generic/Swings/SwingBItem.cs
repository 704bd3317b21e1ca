namespace Brambletown.Game;

/// <summary>
/// A pendulum, "RotateObj": a tap starts it, and the next one brings it back to the middle. "scriptParams" has its degrees to each
/// side and its radians a second.
/// </summary>
[ScriptType(ItemScriptTypeConst.SWING_B), Saves(AttributeName.STATE)]
[Needs("Model/RotateObj")]
public class SwingBItem : BaseItem
{
    Node rotateObj = null!;
    float swingRotate = 25, speed = 2;
    float phase, angle;

    public bool isSwing { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateObj = Child("RotateObj");
        if (Params.Count == 2) (swingRotate, speed) = (Params.Number(0, or: swingRotate), Params.Number(1, or: speed));
        else LogBadData("scriptParams should be an angle and a speed", text: " 配置错误!");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!isSwing && angle != 0) return;
        (isSwing, phase) = (!isSwing, 0);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isSwing) angle = swingRotate * MathF.Sin(phase = (phase + speed * Clock.FrameTime) % MathF.Tau);
        else if (angle != 0) MathUtil.Lerp(ref angle, 0, MathF.Abs(2 * swingRotate * speed));
        else return;
        rotateObj.SetLocalRotationZ(angle);
    }
}
