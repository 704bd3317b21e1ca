namespace Brambletown.Game;

/// <summary>
/// The screen beside the scanner that people slide into. A finger on it presses "BtnConfirm", which sends the bed in or out, and the
/// bed starts the readings once somebody is inside.
/// </summary>
[Needs("Model/BtnConfirm")]
public class CTItem() : RunningMonitorItem(loops: false)
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Child("BtnConfirm"));
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        Sound(AudioConst.BTN_1);
        (Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.CT_BED) as IBtnAction)?.OnBtnDown(this);
    }
}
