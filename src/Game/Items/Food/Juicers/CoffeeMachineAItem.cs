namespace Brambletown.Game;

/// <summary>
/// A coffee machine. Its flip-book "Anim" runs while it brews, and the coffee comes at the end of a round. With any
/// <c>scriptParams</c>, a dispenser that stands on it is shut until the coffee has run.
/// </summary>
[ScriptType(ItemScriptTypeConst.COFFEE_MACHINE_A), Needs("Model/Anim")]
public class CoffeeMachineAItem : DrinkMachineItem
{
    const float LeastFaded = 0.1f;

    FrameAnimation anim = null!;

    /// <summary>The one that it has shut. It is opened again, even if it was carried off meanwhile.</summary>
    WaterDispenserItem? waterDispener;

    protected override bool IsReady => tremor.Faded > LeastFaded && anim.curFrame == anim.MaxFrame();

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
    }

    public void MakeCoffee() => MakeDrink();

    protected override void OnStart()
    {
        anim.Play(isLoop: true);
        if (Params.IsEmpty) return;
        waterDispener = childItems.LastOrDefault(static item => item.IsScriptType(ItemScriptTypeConst.WATER_DISPENSER)) as WaterDispenserItem;
        SetWaterDispenserVisible(false);
    }

    protected override void OnPour() => anim.Rewind();

    protected override void OnDone() => SetWaterDispenserVisible(true);

    public override void DestroySelf()
    {
        SetWaterDispenserVisible(true);
        base.DestroySelf();
    }

    void SetWaterDispenserVisible(bool val)
    {
        if (waterDispener.IsAlive()) waterDispener.SetWaterOutletEnable(val);
        if (val) waterDispener = null;
    }
}
