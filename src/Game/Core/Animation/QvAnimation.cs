namespace Brambletown.Game;

/// <summary>
/// One moving part of a thing, be it a flip-book or a skeleton: whoever plays it need not know which. Without a name, a
/// skeleton plays its first animation; flip-books have only one.
/// </summary>
public sealed class QvAnimation
{
    /// <summary>So much is cut off the end: a loop would show the pose that it begins with twice.</summary>
    const float EarlyEnd = 0.01f;

    readonly FrameAnimation? frameAnim;
    readonly SkeletalAnimation? spineAnim;
    Action? onComplete;

    /// <summary>Takes what it finds on the node, a flip-book first.</summary>
    public QvAnimation(Node? trans)
    {
        transform = trans;
        frameAnim = trans?.GetComponent<FrameAnimation>();
        if (frameAnim == null) spineAnim = trans?.GetComponent<SkeletalAnimation>();
        if (frameAnim == null && spineAnim == null) Log.Error("初始化动画失败，不存在任何动画组件 (the node has neither a flip book nor a skeleton)");
    }

    public QvAnimation(FrameAnimation frameAnim) => (this.frameAnim, transform) = (frameAnim, frameAnim.Node);

    public QvAnimation(SkeletalAnimation spineAnim) => (this.spineAnim, transform) = (spineAnim, spineAnim.Node);

    public Node? transform { get; }

    TrackEntry? Current => spineAnim?.State?.GetCurrent(0);

    Action<TrackEntry> TellComplete => field ??= _ => onComplete?.Invoke();

    /// <param name="onComplete">Called by skeletons only, as are events. Who plays on for ever keeps both handlers in fields.</param>
    /// <param name="clearTrack">Whether to begin anew even if the same animation is on already.</param>
    public void Play(string? animName = null, Action? onComplete = null, bool isLoop = false, float trackTime = 0,
        Action<TrackEntry, KeyedEvent>? onEvent = null, float timeScale = 1, bool clearTrack = true)
    {
        frameAnim?.Play(isLoop);
        PlaySpine(animName, onComplete, isLoop, trackTime, onEvent, timeScale, clearTrack, isReversed: false);
    }

    /// <summary>Once, to the beginning: a skeleton from its end, a flip-book from where it is.</summary>
    public void PlayReversed(string? animName = null, Action? onComplete = null)
    {
        frameAnim?.PlayReversed();
        PlaySpine(animName, onComplete, isLoop: false, trackTime: 0, onEvent: null, timeScale: 1, clearTrack: true, isReversed: true);
    }

    /// <summary>A skeleton goes on from where it is; a flip-book begins anew.</summary>
    public void Continue(string? animName = null, bool isLoop = false) => Play(animName, isLoop: isLoop, trackTime: Current?.TrackTime ?? 0);

    public void Stop()
    {
        frameAnim?.Stop();
        if (Current is { } entry) entry.TimeScale = 0;
    }

    public void GotoFirstFrame(string? animName = null, bool isLoop = false)
    {
        frameAnim?.IsLoop(isLoop);
        frameAnim?.GotoFirstFrame();
        Freeze(animName, isReversed: false);
    }

    public void GotoLastFrame(string? animName = null)
    {
        frameAnim?.GotoLastFrame();
        Freeze(animName, isReversed: true);
    }

    /// <summary>A looping skeleton says so in its first round only.</summary>
    public bool IsPlaying() => frameAnim?.isPlaying ?? (Current is { TrackTime: > 0 } entry && entry.TrackTime < entry.AnimationEnd);

    public void IsLoop(bool val, int trackIndex = 0)
    {
        frameAnim?.IsLoop(val);
        if (spineAnim?.State?.GetCurrent(trackIndex) is { } entry) entry.IsLooping = val;
    }

    public float GetTrackTime() => frameAnim != null ? frameAnim.interval * frameAnim.curFrame : Current?.TrackTime ?? 0;

    public float TotalAnimationTime() =>
        frameAnim != null ? frameAnim.interval * (frameAnim.assets?.sprites.Count ?? 0) : Current?.AnimationEnd ?? 0;

    public string GetCurAnimName() => Current?.Name ?? "";

    public SkeletalAnimation? GetSkeletalAnimation() => spineAnim;

    public void ResetToDefaultState()
    {
        spineAnim?.State?.ClearTracks();
        spineAnim?.Skeleton?.SetToSetupPose();
    }

    public void SetAlpha(float val)
    {
        frameAnim?.Node.GetComponent<SpriteRenderer>().SetSpriteAlpha(val);
        spineAnim?.Color = spineAnim.Color.WithAlpha(val);
    }

    /// <summary>Has a skeleton wear these skins and no others.</summary>
    public void SetSkin(params ReadOnlySpan<string> names) => spineAnim.SetSkin(names);

    public void SetObjectActive(bool val) => transform.SetObjectActive(val);

    /// <summary>Hears the events of all animations, until it is removed.</summary>
    public void AddListenerEvent(Action<TrackEntry, KeyedEvent> handler)
    {
        if (spineAnim?.State is { } state) state.Event += handler;
    }

    public void RemoveListenerEvent(Action<TrackEntry, KeyedEvent> handler)
    {
        if (spineAnim?.State is { } state) state.Event -= handler;
    }

    void PlaySpine(string? animName, Action? onComplete, bool isLoop, float trackTime, Action<TrackEntry, KeyedEvent>? onEvent,
        float timeScale, bool clearTrack, bool isReversed)
    {
        if ((clearTrack ? spineAnim.StartOver(OrFirst(animName), isLoop) : Take(animName, isLoop)) is not { } entry) return;
        entry.AnimationEnd = entry.AnimationLength - EarlyEnd;
        (entry.TrackTime, entry.TimeScale, entry.IsReversed, entry.IsLooping) = (trackTime, timeScale, isReversed, isLoop);
        if (onComplete != null)
        {
            this.onComplete = onComplete;
            entry.Completed -= TellComplete;
            entry.Completed += TellComplete;
        }
        if (onEvent != null) entry.Event += onEvent;
    }

    /// <summary>Reversed, the beginning is the last pose.</summary>
    void Freeze(string? animName, bool isReversed)
    {
        if (Take(animName, isLoop: false) is { } entry) (entry.IsReversed, entry.TimeScale, entry.TrackTime) = (isReversed, 0, 0);
    }

    /// <summary>The animation that is on already, if it is this one, or else this one anew.</summary>
    TrackEntry? Take(string? animName, bool isLoop)
    {
        var name = OrFirst(animName);
        return Current is { } entry && entry.Name == name ? entry : spineAnim.Begin(0, name, isLoop);
    }

    string OrFirst(string? animName) => string.IsNullOrEmpty(animName) && spineAnim?.Data?.animations is [var first, ..] ? first.name : animName ?? "";
}
