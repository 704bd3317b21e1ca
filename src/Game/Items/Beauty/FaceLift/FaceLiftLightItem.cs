namespace Brambletown.Game;

/// <summary>A lamp on an arm that hangs over a bed. Each tap swings the arm one step further up, and from the top back down.</summary>
[Saves(AttributeName.STATE), Needs("Model/Joint")]
public class FaceLiftLightItem : BaseItem
{
    public enum State { Point1, Point2, Point3, Point4 }

    static readonly float[] angles = [0, 20, 40, 20];

    LampArm joint = null!;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        joint = new(Child("Joint"), end: null);
        state = (State)CheckedIndex(data.state, angles.Length);
        joint.SetAngle(angles[(int)state]);
    }

    /// <summary>It takes no tap while it swings.</summary>
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (joint.IsTurning) return;
        base.QuicklyTouch(touchEventData);
        state = (State)(((int)state + 1) % angles.Length);
        joint.TurnTo(angles[(int)state]);
        Sound(AudioConst.FACE_LIFT_LIGHT);
    }

    public override void LateTick()
    {
        base.LateTick();
        joint.Step();
    }
}
