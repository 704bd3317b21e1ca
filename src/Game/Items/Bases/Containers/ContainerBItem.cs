namespace Brambletown.Game;

/// <summary>
/// A box whose lid pops open or shut at a tap. "Open" and "Close" are its two looks, below "Front" if it has one. What is shut
/// in is hidden, so it may be larger than the box.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_B)]
public class ContainerBItem : OpenableItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var folder = frontMask == null ? "" : "Front/";
        (open, close) = (Child(folder + "Open"), Child(folder + "Close"));
        ShowEither(IsShut, close, open);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(OtherState, update: true);
        PlayOCSound(opening: !IsShut);
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        ShowEither(IsShut, close, open);
        SetPlatformEnabled(!IsShut);
        SetChildsVisible(!IsShut);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (IsShut) item?.SetVisible(false);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        item.SetVisible(true);
    }

    public override void PlayOCSound(bool opening) => DoorSound(itemData.clickSound, opening, or: AudioConst.BTN_1);

    /// <summary>On a hook it hangs by its upper edge, wherever that is now.</summary>
    protected override void TakeShape(Node? template)
    {
        FeelLike(template);
        if (attachType == AttachType.PlaceUpperPoint) Node.SetLocalXY(GetPlacePointPos(attachType));
    }
}
