namespace Brambletown.Game;

/// <summary>
/// A pot: it is filled and drunk from like a cup, and cooks what is put into it. It steams at its points "Efc" while it cooks or
/// holds hot water; with the <c>scriptParams</c> "1" before what is in it.
/// </summary>
[ScriptType(ItemScriptTypeConst.POT)]
public class PotItem : CupItem
{
    public enum BurnState { Normal, Burn }

    public BurnState burnState { get; private set; }

    /// <summary>Found at the first use, which may come within the cup's Init.</summary>
    SmokePoints Smoke => field ??= new(this);

    bool IsCooking => burnState == BurnState.Burn;

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    public override void LateTick()
    {
        base.LateTick();
        LateUpdateChildItems();
        // The cup silences the item's one player whenever it is let go, and after filling and drinking.
        ResumeSizzle();
    }

    protected virtual void LateUpdateChildItems()
    {
        if (IsCooking) BurnChildren(Clock.FrameTime);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (StartCooking(item!)) CheckState();
        return true;
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        CheckState();
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (IsCooking) CheckState();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        if (IsCooking) CheckState();
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (InStorageBox()) ChangeState(BurnState.Normal);
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        if (!pour) Smoke.SetDepth(isInFront: true);
    }

    public void CheckState() => ChangeState(HasSomethingToCook() && !InStorageBox() ? BurnState.Burn : BurnState.Normal);

    public void ChangeState(BurnState val)
    {
        if (val == burnState) return;
        burnState = val;
        CheckSmokeEfc();
    }

    protected override void UpdateSmokeEfc()
    {
        base.UpdateSmokeEfc();
        CheckSmokeEfc();
    }

    /// <summary>Hot water doesn't begin the sizzle, but keeps it going after the last thing has left.</summary>
    void CheckSmokeEfc()
    {
        var isHot = IsCooking || waterType == WaterType.Hot;
        Smoke.Show(isHot);
        if (isHot) ResumeSizzle();
        else Sizzle(false);
    }

    void ResumeSizzle()
    {
        if (IsCooking && state == State.Static) Sizzle(true);
    }
}
