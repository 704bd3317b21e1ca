namespace Brambletown.Game;

/// <summary>
/// Listens for ten seconds, or until nobody has spoken for a second, while its lamp blinks and all else is silent. Then it says
/// back what it has heard, in another voice. What it hears never leaves the memory, and is forgotten if the item is hidden or
/// removed, or the player leaves the place or the window.
/// </summary>
public abstract class VoiceItem : BaseItem
{
    const int LongestTake = 10, Frequency = 44100;

    /// <summary>A child may have to think before it speaks: a pause ends a take only after this time, in seconds.</summary>
    const float ShortestTake = 3, LongestPause = 1;

    /// <summary>Softer than this, in hundredths of the strongest sound, nobody speaks.</summary>
    const float Quiet = 2;

    const float BlinkTime = 0.15f;

    /// <summary>The latest samples, of which the strongest is how loud it is.</summary>
    const int sampleSize = 128;

    public bool isRecord { get; private set; }
    protected SoundSource audioSource = null!;
    Node lightTrans = null!;
    float recordTimer, muteTimer;
    Metronome blinking;
    string? device;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        audioSource = (model ?? Node).AddComponent<SoundSource>();
        lightTrans = FindLight();
        lightTrans.Active = false;
    }

    protected abstract Node FindLight();

    /// <summary>Turns a take into what is said back. It may be longer than the take.</summary>
    protected abstract float[] Change(float[] take, int rate);

    /// <summary>Begins a take, if the player allows it, there is a microphone, and nobody else has it.</summary>
    public virtual void Record()
    {
        if (!AuthUtil.RequestUserPermission() || isRecord || Microphone.Names is not [var first, ..]) return;
        device ??= first;
        if (Microphone.IsRecording(device)) return;
        try
        {
            AudioManager.Instance.StartRecord(audioSource, device, loop: false, LongestTake, Frequency);
            SetIsRecord(true);
        }
        catch (DeviceException failure)
        {
            Log.Error($"开启麦克风失败：{failure.Message}");
        }
    }

    public override void LateTick()
    {
        base.LateTick();
        audioSource.Mute = AudioManager.Instance.IsMuted && !isRecord;
        if (!isRecord) return;
        recordTimer += Clock.FrameTime;
        muteTimer = GetMaxVolume() < Quiet ? muteTimer + Clock.FrameTime : 0;
        if (recordTimer >= LongestTake || recordTimer > ShortestTake && muteTimer >= LongestPause) StopRecord();
        else if (blinking.Every(BlinkTime)) lightTrans.Active = !lightTrans.Active;
    }

    /// <summary>How loud it is at this moment: 100 is the strongest sound.</summary>
    public float GetMaxVolume()
    {
        var position = device == null ? 0 : Microphone.GetPosition(device);
        if (position <= sampleSize || audioSource.Clip is not { } clip) return 0;
        Span<float> latest = stackalloc float[sampleSize];
        clip.Read(latest, from: position - sampleSize - 1);
        var strongest = 0f;
        foreach (var sample in latest) strongest = MathF.Max(strongest, sample);
        return strongest * 100;
    }

    /// <summary>Ends the take and says it back.</summary>
    public void StopRecord()
    {
        if (!isRecord) return;
        EndTake();
        ChangeVoice(audioSource, audioSource.Clip);
        audioSource.Play();
    }

    public void ChangeVoice(SoundSource? source, SoundClip? clip)
    {
        if (source == null || clip == null) return;
        var take = new float[clip.Frames * clip.Channels];
        clip.Read(take);
        // It may have been cut off in mid-word, and a click would come back with every echo.
        SoundFilters.Finish(take, clip.Rate);
        var changed = Change(take, clip.Rate);
        SoundFilters.Finish(changed, clip.Rate);
        source.Clip = SoundClip.Make("changedClip", changed, clip.Rate);
    }

    public void SetIsRecord(bool val)
    {
        (isRecord, recordTimer, muteTimer) = (val, 0, 0);
        blinking.Reset();
        lightTrans.Active = val;
    }

    public override void OnDeactivated()
    {
        base.OnDeactivated();
        ForgetTake();
    }

    public override void OnAppPause(bool pause)
    {
        base.OnAppPause(pause);
        if (pause) ForgetTake();
    }

    void ForgetTake()
    {
        if (!isRecord) return;
        EndTake();
        audioSource.Clip = null;
    }

    void EndTake()
    {
        SetIsRecord(false);
        AudioManager.Instance.EndRecord(device!);
    }
}
