namespace Brambletown.Game;

/// <summary>
/// A lamp on a pole. A tap on its head switches it; taps on the pole lean it to and fro through its angles, while the head
/// stays upright. "scriptParams" is its share of light, the angles with "|" between them, the one at which it begins (counted
/// from 1), and 1 or -1 for the way in which it goes on.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROTATE_LAMP), Saves(AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2), Needs("Model/Pole/Lamp")]
public class RotateLampItem : SwitchedLampItem
{
    public enum State { Close, Open }

    float[] rotateAngles = [];
    LampArm arm = null!;

    public State state => (State)archiveData.state;

    /// <summary>Counted from 1.</summary>
    public int rotateAngleIndex => archiveData.intParam1;

    int rotateDir { get => archiveData.intParam2; set => archiveData.intParam2 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var lamp = Child("Pole/Lamp");
        lightTrans = lamp.Find("Light");
        arm = new(Child(""), lamp);
        OnTap("Pole", Turn);
        OnTap(lamp, Switch);
        if (Params is { Count: 4 } values)
        {
            (lightVal, rotateAngles) = (values.Number(0), values.Piece(1, '|').Numbers());
            SetRotateAngelIndex(data.intParam1 != 0 ? data.intParam1 : values.Int(2), apply: true);
            if (rotateDir == 0) rotateDir = values.Int(3);
        }
        else LogBadData("scriptParams should be a share of light, angles, the first of them and a direction", "配置错误！");
        SetState(data.state);
    }

    /// <summary>With <paramref name="apply"/> the pole stands there at once.</summary>
    public void SetRotateAngelIndex(int index, bool apply)
    {
        if (rotateAngles.Length == 0) return;
        archiveData.intParam1 = Math.Clamp(index, 1, rotateAngles.Length);
        if (apply) SetPoleAngle(rotateAngles[rotateAngleIndex - 1]);
    }

    public void SetPoleAngle(float degrees) => arm.SetAngle(degrees);

    void Switch()
    {
        if (!arm.IsTurning) ToggleWithEffect();
    }

    /// <summary>At the last angle it turns back at once; at the first one a tap only reverses the direction, and nothing moves.</summary>
    void Turn()
    {
        if (arm.IsTurning || rotateAngles.Length < 2) return;
        var next = rotateAngleIndex + (rotateDir >= 1 ? 1 : -1);
        if (next > rotateAngles.Length) (next, rotateDir) = (rotateAngles.Length - 1, -1);
        else if (next < 1) rotateDir = 1;
        SetRotateAngelIndex(next, apply: false);
        arm.TurnTo(rotateAngles[rotateAngleIndex - 1]);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        arm.Step();
    }
}
