namespace Brambletown.Game;

/// <summary>A seat for one child, or else for one item. With a row whose <c>state</c> isn't 0, anybody may sit.</summary>
[ScriptType(ItemScriptTypeConst.SPECIFY_PLACE)]
public class SpecifyPlaceItem : BaseItem
{
    public enum ItemType { A }

    ItemType itemType => (ItemType)itemData.state;

    public override bool CanSit(BaseItem item) => itemType == ItemType.A ? childItems.Count == 0 && item.IsChild() : base.CanSit(item);

    public override bool CanAttatchItem(BaseItem? item) => item != null && (itemType != ItemType.A || childItems.Count == 0) && base.CanSit(item);
}
