namespace Brambletown.Game;

// The tree of things: what stands, sits, hangs or lies on what.
public partial class BaseItem
{
    public BaseItem? parentItem;

    /// <summary>In the order in which they were attached.</summary>
    public readonly ChildList childItems = [];

    /// <summary>How it hangs on its parent, and on which point of that kind.</summary>
    public AttachType attachType;
    public int attachTypeIndex;

    /// <summary>
    /// Makes another item a child of this one. False when it can't be; nothing has changed then. Whoever calls this sorts
    /// the depths afterwards.
    /// </summary>
    /// <param name="item">What to take: something that hangs on nothing yet.</param>
    /// <param name="depthType">Where it is drawn.</param>
    /// <param name="attachType">How it hangs here.</param>
    /// <param name="updatePosition">Puts it in its place at once: false where it glides or falls there.</param>
    /// <param name="attachTypeIndex">Which point of that kind, for those who have several.</param>
    public virtual bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        // Two things that hung on each other would never be found from the outside again.
        if (item == null || item.parentItem != null || item == this || IsParentItem(item)) return false;
        if (!PutInPlace(item, attachType, updatePosition)) return false;
        item.parentItem = this;
        childItems.Add(item);
        if (isSetChildsCollDisabled) item.SetAllCollidersEnabled(false);
        item.attachType = attachType;
        item.UpdateShadows();
        depthSystem.AddChildNode(item.depthSystem, depthType, attachType is AttachType.LeftHandTake or AttachType.RightHandTake);
        SetChildItemLayer(item, archiveData.layer, archiveData.mapId);
        item.OnAttachItemComplete(updatePosition);
        if (InStorageBox()) CheckDontPutOtherSceneItem();
        parentItem?.OnChildAttachItem(this, item, attachType);
        if (inWater) item.InWater(true, waterHeight, needChangeColor, waterColor, needWaterLine: false, needChangeShader);
        if (updatePosition)
        {
            // On water a thing remembers where in the world it floats.
            if (itemData.scriptType is not (ItemScriptTypeConst.WATER or ItemScriptTypeConst.WATER_VAT or ItemScriptTypeConst.SURF_MACHINE))
                item.NoteLocalPosition();
            item.TakeRest();
        }
        else item.SetLocalScale(item.zoomSize, item.zoomSize);
        // Whoever lies down in a bed that was turned round faces another way, with all that they hold.
        item.ResetChildScale();
        item.FollowOutlineOf(this);
        OnChildrenChange();
        return true;
    }

    /// <summary>Lets a child go; it stays where it is.</summary>
    public virtual void ReleaseAttachItem(BaseItem item)
    {
        item.attachTypeIndex = 0;
        Scene.Instance.AttachItemToLayer(item, GameConst.LAYER_SCENE);
        item.parentItem = null;
        childItems.Remove(item);
        if (isSetChildsCollDisabled) item.SetAllCollidersEnabled(true);
        item.attachType = AttachType.None;
        item.UpdateShadows();
        // People are larger while they are dragged, and smaller in the drawer: what comes off them isn't.
        if (!item.isDrag) item.SetLocalScale(1, 1);
        item.OnReleaseAttachItem(this);
        parentItem?.OnChildReleaseAttachItem(this, item);
        item.FollowOutlineOf(null);
        OnChildrenChange();
    }

    /// <summary>Called last by the base of <see cref="AttachItem"/> and of <see cref="ReleaseAttachItem"/>: <c>childItems</c> has changed.</summary>
    protected virtual void OnChildrenChange() { }

    public void ReleaseAllAttachItems()
    {
        foreach (var child in childItems.LastFirst) ReleaseAttachItem(child);
    }

    public void ReleaseFromParent() => parentItem?.ReleaseAttachItem(this);

    /// <summary>Hangs the node under another one, where it is.</summary>
    public void SetParent(Node? parent) => Node.SetParent(parent);

    /// <summary>
    /// Called on the child by <c>AttachItem</c>, once it has its new parent. <c>updatePosition</c> is true when it is in place
    /// at once, as after loading, and false when it still falls or glides there.
    /// </summary>
    public virtual void OnAttachItemComplete(bool updatePosition)
    {
        foreach (var child in childItems) child.OnParentAttchComplete(this, updatePosition);
        OnParentChange(updatePosition);
    }

    /// <summary>
    /// Called by the base of <see cref="OnAttachItemComplete"/> and of <see cref="OnReleaseAttachItem"/>, for a look that depends
    /// on where the item is. <c>updatePosition</c> is false at a release.
    /// </summary>
    protected virtual void OnParentChange(bool updatePosition) { }

    /// <summary>The parent has got a parent itself.</summary>
    public virtual void OnParentAttchComplete(BaseItem parent, bool updatePosition) { }

    /// <summary>Something was attached somewhere below. The type tells how the child that it hangs on does hang.</summary>
    public virtual void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType) =>
        parentItem?.OnChildAttachItem(child, item, this.attachType);

    /// <summary>A ride keeps what is on it in a place of its own.</summary>
    public virtual void SetChildItemLayer(BaseItem? item, int layer, int mapId) => item?.SetLayer(layer, mapId);

    /// <summary>Called on the child after its parent has released it; <c>parentItem</c> is null by then.</summary>
    public virtual void OnReleaseAttachItem(BaseItem oldParent) => OnParentChange(updatePosition: false);

    /// <summary>Something was let go somewhere below.</summary>
    public virtual void OnChildReleaseAttachItem(BaseItem child, BaseItem item) => parentItem?.OnChildReleaseAttachItem(child, item);
}
