namespace Brambletown.Game;

/// <summary>A stretcher. It stands on the floor, in a lift and in an estate car, and on nothing else.</summary>
public class StretcherItem : BaseItem
{
    public override bool CanPlaceOnItem(BaseItem platform) =>
        (platform.IsScriptType(ItemScriptTypeConst.ELEVATOR) || platform.IsScriptType(ItemScriptTypeConst.ESTATE_CAR_CONTAINER))
        && base.CanPlaceOnItem(platform);
}
