namespace Brambletown.Game;

/// <summary>A packer for pills. Each is soon wrapped into a package of its own kind, the first of the pill's <c>createIds</c>.</summary>
public class MedicinePackerItem : WrappingItem
{
    const float MagicHeight = 0.1f;

    protected override bool IsToPack(BaseItem item) => item.IsType(ItemTypeConst.PILL) && item.itemData.createIds is { Length: > 0 };

    public override BaseItem? CreatePackingBox(WaitPackItem waitPackItem) =>
        CreatePackingBox(waitPackItem, waitPackItem.item.itemData.createIds![0]);

    public override void ShowPackEfc(BaseItem box) => box.ShowMagic(MagicHeight, MagicHeight);
}
