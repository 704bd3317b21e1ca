/*
 * Sets three hands from the local time, on creation and then once a second, with negative angles
 * because those turn clockwise.
 */
namespace Brambletown.Game;

/// <summary>A clock that goes right. Its hands are drawn pointing up.</summary>
[Needs("Hour", "Minute", "Second")]
public sealed class MapViewClock : Component
{
    Node? hour, minute, second;
    Metronome tick;

    public override void OnCreate()
    {
        (hour, minute, second) = (Node.Find("Hour"), Node.Find("Minute"), Node.Find("Second"));
        ShowTime();
    }

    public override void LateTick()
    {
        if (tick.Every(1)) ShowTime();
    }

    public void UpdateSecond(int seconds) => second.SetLocalRotationZ(-6 * seconds);

    public void UpdateTime(int hours, int minutes)
    {
        // The hour hand creeps on with the minutes: 15:30 gives 3 + 0.5, so -105 degrees. Dividing
        // by 60 as integers would lose the half.
        hour.SetLocalRotationZ(-30 * (hours % 12 + minutes / 60f));
        minute.SetLocalRotationZ(-6 * minutes);
    }

    void ShowTime()
    {
        var now = Clock.LocalTime;
        UpdateSecond(now.Second);
        UpdateTime(now.Hour, now.Minute);
    }
}
