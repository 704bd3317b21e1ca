namespace Brambletown.Game;

/// <summary>
/// A tap starts its flip-book ("Anim", or the model), with the row's drag sound and drag effect. It goes round if "scriptParams"
/// says "Loop". After the next tap it finishes its round.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_ANIM_CHANGER_B), Silent(Hook.DragSound | Hook.DragEffect)]
public class ClickAnimChangerBItem : TapSwitchItem
{
    public enum State { Stop, Play }

    FrameAnimation frameAnim = null!;
    bool isLoop;

    public State state => IsOn ? State.Play : State.Stop;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        frameAnim = Child<FrameAnimation>(model?.Find("Anim") != null ? "Anim" : "");
        isLoop = Params.Has("Loop");
        Switch(IsOn);
    }

    public void SetState(State val) => Switch(val == State.Play);

    protected override void Switch(bool on)
    {
        IsOn = on;
        if (on) frameAnim.Play(isLoop);
        else frameAnim.IsLoop(false);
        RunDragEffect(on);
        Hum(itemData.dragSound, on);
    }
}
