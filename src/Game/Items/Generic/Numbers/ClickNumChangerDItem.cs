namespace Brambletown.Game;

/// <summary>
/// A timer that counts minutes and seconds down to nought. Each tap starts the next of the row's lengths.
/// Only the choice is saved, so it starts from the top at every visit.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_NUM_CHANGER_D), Saves(AttributeName.STATE)]
[Needs("Model/Num/0")]
public class ClickNumChangerDItem : BaseItem
{
    int[] nums = [0];
    Digits digits = null!;
    Tween? tween;
    int lastSecond = -1;

    public int index { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.IsEmpty) LogBadData("scriptParams should list the lengths in seconds");
        else nums = Params.Ints();
        digits = DigitsOn("Num");
        ShowsAnyPress(model?.Find("Btn"));
        index = CheckedIndex(data.state, nums.Length);
        StartCountdown();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        index = (index + 1) % nums.Length;
        StartCountdown();
        Sound(AudioConst.BTN_1);
    }

    void StartCountdown()
    {
        tween?.Stop();
        var seconds = nums[index];
        UpdateTimer(seconds);
        if (seconds > 0) tween = Tween.Number(Node, from: seconds, to: 0, duration: seconds, UpdateTimer, ease: Ease.Linear);
    }

    void UpdateTimer(float secondsLeft)
    {
        if ((int)secondsLeft != lastSecond) digits.ShowTime(lastSecond = (int)secondsLeft);
    }
}
