/*
 * Swaps a toy between its resting picture and "DragModel", and fits its box to whichever shows.
 * Init keeps the first box; after that CheckState picks the picture and IsDragModel applies it.
 * The two placing checks keep a toy with something on it from being hung, and a hung one from
 * taking more.
 */
namespace Brambletown.Game;

/// <summary>A toy that dangles ("DragModel") while it hangs on a hook, or is dragged with nothing on it.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_MODEL)]
[Needs("Model/DragModel")]
public class DragModelItem() : SecondPictureItem("DragModel")
{
    Vector2 originalCollSize, originalCollOffset;

    bool IsHung => attachType is AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint;

    Sprite? DragSprite => GetDragModelSpriteRender()?.Sprite;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // IsDragModel overwrites the box, so this copy is the way back to it.
        if (coll != null) (originalCollSize, originalCollOffset) = (coll.Size, coll.Offset);
    }

    public SpriteRenderer? GetDragModelSpriteRender() => Second.GetComponent<SpriteRenderer>();

    public override void CheckState() => IsDragModel(IsHung || isDrag && childItems.Count == 0);

    public void IsDragModel(bool val)
    {
        ShowSecond(val);
        SetPlatformEnabled(!val);
        var sprite = val ? DragSprite : null;
        SetModelCollSize(sprite?.Size ?? originalCollSize);
        // The sum is made before "??" and is null without a sprite, so the old offset returns.
        // With Second at -0.5 and the sprite's centre at -0.25, the offset is -0.75.
        SetModelCollOffset(originalCollOffset.X, Second.LocalPosition.Y + sprite?.Bounds.Center.Y ?? originalCollOffset.Y);
    }

    /// <summary>It hangs by the top of the picture that it will show.</summary>
    public override Vector2 GetPlacePointPos(AttachType attachType) => attachType == AttachType.PlaceUpperPoint && DragSprite is { } sprite
        ? new(0, -Second.LocalPosition.Y - sprite.Bounds.Max.Y)
        : base.GetPlacePointPos(attachType);

    public override bool CanPlaceItem(BaseItem? item) => !(childItems.Count > 0 && IsHung) && base.CanPlaceItem(item);

    public override bool CanPlaceOnItem(BaseItem platform)
    {
        var wouldHang = (int)platform.itemData.placeAttachType is GameConst.ATTACH_TYPE_UPPER_POINT or GameConst.ATTACH_TYPE_CENTER_POINT;
        return !(childItems.Count > 0 && wouldHang) && base.CanPlaceOnItem(platform);
    }
}
