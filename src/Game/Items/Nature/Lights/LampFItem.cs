namespace Brambletown.Game;

/// <summary>
/// A lamp on a hinge. A finger that comes down on "LampCheck" switches it, one on "RotateCheck" turns it to the next of its
/// angles, while "Light" keeps its direction. "scriptParams" is its share of light and the angles, with "|" between them.
/// </summary>
[ScriptType(ItemScriptTypeConst.LAMP_F), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AlwaysState = true)]
[Needs("Model/LampCheck", "Model/RotateCheck")]
public class LampFItem : BaseItem
{
    float lightVal;
    float[] rotateAngles = [];
    Node? lightTrans;
    LampArm arm = null!;

    public bool isOpen => archiveData.state == 1;

    public int rotateIndex => archiveData.intParam1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params is { Count: 2 } values) (lightVal, rotateAngles) = (values.Number(0), values.Piece(1, '|').Numbers());
        else LogBadData("scriptParams should be a share of light and angles");
        lightTrans = model?.Find("Light");
        arm = new(Child(""), lightTrans);
        OnPress("LampCheck", Switch);
        OnPress("RotateCheck", Turn);
        IsOpen(isOpen);
        SetRotateIndex(data.intParam1, apply: true);
    }

    public void IsOpen(bool val)
    {
        archiveData.state = val ? 1 : 0;
        if (lightTrans == null) return;
        lightTrans.Active = val;
        ReportLight(val, lightVal);
    }

    /// <summary>An index beyond the angles is the first. With <paramref name="apply"/> the lamp stands there at once.</summary>
    public void SetRotateIndex(int index, bool apply)
    {
        archiveData.intParam1 = index >= 0 && index < rotateAngles.Length ? index : 0;
        if (apply && rotateAngles.Length > 0) arm.SetAngle(rotateAngles[rotateIndex]);
    }

    void Switch()
    {
        IsOpen(!isOpen);
        Sound(AudioConst.BTN_1);
    }

    void Turn()
    {
        if (arm.IsTurning || rotateAngles.Length == 0) return;
        SetRotateIndex(rotateIndex + 1, apply: false);
        arm.TurnTo(rotateAngles[rotateIndex]);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        arm.Step();
    }

    public override void DestroySelf()
    {
        ReportLight(isLit: false);
        base.DestroySelf();
    }
}
