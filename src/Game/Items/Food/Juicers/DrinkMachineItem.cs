namespace Brambletown.Game;

/// <summary>
/// A machine that needs only a tap: its button swings, it shudders, and then it pours a drink of the row's <c>bodyColor</c> into
/// the cup under its spout. A tap meanwhile is refused.
/// </summary>
[Silent(Hook.DragSound), Needs("Model/Btn", "Model/Water", "Model/WaterOutlet")]
public abstract class DrinkMachineItem : BaseItem
{
    protected MachineTremor tremor = null!;
    Spout spout = null!;

    /// <summary>The shudder has gone far enough for the drink to come.</summary>
    protected abstract bool IsReady { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tremor = new MachineTremor(Child(""), Child("Btn"));
        spout = new Spout(this, Child<SpriteRenderer>("Water"), Child<BoxCollider>("WaterOutlet")) { Color = itemData.bodyColor };
        spout.waterOutlet.Node.Active = false;
    }

    public bool CanUse() => tremor.Now == MachineTremor.Stage.Static && !spout.IsPouring;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanUse())
        {
            Sound(AudioConst.ERROR);
            return;
        }
        MakeDrink();
        Sound(AudioConst.BTN_1);
        // It takes the place of the motor's loop.
        PlayAudio(AudioConst.GIFT_EGG_MACHINE_1, isLoop: false);
    }

    protected void MakeDrink()
    {
        tremor.Start();
        Hum(itemData.dragSound, on: true);
        OnStart();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (spout.Ends()) OnDone();
        if (tremor.Step()) OnSwing();
        if (tremor.Now != MachineTremor.Stage.MinusShake || !IsReady) return;
        tremor.Stop();
        spout.Start();
        OnPour();
    }

    protected virtual void OnStart() { }

    protected virtual void OnSwing() { }

    protected virtual void OnPour() { }

    protected virtual void OnDone() { }
}
