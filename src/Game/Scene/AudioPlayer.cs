namespace Brambletown.Game;

/// <summary>A place in the mixer that an item borrows for its own sounds.</summary>
public sealed class AudioPlayer(SoundSource source)
{
    public readonly SoundSource source = source;

    /// <summary>Of the sound that it plays: a less important one never cuts it off.</summary>
    public int priority;

    /// <summary>Somebody has it.</summary>
    public bool inUse;

    /// <summary>The farther the owner is from the camera, the softer it is; at <see cref="range"/> it can't be heard.</summary>
    public bool is3DAudio;
    public Node? owner;
    public float range;

    public float volumn = 1;

    internal void Play(SoundClip clip, bool isLoop)
    {
        source.Stop();
        source.Clip = clip;
        source.Loop = isLoop;
        source.Play();
    }

    internal void Reset()
    {
        source.Stop();
        source.Clip = null;
        // A turntable that was left at 0 would silence whoever borrows the channel next.
        source.Pitch = 1;
        owner = null;
        inUse = false;
    }
}
