/*
 * A tap stores the next state at once and hands the old and new heights to Move; the base class's
 * LateTick then calls ShowAt in each frame until the platform arrives.
 */
namespace Brambletown.Game;

/// <summary>A platform that goes a step with each tap: two down, and two up again.</summary>
[Saves(AttributeName.STATE)]
public class LiftPlatformItem : TimedLiftItem
{
    public enum State { Point1, Point2, Point3, Point4 }

    /// <summary>
    /// Indexed by State, one height for each. Point2 and Point4 share -0.15 and differ in what
    /// follows: -0.3 after Point2, but 0 after Point4.
    /// </summary>
    static readonly float[] Heights = [0, -0.15f, -0.3f, -0.15f];

    RaisedPart platform;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        platform = new(Child("Platform"));
        state = (State)CheckedIndex(data.state, Heights.Length);
    }

    public override void ResetState()
    {
        base.ResetState();
        ShowAt(Heights[(int)state]);
    }

    protected override void ShowAt(float position) => platform.Raise(position);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        var from = Heights[(int)state];
        state = state == State.Point4 ? State.Point1 : state + 1;
        Move(from, Heights[(int)state]);
        Sound(AudioConst.BTN_1);
    }
}
