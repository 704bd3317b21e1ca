namespace Brambletown.Game;

/// <summary>
/// A tool that works on one item at a time. While it is dragged only its tip, "DragColl", touches, if it has one. Its drag effect
/// is gone at once when it is put down.
/// </summary>
public abstract class TippedToolItem : CarriedToolItem
{
    Vector2 originalCollSize, originalCollOffset;
    Node? dragColl;

    /// <summary>What it works on now.</summary>
    public BaseItem? targetItem { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (coll != null) (originalCollSize, originalCollOffset) = (coll.Size, coll.Offset);
        dragColl = model?.Find("DragColl");
        // It only tells a shape: by itself it touches nothing.
        if (dragColl?.GetComponent<BoxCollider>() is { } box) box.Enabled = false;
    }

    public void SetTargetItem(BaseItem? item) => targetItem = item;

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        targetItem = null;
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        dragEfc.SetObjectActive(true);
        if (isDrag) FeelLike(dragColl);
    }

    /// <summary>The whole shape is back before the base, as the drop decision goes by it.</summary>
    public override void TouchUp(TouchEventData touchEventData)
    {
        SetModelCollSize(originalCollSize);
        SetModelCollOffset(originalCollOffset);
        base.TouchUp(touchEventData);
        targetItem = null;
        if (!ParentIsCharacter()) EndDragEffect();
    }

    public override void OnParentReleaseDrag()
    {
        base.OnParentReleaseDrag();
        targetItem = null;
    }

    protected void EndDragEffect()
    {
        dragEfc.SetObjectActive(false);
        StopDragEffect();
    }
}
