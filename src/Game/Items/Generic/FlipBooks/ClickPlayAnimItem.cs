namespace Brambletown.Game;

/// <summary>
/// A sand wheel and its like. While it is on, the flip-book "Anim" loops, the row's drag sound and drag effect run, and the node
/// that "scriptParams" names is seen.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_ANIM), Silent(Hook.DragEffect), Needs("Model/Anim")]
public class ClickPlayAnimItem : RunningPartItem
{
    public enum State { A, B }

    FrameAnimation anim => field ??= Child<FrameAnimation>("Anim");

    public State GetState() => IsOn ? State.B : State.A;

    public void SetState(int val) => Switch(val != 0);

    protected override void Switch(bool on)
    {
        if (on) anim.Play(isLoop: true);
        else anim.Rewind();
        RunDragEffect(on);
        Run(on);
    }
}
