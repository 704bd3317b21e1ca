namespace Brambletown.Game;

/// <summary>
/// A robot that dances until it is tapped again. "scriptParams" lists its still animations and, after a "|", its running ones;
/// chance picks among them. Its collider is that of "State1" while it stands and of "State2" while it runs.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SPINE_ANIM_CHANGER_A), Needs("Model/State1", "Model/State2"), Silent(Hook.DragSound)]
public class ClickSpineAnimChangerAItem : TapSwitchItem
{
    public enum State { STATIC, PLAY }

    SkeletalAnimation? skelAnim;
    string[] staticAnimNames = [], playAnimNames = [];

    public State state => IsOn ? State.PLAY : State.STATIC;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        skelAnim = model?.Find("Spine")?.GetComponent<SkeletalAnimation>();
        var lists = Params.Split('|');
        (staticAnimNames, playAnimNames) = (lists.Piece(0).Names(), lists.Piece(1).Names());
        SetState(data.state != 0 ? State.PLAY : State.STATIC);
    }

    public virtual void SetState(State val)
    {
        IsOn = val == State.PLAY;
        skelAnim.PlayAnim(Chance.Pick(IsOn ? playAnimNames : staticAnimNames), loop: IsOn);
        Hum(itemData.dragSound, IsOn);
        FeelLike(Child(IsOn ? "State2" : "State1"));
    }

    public void ChangeSkeletonAnim() => ChangeState();

    protected override void Switch(bool on)
    {
        if (skelAnim != null) SetState(on ? State.PLAY : State.STATIC);
    }
}
