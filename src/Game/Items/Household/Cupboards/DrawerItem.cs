namespace Brambletown.Game;

/// <summary>
/// A drawer: what lies in it grows out of nothing as it comes out, and shrinks away as it goes in. Its front is the animation
/// "action_f", its inside, on "Back", is "action_b". The parameters "f" and "b" name nodes of the furniture that it hangs in,
/// which play along.
/// </summary>
[ScriptType(ItemScriptTypeConst.DRAWER), Needs("Model/Platform")]
public class DrawerItem : ContainerItem
{
    const string FRONT_ANIM_NAME = "action_f", BACK_ANIM_NAME = "action_b";

    /// <summary>Never 0, from which an item couldn't tell the way it faces.</summary>
    const float LeastScale = 0.01f;

    Node platform = null!;
    QvAnimation? backAnim, parentFrontAnim, parentBackAnim;
    Countdown move;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        platform = Child("Platform");
        backAnim = AnimOn(backMask?.Find("Spine")) ?? AnimOn(backMask);
        CheckAnimFrame(backAnim, BACK_ANIM_NAME);
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        parentFrontAnim = AnimOfParent("f", FRONT_ANIM_NAME);
        parentBackAnim = AnimOfParent("b", BACK_ANIM_NAME);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsPlayAnim()) return;
        move.Ends();
        SetChildsScale(curAnim == Anim.Open ? move.Progress : 1 - move.Progress);
    }

    public override string GetAnimName() => FRONT_ANIM_NAME;

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        ShowInside(!IsShut);
        SetChildsScale(IsShut ? 0 : 1);
        CheckAnimFrame(backAnim, BACK_ANIM_NAME);
        CheckAnimFrame(parentBackAnim, BACK_ANIM_NAME);
        CheckAnimFrame(parentFrontAnim, FRONT_ANIM_NAME);
    }

    public override void OnChangeStateCompleted()
    {
        if (anim == null) return;
        move.Start(anim.TotalAnimationTime());
        if (curAnim == Anim.Open)
        {
            SetChildsScale(0);
            ShowInside(true);
        }
        else SetChildsColliderEnabled(false);
        PlayAlong(backAnim, BACK_ANIM_NAME);
        PlayAlong(parentBackAnim, BACK_ANIM_NAME);
        PlayAlong(parentFrontAnim, FRONT_ANIM_NAME);
    }

    /// <summary>Shut, it leaves its front to the furniture, if that has one.</summary>
    void ShowInside(bool isShown)
    {
        platform.Active = isShown;
        if (parentFrontAnim != null) anim?.SetAlpha(isShown ? 1 : 0);
    }

    void SetChildsScale(float scale)
    {
        if (scale <= 0) scale = LeastScale;
        foreach (var child in childItems) child.SetLocalScale(scale, scale);
    }

    void CheckAnimFrame(QvAnimation? part, string name)
    {
        if (IsShut) part?.GotoFirstFrame(name);
        else part?.GotoLastFrame(name);
    }

    void PlayAlong(QvAnimation? part, string name)
    {
        if (curAnim == Anim.Open) part?.Play(name);
        else part?.PlayReversed(name);
    }

    QvAnimation? AnimOfParent(string key, string name)
    {
        if (parentItem == null || !Params.Key(key).Exists) return null;
        var part = AnimOn(parentItem.model?.Find(Params.Key(key).Whole));
        if (part == null) LogBadData($"the parameter \"{key}\" names no animation of {parentItem.itemData.id}");
        part?.SetObjectActive(true);
        CheckAnimFrame(part, name);
        return part;
    }
}
