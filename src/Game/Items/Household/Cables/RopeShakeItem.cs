namespace Brambletown.Game;

/// <summary>
/// A tool on a cable that runs while it is dragged with nothing on it: "Shake", or else the model, wobbles, "Show" is seen, and
/// its drag effect and sound are on.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROPE_SHAKE), Silent(Hook.DragEffect | Hook.DragSound)]
public class RopeShakeItem : LinkRopeItem
{
    const float ShakeAmount = 0.05f, ShakeSpeed = 8;

    Jitter jitter;
    Node? showTrans;

    public bool isShake { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        jitter = new(model?.Find("Shake") ?? Child(""));
        showTrans = model?.Find("Show");
        IsDragModel(false);
    }

    protected override void OnDragChange() => CheckState();

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (isShake && InStorageBox()) IsDragModel(false);
    }

    void CheckState() => IsDragModel(isDrag && childItems.Count == 0);

    /// <summary>Starts or stops it.</summary>
    public void IsDragModel(bool on)
    {
        isShake = on;
        RunDragEffect(on);
        Hum(itemData.dragSound, on);
        showTrans.SetObjectActive(on);
        if (!on) jitter.Rest();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isShake) jitter.Drift(ShakeAmount, ShakeSpeed);
    }
}
