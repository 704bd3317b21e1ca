namespace Brambletown.Game;

/// <summary>
/// A lamp whose head swings after the second tap, and stays where the third one stops it. "scriptParams" is its share of
/// light and an angle: the head goes clockwise by twice that, and back.
/// </summary>
[ScriptType(ItemScriptTypeConst.LAMP_D), Needs("Model/Lamp/Light")]
public class LampDItem : ThreeWayLampItem
{
    /// <summary>Radians in a second.</summary>
    const float SwingSpeed = 1.5f;

    Node lamp = null!;
    float animTimer, rotateVal;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lamp = Child("Lamp");
        lightTrans = lamp.Find("Light");
        (lightVal, rotateVal) = (Params.Number(0), Params.Number(1));
        SetState(data.state);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state != State.PlayAnim) return;
        animTimer = (animTimer + SwingSpeed * Clock.FrameTime) % MathF.Tau;
        lamp.SetLocalRotationZ(rotateVal * (MathF.Cos(animTimer) - 1));
    }
}
