namespace Brambletown.Game;

// The tree of things: what stands, sits, hangs or lies on what.
public partial class BaseItem
{
    public BaseItem? parentItem;

    /// <summary>In the order in which they were attached.</summary>
    public readonly List<BaseItem> childItems = [];

    /// <summary>How it hangs on its parent, and on which point of that kind.</summary>
    public AttachType attachType;
    public int attachTypeIndex;

    /// <summary>Makes another item a child of this one. False when it can't be, and then nothing has changed.</summary>
    /// <param name="item">What to take.</param>
    /// <param name="depthType">Where it is drawn.</param>
    /// <param name="attachType">How it hangs here.</param>
    /// <param name="updatePosition">Puts it in its place at once: false where it glides or falls there.</param>
    /// <param name="attachTypeIndex">Which point of that kind, where there are several.</param>
    public virtual bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex) => false;

    /// <summary>Lets a child go; it stays where it is.</summary>
    public virtual void ReleaseAttachItem(BaseItem item)
    {
    }

    public void ReleaseAllAttachItems()
    {
    }

    public void ReleaseFromParent() => parentItem?.ReleaseAttachItem(this);

    /// <summary>Hangs the node under another one, where it is.</summary>
    public void SetParent(Node? parent) => Node.SetParent(parent);

    public virtual void OnAttachItemComplete(bool updatePosition)
    {
    }

    /// <summary>The parent has got a parent itself.</summary>
    public virtual void OnParentAttchComplete(BaseItem parent, bool updatePosition) { }

    /// <summary>Something was attached somewhere below: to this child, in that way.</summary>
    public virtual void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
    }

    public virtual void SetChildItemLayer(BaseItem? item, int layer, int mapId)
    {
    }

    public virtual void OnReleaseAttachItem(BaseItem oldParent) { }

    /// <summary>Something was let go somewhere below: by this child.</summary>
    public virtual void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
    }

    /// <summary>Whether the item is somewhere below this one.</summary>
    public bool ContainsChild(BaseItem? item) => false;

    /// <summary>Whether the item is somewhere above this one.</summary>
    public bool IsParentItem(BaseItem? item) => false;

    /// <inheritdoc cref="IsParentItem"/>
    public bool IsParentContains(BaseItem? item) => IsParentItem(item);

    /// <summary>Everything below, each child before its own children.</summary>
    public List<BaseItem> GetAllChilds() => [];

    /// <summary>Whether children keep the way they face when this one turns.</summary>
    public bool IsKeepChildDir() => itemData.childKeepDir;
}
