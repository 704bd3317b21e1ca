namespace Brambletown.Game;

/// <summary>
/// A dish under a cover. It carries two items, which <c>scriptParams</c> names: the one that holds the contents, and the one that
/// takes the lid. While the lid is on, the contents are hidden; with a third value of 1 they are seen, but out of reach.
/// </summary>
[ScriptType(ItemScriptTypeConst.COVER_BOX)]
public class CoverBoxItem : BaseItem
{
    public enum BoxType { Default, Transparent }

    string? boxId, coverBoxId;
    BoxType boxType;
    BaseItem? boxItem, coverBoxItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count < 2) LogBadData("scriptParams should name the box and the cover", text: "配置错误！");
        else (boxId, coverBoxId) = (Params.Text(0), Params.Text(1));
        if (Params.Count > 2) boxType = Params.Choice<BoxType>(2);
    }

    public override void ResetState()
    {
        base.ResetState();
        UpdateBoxState();
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (item == null || !base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (item.itemData.id == boxId) boxItem = item;
        else if (item.itemData.id == coverBoxId) coverBoxItem = item;
        return true;
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        if (child == coverBoxItem) UpdateBoxState();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        if (child == coverBoxItem) UpdateBoxState();
    }

    /// <summary>A cupboard that opens around it doesn't lift the lid.</summary>
    public override void SetChildsColliderEnabled(bool val)
    {
        base.SetChildsColliderEnabled(val);
        if (val) UpdateBoxState();
    }

    public void UpdateBoxState()
    {
        if (!boxItem.IsAlive() || !coverBoxItem.IsAlive()) return;
        var isBare = coverBoxItem.childItems.Count == 0;
        if (boxType == BoxType.Transparent) boxItem.SetChildsColliderEnabled(isBare && !isSetChildsCollDisabled);
        else
        {
            boxItem.SetPlatformEnabled(isBare);
            boxItem.SetChildsVisible(isBare);
        }
    }
}
