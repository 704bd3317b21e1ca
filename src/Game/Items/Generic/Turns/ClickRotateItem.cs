/*
 * Taps only raise the speed; LateTick wears it down and adds it up into the wheel's angle, until
 * the speed is zero.
 */
namespace Brambletown.Game;

/// <summary>A wheel that every tap spins faster, and that slows down by itself: "Wheel", or "Back/Wheel".</summary>
[ScriptType(ItemScriptTypeConst.CLICK_ROTATE)]
public class ClickRotateItem : BaseItem
{
    const float MAX_SPEED = 360, ADD_SPEED = 30, MINUS_SPEED = 15;

    Node wheel = null!;
    float rotateVal;

    /// <summary>Degrees a second.</summary>
    public float rotateSpeed { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheel = model?.Find("Wheel") ?? backMask?.Find("Wheel") ?? Child("Wheel");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // From rest, the twelfth tap in quick succession reaches the cap, and further ones only
        // make up for what was lost.
        rotateSpeed = MathF.Min(rotateSpeed + ADD_SPEED, MAX_SPEED);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (rotateSpeed == 0) return;
        // The loss is per second, not per frame: one tap's 30 lasts about two seconds.
        rotateSpeed = MathUtil.Toward(rotateSpeed, 0, MINUS_SPEED * Clock.FrameTime);
        wheel.SetLocalRotationZ(rotateVal += rotateSpeed * Clock.FrameTime);
    }
}
