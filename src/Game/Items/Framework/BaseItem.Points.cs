namespace Brambletown.Game;

// Where on the model things are put. A model without the point that is asked for gives itself.
public partial class BaseItem
{
    /// <summary>The pose of somebody who sits here.</summary>
    public virtual CharacterAnimator.AnimName GetSitAnimName() => CharacterAnimator.AnimName.Sit;

    public virtual Node GetPlatformPoint(BaseItem? child) => model ?? Node;

    public virtual Node GetSitPoint() => model ?? Node;

    public virtual Node GetLiePoint() => model ?? Node;

    public virtual Node GetDestroyPoint() => model ?? Node;

    public Node GetStackPoint() => model ?? Node;

    /// <summary>How far from a place point this item stands.</summary>
    public virtual Vector2 GetPlacePointPos(AttachType attachType) => default;

    public void SetItemPlacePointPos(BaseItem item, float x, float y, bool updatePosition)
    {
    }

    public AttachType GetAttachTypeByPlaceAttachType(int placeAttachType) => placeAttachType switch
    {
        GameConst.ATTACH_TYPE_POINT => AttachType.PlacePoint,
        GameConst.ATTACH_TYPE_UPPER_POINT => AttachType.PlaceUpperPoint,
        GameConst.ATTACH_TYPE_CENTER_POINT => AttachType.PlaceCenterPoint,
        _ => AttachType.Place,
    };
}
