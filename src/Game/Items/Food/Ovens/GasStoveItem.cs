namespace Brambletown.Game;

/// <summary>A stove whose knob "Button" makes a quarter turn. Its meter "Num" shows a number by chance when it is lit, and zeros when it is put out.</summary>
[ScriptType(ItemScriptTypeConst.GAS_STOVE)]
public class GasStoveItem : StoveItem
{
    const float CLOSE_ANGLE = 0, OPEN_ANGLE = 90, KnobTime = 0.5f;
    const int MIN_NUM = 1;

    Digits? meter;
    Tween? knobTurn;

    Node? Knob => model?.Find("Button");

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (model?.Find("Num") is { } places) meter = DigitsOn(places);
    }

    protected override void ShowControls(bool isLit)
    {
        knobTurn?.Stop();
        Knob.SetLocalRotationZ(KnobAngle(isLit));
        meter?.Show(isLit ? Chance.Range(MIN_NUM, (int)Math.Pow(10, meter.Count)) : 0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (knobTurn is { IsRunning: true }) return;
        base.QuicklyTouch(touchEventData);
        if (Knob is not { } knob) return;
        var isLit = state == State.Show;
        knob.SetLocalRotationZ(KnobAngle(!isLit));
        knobTurn = Tween.LocalRotation(knob, KnobAngle(isLit), KnobTime, ease: Ease.Linear);
    }

    static float KnobAngle(bool isLit) => isLit ? OPEN_ANGLE : CLOSE_ANGLE;
}
