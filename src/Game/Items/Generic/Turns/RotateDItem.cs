namespace Brambletown.Game;

/// <summary>While it is on, a part goes slowly round, clockwise, and that part's child "Hide" is seen.</summary>
[ScriptType(ItemScriptTypeConst.ROTATE_D), Needs("Model/Rotate")]
public class RotateDItem : TapSwitchItem
{
    const float RotateSpeed = 30;

    Node rotateObj = null!;
    float rotateAngle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateObj = Child("Rotate");
        IsPlayAnim(IsOn);
    }

    public void IsPlayAnim(bool val)
    {
        IsOn = val;
        rotateObj.Find("Hide").SetObjectActive(val);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsOn) rotateObj.SetLocalRotationZ(rotateAngle = (rotateAngle - RotateSpeed * Clock.FrameTime) % 360);
    }

    protected override void Switch(bool on) => IsPlayAnim(on);
}
