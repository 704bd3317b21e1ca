namespace Brambletown.Game;

/// <summary>A relay: once it is started, the skeletons that are shown take turns, each with the next name of "scriptParams".</summary>
public class SpineAnimLoopItem : BaseItem
{
    SkeletalAnimation[] skeletonAnimationList = [];
    string[] animationNames = [];
    int currentAnimationIndex, curPlayIndex;
    bool isPlaying;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        skeletonAnimationList = [.. Child("").GetComponentsInTree<SkeletalAnimation>(withHidden: false)];
        animationNames = Params.Names();
        if (animationNames.Length != skeletonAnimationList.Length) LogBadData("Mismatch between animation names and skeleton animations");
        foreach (var skeleton in skeletonAnimationList) skeleton.State?.Completed += OnAnimationComplete;
    }

    public void StartPlaying()
    {
        isPlaying = true;
        PlayNextAnimation();
    }

    /// <summary>The one whose turn it is still finishes.</summary>
    public void StopPlaying() => isPlaying = false;

    void OnAnimationComplete(TrackEntry entry) => PlayNextAnimation();

    void PlayNextAnimation()
    {
        if (!isPlaying || skeletonAnimationList.Length == 0) return;
        skeletonAnimationList[curPlayIndex].PlayAnim(animationNames[currentAnimationIndex], loop: false);
        currentAnimationIndex = (currentAnimationIndex + 1) % animationNames.Length;
        curPlayIndex = (curPlayIndex + 1) % skeletonAnimationList.Length;
    }
}
