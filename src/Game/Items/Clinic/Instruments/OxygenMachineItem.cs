/*
 * Flips a saved open or closed state on a tap and animates towards it frame by frame. SetState
 * does what is due once per change: drag effect, first number, needle directions. LateTick carries
 * on from there, turning the knob, wandering the number, and swinging or sinking the needles.
 */
namespace Brambletown.Game;

/// <summary>
/// An oxygen machine. A tap turns its knob, "Btn": it begins to bubble (the row's <c>dragEfc</c>), its two needles swing and its number
/// wanders. The next one turns it off.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragEffect)]
[Needs("Model/Btn", "Model/Num/0", "Model/Num/1", "Model/Pointer1", "Model/Pointer2")]
public class OxygenMachineItem : BaseItem
{
    public enum State { Close, Open }

    const int MIN_NUM = 10, MAX_NUM = 99, MostAtFirst = 98;
    const float Interval = 0.5f, TurnTime = 0.5f, ClosedAngle = 90, OpenAngle = 0;

    Node btn = null!;
    Reading number = null!;
    Metronome ticks;
    SwingingNeedle pointer1 = null!, pointer2 = null!;
    Countdown turn;

    public State state { get => archiveData.state == 1 ? State.Open : State.Close; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = Child("Btn");
        number = new(DigitsOn("Num"), MIN_NUM, MAX_NUM);
        (pointer1, pointer2) = (new(Child("Pointer1")), new(Child("Pointer2")));
        if (state == State.Open) SetState(State.Open);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A tap during the half-second turn is dropped, so the knob can't jump to the start of the
        // opposite turn.
        if (turn.IsRunning) return;
        turn.Start(TurnTime);
        SetState(state == State.Open ? State.Close : State.Open);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (turn.IsRunning)
        {
            turn.Ends();
            // The state has flipped already, so it tells where the knob is heading: when opening,
            // half the progress gives 45 degrees.
            btn.SetLocalRotationZ(state == State.Open ? float.Lerp(ClosedAngle, OpenAngle, turn.Progress) : float.Lerp(OpenAngle, ClosedAngle, turn.Progress));
        }
        if (state == State.Open)
        {
            if (ticks.Every(Interval)) number.Wander(1);
            pointer1.Swing();
            pointer2.Swing();
        }
        else
        {
            pointer1.Sink();
            pointer2.Sink();
        }
    }

    void SetState(State val)
    {
        state = val;
        RunDragEffect(on: val == State.Open);
        ticks.Reset();
        if (val == State.Close)
        {
            // Zero lies outside the 10 to 99 of an open machine. The needles are left to Sink in
            // LateTick, at one degree a frame.
            number.Show(0);
            return;
        }
        number.Begin(MIN_NUM, MostAtFirst);
        pointer1.Turn();
        pointer2.Turn();
    }
}
