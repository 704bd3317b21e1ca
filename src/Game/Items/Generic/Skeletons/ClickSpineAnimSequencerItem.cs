namespace Brambletown.Game;

/// <summary>
/// A cuckoo clock and its like: a tap plays the animations that "scriptParams" lists, once each and in order. The last
/// pose stays.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SPINE_ANIM_SEQUENCER)]
[Needs("Model/Spine")]
public sealed class ClickSpineAnimSequencerItem : BaseItem
{
    SkeletalAnimation skeletonAnimation = null!;
    string[] animationNames = [];
    int currentAnimationIndex;
    bool isPlaying;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        skeletonAnimation = Child<SkeletalAnimation>("Spine");
        skeletonAnimation.State?.Completed += HandleAnimationComplete;
        animationNames = Params.Texts();
        if (animationNames is []) LogBadData("ClickSpineAnimSequencerItem Init error, scriptParams is null");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlaying) return;
        currentAnimationIndex = 0;
        PlayNextAnimation();
        Sound(AudioConst.BTN_1);
    }

    /// <summary>An animation that the skeleton lacks is logged and ends the sequence, as it would never complete.</summary>
    void PlayNextAnimation() =>
        isPlaying = currentAnimationIndex < animationNames.Length
            && skeletonAnimation.PlayAnim(animationNames[currentAnimationIndex++], loop: false) != null;

    void HandleAnimationComplete(TrackEntry entry)
    {
        if (isPlaying) PlayNextAnimation();
    }
}
