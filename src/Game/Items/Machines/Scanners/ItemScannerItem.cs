namespace Brambletown.Game;

/// <summary>A scanner that beeps and blinks at whatever is carried past it, but for people.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_SCANNER), Needs("Model/Light/On", "Model/Light/Off")]
public class ItemScannerItem : BaseItem
{
    const float LightTime = 0.1f;

    Countdown waitLightOff;

    public override void OnOtherItemTriggerEnter(BaseItem item)
    {
        base.OnOtherItemTriggerEnter(item);
        if (item.IsCharacter()) return;
        Sound(AudioConst.DI);
        waitLightOff.Start(LightTime);
        SetLight(true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (waitLightOff.Ends()) SetLight(false);
    }

    void SetLight(bool isOn) => ShowEither(isOn, Child("Light/On"), Child("Light/Off"));
}
