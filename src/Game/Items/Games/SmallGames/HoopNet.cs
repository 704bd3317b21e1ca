namespace Brambletown.Game;

/// <summary>The net of a basketball hoop: a flip-book if it has one, or else a skeleton with the animation "action".</summary>
sealed class HoopNet(Node? flipBook, Node? skeleton)
{
    readonly FrameAnimation? frames = flipBook?.GetComponent<FrameAnimation>();
    readonly SkeletalAnimation? figure = skeleton?.GetComponent<SkeletalAnimation>();

    public bool IsFlipBook => frames != null;

    /// <summary>Plays once. False while it still moves from the last ball.</summary>
    public bool Swish()
    {
        if (frames == null) return figure?.State?.GetCurrent(0) is null or { IsComplete: true } && figure.PlayAnim("action", loop: false) != null;
        if (frames.isPlaying) return false;
        frames.Play(isLoop: false);
        return true;
    }
}
