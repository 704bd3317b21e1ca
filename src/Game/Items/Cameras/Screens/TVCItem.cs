/*
 * Steps a film through running, frozen and off with each tap. Taps and loading both end in
 * SetState, which stores the state and makes the screen and the animation follow it. The frame is
 * read from the animation when the item is packed, and Init jumps back to it.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>A monitor with a film. The first tap freezes the picture, the second one switches it off, the third one starts it anew.</summary>
[ScriptType(ItemScriptTypeConst.TV_C), Saves(AttributeName.STATE), Needs("Model/Light")]
[ReadsBack(AttributeName.INT_PARAM_1)]
public class TVCItem : BaseItem
{
    public enum State { Close, Open, Stop }

    Node display = null!;
    FrameAnimation? displayerAnim;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        display = Child("Light");
        displayerAnim = display.GetComponent<FrameAnimation>();
        // Before SetState, which sends a running film to its first frame anyway; the stored frame
        // is thus of use to a stopped one.
        displayerAnim?.JumpToFrame(data.intParam1);
        SetState(state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state switch { State.Open => State.Stop, State.Stop => State.Close, _ => State.Open });
        Sound(AudioConst.BTN_1);
    }

    public void SetState(State val)
    {
        // A stored number that is no State, such as 7, switches the monitor off.
        state = Enum.IsDefined(val) ? val : State.Close;
        display.Active = state != State.Close;
        if (state == State.Open)
        {
            displayerAnim?.GotoFirstFrame();
            displayerAnim?.Play(isLoop: true);
        }
        else displayerAnim?.Stop();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (displayerAnim != null) json[AttributeName.INT_PARAM_1] = displayerAnim.curFrame;
    }
}
