namespace Brambletown.Game;

/// <summary>
/// A clock with hands that tells the time of day. <c>scriptParams</c> may say how many hours it is ahead. Without a "Second" it looks at
/// the time only once a minute.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLOCK_A), Needs("Model/Hour", "Model/Minute")]
public class ClockAItem : BaseItem
{
    Node hour = null!, minute = null!;
    Node? second;
    Metronome timer;
    int difVal;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        difVal = Math.Max(Params.Int(or: 0), 0);
        (hour, minute, second) = (Child("Hour"), Child("Minute"), model?.Find("Second"));
        TurnHands();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (timer.Every(second != null ? 1 : 60)) TurnHands();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (itemData.quicklyClickSound != null) Sound(AudioConst.BTN_1);
    }

    /// <summary>Turns the hands to a time, in whole minutes and seconds.</summary>
    public void UpdateTime(int hours, int minutes, int seconds)
    {
        hour.SetLocalRotationZ(-30 * ((hours + difVal) % 12 + minutes / 60f));
        minute.SetLocalRotationZ(-6 * minutes);
        second?.SetLocalRotationZ(-6 * seconds);
    }

    void TurnHands()
    {
        var now = Clock.LocalTime;
        UpdateTime(now.Hour, now.Minute, now.Second);
    }
}
