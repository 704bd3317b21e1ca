namespace Brambletown.Game;

/// <summary>
/// A parcel or a capsule. What is packed into it is hidden until a tap, which lets it all out and ends the box. An empty one
/// turns into one of its <c>changeIds</c>, if it has any.
/// </summary>
[ScriptType(ItemScriptTypeConst.PACKING_BOX)]
public class PackingBoxItem : BaseItem
{
    const float SmokeHeight = 0.6f, BlinkHeight = 0.4f;
    const double BeforeContent = 0.0005, BeforeBox = 0.001;

    /// <summary>Packs an item that hangs on nothing into a new box, where it is.</summary>
    /// <returns>The box, to be dropped or attached; the item itself if the box can't be made.</returns>
    public static BaseItem Around(BaseItem item, string boxId)
    {
        var at = item.GetPosition();
        if (Scene.Instance.CreateItem(boxId, at.X, at.Y) is not { } box) return item;
        box.AttachItem(item, DepthType.Back, AttachType.Pack, updatePosition: true, attachTypeIndex: -1);
        return box;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (attachType == AttachType.Pack) item!.SetVisible(false);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        if (item.attachType == AttachType.Pack) item.SetVisible(true);
        base.ReleaseAttachItem(item);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var position = GetPosition();
        if (childItems.Count > 0) ShowOpening(Unpack(position), position);
        else if (itemData.changeIds is { Length: > 0 } ids)
        {
            var changed = ChangeInto(Chance.Pick(ids));
            changed?.depthSystem.SortBaseNode();
            ShowOpening(changed, position);
        }
    }

    /// <returns>What came out last.</returns>
    BaseItem? Unpack(Vector3 position)
    {
        // Otherwise the contents could come to stand on the box, and go with it.
        SetPlatformColliderEnable(false);
        BaseItem? last = null;
        foreach (var child in childItems.LastFirst)
        {
            // What lay openly in a crate falls from where it lay, and comes to lie side by side.
            var isPacked = child.attachType == AttachType.Pack;
            var from = isPacked ? position : position with { X = child.GetPosition().X };
            ReleaseAttachItem(last = child);
            child.SetLocalScale(1, 1);
            child.SetPosition(from);
            child.DropDown(from.XY, isChosen: isPacked);
            (child.parentItem as WrappingItem)?.Spare(child);
        }
        RemoveSelf();
        return last;
    }

    void ShowOpening(BaseItem? content, Vector3 position)
    {
        var (at, gap) = content == null ? (position, BeforeBox) : (content.GetPosition(), BeforeContent + content.depthSystem.GetFrontThickness());
        Sound(AudioConst.EXPLODE);
        Effect(itemData.effect == "" ? EffectConst.EXPLODE_1 : itemData.effect, at, seconds: 1, SmokeHeight, gap);
        Effect(EffectConst.BLINK_1, at, seconds: 3, BlinkHeight, gap);
    }
}
