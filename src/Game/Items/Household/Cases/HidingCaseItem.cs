namespace Brambletown.Game;

/// <summary>A case whose contents are out of sight while it is shut, so they may be larger than it is. "Front" is seen while it is open.</summary>
public abstract class HidingCaseItem : CaseItem
{
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (item == null || !base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        item.SetVisible(IsInSight(item));
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        item.SetVisible(true);
        base.ReleaseAttachItem(item);
    }

    protected override void ShowState()
    {
        frontMask.SetObjectActive(!IsShut);
        ShowPlatforms();
        foreach (var child in childItems) child.SetVisible(IsInSight(child));
    }

    protected virtual void ShowPlatforms() => SetPlatformEnabled(!IsShut);

    protected virtual bool IsInSight(BaseItem child) => !IsShut;
}
