namespace Brambletown.Game;

/// <summary>
/// A press whose model is its lower jaw. A tap opens or shuts it. While it is open it takes the items that <c>scriptParams</c>
/// lists, and five strokes turn such an item into the first of its <c>changeIds</c>.
/// </summary>
[ScriptType(ItemScriptTypeConst.JAW_CLAMPER), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/Platform/Point")]
public class JawClamperItem : BaseItem
{
    const float MoveDistance = -0.3f, MoveTime = 0.2f;
    const int Strokes = 5;

    Node moveTrans = null!;
    float starPosY;
    string[] ids = [];
    BaseItem? targetItem;

    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public bool isMoving { get; private set; }

    float OpenY => starPosY + MoveDistance;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        moveTrans = Child("");
        starPosY = moveTrans.LocalPosition.Y;
        ids = Params.Texts();
        if (ids.Length == 0) isOpen = false;
        if (isOpen) moveTrans.SetLocalY(OpenY);
    }

    /// <summary>The base puts the model back where it is drawn.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (isOpen) moveTrans.SetLocalY(OpenY);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        Sound(AudioConst.BTN_1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isMoving) return;
        isMoving = true;
        MoveTransform(isOpen ? starPosY : OpenY, () => (isMoving, isOpen) = (false, !isOpen));
    }

    public override bool CanPlaceItem(BaseItem? item) => isOpen && item != null && ids.Contains(item.itemData.id);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        if (updatePosition) return true;
        isMoving = true;
        Clamp(item!);
        Tween.StopAll(moveTrans);
        MoveTransform(OpenY, () =>
        {
            MoveUpAndDown(Strokes);
            Hum(itemData.dragSound, on: true);
        });
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        Unclamp();
    }

    void MoveTransform(float y, Action then) => Tween.LocalY(moveTrans, y, MoveTime, onComplete: then);

    void MoveUpAndDown(int strokes)
    {
        if (strokes > 0) MoveTransform(OpenY, () => MoveTransform(starPosY, () => MoveUpAndDown(strokes - 1)));
        else Finish();
    }

    /// <summary>It opens again whether or not there is anything to change.</summary>
    void Finish()
    {
        if (targetItem?.itemData.changeIds is [var id, ..] && Scene.Instance.ChangeItem(targetItem, id) is { } changed)
        {
            AttachItem(changed, DepthType.Ahead, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
            changed.depthSystem.SortBaseNode();
            Clamp(changed);
        }
        Hum(itemData.dragSound, on: false);
        MoveTransform(OpenY, () =>
        {
            Unclamp();
            (isMoving, isOpen) = (false, true);
        });
    }

    /// <summary>No finger takes it out while it is worked on.</summary>
    void Clamp(BaseItem item)
    {
        Unclamp();
        (targetItem = item).SetColliderEnabled(false);
    }

    void Unclamp()
    {
        if (targetItem is { isDestroy: false }) targetItem.SetColliderEnabled(true);
        targetItem = null;
    }
}
