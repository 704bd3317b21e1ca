namespace Brambletown.Game;

/// <summary>A tap plays a list of animations, once each and in order. Further taps don't disturb it.</summary>
[Needs("Model/Spine")]
public abstract class SequenceItem : BaseItem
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
        animationNames = ReadSequence();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlaying) return;
        currentAnimationIndex = 0;
        PlayNextAnimation();
        Sound(AudioConst.BTN_1);
    }

    protected abstract string[] ReadSequence();

    /// <summary>After the last animation, whose pose stays unless something else is played.</summary>
    protected virtual void Rest(SkeletalAnimation figure) { }

    /// <summary>An animation that the skeleton lacks is logged and ends the sequence, as it would never complete.</summary>
    void PlayNextAnimation()
    {
        isPlaying = currentAnimationIndex < animationNames.Length
            && skeletonAnimation.PlayAnim(animationNames[currentAnimationIndex++], loop: false) != null;
        if (!isPlaying) Rest(skeletonAnimation);
    }

    void HandleAnimationComplete(TrackEntry entry)
    {
        if (isPlaying) PlayNextAnimation();
    }
}
