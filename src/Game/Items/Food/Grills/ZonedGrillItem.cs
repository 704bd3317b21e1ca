namespace Brambletown.Game;

/// <summary>
/// A long grate that cooks what lies between its two borders, and smokes only where something lies. Each child of "Efcs", from
/// left to right, is the right edge of a zone and the point at which that zone smokes.
/// </summary>
[Needs("Model/LeftBorder", "Model/RightBorder", "Model/Efcs")]
public abstract class ZonedGrillItem : BaseItem
{
    protected Node efcsTrans = null!;

    readonly ChildList burnItems = [];
    Node leftBorder = null!, rightBorder = null!;
    SmokePoints smoke = null!;

    /// <summary>For each zone, whether something lies in it.</summary>
    bool[] smokeEnableds = [];

    /// <summary>Something lies in one of the zones, with or without heat.</summary>
    protected bool IsLoaded { get; private set; }

    protected abstract bool IsHot { get; }

    /// <summary>The smoke rises before what lies on the grate.</summary>
    protected abstract bool IsSmokeInFront { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (leftBorder, rightBorder, efcsTrans) = (Child("LeftBorder"), Child("RightBorder"), Child("Efcs"));
        smoke = new(this, efcsTrans.Children);
        smokeEnableds = new bool[smoke.Count];
        SetSmokeDepth();
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsLoaded || !IsHot) return;
        foreach (var item in burnItems)
            if (item.CanBurn()) item.Burn(Clock.FrameTime);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (IsBetweenBorders(item!) && Cooks(item!))
        {
            burnItems.Add(item!);
            if (item!.CanBurn()) item.StartBurn();
        }
        CheckState();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        burnItems.Remove(item);
        CheckState();
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        SetSmokeDepth();
    }

    /// <summary>Lets sound and smoke follow what lies on the grate.</summary>
    public void CheckState()
    {
        CalculateSmokeEnabled();
        IsLoaded = smokeEnableds.Contains(true);
        PlayCookingSound(IsLoaded && IsHot);
        for (var zone = 0; zone < smoke.Count; zone++) smoke.Show(zone, smokeEnableds[zone] && IsHot);
    }

    /// <summary>Asked once, when the item is laid between the borders.</summary>
    protected virtual bool Cooks(BaseItem item) => true;

    protected abstract void PlayCookingSound(bool on);

    void CalculateSmokeEnabled()
    {
        if (smoke.Count == 0) return;
        Array.Clear(smokeEnableds);
        foreach (var item in burnItems)
            if (item.CountsOnCooker) smokeEnableds[ZoneAt(item.SeenFromParent(item.RestingPosition).X)] = true;
    }

    /// <summary>The last zone reaches on to the right.</summary>
    int ZoneAt(float x)
    {
        var zone = 0;
        while (zone < smoke.Count - 1 && smoke[zone].LocalPosition.X < x) zone++;
        return zone;
    }

    /// <summary>In a mirrored grill the borders have changed sides.</summary>
    bool IsBetweenBorders(BaseItem item) => (item.RestingPosition.X - leftBorder.Position.X) * (item.RestingPosition.X - rightBorder.Position.X) < 0;

    void SetSmokeDepth() =>
        efcsTrans.SetLocalZ(IsSmokeInFront ? -ZAxisConst.ITEM_INSIDE_EFC - depthSystem.GetFrontThickness() : -ZAxisConst.ITEM_INSIDE_GAP);
}
