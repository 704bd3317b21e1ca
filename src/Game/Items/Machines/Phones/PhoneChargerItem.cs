namespace Brambletown.Game;

/// <summary>
/// Holds one phone and charges it: the phone shows "Charging" and its first screen. Taken off, it goes back to the screen that it had,
/// unless somebody has changed that meanwhile.
/// </summary>
public abstract class PhoneChargerItem : BaseItem
{
    int preIdx;

    protected abstract bool IsPhone(BaseItem item);

    public override bool CanPlaceItem(BaseItem? item) => item != null && childItems.Count == 0 && IsPhone(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        SetSate(item!, ischarging: true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        SetSate(item, ischarging: false);
    }

    protected virtual void SetSate(BaseItem curMoblie, bool ischarging)
    {
        curMoblie.model?.Find("Charging").SetObjectActive(ischarging);
        if (curMoblie is not ClickChangerHItem screen) return;
        if (ischarging)
        {
            preIdx = screen.index;
            screen.SetIndex(0);
        }
        else if (screen.index == 0) screen.SetIndex(preIdx);
    }
}
