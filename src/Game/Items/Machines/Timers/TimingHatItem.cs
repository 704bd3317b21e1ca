/*
 * Counts seconds in the item's archived data while the state is Open, and shows them as minutes
 * and seconds on two displays. A tap flips the state, and Tick adds the frame time; both end in
 * UpdateTime, which wraps and draws the count. Init has to fetch the displays before it calls
 * UpdateState.
 */
namespace Brambletown.Game;

/// <summary>A hat with a stopwatch: a tap starts it from nought and lights its "On", the next one stops it. After 99 minutes it begins anew.</summary>
[ScriptType(ItemScriptTypeConst.TIMING_HAT), Saves(AttributeName.STATE, AttributeName.FLOAT_PARAM_1, AlwaysState = true)]
[Needs("Model/On", "Model/Time/Min/0", "Model/Time/Min/1", "Model/Time/Sec/0", "Model/Time/Sec/1")]
public class TimingHatItem : BaseItem
{
    const float Longest = 99 * 60;

    Digits minutes = null!, seconds = null!;

    public StateEnum state { get => (StateEnum)archiveData.state; private set => archiveData.state = (int)value; }

    float timer { get => archiveData.floatParam1; set => archiveData.floatParam1 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        StaysReadable(model);
        (minutes, seconds) = (DigitsOn("Time/Min"), DigitsOn("Time/Sec"));
        UpdateState();
    }

    public override void Tick()
    {
        base.Tick();
        if (state != StateEnum.Open) return;
        timer += Clock.FrameTime;
        UpdateTime();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        state = state == StateEnum.Open ? StateEnum.Close : StateEnum.Open;
        // Only a start clears the count, so a stopped hat keeps its last reading.
        if (state == StateEnum.Open) timer = 0;
        UpdateState();
        Sound(AudioConst.BTN_1);
    }

    void UpdateState()
    {
        Child("On").Active = state == StateEnum.Open;
        UpdateTime();
    }

    void UpdateTime()
    {
        // Exactly 5940 seconds still show as 99 and 0; the first frame past that goes back to 0.
        if (timer > Longest) timer = 0;
        // The cast comes before the division: 125.7 becomes 125, shown as 2 and 5.
        minutes.Show((int)timer / 60);
        seconds.Show((int)timer % 60);
    }
}
