namespace Brambletown.Game;

/// <summary>
/// It sways as long as something is on it: the whole item, or the child that "scriptParams" names. That is a degree to each side,
/// unless the row has the key "angle".
/// </summary>
[ScriptType(ItemScriptTypeConst.SWING_C), Saves(AttributeName.STATE)]
public class SwingCItem : BaseItem
{
    const float DefaultAngle = 1, FromMiddleTime = 0.5f, SideToSideTime = 1;

    Node rotateObj = null!;
    Tween? swingTween;
    float angle;

    /// <summary>False as soon as it begins to settle, so that whatever is hung on it then starts it again.</summary>
    public bool isSwing { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateObj = Params.IsEmpty ? Node : Child(Params.Whole);
        angle = Params.Key("angle").Number(or: DefaultAngle);
        if (isSwing) PlayRotateAnim();
    }

    public void PlayRotateAnim()
    {
        swingTween?.Stop();
        swingTween = Tween.LocalRotation(rotateObj, angle, FromMiddleTime, onComplete: () =>
            swingTween = Tween.LocalRotation(rotateObj, -angle, SideToSideTime, ease: Ease.SineInOut).BackAndForth());
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!isSwing) PlayRotateAnim();
        isSwing = true;
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (childItems.Count > 0) return;
        isSwing = false;
        swingTween?.Stop();
        swingTween = Tween.LocalRotation(rotateObj, 0, FromMiddleTime, ease: Ease.SineInOut);
    }
}
