namespace Brambletown.Engine;

/// <summary>One animation while it plays. Its handlers are gone with it.</summary>
public sealed class TrackEntry
{
    /// <summary>A loop that is thrown far ahead doesn't report a thousand rounds.</summary>
    const int MostRounds = 8;

    internal TrackEntry(SkeletalClip clip, bool loop)
    {
        Clip = clip;
        IsLooping = loop;
        AnimationEnd = clip.length;
    }

    internal SkeletalClip Clip { get; }

    public string Name => Clip.name;

    public float AnimationLength => Clip.length;

    /// <summary>Seconds since it began; loops don't turn it back. See <see cref="AnimationTime"/>.</summary>
    public float TrackTime { get; set; }

    /// <summary>0 freezes it.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>From the last pose to the first.</summary>
    public bool IsReversed { get; set; }

    public bool IsLooping { get; set; }

    /// <summary>Where a single play completes and a loop starts again.</summary>
    public float AnimationEnd { get; set; }

    /// <summary>The moment of the animation that is shown.</summary>
    public float AnimationTime
    {
        get
        {
            var time = IsLooping && AnimationEnd > 0 ? TrackTime % AnimationEnd : MathF.Min(TrackTime, AnimationEnd);
            return IsReversed ? AnimationEnd - time : time;
        }
    }

    /// <summary>At the end, of every round if it loops. A handler may start the next animation.</summary>
    public event Action<TrackEntry>? Completed;

    public event Action<TrackEntry, KeyedEvent>? Event;

    internal void Advance(float time, AnimationState state)
    {
        var from = TrackTime;
        TrackTime += time * TimeScale;
        if (TrackTime <= from) return;
        var rounds = AnimationEnd <= 0 ? 0 : (int)(TrackTime / AnimationEnd) - (int)(from / AnimationEnd);
        // A pose without a length is complete as soon as it is seen.
        if (!IsLooping) rounds = (from < AnimationEnd || from == 0) && TrackTime >= AnimationEnd ? 1 : 0;
        if (Clip.events.Count > 0) TellEvents(from, TrackTime, state);
        for (var i = 0; i < Math.Min(rounds, MostRounds) && state.Holds(this); i++)
            state.Call(Completed, this, null, static (handler, entry, _) => handler(entry));
    }

    void TellEvents(float from, float to, AnimationState state)
    {
        foreach (var keyed in Clip.events)
        {
            var at = IsReversed ? AnimationEnd - keyed.time : keyed.time;
            // In a loop the same moment comes round again and again.
            if (IsLooping && AnimationEnd > 0) at += MathF.Max(MathF.Ceiling((from - at) / AnimationEnd), 0) * AnimationEnd;
            if (at < from || at >= to || !state.Holds(this)) continue;
            state.Call(Event, this, keyed, static (handler, entry, keyed) => handler(entry, keyed!));
            state.Tell(this, keyed);
        }
    }
}
