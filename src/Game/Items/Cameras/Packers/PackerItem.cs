namespace Brambletown.Game;

/// <summary>
/// A packer: each thing that is put down on it is soon wrapped into a box of its own, one of the row's <c>createIds</c>. With a
/// "PackPoint" it wraps only what lies so near to it as <c>scriptParams</c> says, and the rest of it is a table.
/// </summary>
[ScriptType(ItemScriptTypeConst.PACKER)]
public class PackerItem : WrappingItem
{
    Node? packPoint;
    float range;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        packPoint = model?.Find("PackPoint");
        if (packPoint != null) range = Params.Number();
        if (itemData.createIds is not { Length: > 0 }) Log.Error($"打包机未配置包装盒物件{itemData.id} (the packer's row has no createIds)");
    }

    protected override bool IsToPack(BaseItem item) =>
        itemData.createIds is { Length: > 0 } && item is not PackingBoxItem && IsInReach(item) && !item.ChildsContainCharacter();

    public override BaseItem? CreatePackingBox(WaitPackItem waitPackItem) => CreatePackingBox(waitPackItem, Chance.Pick(itemData.createIds!));

    /// <summary>It was let go there, or comes to lie there.</summary>
    bool IsInReach(BaseItem item) => IsInReach(item.GetPosition().X) || IsInReach(item.RestingPosition.X);

    bool IsInReach(float x) => packPoint == null || MathF.Abs(x - packPoint.Position.X) <= range;
}
