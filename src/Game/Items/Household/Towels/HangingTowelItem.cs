namespace Brambletown.Game;

/// <summary>A towel that also unfolds on a hook, and in the finger's grip unless something is on it. Its last look is the hung one.</summary>
public abstract class HangingTowelItem : FoldedTowelItem
{
    protected bool IsHung => IsInBox || parentItem != null && attachType is AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint;

    protected bool IsUnfolded => IsHung || isDrag && IsNull();

    protected override void OnDragChange() => CheckState();

    /// <summary>It looks for its place in the folded shape.</summary>
    public override void TouchUp(TouchEventData touchEventData)
    {
        FeelLike(looks[0]);
        base.TouchUp(touchEventData);
    }

    public override Vector2 GetPlacePointPos(AttachType attachType) =>
        attachType == AttachType.PlaceUpperPoint && looks[^1].GetComponent<BoxCollider>() is { } hung
            ? new(0, -hung.Size.Y) : base.GetPlacePointPos(attachType);

    protected override bool Unfolds(BaseItem holder) =>
        base.Unfolds(holder) || holder.itemData.placeAttachType is GameConst.ATTACH_TYPE_UPPER_POINT or GameConst.ATTACH_TYPE_CENTER_POINT;

    /// <summary>An entry of the furnishing menu gets no <c>ResetState</c>.</summary>
    protected override void OnParentChange(bool updatePosition)
    {
        if (isDIYObj) CheckState();
    }

    protected void InitLooks(Node[] all)
    {
        looks = all;
        if (isDIYObj) CheckState();
    }
}
