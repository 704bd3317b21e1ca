namespace Brambletown.Game;

/// <summary>
/// Where a finger has to go to meet an item or a part of it, in the world. Tests and playtests aim with it, and a place finds out
/// whom no finger can meet.
/// </summary>
public static class ItemTouchPoint
{
    /// <summary>So many points across and down a collider are tried.</summary>
    const int Steps = 9;

    /// <summary>
    /// The point nearest to its middle at which a press reaches this item, beside its buttons if there is room. Null if
    /// other items cover all of it that is in view.
    /// </summary>
    public static Vector2? Of(BaseItem item)
    {
        var buttons = ButtonsOf(item);
        return PartsOf<Collider>(item).Where(collider => collider.Node.Layer == LayerConst.ITEM).SelectMany(PointsIn)
            .Where(point => TouchedAt(point) == item)
            .OrderBy(point => buttons.Exists(button => button.Contains(point)))
            .Cast<Vector2?>().FirstOrDefault();
    }

    /// <summary>The item that a press at this point goes to.</summary>
    public static BaseItem? TouchedAt(Vector2 point)
    {
        var there = Hits.AllAt(point, LayerConst.ITEM).Select(BaseItem.OwnerOfModel).OfType<BaseItem>().Where(item => !item.IsCovered(point)).ToList();
        return there.Find(item => item.CanTouch()) ?? there.FirstOrDefault();
    }

    /// <summary>The item's own buttons that can be pressed now.</summary>
    public static List<Collider> ButtonsOf(BaseItem item) =>
        [.. PartsOf<Collider>(item).Where(collider => collider.Node.Layer is LayerConst.ITEM_CHECK_AREA or LayerConst.CAMERA_CULL)];

    /// <summary>The item's components that are shown and enabled, without those of the items that it carries.</summary>
    public static IEnumerable<T> PartsOf<T>(BaseItem item) where T : Component =>
        item.Node.GetComponentsInTree<T>().Where(part => part is { Enabled: true, Node.IsShown: true } && OwnerOf(part.Node) == item);

    /// <summary>Around all that is seen of the item itself.</summary>
    public static Rect BoundsOf(BaseItem item) =>
        PartsOf<Renderer>(item).Where(look => look is not ParticleEmitter).Select(look => look.Bounds)
            .Concat(PartsOf<Collider>(item).Where(collider => collider.Node.Layer == LayerConst.ITEM).Select(collider => collider.Bounds))
            .Where(bounds => bounds.Size != Vector2.Zero)
            .DefaultIfEmpty(Rect.Around(item.GetPosition().XY, Vector2.Zero)).Aggregate((all, one) => all.Join(one));

    /// <summary>The middle of the item's first collider.</summary>
    public static Vector2 MiddleOf(BaseItem item) => (item.coll?.Bounds ?? BoundsOf(item)).Center;

    /// <summary>
    /// How far a dragged item is from where the other one takes it: legs to a seat, the foot to a point or just over a
    /// board, and otherwise middle to middle.
    /// </summary>
    public static Vector2 WayOnto(BaseItem item, BaseItem other)
    {
        const float overTheBoard = 0.05f;
        if (other.itemData.canSit && SlotOf(item, ItemComponentTrigger.Type.LeftLeg) is { } leg)
            return (other.sitCheckArea?.GetComponent<Collider>()?.Bounds.Center ?? MiddleOf(other)) - leg.Bounds.Center;
        var area = PartsOf<Collider>(other).FirstOrDefault(collider => collider.Node.Name.StartsWith("Platform", StringComparison.Ordinal));
        if (area == null) return MiddleOf(other) - MiddleOf(item);
        if (other.itemData.placeAttachType == GameConst.ATTACH_TYPE_POINT || item.IsCharacter() && other.itemData.lieType != 0)
            return area.Bounds.Center - item.GetPosition().XY;
        if (other.itemData.placeAttachType != 0 || area.Node.Children.FirstOrDefault()?.GetComponent<Collider>() is not { } board)
            return area.Bounds.Center - MiddleOf(item);
        return new Vector2(board.Bounds.Center.X, board.Bounds.Max.Y + overTheBoard) - item.GetPosition().XY;
    }

    /// <summary>A hand, a mouth or another slot of the item.</summary>
    public static Collider? SlotOf(BaseItem item, ItemComponentTrigger.Type type) =>
        PartsOf<ItemComponentTrigger>(item).FirstOrDefault(slot => slot.type == type)?.Node.GetComponent<Collider>();

    static BaseItem? OwnerOf(Node? node) => node == null ? null : node.GetComponent<BaseItem>() ?? OwnerOf(node.Parent);

    static IEnumerable<Vector2> PointsIn(Collider collider)
    {
        var box = collider.Bounds.Cut(Camera.Main!.View);
        return PointsIn(box, box.Size is { X: > 0, Y: > 0 } ? Steps : 0).OrderBy(point => Vector2.DistanceSquared(point, box.Center));
    }

    /// <summary>So many points across a box and as many up, with the same distance to each other.</summary>
    public static List<Vector2> PointsIn(Rect box, int steps)
    {
        var points = new List<Vector2>(steps * steps);
        for (var i = 0; i < steps * steps; i++) points.Add(box.Min + box.Size * new Vector2(i % steps + 0.5f, i / steps + 0.5f) / steps);
        return points;
    }
}
