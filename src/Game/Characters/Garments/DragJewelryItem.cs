/*
 * Switches jewelry between a heap and its shaped picture, keeping touch box, back mask and
 * platform in step. CheckState makes the choice from the parent, the attachment and the finger, in
 * Init and whenever the parent changes. What lies on the heap matters too: until that is gone, it
 * can't be put on a head, face or body.
 */
namespace Brambletown.Game;

/// <summary>A necklace, for example: it lies in a heap, and takes its shape under the finger, on somebody and on its stand.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_JEWELRY)]
[Needs("Model/DragModel")]
public class DragJewelryItem() : SecondPictureItem("DragModel")
{
    bool hasShape;
    Vector2 lyingCollOffset, lyingCollSize;

    bool IsFree => childItems.Count == 0;

    bool IsWorn => attachType is AttachType.PutHead or AttachType.PutFace or AttachType.PutBody
        || parentItem?.IsScriptType(ItemScriptTypeConst.JEWELRY_HOLDER) == true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // Kept before CheckState runs, because that writes this box back for a heap.
        if (coll != null) (lyingCollOffset, lyingCollSize) = (coll.Offset, coll.Size);
        CheckState();
    }

    public override void CheckState()
    {
        // Dragged with one thing on it, IsFree is false, so it stays a heap and the thing keeps
        // its platform.
        hasShape = IsWorn || isDrag && IsFree;
        ShowSecond(hasShape);
        if (hasShape) FeelLike(Second);
        else TakeLyingBox();
        backMask.SetObjectActive(hasShape);
        SetPlatformEnabled(!hasShape);
    }

    void TakeLyingBox()
    {
        SetModelCollOffset(lyingCollOffset);
        SetModelCollSize(lyingCollSize);
    }

    protected override void OnParentChange(bool updatePosition) => CheckState();

    /// <summary>It finds its place on a table as it will lie there.</summary>
    public override void TouchUp(TouchEventData touchEventData)
    {
        TakeLyingBox();
        base.TouchUp(touchEventData);
    }

    public override bool CanAttatchItem(BaseItem? item) => IsFree && base.CanAttatchItem(item);

    public override bool CanPlaceItem(BaseItem? item) => IsFree && !hasShape && base.CanPlaceItem(item);

    public override bool CanPlaceInHead() => IsFree && base.CanPlaceInHead();

    public override bool CanPlaceInFace() => IsFree && base.CanPlaceInFace();

    public override bool CanPlaceInBody() => IsFree && base.CanPlaceInBody();
}
