namespace Brambletown.Game;

/// <summary>A turntable: what stands on it goes slowly round, along the outline of its guide "Polygon". It must not be moved.</summary>
[ScriptType(ItemScriptTypeConst.ROTATINGPLATFORM), Needs("Model/Polygon")]
public class RotatingplatformItem : BeltItem
{
    const float MoveSpeed = 0.3f;

    /// <summary>So fast a thing that has landed beside the path slides onto it.</summary>
    const float JoinSpeed = 1;

    readonly List<(BaseItem Item, float Progress)> placeItems = [];

    /// <summary>In the world, so it is found when first needed: by then the item stands in its place.</summary>
    ClosedPath Path => field ??= new(FindCorners());

    Vector2[] FindCorners() => model?.Find("Polygon")?.GetComponent<PolygonCollider>() is { } polygon
        ? Array.ConvertAll(polygon.Points, corner => polygon.Node.PointToWorld(corner + polygon.Offset))
        : [];

    protected override void AddPlaceItem(BaseItem item)
    {
        if (Path.Length > 0) placeItems.Add((item, Path.GetProgressOnPath(item.GetPosition().XY)));
    }

    protected override void RemovePlaceItem(BaseItem item) => placeItems.RemoveAll(ride => ride.Item == item);

    protected override void Carry()
    {
        if (placeItems.Count == 0) return;
        for (var i = 0; i < placeItems.Count; i++)
        {
            var item = placeItems[i].Item;
            var progress = (placeItems[i].Progress + MoveSpeed * Clock.FrameTime / Path.Length) % 1;
            placeItems[i] = (item, progress);
            item.Node.SetXY(MathUtil.Toward(item.GetPosition().XY, Path.GetPositionOnPath(progress), JoinSpeed * Clock.FrameTime));
            item.ResetArchiveDataPosition();
        }
        depthSystem.SortSelf(true);
    }
}
