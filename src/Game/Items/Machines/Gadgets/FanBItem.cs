namespace Brambletown.Game;

/// <summary>
/// A fan on a leaning pole. A tap starts its flip-book and lets the pole lean further; the next one does the reverse. The head stays
/// upright. "scriptParams" may name both angles, the resting one first.
/// </summary>
[ScriptType(ItemScriptTypeConst.FAN_B), Silent(Hook.DragSound)]
[Needs("Model/Pole/HangerPoint", "Model/Pole/Fan/Anim", "Model/Open", "Model/Close")]
public class FanBItem : BaseItem
{
    public enum State { Close, Open }

    const float SwingTime = 1;

    float CLOSE_ANGLE = -20, OPEN_ANGLE = -36;
    Node pole = null!, fan = null!, hangerPoint = null!;
    FrameAnimation? fanAnim;
    Countdown swing;

    /// <summary>The fan forgets it: it always comes back as its row has it.</summary>
    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!Params.IsEmpty) (CLOSE_ANGLE, OPEN_ANGLE) = (Params.Number(0, or: CLOSE_ANGLE), Params.Number(1, or: OPEN_ANGLE));
        (pole, fan, hangerPoint) = (Child("Pole"), Child("Pole/Fan"), Child("Pole/HangerPoint"));
        fanAnim = Child<FrameAnimation>("Pole/Fan/Anim");
        SetState((State)data.state, needUpdate: true);
    }

    /// <param name="val">Whether it runs.</param>
    /// <param name="needUpdate">Moves the pole at once; otherwise it swings there.</param>
    public void SetState(State val, bool needUpdate)
    {
        state = val;
        var isOpen = val == State.Open;
        if (needUpdate) SetPoleAngle(isOpen ? OPEN_ANGLE : CLOSE_ANGLE);
        if (isOpen) fanAnim?.Play(isLoop: true);
        else fanAnim?.Rewind();
        Hum(itemData.dragSound, on: isOpen);
        fan.LocalPosition = hangerPoint.LocalPosition;
        FeelLike(Child(isOpen ? "Open" : "Close"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (swing.IsRunning) return;
        swing.Start(SwingTime);
        SetState(state == State.Open ? State.Close : State.Open, needUpdate: false);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!swing.IsRunning) return;
        swing.Ends();
        var (from, to) = state == State.Open ? (CLOSE_ANGLE, OPEN_ANGLE) : (OPEN_ANGLE, CLOSE_ANGLE);
        SetPoleAngle(float.Lerp(from, to, swing.Progress));
    }

    void SetPoleAngle(float val)
    {
        pole.SetLocalRotationZ(val);
        fan.SetLocalRotationZ(-val);
    }
}
