namespace Brambletown.Game;

/// <summary>
/// A container whose door is a flip-book or a skeleton, played forward to open and backward to close. The state changes when
/// the door has arrived. Without an animation it changes at once, and open is the model without its "Front".
/// </summary>
public abstract class AnimatedDoorItem : OpenableItem
{
    public enum Anim { Static, Open, Close }

    protected QvAnimation? anim;

    /// <summary>Flip-books that play along.</summary>
    protected List<QvAnimation> otherAnims = [];

    /// <summary>The change that is under way.</summary>
    public Anim curAnim { get; protected set; }

    /// <summary>Whether it takes the steps of an ordinary item: follows a finger, falls, floats.</summary>
    protected virtual bool CanMove => IsDIY;

    public override void LateTick()
    {
        if (CanMove) base.LateTick();
        if (!IsPlayAnim() || anim == null || anim.IsPlaying()) return;
        var arrived = curAnim == Anim.Close ? State.Close : State.Open;
        curAnim = Anim.Static;
        SetState(arrived, update: false);
    }

    public bool IsPlayAnim() => curAnim != Anim.Static;

    /// <summary>The skeleton's animation; none for its first one.</summary>
    public virtual string? GetAnimName() => null;

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        ShowDoor();
    }

    /// <summary>Opens or closes it, unless the door is moving.</summary>
    public virtual void ChangeState()
    {
        if (IsPlayAnim()) return;
        var opening = IsShut;
        if (anim == null) SetState(OtherState, update: true);
        else
        {
            curAnim = opening ? Anim.Open : Anim.Close;
            PlayAnims(reverse: !opening);
        }
        PlayOCSound(opening);
        OnChangeStateCompleted();
    }

    /// <summary>Called at the end of <see cref="ChangeState"/>: an animated door has only just set off.</summary>
    public virtual void OnChangeStateCompleted() { }

    public void PlayAnims(bool reverse) =>
        ForAllAnims(reverse ? (part, name) => part.PlayReversed(name) : (part, name) => part.Play(name));

    public void SetAnimsToFirstFrame() => ForAllAnims((part, name) => part.GotoFirstFrame(name));

    public void SetAnimsToLastFrame() => ForAllAnims((part, name) => part.GotoLastFrame(name));

    protected void ShowDoor()
    {
        if (anim == null) frontMask.SetObjectActive(IsShut);
        else if (IsShut) SetAnimsToFirstFrame();
        else SetAnimsToLastFrame();
    }

    /// <summary>The flip-book or the skeleton on a node, if there is one.</summary>
    protected static QvAnimation? AnimOn(Node? node) =>
        node?.GetComponent<FrameAnimation>() != null || node?.GetComponent<SkeletalAnimation>() != null ? new(node) : null;

    void ForAllAnims(Action<QvAnimation, string?> action)
    {
        if (anim != null) action(anim, GetAnimName());
        foreach (var other in otherAnims) action(other, null);
    }
}
