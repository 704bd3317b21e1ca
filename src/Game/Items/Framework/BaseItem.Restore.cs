namespace Brambletown.Game;

public partial class BaseItem
{
    /// <summary>No place is wider.</summary>
    const float WidestPlace = 100;

    /// <summary>The last step after a place was loaded, when all things hang where they did.</summary>
    public virtual void ResetState()
    {
        LateUpdateDIYModelY(true);
        var isLost = !isUIObj && archiveData.putParentItemIndex != "" && !ReturnToHolder();
        ResetAngle(false);
        if (IsKeepChildDir()) ResetChildScale();
        if (archiveData.resetPlace && !isUIObj) ReturnToPlace();
        if (needHide) SetVisible(false);
        if (isLost) DropDown(GetPosition().XY, needCheckPlatform: true, checkAmount: 0, platforms: null, needUpdateState: true);
    }

    /// <summary>It stayed here when somebody took their other things along. False if they aren't here now.</summary>
    bool ReturnToHolder()
    {
        var data = archiveData;
        var holder = Scene.Instance.GetItem(data.putParentItemIndex);
        var isBack = holder != null && !holder.InStorageBox()
            && holder.AttachItem(this, data.putParentItemDepthType, data.putParentItemAttachType, updatePosition: true, attachTypeIndex: -1);
        data.putParentItemIndex = "";
        data.putParentItemAttachType = AttachType.None;
        data.putParentItemDepthType = DepthType.Front;
        return isBack;
    }

    /// <summary>Puts it where it was saved, seen from its parent, or to the parent's own 0,0 if a harmed record has it outside of any place.</summary>
    public void ReturnTo(float localX, float localY)
    {
        var isThere = MathF.Abs(localX) < WidestPlace && MathF.Abs(localY) < WidestPlace;
        SetLocalPosition(isThere ? localX : 0, isThere ? localY : 0);
    }

    void ReturnToPlace()
    {
        ReturnTo(archiveData.placeX, archiveData.placeY);
        if ((inWater || isDiving) && ParentIsWater())
        {
            UpdateWaterLine();
            // Who is before whom goes by the surface, and in shallow water by where they stand.
            if (parentItem!.itemData.state == DEEP_WATER) return;
        }
        var position = parentItem != null && IsWaterItem(parentItem.itemData) ? GetPosition() : GetLocalPosition();
        SetArchiveDataPosition(position.X, position.Y);
    }
}
