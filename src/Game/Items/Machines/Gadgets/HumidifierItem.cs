namespace Brambletown.Game;

/// <summary>A humidifier: a tap starts its steam and its hum, and the water in it goes up and down a little.</summary>
[Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound | Hook.DragEffect)]
public class HumidifierItem : TapSwitchItem
{
    const float Full = 1, Low = 0.9f, FillPerSecond = 0.1f;

    FillLevel water = null!;
    float targetFillAmount = Full;

    /// <summary>From 0, empty, to 1.</summary>
    public float fillAmount => water.Value;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        water = new(model?.Find("WaterFill")?.GetComponent<SpriteRenderer>()) { Value = Full };
        Switch(IsOn);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsOn) return;
        if (fillAmount == targetFillAmount) targetFillAmount = targetFillAmount == Full ? Low : Full;
        water.Value = MathUtil.Toward(fillAmount, targetFillAmount, FillPerSecond * Clock.FrameTime);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        RunDragEffect(on);
        Hum(itemData.dragSound, on);
    }
}
