namespace Brambletown.Game;

/// <summary>A gas bottle for balloons, which takes seven stages. Its hand wheel turns while it blows.</summary>
[ScriptType(ItemScriptTypeConst.BALLOON_MACHINE_B), Needs("Model/RotarySwitch")]
public class BalloonMachineBItem() : BalloonPumpItem(stages: 7, framesPerStage: 8)
{
    const float TurnSpeed = 90;

    Node rotarySwitch = null!;
    float rotatedDegrees;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotarySwitch = Child("RotarySwitch");
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isPlayAnim) rotarySwitch.SetRotationZ(rotatedDegrees += TurnSpeed * Clock.FrameTime);
    }
}
