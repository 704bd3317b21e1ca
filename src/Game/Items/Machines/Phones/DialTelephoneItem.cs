/*
 * A tap picks a random negative angle, and LateTick turns the wheel there and then back to 0.
 * While rotateAngle is below 0 a turn is running and further taps change nothing.
 */
namespace Brambletown.Game;

/// <summary>A telephone whose dial "Wheel" a tap pulls round; it purrs back.</summary>
[Needs("Model/Wheel")]
public class DialTelephoneItem : BaseItem
{
    const float ROTATE_SPEED = 360, BACK_SPEED = 270;

    Node wheel = null!;
    float rotateVal, rotateAngle;
    bool isBack;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheel = Child("Wheel");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (rotateAngle < 0) return;
        (rotateVal, rotateAngle, isBack) = (0, Chance.Range(-320, -99), false);
        Sound(AudioConst.DIAL_PHONE);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (rotateAngle >= 0) return;
        MathUtil.Lerp(ref rotateVal, isBack ? 0 : rotateAngle, isBack ? BACK_SPEED : ROTATE_SPEED);
        wheel.SetLocalRotationZ(rotateVal);
        // Back at 0, clearing rotateAngle ends the turn and lets the next tap in. Until then,
        // reaching the angle exactly flips isBack.
        if (isBack && rotateVal == 0) rotateAngle = 0;
        else isBack |= rotateVal == rotateAngle;
    }
}
