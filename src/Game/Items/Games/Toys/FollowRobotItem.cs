/*
 * Follows in two steps: the PLACE_CHARACTER event only notes who was put down, and LateTick waits
 * until that one is static before it sets off. The movement itself is left to the Hovering, which
 * has to be stepped each LateTick, while this class starts and stops the drift and blinks the mark
 * during it. Stopping, switching or touching the robot ends a flight through Halt.
 */
namespace Brambletown.Game;

/// <summary>A robot that never lands. It flies to the side of everybody who is put down, until a tap stops it.</summary>
[ScriptType(ItemScriptTypeConst.FOLLOW_ROBOT), Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
[Needs("Model/Body/Follow/Mark", "Model/Body/Stop")]
public class FollowRobotItem : BaseItem
{
    public enum State { Follow, Stop }

    const float Distance = 1.8f, BobRange = 0.2f, BlinkTime = 0.3f;

    Hovering hovering = null!;
    Node followMark = null!;
    Metronome blink;

    /// <summary>Who was put down last, until they have landed.</summary>
    BaseItem? targetItem;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hovering = new(this) { floatMinY = 0.2f, floatMaxY = 7.6f, borderGap = 1.4f, animFloatRange = BobRange, floatSpeed = MathF.PI };
        // It bobs around the height at which it is drawn, not above it.
        originalModelOffsetY -= BobRange;
        followMark = Child("Body/Follow/Mark");
        // Has to come after hovering and followMark are set, since SetState calls Halt, which uses
        // both.
        SetState(state);
        if (!IsOnlyShown) GlobalEventSystem.Bind(GameEvent.PLACE_CHARACTER, OnPlaceCharacter);
    }

    public override void ResetState()
    {
        base.ResetState();
        hovering.DriftOn();
    }

    public override void OnScriptDestroy()
    {
        base.OnScriptDestroy();
        GlobalEventSystem.UnBind(GameEvent.PLACE_CHARACTER, OnPlaceCharacter);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        ShowEither(val == State.Follow, Child("Body/Follow"), Child("Body/Stop"));
        Halt();
    }

    void OnPlaceCharacter(BaseEvent evt)
    {
        if (state != State.Follow || isDestroy) return;
        // A newer person replaces one still waited for, so only the last is visited. If the event
        // carries no BaseItem this is null, and LateTick has nobody to follow.
        targetItem = evt.Parameters as BaseItem;
        PlayClickSound();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        Halt();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        FlyTo(GetPosition().XY);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Follow ? State.Stop : State.Follow);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>
    /// The base's own check isn't called; the Hovering decides here instead, which keeps the robot
    /// from landing.
    /// </summary>
    public override void CheckColls() => hovering.StayInAir();

    public override void LateTick()
    {
        base.LateTick();
        if (IsOnlyShown) return;
        // A target is dropped when the robot is stopped or the target is gone. One that is still
        // moving is kept for a later frame, and so is one that lands while the robot itself is
        // dragged.
        if (state != State.Follow || !targetItem.IsAlive()) targetItem = null;
        else if (targetItem.IsStatic() && !isDrag)
        {
            var person = targetItem.GetPosition().XY;
            // It stays on the side it comes from: with the person at x = 2, a robot at 5 flies to
            // 3.8, and one at 0 flies to 0.2.
            FlyTo(person with { X = person.X + Distance * MathF.Sign(GetPosition().X - person.X) });
            targetItem = null;
        }
        hovering.Step();
        // Once the drift ends the mark goes dark, whichever half of its blink it was in.
        if (!hovering.IsDrifting) followMark.Active = false;
        else if (blink.Every(BlinkTime)) followMark.Active = !followMark.Active;
    }

    void FlyTo(Vector2 point)
    {
        hovering.DriftFrom(point);
        (blink, followMark.Active) = (default, true);
    }

    void Halt()
    {
        hovering.StopDrift();
        followMark.Active = false;
    }
}
