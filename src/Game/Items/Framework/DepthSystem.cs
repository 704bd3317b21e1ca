namespace Brambletown.Game;

/// <summary>An item's node in the tree that decides what is drawn over what.</summary>
public sealed class DepthSystem
{
    public readonly BaseItem? item;
    public readonly Node transform;

    /// <summary>The root of a layer.</summary>
    public DepthSystem(Node transform) => this.transform = transform;

    public DepthSystem(BaseItem item, double thickness) : this(item.Node) => this.item = item;

    public DepthSystem? parentNode, baseNode;

    /// <summary>The children in their four places.</summary>
    public readonly List<DepthSystem> frontNodes = [], aheadNodes = [], behindNodes = [], backNodes = [];

    public DepthType depthType = DepthType.Behind;

    /// <summary>A symmetric thing, such as a ride, needs as much room behind as before.</summary>
    public bool isFrontBackSameTickness;

    public void AddChildNode(DepthSystem node, DepthType type, bool isForceFront)
    {
    }

    public void RemoveChildNode(DepthSystem node)
    {
    }

    public void RemoveFromParent() => parentNode?.RemoveChildNode(this);

    /// <summary>Sorts everything from here down.</summary>
    public void SortSelf(bool needUpdatePosition)
    {
    }

    /// <summary>Sorts the whole tree that this node is in.</summary>
    public void SortBaseNode() => baseNode?.SortSelf(true);

    public void IsForceLocalZ(bool val, double z)
    {
    }

    public double GetThickness() => 0;

    public double GetFrontThickness() => 0;

    public double GetBackThickness() => 0;
}
