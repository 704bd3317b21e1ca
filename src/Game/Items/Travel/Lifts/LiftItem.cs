namespace Brambletown.Game;

/// <summary>A car lift on two springs: two taps raise it a step each, and the third lets it down.</summary>
[Saves(AttributeName.STATE)]
public class LiftItem : BaseItem
{
    public enum State { Height0, Height1, Height2 }

    /// <summary>Units a second, and the height at which the springs would be twice as long.</summary>
    const float Speed = 1, SpringLength = 3;

    static readonly float[] Heights = [0, 0.3f, 0.6f];

    Node lift = null!, spring1 = null!, spring2 = null!;
    State? goal;
    float curY;

    /// <summary>The height that it has last reached.</summary>
    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (lift, spring1, spring2) = (Child("Lift"), Child("Spring1"), Child("Spring2"));
        lift.SetLocalZ(0.00001);
        spring1.SetLocalZ(0.00002);
        spring2.SetLocalZ(0.00002);
        state = (State)CheckedIndex(data.state, Heights.Length);
        if (state != State.Height0) SetLiftY(Heights[(int)state]);
    }

    public void SetLiftY(float y)
    {
        curY = y;
        lift.SetLocalY(y);
        if (platforms is [var platform, ..]) platform.SetLocalY(y);
        spring1.SetLocalScaleY(1 + y / SpringLength);
        spring2.SetLocalScaleY(1 + y / SpringLength);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (goal != null) return;
        goal = state == State.Height2 ? State.Height0 : state + 1;
        Sound(AudioConst.CAR_LIFT);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (goal is not { } next) return;
        SetLiftY(MathUtil.Toward(curY, Heights[(int)next], Speed * Clock.FrameTime));
        if (curY == Heights[(int)next]) (state, goal) = (next, null);
    }
}
