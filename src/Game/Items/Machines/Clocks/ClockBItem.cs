namespace Brambletown.Game;

/// <summary>A clock with digits, which tells the time of day from 00:00 to 23:59.</summary>
[ScriptType(ItemScriptTypeConst.CLOCK_B), Needs("Model/Minute/0", "Model/Minute/1")]
public class ClockBItem : BaseItem
{
    ClockFace face = null!;
    Metronome timer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        StaysReadable(model);
        face = ClockOn("");
        UpdateTimer();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (timer.Every(face.HasHour ? 1 : 60)) UpdateTimer();
    }

    /// <summary>Shows what the time is now.</summary>
    public void UpdateTimer()
    {
        var now = Clock.LocalTime;
        UpdateTime(now.Hour, now.Minute, now.Second);
    }

    public virtual void UpdateTime(int hours, int minutes, int seconds) => face.Show(hours, minutes, seconds);
}
