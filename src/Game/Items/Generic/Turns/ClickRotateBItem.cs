/*
 * A tap draws an angle and starts a countdown, and LateTick poses the part from the countdown's
 * progress until it ends.
 */
namespace Brambletown.Game;

/// <summary>A tap tilts a part by chance, between the two angles in "scriptParams", and brings it back within a second.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_ROTATE_B), Needs("Model/RotateObj")]
public class ClickRotateBItem : BaseItem
{
    const float ThereAndBackTime = 1;

    Node rotateObj = null!;
    float minRotateVal = -30, maxRotateVal = 30, rotateVal;
    Countdown tilt;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateObj = Child("RotateObj");
        if (!Params.IsEmpty) (minRotateVal, maxRotateVal) = (Params.Number(0), Params.Number(1));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A tap during a tilt is ignored, since a new angle halfway would make the part jump.
        if (tilt.IsRunning) return;
        rotateVal = Chance.Range(minRotateVal, maxRotateVal);
        tilt.Start(ThereAndBackTime);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!tilt.IsRunning) return;
        // The frame in which the countdown ends sets exactly 0, so no remainder of the tilt is
        // left.
        rotateObj.SetLocalRotationZ(tilt.Ends() ? 0 : rotateVal * MathUtil.GetHatValue(tilt.Progress));
    }
}
