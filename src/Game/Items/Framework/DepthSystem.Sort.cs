namespace Brambletown.Game;

public sealed partial class DepthSystem
{
    /// <summary>In units: what is taller than that on a seat is seen behind whoever sits there, and would hide their face before them.</summary>
    const float TallerThanASitter = 2;

    /// <summary>The depth that the last sorting gave it: the world's for a root, otherwise seen from its parent.</summary>
    public double depth;

    public bool isForceLocalZ;
    public double forceLocalZ;

    /// <summary>Sorts the whole tree that this node is in.</summary>
    public void SortBaseNode() => baseNode?.SortSelf(true);

    /// <summary>Sorts everything from here down.</summary>
    /// <param name="needUpdatePosition">Without it only the depths are worked out, and nothing moves.</param>
    public void SortSelf(bool needUpdatePosition)
    {
        Sort(needUpdatePosition, parentNode == null ? transform.Depth : transform.LocalPosition.Z);
        if (!needUpdatePosition) return;
        if (item != null) UpdateInsideDepth(this);
        else
            foreach (var list in (ReadOnlySpan<List<DepthSystem>>)[frontNodes, aheadNodes, behindNodes, backNodes])
                foreach (var child in list) UpdateInsideDepth(child);
    }

    /// <summary>Puts what hangs here into the order in which it was saved: things, people and vehicles are built one after the other.</summary>
    public void RestoreOrder() =>
        aheadNodes.StableSort(static (a, b) => (a.item?.archiveData.loadOrder ?? 0).CompareTo(b.item?.archiveData.loadOrder ?? 0));

    static void UpdateInsideDepth(DepthSystem node)
    {
        if (node.item == null) return;
        Scene.Try(node.item, static (item, _) =>
        {
            item.UpdateFrontDepth();
            item.UpdateBackDepth();
        }, 0);
    }

    /// <summary>What stands before a thing comes nearer one by one, and what stands behind it goes farther away.</summary>
    void Sort(bool needUpdatePosition, double startDepth)
    {
        SortChild(aheadNodes);
        SortChild(behindNodes);
        var cursor = -insideFrontTickness;
        foreach (var child in aheadNodes)
            if (child.TowersOverASeat) cursor = child.SortBefore(cursor, needUpdatePosition);
        foreach (var child in frontNodes)
            if (child.IsSeated) cursor = child.SortBefore(cursor, needUpdatePosition);
        foreach (var child in aheadNodes)
            if (!child.TowersOverASeat) cursor = child.SortBefore(cursor, needUpdatePosition);
        foreach (var child in frontNodes)
            if (!child.IsSeated) cursor = child.SortBefore(cursor, needUpdatePosition);
        depth = startDepth;
        if (needUpdatePosition) UpdateSelfPosition();
        cursor = insideBackTickness;
        for (var i = behindNodes.Count - 1; i >= 0; i--) cursor = behindNodes[i].SortBehind(cursor, needUpdatePosition);
        for (var i = backNodes.Count - 1; i >= 0; i--) cursor = backNodes[i].SortBehind(cursor, needUpdatePosition);
    }

    double SortBefore(double cursor, bool needUpdatePosition)
    {
        cursor -= GetBackThickness();
        Sort(needUpdatePosition, cursor);
        return cursor - frontThickness - ZAxisConst.ITEM_GAP;
    }

    double SortBehind(double cursor, bool needUpdatePosition)
    {
        cursor += frontThickness;
        Sort(needUpdatePosition, cursor);
        return cursor + GetBackThickness() + ZAxisConst.ITEM_GAP;
    }

    /// <summary>
    /// Whoever sits there, and then the highest on the screen first, so that lower things are drawn over higher ones; equal ones
    /// keep their order. The lists are nearly sorted most of the time, which makes this quick.
    /// </summary>
    static void SortChild(List<DepthSystem> list) =>
        list.StableSort(static (a, b) => a.IsSeated == b.IsSeated ? b.Height.CompareTo(a.Height) : a.IsSeated ? -1 : 1);

    /// <summary>What is nearer than this depth will be drawn over a newcomer that comes to stand here, so high.</summary>
    public double DepthAt(float height, DepthSystem newcomer)
    {
        height = MathF.Round(height, 3);
        if (item?.itemData.placeSortType == DepthType.Behind)
        {
            var before = behindNodes.Find(other => other != newcomer && other.item?.isDrag != true && other.Height < height);
            return (before == null ? transform.Depth : before.transform.Depth + before.GetBackThickness()) + ZAxisConst.ITEM_GAP;
        }
        // Of two that are equally high the later one is nearer.
        var isLater = newcomer.parentNode != this;
        for (var i = aheadNodes.Count - 1; i >= 0; i--)
        {
            var other = aheadNodes[i];
            if (other == newcomer) isLater = true;
            else if (other.item?.isDrag != true && (other.IsSeated || other.Height > height || isLater && other.Height == height))
                return other.transform.Depth - other.GetFrontThickness();
        }
        return frontNodes.FindLast(static other => other.IsSeated) is { } sitter ? sitter.transform.Depth - sitter.GetFrontThickness() : transform.Depth;
    }

    /// <summary>What lies on a seat or a bed lies on whoever is there.</summary>
    public bool IsSeated => item?.attachType is BaseItem.AttachType.Sit or BaseItem.AttachType.LieLeft or BaseItem.AttachType.LieRight
        or BaseItem.AttachType.LieCenter or BaseItem.AttachType.LieCenterB;

    /// <summary>A sail in a boat, say.</summary>
    public bool TowersOverASeat =>
        item is { attachType: BaseItem.AttachType.Place, parentItem.itemData.canSit: true } && !item.IsCharacter() && item.GetHeight() > TallerThanASitter;

    /// <summary>To a tenth of a pixel: what stands on one board is equally high, however it came there.</summary>
    public float Height => item == null ? 0 : MathF.Round(item.archiveData.y, 3);

    /// <summary>Keeps it at a fixed depth before or behind its parent.</summary>
    public void IsForceLocalZ(bool val, double z)
    {
        isForceLocalZ = val;
        if (val) forceLocalZ = z;
        UpdateSelfPosition();
    }

    void UpdateSelfPosition()
    {
        if (isForceLocalZ) transform.SetLocalZ(forceLocalZ);
        else if (item == null || item.CanUpdateZ()) transform.SetZ(parentNode == null ? depth : parentNode.transform.Depth + depth);
    }
}
