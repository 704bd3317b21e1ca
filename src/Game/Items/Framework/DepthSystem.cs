namespace Brambletown.Game;

/// <summary>
/// An item's node in the tree that decides what is drawn over what. Its children stand in four lists, two before it and two
/// behind; it knows how much room they take there. Nothing moves until somebody sorts.
/// </summary>
public sealed partial class DepthSystem
{
    /// <summary>None for the root of a layer.</summary>
    public readonly BaseItem? item;

    /// <summary>What is moved: the item's node, or that of the layer.</summary>
    public readonly Node transform;

    public DepthSystem? parentNode, baseNode;

    public readonly List<DepthSystem> frontNodes = [], aheadNodes = [], behindNodes = [], backNodes = [];

    /// <summary>In which of its parent's lists it is.</summary>
    public DepthType depthType = DepthType.Behind;

    /// <summary>In somebody's hand, and so before everything else that they carry.</summary>
    public bool isForceFront;

    /// <summary>Half of the item itself, to each side.</summary>
    public double insideFrontTickness, insideBackTickness;

    /// <summary>With all that it carries. The first leaves out what is in its hands.</summary>
    public double frontThicknessExceptFroce, frontThickness, backThickness;

    /// <summary>A ride, through which people pass, needs as much room behind as before. Set it before anything hangs here.</summary>
    public bool isFrontBackSameTickness;

    public DepthSystem(Node transform) => this.transform = transform;

    public DepthSystem(BaseItem item, double thickness) : this(item.Node)
    {
        this.item = item;
        insideFrontTickness = insideBackTickness = frontThicknessExceptFroce = frontThickness = backThickness = thickness / 2;
    }

    /// <summary>How many of its parent's list were put there before it, as it was last sorted.</summary>
    public int OrderInParent => Math.Max(parentNode?.ListOf(depthType)?.IndexOf(this) ?? 0, 0);

    public double GetThickness() => isFrontBackSameTickness ? 2 * frontThickness : frontThickness + backThickness;

    public double GetFrontThickness() => isFrontBackSameTickness ? Math.Max(frontThickness, backThickness) : frontThickness;

    public double GetBackThickness() => isFrontBackSameTickness ? Math.Max(frontThickness, backThickness) : backThickness;

    public void AddChildNode(DepthSystem node, DepthType type, bool isForceFront)
    {
        if (node.parentNode == this && node.depthType == type) return;
        node.RemoveFromParent();
        node.depthType = type;
        node.SetBaseNode(baseNode);
        node.parentNode = this;
        node.isForceFront = isForceFront;
        var held = type == DepthType.Front && !isForceFront ? frontNodes.FindIndex(static other => other.isForceFront) : -1;
        if (held >= 0) frontNodes.Insert(held, node);
        else ListOf(type)?.Add(node);
        ChangeThickness(node, node.GetThickness() + ZAxisConst.ITEM_GAP);
    }

    public void RemoveChildNode(DepthSystem node)
    {
        if (ListOf(node.depthType)?.Remove(node) != true) return;
        node.parentNode = null;
        ChangeThickness(node, -node.GetThickness() - ZAxisConst.ITEM_GAP);
    }

    public void RemoveFromParent() => parentNode?.RemoveChildNode(this);

    public void SetBaseNode(DepthSystem? root)
    {
        baseNode = root;
        foreach (var list in (ReadOnlySpan<List<DepthSystem>>)[frontNodes, aheadNodes, behindNodes, backNodes])
            foreach (var child in list) child.SetBaseNode(root);
    }

    List<DepthSystem>? ListOf(DepthType type) => type switch
    {
        DepthType.Front => frontNodes,
        DepthType.Ahead => aheadNodes,
        DepthType.Behind => behindNodes,
        DepthType.Back => backNodes,
        _ => null,
    };

    /// <summary>A child needs more or less room: so does this one, and everything above.</summary>
    void ChangeThickness(DepthSystem child, double by)
    {
        var before = GetThickness();
        if (child.depthType is DepthType.Front or DepthType.Ahead)
        {
            frontThickness += by;
            if (!child.isForceFront) frontThicknessExceptFroce += by;
        }
        else backThickness += by;
        parentNode?.ChangeThickness(this, GetThickness() - before);
    }
}
