using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A stopwatch that counts hundredths of a second for an hour, and a second display that shows the same. A tap on either starts and stops
/// both; only the stopwatch begins at nought then. <c>scriptParams</c> is "A" and the id of the display, and for that one "B".
/// </summary>
[ScriptType(ItemScriptTypeConst.MULTIPLE_TIMER), Needs("Model/Btn/Start", "Model/Btn/Pause")]
[Needs("Model/Minute/0", "Model/Minute/1", "Model/Second/0", "Model/Second/1", "Model/Millisecond/0", "Model/Millisecond/1")]
[ReadsBack(AttributeName.INT_PARAM_1)]
public class MultipleTimerItem : BaseItem
{
    const int Longest = 3600;

    MultipleTimerItem? partner;
    Digits minutes = null!, seconds = null!, hundredths = null!;

    public enum ItemType { A, B }

    public ItemType itemType { get; private set; }

    public bool isPlay { get; private set; }

    /// <summary>Seconds since the start.</summary>
    public float time { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        StaysReadable(model);
        itemType = Params.Has("B") && !Params.Has("A") ? ItemType.B : ItemType.A;
        (minutes, seconds, hundredths) = (DigitsOn("Minute"), DigitsOn("Second"), DigitsOn("Millisecond"));
        UpdateTime(data.intParam1);
        IsPlay(data.state == 1);
    }

    /// <summary>The stopwatch looks for its display.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (!Params.Has("A")) return;
        if (Params.Count != 2) LogBadData("scriptParams should be A and the id of a display");
        else if (Partner<MultipleTimerItem>(Params.Text(1)) is { } display) Link(display);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (itemType != ItemType.A || !isPlay) return;
        UpdateTime(time + Clock.FrameTime);
        if (partner is { isDestroy: false }) partner.UpdateTime(time);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        if (!isPlay) UpdateTime(0);
        IsPlay(!isPlay);
        if (partner is { isDestroy: false }) partner.IsPlay(isPlay);
    }

    public void IsPlay(bool isRunning)
    {
        isPlay = isRunning;
        ShowEither(isRunning, Child("Btn/Pause"), Child("Btn/Start"));
    }

    public void UpdateTime(float val)
    {
        time = val < Longest ? val : 0;
        minutes.Show((int)time / 60);
        seconds.Show((int)time % 60);
        hundredths.Show((int)(time % 1 * 100));
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (itemType != ItemType.A) return;
        PackArchiveData(json, AttributeName.STATE, isPlay ? 1 : 0);
        PackArchiveData(json, AttributeName.INT_PARAM_1, time);
    }

    void Link(MultipleTimerItem display)
    {
        partner = display;
        display.IsPlay(isPlay);
        if (display.itemType == ItemType.B) display.partner = this;
    }
}
