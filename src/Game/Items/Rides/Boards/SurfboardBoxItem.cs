namespace Brambletown.Game;

/// <summary>A rack that takes only empty surfboards. They all face the same way in it, and nothing can be put on them.</summary>
[ScriptType(ItemScriptTypeConst.SURFBOARD_BOX)]
public class SurfboardBoxItem : BaseItem
{
    public override bool CanPlaceItem(BaseItem? item) =>
        item is { childItems.Count: 0 } && item.IsType(ItemTypeConst.SURFBOARD) && base.CanPlaceItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        item?.FlipHorizontal(turnToFront: true);
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        item!.SetPlatformColliderEnable(false);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        item.SetPlatformColliderEnable(true);
    }
}
