namespace Brambletown.Game;

/// <summary>
/// While it is on, the whole model rumbles. Its flip-book ("Anim", or the model's own) plays once at each start, or with "Loop" in
/// "scriptParams" until the end of the pass in which it is switched off.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHAKE_ANIM)]
public class ClickShakeAnimItem : RumblingItem
{
    FrameAnimation? frameAnim;
    bool isLoop;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        frameAnim = (model?.Find("Anim") ?? model)?.GetComponent<FrameAnimation>();
        isLoop = Params.Has("Loop");
        Begin(Child(""));
    }

    protected override void Switch(bool on)
    {
        base.Switch(on);
        if (on) frameAnim?.Play(isLoop);
        else frameAnim?.IsLoop(false);
    }
}
