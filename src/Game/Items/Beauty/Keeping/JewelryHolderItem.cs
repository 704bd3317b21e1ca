using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>
/// A bust, a head or a pair of hands in a shop: hats, jewels and bags hang on it as on somebody. It takes what its model has a
/// part for: "Head", "Face", "Body", and "LeftHand" and "RightHand" with a "TakePoint" and a "PutPoint". The row's
/// <c>state</c> 1 makes it a stand for one pair of glasses.
/// </summary>
[ScriptType(ItemScriptTypeConst.JEWELRY_HOLDER)]
public class JewelryHolderItem : BaseItem
{
    public enum HolderPlaceType { All, Glasses }

    const string GlassesId = "faceitemg";

    public HolderPlaceType placeType;

    Node? head, face, body, leftHand, rightHand;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        placeType = (HolderPlaceType)CheckedIndex(itemData.state, count: 2);
        (head, face, body) = (AddSlot("Head", Slot.Head), AddSlot("Face", Slot.Face), AddSlot("Body", Slot.Body));
        (leftHand, rightHand) = (AddSlot("LeftHand", Slot.LeftHand), AddSlot("RightHand", Slot.RightHand));
    }

    Node? AddSlot(string name, Slot kind)
    {
        var part = model?.Find(name);
        if (part != null) ItemComponentTrigger.AddTo(part, this, kind, onAttach: OnComponentAttachItemTrigger);
        return part;
    }

    public override bool CanPutHead(BaseItem item) => head != null;

    public override bool CanPutBody(BaseItem item) => body != null;

    public override bool CanPutFace(BaseItem item) =>
        face != null && (placeType == HolderPlaceType.All || IsNull() && item.itemData.id.StartsWith(GlassesId, StringComparison.Ordinal));

    public override bool CanPutHand(BaseItem item) => IsHandCanTake();

    /// <summary>The hands are for one thing alone.</summary>
    public bool IsHandCanTake() => IsNull() && (leftHand ?? rightHand) != null;

    /// <summary>Where the thing goes that was let go here, or null if it isn't taken.</summary>
    public Node? OnComponentAttachItemTrigger(BaseItem item, ItemComponentTrigger trigger)
    {
        var isWorn = item.itemData.canPutHand;
        var attachType = trigger.type switch
        {
            Slot.LeftHand => isWorn ? AttachType.PutLeftHand : AttachType.LeftHandTake,
            Slot.RightHand => isWorn ? AttachType.PutRightHand : AttachType.RightHandTake,
            Slot.Head => AttachType.PutHead,
            Slot.Face => AttachType.PutFace,
            _ => AttachType.PutBody,
        };
        return AttachItem(item, DepthType.Front, attachType, updatePosition: false, attachTypeIndex: -1) ? GetPlace(attachType) : null;
    }

    Node? GetPlace(AttachType attachType) => attachType switch
    {
        AttachType.PutHead => head,
        AttachType.PutFace => face,
        AttachType.PutBody => body,
        AttachType.LeftHandTake => leftHand?.Find("TakePoint"),
        AttachType.RightHandTake => rightHand?.Find("TakePoint"),
        AttachType.PutLeftHand => leftHand?.Find("PutPoint"),
        AttachType.PutRightHand => rightHand?.Find("PutPoint"),
        _ => null,
    };

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (item == null || item.parentItem != null || item == this || IsParentItem(item)) return false;
        // After loading, what was held comes back after what was worn.
        if (IsInHand(attachType) && !updatePosition && !IsHandCanTake()) return false;
        if (GetPlace(attachType) is { } place) Hang(item, place, attachType, updatePosition);
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1);
    }

    static void Hang(BaseItem item, Node place, AttachType attachType, bool updatePosition)
    {
        var row = item.itemData;
        var isHeld = attachType is AttachType.LeftHandTake or AttachType.RightHandTake;
        if (IsTurnedBy(attachType, item)) item.FlipHorizontal(turnToFront: isHeld && row.dirX != 1);
        if (isHeld && row.holdNeedResetDir) item.FlipHorizontal(turnToFront: attachType == AttachType.RightHandTake);
        var (angle, position) = attachType switch
        {
            AttachType.PutHead => (item.GetPutHeadAngle(), new Vector2(item.GetPutHeadX(), item.GetPutHeadY())),
            AttachType.PutFace => (row.putFaceAngle, new(row.putFaceX, row.putFaceY)),
            AttachType.PutBody => (row.putBodyAngle, new(row.putBodyX, row.putBodyY)),
            AttachType.PutLeftHand or AttachType.PutRightHand => (row.putHandAngle, new(row.putHandX, row.putHandY)),
            _ => (item.GetHoldAngle(0), new(item.GetHoldX(0), item.GetHoldY(0))),
        };
        CharacterItem.Hang(item, place, angle, updatePosition, position);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        if (IsTurnedBy(item.attachType, item))
        {
            if (item.attachType is AttachType.PutLeftHand) item.FlipHorizontal(turnToFront: true);
            else CharacterItem.ResetFlipTakeItem(item);
        }
        base.ReleaseAttachItem(item);
    }

    /// <summary>One of the two hands holds it, or wears it, the other way round.</summary>
    static bool IsTurnedBy(AttachType attachType, BaseItem item) => attachType switch
    {
        AttachType.LeftHandTake => item.itemData.holdFlip == ItemData.HOLD_FLIP.LeftFlip,
        AttachType.RightHandTake => item.itemData.holdFlip == ItemData.HOLD_FLIP.RightFlip,
        AttachType.PutLeftHand => item.itemData.putHandFlip,
        _ => false,
    };

    static bool IsInHand(AttachType attachType) =>
        attachType is AttachType.LeftHandTake or AttachType.RightHandTake or AttachType.PutLeftHand or AttachType.PutRightHand;
}
