namespace Brambletown.Game;

/// <summary>
/// While it is on, "Shake" or else the model rattles, "Show" is seen, and the row's drag sound and drag effect run. "scriptParams"
/// may say how far and how briskly.
/// </summary>
[ScriptType(ItemScriptTypeConst.SHAKE_B), Silent(Hook.DragSound | Hook.DragEffect)]
public class ShakeBItem : TapSwitchItem
{
    const float UsualReach = 0.05f, UsualSpeed = 8;

    Jitter jitter;
    Node? showTrans;
    float shakeAmount, shakeSpeed;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        jitter = new(model?.Find("Shake") ?? Child(""));
        (shakeAmount, shakeSpeed) = (Params.Number(0, or: UsualReach), Params.Number(1, or: UsualSpeed));
        showTrans = model?.Find("Show");
    }

    /// <summary>One that was put away while it was on doesn't ring from the drawer.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (!InStorageBox()) UpdateState();
    }

    public void UpdateState()
    {
        RunDragEffect(IsOn);
        Hum(itemData.dragSound, IsOn);
        showTrans.SetObjectActive(IsOn);
        if (!IsOn) jitter.Rest();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsOn) jitter.Drift(shakeAmount, shakeSpeed);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        UpdateState();
    }
}
