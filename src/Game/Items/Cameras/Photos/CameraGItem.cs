/*
 * Raises and lowers its model between two heights and takes photos only when it is up and still.
 * Move sets the new state at once and starts a countdown, and LateTick then slides the model to
 * the height of that state. Taps are ignored until the countdown is over. As the state is saved
 * from the start of a move, an item loaded again stands at the height it was heading for.
 */
namespace Brambletown.Game;

/// <summary>
/// A camera that hides: a tap lets it rise, and then one of its buttons takes a photo and the other one sends it down again.
/// <c>scriptParams</c>: the height of its model when it is down, and when it is up.
/// </summary>
[ScriptType(ItemScriptTypeConst.CAMERA_G), Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
[Needs("Model/BtnState", "Model/BtnConfirm", "Model/Show", "Model/Hide")]
public class CameraGItem : PhotoCameraItem
{
    public enum State { Hide, Show }

    const float Duration = 2;

    Node btnState = null!, btnConfirm = null!;
    float hideY, showY;
    Countdown move;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    bool CanPress => state == State.Show && !move.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (btnState, btnConfirm) = (Button("BtnState"), Button("BtnConfirm"));
        (hideY, showY) = (Params.Number(0), Params.Number(1));
        // Any saved number other than that of Hide counts as Show, so the state has a child to
        // match in SetState.
        SetState(state == State.Hide ? State.Hide : State.Show, updatePosition: true);
    }

    public void SetState(State val, bool updatePosition)
    {
        state = val;
        // The names of the enum are also the names of the children "Hide" and "Show", so they must
        // change together.
        FeelLike(Child(val.ToString()));
        if (updatePosition) SetModelHeight(val == State.Show ? showY : hideY);
    }

    public override void LateTick()
    {
        base.LateTick();
        // This is tested before Ends, so the tick in which the move runs out still sets the final
        // height.
        if (!move.IsRunning) return;
        move.Ends();
        // Going down, the progress is turned round: with heights 0 and 2, a quarter of the way
        // gives 0.75 and so 1.5.
        SetModelHeight(float.Lerp(hideY, showY, state == State.Show ? move.Progress : 1 - move.Progress));
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (CanPress) ButtonAt(touchEventData).SetBtnState(true);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        // Both are released, whichever was pressed, as the finger may have slid off its button.
        btnState.SetBtnState(false);
        btnConfirm.SetBtnState(false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (move.IsRunning) return;
        var button = ButtonAt(touchEventData);
        // When it is down a tap anywhere raises it. When it is up, only the two buttons count.
        if (state == State.Hide) Move(State.Show);
        else if (button == btnState) Move(State.Hide);
        else if (button == btnConfirm)
        {
            TakePhoto();
            Sound(AudioConst.BTN_1);
        }
    }

    void Move(State to)
    {
        SetState(to, updatePosition: false);
        move.Start(Duration);
        Sound(AudioConst.BTN_1);
        PlayClickSound();
    }
}
