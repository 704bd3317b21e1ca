namespace Brambletown.Game;

/// <summary>
/// What pans and ovens share: they are hot while something that counts lies on them, and cold in the drawer. The heat isn't
/// saved, as it follows from the children.
/// </summary>
public abstract class CookerItem : BaseItem
{
    public enum BurnState { Normal, Burn }

    protected SmokePoints smoke = null!;

    public BurnState burnState { get; private set; }

    public bool IsHot => burnState == BurnState.Burn;

    /// <summary>Otherwise the smoke rises behind what is cooked.</summary>
    protected virtual bool IsSmokeInFront => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        smoke = FindSmokePoints();
        smoke.SetDepth(IsSmokeInFront);
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    public override void LateTick()
    {
        base.LateTick();
        LateUpdateChildItems();
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (!Counts(item!)) return true;
        BeginCooking(item!);
        ChangeState(BurnState.Burn);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (IsHot) CheckState();
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        smoke?.SetDepth(IsSmokeInFront);
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (InStorageBox()) ChangeState(BurnState.Normal);
    }

    public void CheckState()
    {
        var isLoaded = false;
        foreach (var child in childItems) isLoaded |= Counts(child);
        ChangeState(isLoaded ? BurnState.Burn : BurnState.Normal);
    }

    protected void ChangeState(BurnState val)
    {
        // The drawer is loaded with every place: what lies in it mustn't sizzle all over the town.
        if (InStorageBox()) val = BurnState.Normal;
        if (val == burnState) return;
        burnState = val;
        ShowHeat();
    }

    protected virtual SmokePoints FindSmokePoints() => new(this);

    /// <summary>Whether that child makes it hot.</summary>
    protected virtual bool Counts(BaseItem item) => item.CountsOnCooker;

    /// <summary>A child that counts has just been put on it.</summary>
    protected virtual void BeginCooking(BaseItem item) { }

    /// <summary>This frame's work on the children, whether it is hot or not.</summary>
    protected virtual void LateUpdateChildItems() { }

    /// <summary>It has turned hot or cold.</summary>
    protected virtual void ShowHeat() => smoke.Show(IsHot);
}
