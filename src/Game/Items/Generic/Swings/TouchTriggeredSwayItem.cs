/*
 * Taps only change the saved state; LateTick does the rest. It moves the speed towards its top or
 * towards zero, and adds it to a phase whose sine turns the pivot. Reaching either end of that
 * range changes the state again.
 */
namespace Brambletown.Game;

/// <summary>
/// Something heavy on a "Pivot": after a tap it swings faster and faster, after the next one it slowly dies down. "scriptParams" may
/// give its degrees to each side and its top speed in radians a second.
/// </summary>
[ScriptType(ItemScriptTypeConst.TOUCH_TRIGGERED_SWAY), Saves(AttributeName.STATE)]
[Needs("Model/Pivot")]
public class TouchTriggeredSwayItem : BaseItem
{
    /// <summary>
    /// Saved as a number, so the order matters, and AtMaxSpeed has to stay last: Init takes the
    /// count of states from it.
    /// </summary>
    public enum State { Idle, Accelerating, Decelerating, AtMaxSpeed }

    const float Acceleration = 4, Deceleration = 6, LeastSpeed = 0.05f;

    Node pivot = null!;
    float maxAngle, maxSpeed, phase;

    public float currentSpeed { get; private set; }

    public State currentState { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pivot = Child("Pivot");
        (maxAngle, maxSpeed) = (Params.Number(0, or: 12), Params.Number(1, or: 6));
        currentState = (State)CheckedIndex(data.state, (int)State.AtMaxSpeed + 1);
        // The speed isn't saved: loaded while accelerating it starts again from 0, and while
        // decelerating it comes to rest in the first frame.
        if (currentState == State.AtMaxSpeed) currentSpeed = maxSpeed;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        currentState = currentState is State.Idle or State.Decelerating ? State.Accelerating : State.Decelerating;
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (currentState == State.Idle) return;
        // While it dies down the swing narrows with the speed: at 3 of 6 it is 6 of 12 degrees.
        var share = currentState == State.Decelerating && currentSpeed < maxSpeed ? currentSpeed / maxSpeed : 1;
        phase = (phase + currentSpeed * Clock.FrameTime) % MathF.Tau;
        if (currentState == State.Decelerating)
        {
            currentSpeed -= Deceleration * Clock.FrameTime;
            // With the phase at 0 too, the last line still sets the pivot upright before Idle ends
            // the updates.
            if (currentSpeed <= LeastSpeed) (currentState, currentSpeed, phase) = (State.Idle, 0, 0);
        }
        else
        {
            currentSpeed = MathF.Min(currentSpeed + Acceleration * Clock.FrameTime, maxSpeed);
            if (currentSpeed == maxSpeed) currentState = State.AtMaxSpeed;
        }
        pivot.SetLocalRotationZ(maxAngle * share * MathF.Sin(phase));
    }
}
