namespace Brambletown.Game;

/// <summary>
/// A machine on wheels. Any tap, also one on its lamp, starts or stops its shaking, with the row's <c>dragEfc</c> and <c>dragSound</c>.
/// "scriptParams" may say how far and how fast: "0.05,8".
/// </summary>
[ScriptType(ItemScriptTypeConst.WHEEL_VIBRATION), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragEffect | Hook.DragSound)]
public class WheelVibrationItem : HadWheelItem
{
    Jitter jitter;
    float shakeAmount, shakeSpeed;

    public bool isShake { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        jitter = new(Child(""));
        (shakeAmount, shakeSpeed) = (Params.Number(0, or: 0.05f), Params.Number(1, or: 8));
    }

    public override void ResetState()
    {
        base.ResetState();
        if (!InStorageBox()) UpdateState();
    }

    public void UpdateState()
    {
        if (!isShake) jitter.Rest();
        RunDragEffect(on: isShake);
        Hum(itemData.dragSound, on: isShake);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        isShake = !isShake;
        Sound(AudioConst.BTN_1);
        UpdateState();
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (!InStorageBox() || !isShake) return;
        isShake = false;
        UpdateState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isShake) jitter.Drift(shakeAmount, shakeSpeed);
    }
}
