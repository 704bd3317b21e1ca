namespace Brambletown.Game;

/// <summary>Plays a list of animations on a skeleton of a screen without end, each so many times in a row.</summary>
public sealed class UISpineLoopAnimObjectA : Component
{
    public List<string> animNames = [];

    /// <summary>For each animation. Below 2, or left out, it is played once.</summary>
    public List<int> animTimes = [];

    /// <summary>Which one comes next, and how often it has been started in this run of it.</summary>
    public int curAnimIndex, playAnimTimes;

    SkeletalAnimation? anim;

    // Not in OnCreate: the skeleton on this node may be made after this component.
    public override void OnBegin()
    {
        anim = Node.GetComponent<SkeletalAnimation>();
        anim?.State?.Completed += OnAnimationComplete;
        PlayAnim();
    }

    public void PlayAnim()
    {
        if (animNames.ElementAtOrDefault(curAnimIndex) is not { } name) return;
        anim?.State?.SetAnimation(0, name, loop: false);
        if (++playAnimTimes < animTimes.ElementAtOrDefault(curAnimIndex)) return;
        (curAnimIndex, playAnimTimes) = ((curAnimIndex + 1) % animNames.Count, 0);
    }

    public void OnAnimationComplete(TrackEntry entry) => PlayAnim();
}
