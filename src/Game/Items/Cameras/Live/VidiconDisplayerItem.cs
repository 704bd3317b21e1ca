namespace Brambletown.Game;

/// <summary>
/// The director's monitor: each tap shows what the next video camera sees, and the last one switches it off. Meanwhile one of its clocks
/// has the time, one counts down an hour and a half, and one counts up. <c>scriptParams</c>, such as "studiocat|studiodog,1.2": the
/// cameras, and half the width of its screen. <c>parmsVal</c> may have the x of the place between which the screen works.
/// </summary>
[Saves(AttributeName.STATE)]
[Needs("Model/LightOn", "Model/LightOff", "Model/Timer1/Hour", "Model/Timer1/Minute", "Model/Timer1/Second")]
[Needs("Model/Timer2/Hour", "Model/Timer2/Minute", "Model/Timer2/Second", "Model/Timer3/Hour", "Model/Timer3/Minute", "Model/Timer3/Second")]
public class VidiconDisplayerItem : VidiconScreenItem
{
    const int Broadcast = 5400, Day = 86400;
    const float BlinkTime = 0.3f;

    string[] vidiconIds = [];
    float minX = float.NegativeInfinity, maxX = float.PositiveInfinity;
    Node lightOn = null!, lightOff = null!;
    ClockFace[] timers = [];
    VidiconDisplayerBItem? second;
    Metronome clock, blink;
    int elapsed;

    /// <summary>0 is off, and 1 shows the first camera.</summary>
    public int state { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.IsEmpty) LogBadData("scriptParams should name its cameras", text: "摄像机显示屏配置错误");
        else if (Params.Count != 2) LogBadData("scriptParams should be cameras and half a width", text: "摄像机显示屏参数配置错误");
        else vidiconIds = Params.Text(0).Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (itemData.parmsKey != null) (minX, maxX) = (Params.KeyAt(0).Number(), Params.KeyAt(1).Number());
        (lightOn, lightOff) = (Child("LightOn"), Child("LightOff"));
        timers = [ClockOn("Timer1"), ClockOn("Timer2"), ClockOn("Timer3")];
        SwitchOff();
    }

    public override void ResetState()
    {
        base.ResetState();
        if (state != 0) Choose(state, wasOn: false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        Choose(state + 1, wasOn: state != 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == 0) return;
        Plane.Active = texture != null && GetPosition().X >= minX && GetPosition().X <= maxX;
        if (blink.Every(BlinkTime)) ShowEither(!lightOn.Active, lightOn, lightOff);
        if (!clock.Every(1)) return;
        elapsed++;
        ShowTimers();
    }

    public override void SetTexture(Texture? val)
    {
        base.SetTexture(val);
        second?.SetTexture(val);
    }

    /// <summary>Feeds that screen from now on, in place of any other.</summary>
    public void SetTargetVidiconDisplayerB(VidiconDisplayerBItem displayer)
    {
        second?.SetTexture(null);
        second = displayer;
        second.SetTexture(texture);
    }

    void Choose(int val, bool wasOn)
    {
        state = val > 0 && val <= vidiconIds.Length ? val : 0;
        SetTexture(state == 0 ? null : Partner<VidiconItem>(vidiconIds[state - 1])?.texture);
        if (state == 0) SwitchOff();
        else if (!wasOn) SwitchOn();
    }

    void SwitchOn()
    {
        elapsed = 0;
        clock.Reset();
        blink.Reset();
        ShowEither(true, lightOn, lightOff);
        ShowTimers();
    }

    void SwitchOff()
    {
        ShowEither(false, lightOn, lightOff);
        foreach (var timer in timers) timer.Show(0, 0, 0);
    }

    void ShowTimers()
    {
        timers[0].ShowNow();
        Show(timers[1], Math.Max(Broadcast - elapsed, 0));
        Show(timers[2], Math.Min(elapsed, Day));
    }

    static void Show(ClockFace timer, int seconds) => timer.Show(seconds / 3600, seconds / 60 % 60, seconds % 60);
}
