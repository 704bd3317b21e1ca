namespace Brambletown.Game;

/// <summary>
/// A tap plays the flip-books in "Anim", or else its skeleton, to their end, and the next tap plays them back. The guides of
/// "State1" and "State2" give its collider at either end.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_ANIM_CHANGER), Needs("Model/State1", "Model/State2")]
public class ClickAnimChangerItem : TwoWayItem
{
    bool isInited, isPlayingAnim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var parent = model?.Find("Anim") ?? Child("");
        anims = FlipBooksIn(parent);
        if (anims.Length == 0) anims = [.. parent.GetComponents<SkeletalAnimation>().Select(skeleton => new QvAnimation(skeleton))];
        CheckState();
    }

    /// <summary>Applies the saved position, once.</summary>
    public void CheckState()
    {
        if (isInited) return;
        isInited = true;
        SetState(state);
        JumpToState();
    }

    /// <summary>Called by <see cref="Init"/>, so before the rest of a derived one, and at each tap before the animations run.</summary>
    public virtual void SetState(State val)
    {
        archiveData.state = (int)val;
        FeelLike(Child(val == State.B ? "State2" : "State1"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (IsAnyPlaying) return;
        PlayOCSound();
        SetState(OtherState);
        MoveToState();
        isPlayingAnim = true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayingAnim) return;
        isPlayingAnim = IsAnyPlaying;
        UpdateDIYState();
    }
}
