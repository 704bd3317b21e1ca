namespace Brambletown.Game;

// What the character creator puts on somebody and takes off them.
public partial class CharacterItem
{
    /// <summary>The first thing out of the catalogue that they wear. Of what is worn on hands, only that hand counts.</summary>
    public BaseItem? FindChildItem(Catalogue<string> ids, AttachType attachType) =>
        childItems.Find(child => IsFrom(ids, attachType, child));

    public void AddAttachItem(BaseItem? item, DepthType depthType, AttachType attachType, int attachTypeIndex)
    {
        if (item == null || !AttachItem(item, depthType, attachType, updatePosition: true, attachTypeIndex)) return;
        item.ResetAngle(needUpdateOffsetY: false);
        this.AddFrontNode(item);
    }

    /// <summary>Puts it on in place of what they wear of the same catalogue, but for its partner: earrings come in pairs.</summary>
    public void ChangeAttachItem(BaseItem? item, AttachType attachType, Catalogue<string> ids, int attachTypeIndex)
    {
        var pair = item == null ? null : GameConst.GetBothExistItems(item.itemData.id);
        foreach (var worn in childItems.LastFirst)
        {
            var isPartner = pair != null && worn.itemData.id != item!.itemData.id && pair.Contains(worn.itemData.id);
            if (IsFrom(ids, attachType, worn) && !isPartner) this.RemoveAttachItem(worn);
        }
        AddAttachItem(item, DepthType.Front, attachType, attachTypeIndex);
    }

    /// <summary>Takes off everything; clothes are still drawn.</summary>
    public void ClearAttachItem()
    {
        foreach (var worn in childItems.LastFirst) this.RemoveAttachItem(worn);
    }

    /// <summary>
    /// What lies in places stands in no catalogue. It counts by where it is worn, or a new hat would be stuck through it and glasses
    /// couldn't be taken off.
    /// </summary>
    bool IsFrom(Catalogue<string> ids, AttachType attachType, BaseItem child)
    {
        if (GameConst.IsAccessory(child.itemData.id))
            return ids.Contains(child.itemData.id) && (attachType is not (AttachType.PutLeftHand or AttachType.PutRightHand) || child.attachType == attachType);
        return child.attachType == attachType
            && (attachType != AttachType.PutFace || ids == (IsBelowNose(child) ? GameConst.ALL_FACE_ITEM_MOUTH_IDS : GameConst.ALL_FACE_ITEM_IDS));
    }

    bool IsBelowNose(BaseItem worn) => worn.coll != null && face?.nose != null && worn.coll.Bounds.Center.Y < face.nose.Position.Y;
}
