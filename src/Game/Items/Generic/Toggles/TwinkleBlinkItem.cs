namespace Brambletown.Game;

/// <summary>A tap presses its "Btn" and lets its "Eyes" pop up. The next one lets them sink.</summary>
[ScriptType(ItemScriptTypeConst.TWINKLE_BLINK), Needs("Model/Btn", "Model/Eyes")]
public class TwinkleBlinkItem : TapSwitchItem
{
    const float EyesMoveDis = 0.1f;

    Node eyes = null!;
    float eyesRestY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        eyes = Child("Eyes");
        eyesRestY = eyes.LocalPosition.Y;
        Switch(IsOn);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        Child("Btn").SetBtnState(on);
        eyes.SetLocalY(eyesRestY + (on ? EyesMoveDis : 0));
    }
}
