namespace Brambletown.Engine;

/// <summary>What a skeleton is doing, track by track; a higher track goes over a lower one.</summary>
public sealed class AnimationState
{
    readonly SkeletonData data;
    readonly object owner;
    readonly List<TrackEntry?> tracks = [];

    /// <param name="owner">Who is named when a handler fails.</param>
    internal AnimationState(SkeletonData data, object? owner = null) => (this.data, this.owner) = (data, owner ?? data);

    /// <summary>The keyed events of all tracks.</summary>
    public event Action<TrackEntry, KeyedEvent>? Event;

    /// <summary>The completions of all tracks, each after the entry's own handlers; it stays from one animation to the next.</summary>
    public event Action<TrackEntry>? Completed;

    public TrackEntry? GetCurrent(int track) => track >= 0 && track < tracks.Count ? tracks[track] : null;

    /// <summary>Begins an animation anew; none if the skeleton doesn't have it, and what played goes on.</summary>
    public TrackEntry? SetAnimation(int track, string name, bool loop)
    {
        if (track < 0 || data.Find(name) is not { } clip) return null;
        while (tracks.Count <= track) tracks.Add(null);
        return tracks[track] = new(clip, loop);
    }

    /// <summary>
    /// Clears all tracks and begins an animation on the first one, in the entry that was there: what plays one animation after
    /// another for ever leaves no garbage. None if the skeleton doesn't have it.
    /// </summary>
    public TrackEntry? StartOver(string name, bool loop)
    {
        var entry = GetCurrent(0);
        ClearTracks();
        if (entry == null || data.Find(name) is not { } clip) return SetAnimation(0, name, loop);
        entry.Begin(clip, loop);
        tracks.Add(entry);
        return entry;
    }

    /// <summary>The pose stays as it is until something else plays.</summary>
    public void ClearTrack(int track)
    {
        if (track >= 0 && track < tracks.Count) tracks[track] = null;
    }

    public void ClearTracks() => tracks.Clear();

    internal int TrackCount => tracks.Count;

    internal bool Holds(TrackEntry entry) => tracks.Contains(entry);

    internal void Tell(TrackEntry entry, KeyedEvent keyed) =>
        Call(Event, entry, keyed, static (handler, entry, keyed) => handler(entry, keyed!));

    internal void TellCompleted(TrackEntry entry) => Call(Completed, entry, null, static (handler, entry, _) => handler(entry));

    /// <summary>A handler that fails stops neither the others nor the figure.</summary>
    internal void Call<T>(T? handlers, TrackEntry entry, KeyedEvent? keyed, Action<T, TrackEntry, KeyedEvent?> call) where T : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                call(handler, entry, keyed);
            }
            catch (Exception failure)
            {
                Log.Failure(owner, failure);
            }
        }
    }

    internal void Advance(float time)
    {
        for (var i = 0; i < tracks.Count; i++) tracks[i]?.Advance(time, this);
    }
}
