namespace Brambletown.Game;

/// <summary>
/// Plays music and sounds by their names. Short sounds take turns on a few channels; whoever needs a sound that lasts, or
/// one that comes from somewhere, borrows an <see cref="AudioPlayer"/>.
/// </summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    public const int SOUNDS_PLAYER_NUM = 14, AUDIO_PLAYER_NUM = 15;

    /// <summary>Within this time a sound that was asked for twice is meant once, in seconds.</summary>
    const float ShortestInterval = 0.03f;

    public bool playMusic = true, playSound = true;

    readonly Node ears;
    readonly SoundSource musicPlayer;
    readonly AudioPlayer[] soundsPlayers = new AudioPlayer[SOUNDS_PLAYER_NUM];
    readonly List<AudioPlayer> audioSources = [];
    readonly Dictionary<string, SoundClip?> clips = [];
    readonly Dictionary<string, double> playTimes = [];
    int curSoundsPlayerIndex;

    /// <summary>How many short sounds were asked for so far. It tells whether something has sounded meanwhile.</summary>
    internal int soundCount;

    AudioManager()
    {
        ears = Camera.Main?.Node ?? new Node("Sounds");
        musicPlayer = ears.AddComponent<SoundSource>(source => source.Loop = true);
        for (var i = 0; i < SOUNDS_PLAYER_NUM; i++) soundsPlayers[i] = new(ears.AddComponent<SoundSource>());
    }

    /// <summary>What was last asked for, also while music is off.</summary>
    public string musicName { get; private set; } = "";

    /// <summary>Music that is playing already goes on.</summary>
    public void PlayMusic(string name)
    {
        musicName = name;
        if (!playMusic) return;
        if (musicPlayer.Clip?.Name != name) StartPlayMusic(LoadAudioClip(name));
        else if (!musicPlayer.IsPlaying) musicPlayer.Play();
    }

    public void StartPlayMusic(SoundClip? clip)
    {
        if (clip == null) return;
        musicPlayer.Clip = clip;
        if (!playMusic) musicPlayer.Stop();
        else if (!musicPlayer.IsPlaying) musicPlayer.Play();
    }

    public void StopMusic() => musicPlayer.Stop();

    public void PlaySound(string? name, int priority = 0)
    {
        name = name?.Trim();
        if (string.IsNullOrEmpty(name) || !playSound) return;
        soundCount++;
        if (playTimes.TryGetValue(name, out var last) && Clock.GameTime - last <= ShortestInterval) return;
        playTimes[name] = Clock.GameTime;
        StartPlaySound(LoadAudioClip(name), priority);
    }

    /// <summary>On the next channel whose sound may be cut off; if there is none, this one isn't heard.</summary>
    public void StartPlaySound(SoundClip? clip, int priority)
    {
        if (clip == null || !playSound) return;
        for (var i = 1; i <= SOUNDS_PLAYER_NUM; i++)
        {
            var at = (curSoundsPlayerIndex + i) % SOUNDS_PLAYER_NUM;
            var player = soundsPlayers[at];
            if (player.source.IsPlaying && player.priority > priority) continue;
            curSoundsPlayerIndex = at;
            player.priority = priority;
            // Fourteen copies of something long, for a finger that hammers on it, would be far too loud. The newest ends last, so nothing stays soft.
            foreach (var other in soundsPlayers)
                if (other.source.Clip == clip) other.source.Volume /= 2;
            player.source.Volume = 1;
            player.Play(clip, isLoop: false);
            return;
        }
    }

    /// <summary>A microphone listens: who has a source of its own is silent, too.</summary>
    public bool IsMuted { get; private set; }

    /// <summary>For as long as the microphone listens, also for the channels that are lent meanwhile.</summary>
    public void IsMute(bool val)
    {
        IsMuted = val;
        musicPlayer.Mute = val;
        foreach (var player in soundsPlayers) player.source.Mute = val;
        foreach (var player in audioSources) player.source.Mute = val;
    }

    /// <summary>The place is left: all falls silent, and what was lent can't be used any more.</summary>
    public void Clear()
    {
        musicPlayer.Stop();
        musicPlayer.Clip = null;
        foreach (var player in soundsPlayers) player.Reset();
        foreach (var player in audioSources)
        {
            player.Reset();
            player.source.Destroy();
        }
        audioSources.Clear();
        clips.Clear();
        IsMute(false);
    }

    /// <summary>A clip that isn't there is logged once, and then silent.</summary>
    public SoundClip? LoadAudioClip(string name)
    {
        if (clips.TryGetValue(name, out var clip)) return clip;
        clip = SoundClip.Load(name);
        if (clip == null) Log.Error($"无法找到该音频文件：{name} (no such sound)");
        return clips[name] = clip;
    }
}
