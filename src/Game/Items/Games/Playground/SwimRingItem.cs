namespace Brambletown.Game;

/// <summary>A swim ring, which carries one person or one more ring. Nobody gets by it to where people can't be.</summary>
[ScriptType(ItemScriptTypeConst.SWIM_RING)]
public class SwimRingItem : BaseItem
{
    public override bool CanAttatchItem(BaseItem? item) =>
        item != null && (item is SwimRingItem || item.IsScriptType(ItemScriptTypeConst.CHARACTER)) && HasRoomFor(item) && base.CanAttatchItem(item);

    public override bool CanSit(BaseItem item) => HasRoomFor(item) && base.CanSit(item);

    bool HasRoomFor(BaseItem item) =>
        childItems.Count == 0 && (!item.IsScriptType(ItemScriptTypeConst.CHARACTER) || parentItem == null || parentItem.CanPlaceCharacter());
}
