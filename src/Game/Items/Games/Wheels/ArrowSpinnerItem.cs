/*
 * Turns an arrow by a speed that a tap draws by chance, and hands the arrow to the base class once
 * it has come to rest. currentSpeed is the whole state of a spin: above zero the arrow turns and
 * taps get the error sound, and at zero it waits.
 */
namespace Brambletown.Game;

/// <summary>A tap flicks its arrow, which slowly comes to rest, and the prize that it points at drops out.</summary>
[ScriptType(ItemScriptTypeConst.ARROW_SPINNER), Needs("Model/Btn", "Model/Arrow", "Model/CreatePoint")]
public class ArrowSpinnerItem : ChanceWheelItem
{
    const float LeastSpeed = 250, MostSpeed = 400, Deceleration = 28;

    Node arrow = null!;
    float currentSpeed;

    public bool isSpinning => currentSpeed > 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        arrow = Child("Arrow");
        ShowsAnyPress(Child("Btn"));
        ReadSectors();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var starts = !isSpinning && CanCreate();
        if (starts) currentSpeed = Chance.Range(LeastSpeed, MostSpeed);
        Sound(starts ? AudioConst.BTN_1 : AudioConst.ERROR);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isSpinning) return;
        arrow.SetLocalRotationZ((arrow.LocalRotation - currentSpeed * Clock.FrameTime) % 360);
        currentSpeed = MathUtil.Toward(currentSpeed, 0, Deceleration * Clock.FrameTime);
        // Reached only in the tick that brings the speed to zero, so each spin asks for one prize.
        if (!isSpinning) DeterminePrize(arrow);
    }
}
