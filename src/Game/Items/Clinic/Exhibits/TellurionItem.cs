namespace Brambletown.Game;

/// <summary>
/// Sun, earth and moon on a stand. A tap lets them rise and go round, with a lamp below. The next one lets them sink, and at the
/// bottom they stop and the lamp goes out. On the way, a tap turns them back.
/// </summary>
[ScriptType(ItemScriptTypeConst.TELLURION), Saves(AttributeName.STATE)]
[Needs("Model/Lamp", "Model/Anim", "Model/Open", "Model/Close")]
public class TellurionItem : BaseItem
{
    public enum State { Close, Open }

    const float closeY = 0.85f, openY = 1.1f, Speed = 0.5f;

    FrameAnimation lamp = null!, anim = null!;
    float curY;

    public State state => archiveData.state == (int)State.Open ? State.Open : State.Close;

    float targetY => state == State.Open ? openY : closeY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lamp = Child<FrameAnimation>("Lamp");
        anim = Child<FrameAnimation>("Anim");
        ChangeState(state);
        MoveTo(targetY);
        PlayAnim(state == State.Open);
    }

    void ChangeState(State val)
    {
        archiveData.state = (int)val;
        FeelLike(Child(val == State.Open ? "Open" : "Close"));
    }

    void MoveTo(float y) => anim.Node.SetLocalY(curY = y);

    void PlayAnim(bool val)
    {
        anim.isPlaying = lamp.isPlaying = val;
        lamp.Node.Active = val;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var opens = state == State.Close;
        ChangeState(opens ? State.Open : State.Close);
        if (opens) PlayAnim(true);
        Sound(opens ? AudioConst.TELLURION_OPEN_1 : AudioConst.TELLURION_CLOSE_1);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (curY == targetY) return;
        MoveTo(MathUtil.Toward(curY, targetY, Speed * Clock.FrameTime));
        if (curY == closeY && state == State.Close) PlayAnim(false);
    }
}
