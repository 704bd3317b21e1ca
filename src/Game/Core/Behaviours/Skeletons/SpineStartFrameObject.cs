namespace Brambletown.Game;

/// <summary>Loops the animation with which its skeleton starts, from a set time on. A skeleton that plays nothing is left alone.</summary>
public sealed class SpineStartFrameObject : Component
{
    /// <summary>In seconds.</summary>
    public float startFrame;

    public override void OnBegin()
    {
        var state = Node.GetComponent<SkeletalAnimation>()?.State;
        if (state?.GetCurrent(0) is { } playing) state.SetAnimation(0, playing.Name, loop: true)?.TrackTime = startFrame;
    }
}
