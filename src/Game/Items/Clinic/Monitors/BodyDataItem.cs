namespace Brambletown.Game;

/// <summary>
/// A monitor on an arm that a tap folds and stretches. Folded, it beeps and shows how the patient is that a <see cref="SitLieBedItem"/>
/// tells of. "Pole1" turns around its 0,0, "Pole2" around its own at the end of that one, and "Displayer" hangs from its "Point".
/// </summary>
[ScriptType(ItemScriptTypeConst.BODY_DATA_DISPLAYER), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/Pole1/Sprite/Pole2/Sprite/Point", "Model/Displayer/ECG", "Model/OpenColl", "Model/CloseColl")]
public class BodyDataItem : MonitorItem
{
    public enum State { Shrink, Extend }

    const int Least = 60, Most = 99, LeastAtFirst = 70, MostAtFirst = 88;
    const float MoveTime = 1;

    /// <summary>The angles of the two joints.</summary>
    static readonly Vector2 Folded = new(-45, 45), Stretched = new(-60, 100);

    /// <summary>Where the screen's 0,0 hangs, seen from the end of the arm.</summary>
    static readonly Vector2 ScreenOffset = new(0.27f, -0.42f);

    Node pole1 = null!, pole2 = null!, point = null!, displayer = null!;
    VitalSigns signs = null!;
    Countdown move;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    /// <summary>Somebody is there to be shown.</summary>
    public bool isShowNum { get; private set; }

    bool IsBusy => isShowNum && state == State.Shrink;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole1 = Child("Pole1");
        pole2 = Child("Pole1/Sprite/Pole2");
        point = Child("Pole1/Sprite/Pole2/Sprite/Point");
        displayer = Child("Displayer");
        signs = SignsOn("Displayer", Least, Most);
        SetState(state);
        TurnArm(AnglesOf(state));
    }

    /// <summary>The bed tells whether it has a patient. For each one it begins anew.</summary>
    public void IsShowNum(bool val)
    {
        isShowNum = val;
        CheckNumShow();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (move.IsRunning) return;
        Sound(AudioConst.BTN_1);
        SetState(state == State.Shrink ? State.Extend : State.Shrink);
        move.Start(MoveTime);
        CheckNumShow();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsBusy) signs.Wander();
        if (!move.IsRunning) return;
        move.Ends();
        TurnArm(Vector2.Lerp(AnglesOf(state == State.Shrink ? State.Extend : State.Shrink), AnglesOf(state), move.Progress));
    }

    static Vector2 AnglesOf(State state) => state == State.Shrink ? Folded : Stretched;

    void SetState(State val)
    {
        state = val;
        FeelLike(Child(val == State.Shrink ? "CloseColl" : "OpenColl"));
    }

    void CheckNumShow()
    {
        if (IsBusy) signs.Start(LeastAtFirst, MostAtFirst, loops: true);
        else signs.Stop();
        Hum(AudioConst.ECG, on: IsBusy);
    }

    void TurnArm(Vector2 angles)
    {
        pole1.SetLocalRotationZ(angles.X);
        pole2.SetLocalRotationZ(angles.Y);
        displayer.SetXY(point.Position.XY + ScreenOffset);
    }
}
