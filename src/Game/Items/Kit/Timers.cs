namespace Brambletown.Game;

// All three are structs that change: keep them in a field that is not readonly, and step them once a frame, in LateTick.

/// <summary>Something that takes a while: a wait, a turn, a cool-down.</summary>
public struct Countdown
{
    float duration;

    public bool IsRunning { get; private set; }

    /// <summary>Seconds since the start, up to the whole length.</summary>
    public float Elapsed { get; private set; }

    /// <summary>Seconds to go; 0 when it isn't running.</summary>
    public readonly float Left => IsRunning ? duration - Elapsed : 0;

    /// <summary>From 0 at the start to exactly 1 at the end, where it stays.</summary>
    public readonly float Progress => duration > 0 ? Elapsed / duration : 0;

    /// <summary>Begins anew, also while it runs.</summary>
    /// <param name="seconds">With 0 or less it ends at its first step.</param>
    /// <param name="elapsed">To go on where a saved one was.</param>
    public void Start(float seconds, float elapsed = 0)
    {
        duration = MathF.Max(seconds, float.Epsilon);
        Elapsed = Math.Clamp(elapsed, 0, duration);
        IsRunning = true;
    }

    /// <summary>Gives up: <see cref="Ends"/> won't be true.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Takes this frame's step. True once, in the frame in which the time is up.</summary>
    public bool Ends()
    {
        if (!IsRunning) return false;
        Elapsed = MathF.Min(Elapsed + Clock.FrameTime, duration);
        IsRunning = Elapsed < duration;
        return !IsRunning;
    }

    /// <summary>The same for a rest, in which nothing else happens: true as long as it lasts, and false without one.</summary>
    public bool Lasts() => IsRunning && !Ends();
}

/// <summary>Something that happens again and again: a tick, a tremor, a drip.</summary>
public struct Metronome
{
    float time;

    /// <summary>Takes this frame's step. True each time that so many seconds have gone by; after a stall only once.</summary>
    public bool Every(float seconds)
    {
        time += Clock.FrameTime;
        if (time < seconds) return false;
        time = seconds > 0 ? time % seconds : 0;
        return true;
    }

    public void Reset() => time = 0;
}

/// <summary>The stages of a machine's work, each with its own time. It begins in the member 0 of <typeparamref name="T"/>.</summary>
public struct Stages<T> where T : struct, Enum
{
    public T Now { get; private set; }

    /// <summary>Seconds in this stage.</summary>
    public float Time { get; private set; }

    public void Go(T stage) => (Now, Time) = (stage, 0);

    /// <summary>Takes this frame's step, and gives the stage to switch on.</summary>
    public T Step()
    {
        Time += Clock.FrameTime;
        return Now;
    }

    /// <summary>From 0 to 1, for a stage that lasts so many seconds.</summary>
    public readonly float Progress(float seconds) => Time < seconds ? Time / seconds : 1;
}
