namespace Brambletown.Game;

/// <summary>A timer for forty-five seconds, in which its "Pole" goes three quarters of the way round. It has the same buttons as that for three minutes.</summary>
[ScriptType(ItemScriptTypeConst.COUNTDOWN_TIMER_C), Needs("Model/Pole", "Model/Num/0", "Model/Num/1")]
public class CountdownTimerCItem : ButtonTimerItem
{
    const float WholeTurn = -270;

    Node? pole;
    Digits? digits;

    protected override float FullTime => 45;

    protected override void ShowTime(float secondsLeft)
    {
        (pole ??= Child("Pole")).SetLocalRotationZ(WholeTurn * (1 - secondsLeft / FullTime));
        (digits ??= DigitsOn("Num")).Show((int)secondsLeft);
    }
}
