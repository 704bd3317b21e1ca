namespace Brambletown.Game;

/// <summary>
/// A bottle or a carton that is drunk, or poured into cups, in seven seconds; it is full again after loading. "WaterFill" shows the
/// level, and its child "Hide" goes with the last drop. With "DontPour" in <c>scriptParams</c> it stays upright at a mouth.
/// </summary>
[ScriptType(ItemScriptTypeConst.BEVERAGE)]
public class BeverageItem : ServingItem
{
    const float DrinkTime = 7, CupFillTime = 2;

    /// <summary>How many seconds an animal grows by the whole drink.</summary>
    const float GrowUpTime = 1.4f;

    SpriteRenderer? waterSprite;
    Node? hideObj;

    /// <summary>From 0, empty, to 1.</summary>
    public float fillAmount { get; private set; }

    protected override bool CanServe => fillAmount > 0 && CanDrink();

    protected override float TiltSpeed => 6;

    protected override bool TiltsAtMouth => !Params.Has("DontPour");

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waterSprite = model?.Find("WaterFill")?.GetComponent<SpriteRenderer>();
        hideObj = model?.Find("WaterFill/Hide");
        GameUtil.InitFill(waterSprite);
        SetFillAmount(1);
    }

    public virtual bool CanDrink() => true;

    public void SetFillAmount(float val)
    {
        fillAmount = val;
        GameUtil.SetFill(waterSprite, val);
        hideObj.SetObjectActive(val > 0);
    }

    public void MinusFill(float val) => SetFillAmount(MathF.Max(fillAmount - val, 0));

    protected override void SetTargetItem(BaseItem item)
    {
        (item as CupItem)?.SetWaterType(CupItem.WaterType.Normal);
        base.SetTargetItem(item);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (targetItem.IsAlive() && fillAmount > 0) Pour();
        else RecoverNormal();
    }

    void Pour()
    {
        var minusVal = Clock.FrameTime / DrinkTime;
        MinusFill(minusVal);
        GameUtil.OnWaterContainerCollItem(targetItem, minusVal * GrowUpTime, itemData.bodyColor, Clock.FrameTime / CupFillTime);
    }
}
