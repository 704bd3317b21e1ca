namespace Brambletown.Game;

/// <summary>A timer for three minutes, which it shows as minutes and seconds. One button starts and halts it, the other one sets it back.</summary>
[ScriptType(ItemScriptTypeConst.COUNTDOWN_TIMER_B)]
[Needs("Model/Timer/Minute/0", "Model/Timer/Minute/1", "Model/Timer/Second/0", "Model/Timer/Second/1")]
public class CountdownTimerBItem : ButtonTimerItem
{
    ClockFace? face;

    protected override float FullTime => 180;

    protected override void ShowTime(float secondsLeft) =>
        (face ??= ClockOn("Timer")).Show(0, (int)secondsLeft / 60, (int)secondsLeft % 60);
}
