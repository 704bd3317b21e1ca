namespace Brambletown.Game;

/// <summary>While it is on, the two children of its model go round in opposite directions, like dizzy eyes.</summary>
public class EyeAItem : TapSwitchItem
{
    const float Speed = 60;

    Node? firstEye, secondEye;
    float rotateAngle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (model?.ChildCount != 2) LogBadData("the model should have two children, its eyes");
        (firstEye, secondEye) = (model?.GetChild(0), model?.GetChild(1));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsOn) return;
        rotateAngle = (rotateAngle + Speed * Clock.FrameTime) % 360;
        firstEye.SetLocalRotationZ(rotateAngle);
        secondEye.SetLocalRotationZ(-rotateAngle);
    }

    protected override void Switch(bool on) => IsOn = on;
}
