namespace Brambletown.Game;

/// <summary>The hours, minutes and seconds of a clock or a timer, two places each. A drawing may leave some of them out.</summary>
public sealed class ClockFace(Digits? hour, Digits? minute, Digits? second)
{
    public bool HasHour => hour != null;

    public void Show(int hours, int minutes, int seconds)
    {
        hour?.Show(hours);
        minute?.Show(minutes);
        second?.Show(seconds);
    }

    /// <summary>The time of day, with hours from 0 to 23.</summary>
    public void ShowNow()
    {
        var now = Clock.LocalTime;
        Show(now.Hour, now.Minute, now.Second);
    }
}
