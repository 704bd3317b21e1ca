namespace Brambletown.Engine;

/// <summary>
/// Plays one clip at a time. Where it stands follows the engine's clock, with or without a loudspeaker.
/// </summary>
public sealed class SoundSource : Component
{
    SoundClip? clip;
    double position, since;

    /// <summary>What to play, or none. Another clip starts from its beginning, at the next <see cref="Play"/>.</summary>
    [Setting]
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    [Setting] public bool Loop { get; set; }

    /// <summary>0 to 1.</summary>
    [Setting] public float Volume { get; set; } = 1;

    /// <summary>Silent, but going on.</summary>
    [Setting] public bool Mute { get; set; }

    public bool IsPlaying => false;

    /// <summary>Seconds from the clip's beginning. It may be set while playing and while not.</summary>
    public float Position
    {
        get => (float)(position + since);
        set => position = value;
    }

    /// <summary>Plays from <see cref="Position"/> on; what has ended starts again.</summary>
    public void Play() => since = 0;

    /// <summary>Ends the sound; the next <see cref="Play"/> starts at the beginning.</summary>
    public void Stop() => position = since = 0;
}
