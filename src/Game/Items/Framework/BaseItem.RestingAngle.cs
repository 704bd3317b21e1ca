namespace Brambletown.Game;

public partial class BaseItem
{
    /// <summary>
    /// The angle at which it rests, in whole degrees. Its own row may know it for the way it hangs; then its parent decides,
    /// then the part of a body that it is on, and at last what both rows say of each other.
    /// </summary>
    public virtual int CalculateAngle()
    {
        if (forceStand) return 0;
        if (parentItem == null) return itemData.normalAngle;
        var parent = parentItem.itemData;
        if (Find(itemData.attachPosTypes, (short)attachType, itemData.attachPosAngle) is { } own) return own;
        if (parent.clrChildAngle) return parent.childAngle;
        if (Find(parent.childAngleTyes, itemData.placeType, parent.childAngles) is { } given) return given;
        return attachType switch
        {
            AttachType.LeftHandTake or AttachType.RightHandTake => GetHoldAngle(HolderType),
            AttachType.PutHead => GetPutHeadAngle(),
            AttachType.PutFace => itemData.putFaceAngle,
            AttachType.PutBody => parentItem.IsChild() ? itemData.putChildBodyAngle : itemData.putBodyAngle,
            AttachType.PutLeftHand or AttachType.PutRightHand => itemData.putHandAngle,
            AttachType.PutLeftLeg or AttachType.PutRightLeg => itemData.putLegAngle,
            _ => FindAngleOn(parent) ?? itemData.normalAngle,
        };
    }

    /// <summary>The first of the item's own kinds of place that the parent is one of.</summary>
    int? FindAngleOn(ItemData parent)
    {
        if (parent.canPlaceTypes == null || itemData.parentAngleTyes == null) return null;
        for (var i = 0; i < itemData.parentAngleTyes.Length; i++)
            if (parent.canPlaceTypes.Contains(itemData.parentAngleTyes[i])) return itemData.parentAngles?[i];
        return null;
    }

    static int? Find(short[]? types, short type, short[]? angles)
    {
        var at = types == null ? -1 : Array.IndexOf(types, type);
        return at < 0 ? null : angles?[at];
    }
}
