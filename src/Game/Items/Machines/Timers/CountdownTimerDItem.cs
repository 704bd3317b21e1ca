/*
 * A tap loads the next length into timer, and LateTick counts it down and shows it until it
 * reaches 0. Both steps end in Keep, which packs the time and curIdx into the one saved state that
 * Init unpacks.
 */
namespace Brambletown.Game;

/// <summary>Counts down to nought. Each tap starts the next of the lengths in <c>scriptParams</c>, in seconds.</summary>
[ScriptType(ItemScriptTypeConst.COUNTDOWN_TIMER_D), Saves(AttributeName.STATE)]
[Needs("Model/Num/0", "Model/Num/1", "Model/Num/2", "Model/Num/3")]
public class CountdownTimerDItem : BaseItem
{
    /// <summary>More doesn't fit on the display.</summary>
    const int Longest = 99 * 60 + 59;

    int[] nums = [];
    int curIdx;
    float timer;
    Digits digits = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        StaysReadable(model);
        nums = [.. Params.Ints().Select(seconds => Math.Clamp(seconds, 0, Longest))];
        digits = DigitsOn("Num");
        (timer, curIdx, _) = StateEncoder.Decode(data.state);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (timer <= 0) return;
        timer = MathF.Max(timer - Clock.FrameTime, 0);
        digits.ShowTime((int)timer);
        Keep();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (nums.Length == 0) return;
        // The index moves on before it is used: with three lengths, 0 leads to nums[1] and 2 back
        // to nums[0]. An empty list must have returned by now, as the remainder would divide by
        // zero.
        curIdx = (curIdx + 1) % nums.Length;
        timer = nums[curIdx];
        Keep();
    }

    void Keep() => archiveData.state = StateEncoder.Encode((int)timer, curIdx, 0);
}
