namespace Brambletown.Game;

/// <summary>
/// A packer: each thing that is put down on it is soon wrapped into a box of its own, one of the row's <c>createIds</c>. With a
/// "PackPoint" it wraps only what lies so near to it as <c>scriptParams</c> says, and the rest of it is a table.
/// </summary>
[ScriptType(ItemScriptTypeConst.PACKER)]
public class PackerItem : BaseItem
{
    protected const float SmokeHeight = 0.6f, BlinkHeight = 0.4f;

    readonly PackingQueue waitPackItems = new();
    Node? packPoint;
    float range;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        packPoint = model?.Find("PackPoint");
        if (packPoint != null) range = Params.Number();
        if (itemData.createIds is not { Length: > 0 }) Log.Error($"打包机未配置包装盒物件{itemData.id} (the packer's row has no createIds)");
    }

    public override void LateTick()
    {
        base.LateTick();
        if (itemData.createIds is not { Length: > 0 }) return;
        waitPackItems.Step();
        while (waitPackItems.TakeDue() is { } entry) Pack(entry);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is not PackingBoxItem && IsInReach(item!) && !item!.ChildsContainCharacter()) waitPackItems.Add(item);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        waitPackItems.Remove(item);
        base.ReleaseAttachItem(item);
    }

    public bool IsContainsItem(BaseItem item) => waitPackItems.Contains(item);

    /// <summary>Makes the box for an item, where that is. None if it can't be made: the item stays as it is.</summary>
    public virtual BaseItem? CreatePackingBox(WaitPackItem waitPackItem) => CreatePackingBox(waitPackItem, Chance.Pick(itemData.createIds!));

    /// <summary>The puff and the sparkle of a box that has just been wrapped.</summary>
    public virtual void ShowPackEfc(BaseItem box) => box.ShowMagic(SmokeHeight, BlinkHeight);

    protected static BaseItem? CreatePackingBox(WaitPackItem waitPackItem, string id)
    {
        var position = waitPackItem.item.GetPosition();
        return Scene.Instance.CreateItem(id, position.X, position.Y);
    }

    bool IsInReach(BaseItem item) => packPoint == null || MathF.Abs(item.GetPosition().X - packPoint.Position.X) <= range;

    void Pack(WaitPackItem entry)
    {
        var item = entry.item;
        if (!item.CanPack()) return;
        // A finger that lifts may be a tap, by which a thing packs itself.
        Scene.Instance.ReleaseDragItem(item);
        if (item.parentItem != this || CreatePackingBox(entry) is not { } box) return;
        var position = item.GetPosition().XY;
        item.PackInto(box);
        box.DropDown(position);
        Sound(AudioConst.EXPLODE);
        ShowPackEfc(box);
    }
}
