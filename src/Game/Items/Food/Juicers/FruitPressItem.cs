using System.Diagnostics.CodeAnalysis;

namespace Brambletown.Game;

/// <summary>
/// What the juicers share: given a food they shake, with the row's <c>dragSound</c> for a motor, and then pour juice of its colour
/// into the cup under the spout. A food that was put into one is seen until the juice flows.
/// </summary>
[Silent(Hook.DragSound), Needs("Model/Water", "Model/WaterOutlet")]
public abstract class FruitPressItem : BaseItem
{
    public enum AnimStage { Static, Shake, Outflow }

    const float ShakeAmount = 0.02f;

    protected Spout spout = null!;
    protected Countdown shaking;

    /// <summary>Of the model that shakes, while it does.</summary>
    protected Jitter? jitter;

    FoodItem? foodItem;

    public AnimStage animStage => shaking.IsRunning ? AnimStage.Shake : spout.IsPouring ? AnimStage.Outflow : AnimStage.Static;

    protected virtual float ShakeTime => 2;

    protected virtual bool SkipsFullCups => false;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spout = new Spout(this, Child<SpriteRenderer>("Water"), Child<BoxCollider>("WaterOutlet"), SkipsFullCups);
        spout.waterOutlet.Node.Active = false;
    }

    public bool CanUse() => animStage == AnimStage.Static;

    /// <summary>Does nothing while it is busy. A food that doesn't lie in the juicer is the caller's to remove.</summary>
    public void MakeJuice(FoodItem food)
    {
        if (!CanUse()) return;
        if (food.parentItem == this)
        {
            foodItem = food;
            food.SetAllCollidersEnabled(false);
        }
        shaking.Start(ShakeTime);
        SetJuiceColor(food.GetJuicerColor());
        Hum(itemData.dragSound, on: true);
        OnStageChange();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (shaking.IsRunning) Shake();
        else if (spout.Ends()) OnStageChange();
    }

    void Shake()
    {
        (jitter ??= NewJitter()).Jump(ShakeAmount);
        if (!shaking.Ends()) return;
        StopShaking();
        spout.Start();
        var juiced = foodItem;
        foodItem = null;
        juiced?.RemoveSelf();
        OnStageChange();
    }

    void StopShaking()
    {
        shaking.Stop();
        jitter?.Rest();
        jitter = null;
    }

    /// <summary>Gives up in the middle of its work. A food that is still there can be taken out again.</summary>
    protected void BreakOff()
    {
        if (CanUse()) return;
        StopShaking();
        spout.Stop();
        FreeFood();
        OnStageChange();
    }

    void FreeFood()
    {
        if (foodItem is { isDestroy: false }) foodItem.SetAllCollidersEnabled(true);
        foodItem = null;
    }

    /// <summary>True if it is idle, and nothing lies on the item.</summary>
    protected bool HasRoomFor([NotNullWhen(true)] BaseItem? item) => CanUse() && item is { childItems.Count: 0 };

    // Loading attaches a saved food too, so that it is juiced after all.
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        MakeJuiceOf(item!);
        return true;
    }

    protected void MakeJuiceOf(BaseItem item)
    {
        if (item is FoodItem food && food.IsScriptType(ItemScriptTypeConst.FOOD)) MakeJuice(food);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item == foodItem) FreeFood();
    }

    protected virtual Jitter NewJitter() => new(Child(""));

    protected virtual void SetJuiceColor(Color color) => spout.Color = color;

    protected virtual void OnStageChange() { }
}
