namespace Brambletown.Engine;

/// <summary>
/// Plays one clip at a time. Where it stands follows the engine's clock, with or without a loudspeaker. Hidden or
/// disabled it waits in silence and goes on when it is back.
/// </summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    bool isStarted;
    double passed, since;

    /// <summary>What to play, or none. Another clip ends the sound; <see cref="Play"/> starts the new one.</summary>
    [Setting]
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field == value) return;
            Stop();
            field = value;
        }
    }

    [Setting]
    public bool Loop
    {
        get;
        set
        {
            if (field == value) return;
            // What has ended stays so, and what has gone round often ends with this round.
            (isStarted, Passed) = (IsPlaying, Position);
            field = value;
            TellVoice();
        }
    }

    /// <summary>0 to 1.</summary>
    [Setting]
    public float Volume
    {
        get;
        set
        {
            field = value > 0 ? MathF.Min(value, 1) : 0;
            TellVoice();
        }
    } = 1;

    /// <summary>Speed and height together, 0 to 2: at 2 an octave higher and twice as fast. At 0 it stands still, but counts as playing.</summary>
    [Setting]
    public float Pitch
    {
        get;
        set
        {
            // What has been played so far went by at the old speed.
            var sofar = Passed;
            field = value > 0 ? MathF.Min(value, 2) : 0;
            Passed = sofar;
            TellVoice();
        }
    } = 1;

    /// <summary>Silent, but going on.</summary>
    [Setting]
    public bool Mute
    {
        get;
        set
        {
            field = value;
            TellVoice();
        }
    }

    public bool IsPlaying => isStarted && Clip is { Length: > 0 } clip && (Loop || Passed < clip.Length);

    /// <summary>Seconds from the clip's beginning, 0 after its end. Setting it while playing jumps there.</summary>
    public float Position
    {
        get
        {
            if (Clip is not { Length: > 0 } clip) return 0;
            return Loop ? (float)(Passed % clip.Length) : Passed < clip.Length ? (float)Passed : 0;
        }
        set
        {
            isStarted = IsPlaying;
            Passed = value > 0 ? value : 0;
            Sound();
        }
    }

    /// <summary>Plays from <see cref="Position"/> on. What is playing already starts again from the beginning.</summary>
    public void Play()
    {
        if (Clip == null || !this.IsAlive()) return;
        Passed = IsPlaying ? 0 : Position;
        isStarted = true;
        Host.Current.Options.Heard?.Invoke(Clip.Name);
        Sound();
    }

    /// <summary>Ends the sound. The next <see cref="Play"/> starts at the beginning.</summary>
    public void Stop()
    {
        isStarted = false;
        Passed = 0;
        if (voice != null) voice.Wanted = null;
    }

    internal override void Enter()
    {
        since = Host.Current.Time.GameTime;
        Sound();
    }

    internal override void Exit()
    {
        if (isStarted) passed += (Host.Current.Time.GameTime - since) * Pitch;
        if (voice != null) voice.Wanted = null;
    }

    public override void OnDestroyed() => voice?.Release();

    /// <summary>Seconds of the clip that were played, all rounds of a loop together.</summary>
    double Passed
    {
        get => isStarted && IsInside ? passed + (Host.Current.Time.GameTime - since) * Pitch : passed;
        set
        {
            passed = value;
            if (IsInside) since = Host.Current.Time.GameTime;
        }
    }

    /// <summary>Lets the loudspeaker play it from where it stands, if there is one.</summary>
    internal void Sound()
    {
        if (!IsPlaying || !IsInside || Host.Current.Mixer is not { } mixer) return;
        if (voice == null) mixer.Add(voice = new());
        TellVoice();
        var clip = Clip!.Samples!;
        voice.Wanted = new(clip, Math.Min((int)(Position * clip.Rate), clip.Frames - 1));
    }

    void TellVoice()
    {
        if (voice == null) return;
        voice.Volume = Mute ? 0 : Volume;
        voice.Loop = Loop;
        voice.Pitch = Pitch;
    }
}
