namespace Brambletown.Game;

/// <summary>
/// A light with a red figure ("RedLight") and a green one. After a tap the one that is lit blinks four times, while the row's
/// <c>dragSound</c> ticks, and then hands over to the other. The new colour is saved from the tap on.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound), Needs("Model/RedLight")]
public abstract class PedestrianLightItem : BaseItem
{
    /// <summary>In radians: three and a half waves, from bright to dark.</summary>
    const float BlinkSpeed = 6.9f, BlinkLength = 7 * MathF.PI;

    SpriteRenderer redLight = null!;
    Countdown handOver;

    public bool isRedLightOn => archiveData.state == 1;

    public bool isPlayAnim => handOver.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        redLight = Child<SpriteRenderer>("RedLight");
        FindGreenLight();
        UpdateLightState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        archiveData.state = isRedLightOn ? 0 : 1;
        handOver.Start(BlinkLength / BlinkSpeed);
        Sound(AudioConst.BTN_1);
        Hum(itemData.dragSound, on: true);
        OnHandOver();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        if (handOver.Ends())
        {
            UpdateLightState();
            Hum(itemData.dragSound, on: false);
            return;
        }
        var alpha = (MathF.Cos(BlinkSpeed * handOver.Elapsed) + 1) / 2;
        if (isRedLightOn) SetGreenLightAlpha(alpha);
        else redLight.SetSpriteAlpha(alpha);
    }

    /// <summary>Shows the present colour at rest.</summary>
    public void UpdateLightState()
    {
        redLight.Node.Active = isRedLightOn;
        redLight.SetSpriteAlpha(1);
        SetGreenLightAlpha(1);
        ShowGreenLight(!isRedLightOn);
    }

    public abstract void SetGreenLightAlpha(float alpha);

    /// <summary>Called in <see cref="Init"/>, before anything is shown.</summary>
    protected abstract void FindGreenLight();

    protected abstract void ShowGreenLight(bool on);

    /// <summary>Called when the blinking begins. <see cref="isRedLightOn"/> has its new value already.</summary>
    protected virtual void OnHandOver() { }
}
