/*
 * A cover on the cover box shuts the kettle. AttachItem recognises the box by its id, and isOpen
 * looks at what the box holds. The attach and release hooks refresh the steam, while pouring and
 * the way to a dispenser check isOpen when they are called.
 */
namespace Brambletown.Game;

/// <summary>
/// A kettle that pours and steams only without its cover. The cover sits on a child item, the cover box, whose id is the
/// parameter "cb".
/// </summary>
[ScriptType(ItemScriptTypeConst.KETTLE_B)]
public class KettleBItem : KettleItem
{
    string coverBoxId = "";
    BaseItem? coverBoxItem;

    /// <summary>
    /// It counts as open, too, as long as no cover box has been attached.
    /// </summary>
    public bool isOpen => coverBoxItem is not { childItems.Count: > 0 };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        coverBoxId = Params.Key("cb").Whole;
        if (coverBoxId == "") LogBadData("the parameter \"cb\" should name its cover box", text: "配置错误！");
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item!.itemData.id == coverBoxId) coverBoxItem = item;
        UpdateBoxState();
        return true;
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        UpdateBoxState();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        UpdateBoxState();
    }

    /// <summary>
    /// Only the node of the steam is switched; the effect that the base started on it isn't ended
    /// here.
    /// </summary>
    void UpdateBoxState() => efcTrans.SetObjectActive(isOpen);

    protected override void UpdateKettleState()
    {
        if (isOpen) base.UpdateKettleState();
        else PourInto(null);
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        // Only entering is barred. Leaving still goes to the base, so a dispenser is let go even
        // when the cover is on.
        if (isOpen) base.OnItemCompTriggerEnter(collData);
    }
}
