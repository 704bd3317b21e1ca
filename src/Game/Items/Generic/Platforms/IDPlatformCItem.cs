namespace Brambletown.Game;

/// <summary>A platform for the listed items, which are in their place the moment they are attached: a nest for its own eggs.</summary>
[ScriptType(ItemScriptTypeConst.ID_PLATFORM_C)]
public class IDPlatformCItem : IDPlatformItem
{
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex) =>
        base.AttachItem(item, depthType, attachType, updatePosition: true, -1);
}
