/*
 * Turns the sails by switching a RotateObject on and off: a tap flips the saved state, and
 * SetState, which Init also calls, keeps state and motion in step.
 */
namespace Brambletown.Game;

/// <summary>A wind mill. A tap starts its sails, "WindMill", and another one stops them where they are.</summary>
[Saves(AttributeName.STATE), Needs("Model/WindMill")]
public class WindMillItem : BaseItem
{
    public enum State { Static, Rotate }

    const float Speed = 180;

    RotateObject rotateScript = null!;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateScript = Child("WindMill").AddComponent<RotateObject>(sails => (sails.isLeft, sails.speed) = (true, Speed));
        // Comes after the component is added, because SetState writes to it; a mill saved turning
        // starts again here.
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        rotateScript.Enabled = val != State.Static;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Static ? State.Rotate : State.Static);
    }
}
