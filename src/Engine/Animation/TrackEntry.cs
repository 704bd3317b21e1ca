namespace Brambletown.Engine;

/// <summary>One animation while it plays. Its handlers are gone with it.</summary>
public sealed class TrackEntry
{
    /// <summary>A loop that is thrown far ahead doesn't report a thousand rounds.</summary>
    const int MostRounds = 8;

    /// <summary>Events behind the end are never reached, unless the end was only trimmed by this little.</summary>
    const float Trimmed = 0.02f;

    /// <summary>Counts the animations that it has stood for, so that one which a handler has ended reports nothing more.</summary>
    int plays;

    /// <summary>The track time. A loop goes on for days, after which a float wouldn't count single frames any more.</summary>
    double time;

    internal TrackEntry(SkeletalClip clip, bool loop) => Begin(clip, loop);

    internal SkeletalClip Clip { get; private set; } = null!;

    public string Name => Clip.name;

    public float AnimationLength => Clip.length;

    /// <summary>Seconds since it began; loops don't turn it back. See <see cref="AnimationTime"/>.</summary>
    public float TrackTime { get => (float)time; set => time = value; }

    /// <summary>0 freezes it.</summary>
    public float TimeScale { get; set; }

    /// <summary>From the last pose to the first.</summary>
    public bool IsReversed { get; set; }

    /// <summary>Switched off, it plays the present round to its end: the track time goes back to that moment of the first round.</summary>
    public bool IsLooping
    {
        get;
        set
        {
            if (!value) time = TimeInRound;
            field = value;
        }
    }

    /// <summary>Where a loop starts again. The first round starts at 0 all the same, so an animation can have a lead-in.</summary>
    public float AnimationStart { get; set; }

    /// <summary>Where a single play completes and a loop wraps.</summary>
    public float AnimationEnd { get; set; }

    /// <summary>The moment of the animation that is shown.</summary>
    public float AnimationTime
    {
        get
        {
            var time = MathF.Min(TimeInRound, AnimationEnd);
            return IsReversed ? AnimationEnd - time : time;
        }
    }

    /// <summary>Whether it has reached its end; a loop has after its first round.</summary>
    public bool IsComplete => TrackTime >= AnimationEnd;

    /// <summary>At the end, of every round if it loops. A handler may start the next animation.</summary>
    public event Action<TrackEntry>? Completed;

    public event Action<TrackEntry, KeyedEvent>? Event;

    /// <summary>When the animation has its first event of that name, whatever the case of its letters; none if it has none.</summary>
    public float? TimeOf(string keyedEvent)
    {
        foreach (var keyed in Clip.events)
            if (keyed.name.Equals(keyedEvent, StringComparison.OrdinalIgnoreCase)) return keyed.time;
        return null;
    }

    float LoopLength => AnimationEnd - AnimationStart;

    bool Wraps => IsLooping && LoopLength > 0;

    float TimeInRound => (float)(Wraps && time >= AnimationEnd ? AnimationStart + (time - AnimationStart) % LoopLength : time);

    /// <summary>As new.</summary>
    internal void Begin(SkeletalClip clip, bool loop)
    {
        plays++;
        (Clip, AnimationStart, AnimationEnd) = (clip, 0, clip.length);
        (IsLooping, TrackTime, TimeScale, IsReversed) = (loop, 0, 1, false);
        (Completed, Event) = (null, null);
    }

    internal void Advance(float step, AnimationState state)
    {
        var (from, play) = (time, plays);
        time += step * TimeScale;
        if (time <= from) return;
        var rounds = RoundsUntil(time) - RoundsUntil(from);
        // A pose without a length is complete as soon as it is seen.
        if (!IsLooping) rounds = (from < AnimationEnd || from == 0) && time >= AnimationEnd ? 1 : 0;
        if (Clip.events.Count > 0) TellEvents(from, time, state, play);
        for (var i = 0; i < Math.Min(rounds, MostRounds) && GoesOn(play, state); i++)
        {
            state.Call(Completed, this, null, static (handler, entry, _) => handler(entry));
            state.TellCompleted(this);
        }
    }

    bool GoesOn(int play, AnimationState state) => play == plays && state.Holds(this);

    int RoundsUntil(double time) => Wraps && time >= AnimationEnd ? Math.Max((int)((time - AnimationStart) / LoopLength), 1) : 0;

    void TellEvents(double from, double to, AnimationState state, int play)
    {
        foreach (var keyed in Clip.events)
        {
            if (keyed.time > AnimationEnd + Trimmed) continue;
            double at = MathF.Min(keyed.time, AnimationEnd);
            if (IsReversed) at = AnimationEnd - at;
            // In a loop the same moment comes round again and again.
            if (Wraps && at >= AnimationStart) at += Math.Max(Math.Ceiling((from - at) / LoopLength), 0) * LoopLength;
            if (at < from || at >= to || !GoesOn(play, state)) continue;
            state.Call(Event, this, keyed, static (handler, entry, keyed) => handler(entry, keyed!));
            state.Tell(this, keyed);
        }
    }
}
