namespace Brambletown.Engine;

/// <summary>Something that takes its time: a bundle being opened, a text from the web.</summary>
public interface IRequest
{
    bool IsDone { get; }
}

/// <summary>What a routine waits for before its next step.</summary>
public readonly record struct Wait
{
    internal enum Kind : byte { EndOfFrame, NextFrame, Time, Request }

    internal Kind For { get; private init; }
    internal float Duration { get; private init; }
    internal IRequest? Request { get; private init; }

    /// <summary>Until this frame has been drawn.</summary>
    public static Wait EndOfFrame => default;

    public static Wait NextFrame => new() { For = Kind.NextFrame };

    public static Wait Seconds(float seconds) => new() { For = Kind.Time, Duration = seconds };

    public static Wait Until(IRequest request) => new() { For = Kind.Request, Request = request };
}

/// <summary>
/// Work in steps, between which frames pass. It belongs to a component and stops for good when that is hidden or
/// destroyed.
/// </summary>
public sealed class Routine
{
    readonly Component owner;
    readonly IEnumerator<Wait> steps;
    readonly Action? onFailure;
    readonly int timesWithdrawn;
    Wait wait;
    int since;
    double until;

    internal Routine(Component owner, IEnumerator<Wait> steps, Action? onFailure) =>
        (this.owner, this.steps, this.onFailure, timesWithdrawn) = (owner, steps, onFailure, owner.TimesWithdrawn);

    public bool IsRunning { get; private set; } = true;

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        steps.Dispose();
    }

    /// <summary>Also when the owner is back by now.</summary>
    bool HasLostOwner => !owner.IsActive || owner.TimesWithdrawn != timesWithdrawn;

    bool IsDue => wait.For switch
    {
        Wait.Kind.NextFrame => Clock.FrameCount > since,
        Wait.Kind.Time => Host.Current.Time.GameTime >= until,
        Wait.Kind.Request => wait.Request?.IsDone ?? true,
        _ => true,
    };

    /// <summary>The next step, if its time has come.</summary>
    internal void Continue()
    {
        if (HasLostOwner)
        {
            Stop();
            return;
        }
        try
        {
            if (!IsDue) return;
            // A step may stop its own routine; its end is then no news.
            if (!steps.MoveNext()) IsRunning = false;
            else if (IsRunning)
            {
                wait = steps.Current;
                since = Clock.FrameCount;
                until = Host.Current.Time.GameTime + wait.Duration;
            }
        }
        catch (Exception failure)
        {
            IsRunning = false;
            Log.Failure(owner, failure);
            if (onFailure != null) owner.Call(static (_, onFailure) => onFailure(), onFailure);
        }
    }
}

public abstract partial class Component
{
    /// <summary>Begins a routine: its first step runs now, the others after a frame has been drawn.</summary>
    /// <param name="steps">What it does.</param>
    /// <param name="onFailure">Called when a step has failed, for those who wait for the end. The failure itself is logged.</param>
    public Routine StartRoutine(IEnumerator<Wait> steps, Action? onFailure = null)
    {
        var routine = new Routine(this, steps, onFailure);
        routine.Continue();
        if (routine.IsRunning) Host.Current.Routines.Add(routine);
        return routine;
    }
}

sealed class Routines
{
    readonly List<Routine> running = [];

    public void Add(Routine routine) => running.Add(routine);

    /// <summary>One step for each that is due; those begun meanwhile wait for the next frame.</summary>
    public void Continue()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i].IsRunning) running[i].Continue();
        running.RemoveAll(static r => !r.IsRunning);
    }
}
