using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A tool that belongs to a dock and glides back to it; its <c>scriptParams</c> are the dock's id. A kind calls
/// <see cref="InitPlaceItem"/> in its <c>ResetState</c>, <see cref="UpdatePutBackAnim"/> in its <c>LateTick</c>, and
/// <see cref="PutBackPlaceItem"/> when it is to return.
/// </summary>
public class HadRopeItem : BaseItem
{
    /// <summary>The share of the way home that it covers in a second, and how near is there.</summary>
    const float BackSpeed = 10, Arrived = 0.01f;

    /// <summary>The dock's index as it was saved, which tells it from others of its kind.</summary>
    protected string placeItemIndex = "";

    /// <summary>It is to glide to the dock, as soon as no finger is on it.</summary>
    public bool needBack;

    /// <summary>The dock. One that was removed is none.</summary>
    public BaseItem? placeItem { get => field.IsAlive() && !field.isDestroy ? field : null; protected set; }

    /// <summary>It is dragged, or in somebody's hand.</summary>
    protected bool IsInUse => isDrag || IsHeld;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        placeItemIndex = data.stringParam;
    }

    /// <summary>Finds the dock: the saved one, or else that item, or else the first one with that id.</summary>
    public virtual void InitPlaceItem(string id, BaseItem? item)
    {
        if (placeItemIndex != "") placeItem = Scene.Instance.GetItem(placeItemIndex);
        else if (item != null) placeItem = item;
        else if (id != "") placeItem = Partner<BaseItem>(itemData.scriptParams);
        else return;
        // It is falling, maybe onto a bench, if whoever held it has left the place.
        if (IsStatic()) AttachToPlaceItem();
        else PutBackPlaceItem();
    }

    /// <summary>It hangs on the dock at once, and glides there from where it is. Without a dock it is left alone.</summary>
    public void PutBackPlaceItem()
    {
        if (isDestroy || placeItem is not { } dock) return;
        StopMoveAnim();
        ReleaseFromParent();
        needBack = true;
        AttachToPlaceItem();
        (archiveData.x, archiveData.y) = (dock.archiveData.x, dock.archiveData.y);
        depthSystem.SortBaseNode();
        PlayDragRotateAnim(isBack: true);
        SetLocalScale(1, 1);
    }

    /// <summary>One frame of the glide.</summary>
    protected void UpdatePutBackAnim()
    {
        if (!needBack || isDrag || isWaitCheckDrag || placeItem == null) return;
        var next = GetLocalPosition().XY * (1 - MathF.Min(BackSpeed * Clock.FrameTime, 1));
        needBack = MathF.Abs(next.X) > Arrived || MathF.Abs(next.Y) > Arrived;
        Node.SetLocalXY(needBack ? next : default);
        if (!needBack) AttachToPlaceItem();
    }

    /// <summary>Leaves it where it is. A dock that takes nothing else holds it in front, at its point.</summary>
    void AttachToPlaceItem()
    {
        if (parentItem != null || placeItem is not { itemData: var row } dock) return;
        var (depth, how) = row.canPlaceTypes == null
            ? (DepthType.Front, AttachType.PlacePoint)
            : (row.placeSortType, GetAttachTypeByPlaceAttachType(row.placeAttachType));
        dock.AttachItem(this, depth, how, updatePosition: false, attachTypeIndex: -1);
    }

    /// <summary>It returns by itself when anything but a drag takes it from somebody.</summary>
    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        if (!isDrag && oldParent != placeItem) PutBackPlaceItem();
    }

    public override bool DIYCanDestroy() => parentItem == placeItem;

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (placeItem is { } dock) PackArchiveData(json, AttributeName.STRING_PARAM, dock.archiveData.index);
    }
}
