namespace Brambletown.Game;

/// <summary>
/// Something with a spout. It fills nothing itself: it knows which vessels are held under its "WaterOutlet", shows the stream
/// "Water" meanwhile, and tells them its colour and whether it is hot, as it is with "Hot" in its <c>scriptParams</c>.
/// </summary>
[Needs("Model/WaterOutlet", "Model/Water")]
public abstract class WaterSourceItem : BaseItem, IWaterSource
{
    public enum WaterType { Normal, Hot }

    public WaterType waterType;

    protected Node waterOutlet = null!, water = null!;

    /// <summary>The stream is drawn white, and gets the row's <c>bodyColor</c>.</summary>
    protected SpriteRenderer waterSprite = null!;

    /// <summary>False for a tap, whose stream follows its handle and not the vessels.</summary>
    protected bool needUpdateWater = true;

    protected readonly List<BaseItem> targetItems = [];

    public bool? IsHot => waterType == WaterType.Hot;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Has("Hot")) waterType = WaterType.Hot;
        waterOutlet = Child("WaterOutlet");
        ItemComponentTrigger.AddTo(waterOutlet, this, ItemComponentTrigger.Type.WaterOutlet);
        waterSprite = Child<SpriteRenderer>("Water");
        waterSprite.Color = itemData.bodyColor;
        water = waterSprite.Node;
        water.Active = false;
    }

    public virtual void AddTargetItem(BaseItem item)
    {
        if (!targetItems.Contains(item)) targetItems.Add(item);
        UpdateWaterState();
    }

    public virtual void RemoveTargetItem(BaseItem item)
    {
        targetItems.Remove(item);
        UpdateWaterState();
    }

    protected void UpdateWaterState()
    {
        if (needUpdateWater) ShowStream(targetItems.Count > 0);
    }

    protected virtual void ShowStream(bool isShown) => water.Active = isShown;

    /// <summary>No further vessel can come under a hidden outlet. Those that are there keep the stream on.</summary>
    public void SetWaterOutletEnable(bool val) => waterOutlet.Active = val;

    public void SetWaterType(int type) => waterType = (WaterType)type;

    public WaterType GetWaterType() => waterType;
}
