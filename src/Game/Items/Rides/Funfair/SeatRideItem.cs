namespace Brambletown.Game;

/// <summary>
/// The machine of a fairground ride, whose seats are attached to it. It has a switch and five levels, gains and loses speed
/// evenly, and its loop rises with the speed. Switch and level are saved, but after loading it always starts from rest.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AlwaysState = true)]
public abstract class SeatRideItem(SeatRideItem.Drive drive) : BaseItem
{
    public const int MAX_LV = 5;

    /// <summary>The numbers and sounds of one kind of ride.</summary>
    /// <param name="PerLevel">The speed at level 1.</param>
    /// <param name="Ramp">How much speed it gains or loses in a second.</param>
    /// <param name="Loop">Heard until it stands.</param>
    /// <param name="Stop">Heard once when it stands.</param>
    /// <param name="FastLevel">From the speed of this level on it <see cref="IsFast"/>.</param>
    public sealed record Drive(float PerLevel, float Ramp, string Loop, string? Stop = null, int FastLevel = 3);

    /// <summary>In the ride's own measure: for one that swings it is the amplitude, in degrees.</summary>
    public float curSpeed { get; private set; }

    public float targetSpeed => IsStart ? curLv * drive.PerLevel : 0;

    public int curLv => Math.Clamp(archiveData.intParam1, 0, MAX_LV - 1) + 1;

    public bool IsStart
    {
        get => archiveData.state == 1;
        set
        {
            archiveData.state = value ? 1 : 0;
            // Switched off before it has moved, there is no slowing down that would end the loop.
            if (value || curSpeed == 0) Hum(drive.Loop, on: value);
            if (value) UpdateAudioPitch();
        }
    }

    /// <summary>Fast enough for the riders to cheer.</summary>
    public bool IsFast => curSpeed >= drive.FastLevel * drive.PerLevel;

    /// <summary>While false, it neither gains nor loses speed, and nothing moves.</summary>
    protected virtual bool CanRun => true;

    protected virtual float LoopPitch => 0.5f + 0.5f * curSpeed / (MAX_LV * drive.PerLevel);

    /// <summary>Called in every frame in which the speed has changed, also to 0: the moment to tell the seats of <see cref="IsFast"/>.</summary>
    protected virtual void OnSpeedChange() { }

    /// <summary>Called once when it has come to rest, after <see cref="OnSpeedChange"/>.</summary>
    protected virtual void OnStop() { }

    /// <summary>Called in every frame while the speed is above 0.</summary>
    protected abstract void MoveSeats();

    /// <summary>Called for whatever has been attached, to pick out the seats.</summary>
    protected virtual void OnAttach(BaseItem item, bool updatePosition) { }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        IsStart = data.state == 1;
    }

    public void AddSpeed() => StartAt(curLv + 1);

    public void MinusSpeed() => StartAt(curLv - 1);

    void StartAt(int level)
    {
        archiveData.intParam1 = Math.Clamp(level, 1, MAX_LV) - 1;
        IsStart = true;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        OnAttach(item!, updatePosition);
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsOnlyShown || isDestroy || !CanRun) return;
        if (curSpeed != targetSpeed)
        {
            curSpeed = MathUtil.Toward(curSpeed, targetSpeed, drive.Ramp * Clock.FrameTime);
            OnSpeedChange();
            if (curSpeed > 0 || IsStart) UpdateAudioPitch();
            else Stop();
        }
        if (curSpeed > 0) MoveSeats();
    }

    void Stop()
    {
        // A player that is borrowed anew has the pitch 1.
        RemoveAudioPlayer();
        PlayAudio(drive.Stop, isLoop: false);
        OnStop();
    }

    void UpdateAudioPitch()
    {
        if (audioPlayer != null) audioPlayer.source.Pitch = LoopPitch;
    }
}
