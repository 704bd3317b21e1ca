namespace Brambletown.Game;

/// <summary>Two places have a road. A car that is dragged along it drives behind what stands before the road, and not in front of everything.</summary>
public static class Road
{
    public static bool NeedForceSetPositionZ(BaseItem item) => !item.IsDIY && (Scene.Instance.GetMapId(), item.GetPosition().Y)
        is (1134, >= 2.41f and <= 3.83f) or (1138, >= 2.68f and <= 3.76f);

    /// <summary>The depth for this frame of a drag: on the road the item is sorted in by its height, elsewhere it gets <paramref name="z"/>.</summary>
    public static double DragDepth(BaseItem item, double z)
    {
        if (item.parentItem != null || !NeedForceSetPositionZ(item)) return z;
        (item.archiveData.x, item.archiveData.y) = (item.GetPosition().X, item.GetPosition().Y);
        item.depthSystem.SortBaseNode();
        return item.Node.Depth;
    }
}
