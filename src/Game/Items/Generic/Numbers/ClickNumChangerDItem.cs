namespace Brambletown.Game;

/// <summary>
/// A timer that counts minutes and seconds down to nought. Each tap starts the next of the row's lengths.
/// Only the choice is saved, so it starts from the top at every visit.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_NUM_CHANGER_D)]
public class ClickNumChangerDItem : ValueListItem
{
    Tween? tween;
    int lastSecond = -1;

    protected override void ShowValue(int value) => StartCountdown(seconds: value);

    void StartCountdown(int seconds)
    {
        tween?.Stop();
        UpdateTimer(seconds);
        if (seconds > 0) tween = Tween.Number(Node, from: seconds, to: 0, duration: seconds, UpdateTimer, ease: Ease.Linear);
    }

    void UpdateTimer(float secondsLeft)
    {
        if ((int)secondsLeft != lastSecond) digits.ShowTime(lastSecond = (int)secondsLeft);
    }
}
