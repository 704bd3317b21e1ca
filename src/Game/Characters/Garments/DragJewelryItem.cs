namespace Brambletown.Game;

/// <summary>A necklace, for example: it lies in a heap, and takes its shape under the finger, on somebody and on its stand.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_JEWELRY)]
public class DragJewelryItem : BaseItem
{
    bool isWorn;
    SpriteRenderer? lying;
    Node? worn;
    Vector2 lyingCollOffset, lyingCollSize;

    bool IsFree => childItems.Count == 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (lying, worn) = (model?.GetComponent<SpriteRenderer>(), model?.Find("DragModel"));
        if (coll != null) (lyingCollOffset, lyingCollSize) = (coll.Offset, coll.Size);
        ShowWorn(false);
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        if (IsFree) ShowWorn(true);
    }

    /// <summary>It finds its place on a table as it will lie there.</summary>
    public override void TouchUp(TouchEventData touchEventData)
    {
        TakeLyingBox();
        base.TouchUp(touchEventData);
        CheckState();
    }

    protected override void OnParentChange(bool updatePosition) => CheckState();

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    void CheckState() => ShowWorn(attachType is AttachType.PutHead or AttachType.PutFace or AttachType.PutBody
        || parentItem?.IsScriptType(ItemScriptTypeConst.JEWELRY_HOLDER) == true);

    void ShowWorn(bool val)
    {
        isWorn = val;
        if (val && coll != null && worn?.GetComponent<BoxCollider>() is { } box) ChangeColl(coll, box);
        else TakeLyingBox();
        if (lying != null) lying.Enabled = !val;
        worn.SetObjectActive(val);
        backMask.SetObjectActive(val);
        SetPlatformEnabled(!val);
    }

    void TakeLyingBox()
    {
        SetModelCollOffset(lyingCollOffset);
        SetModelCollSize(lyingCollSize);
    }

    public override bool CanAttatchItem(BaseItem? item) => IsFree && base.CanAttatchItem(item);

    public override bool CanPlaceItem(BaseItem? item) => IsFree && !isWorn && base.CanPlaceItem(item);

    public override bool CanPlaceInHead() => IsFree && base.CanPlaceInHead();

    public override bool CanPlaceInFace() => IsFree && base.CanPlaceInFace();

    public override bool CanPlaceInBody() => IsFree && base.CanPlaceInBody();
}
