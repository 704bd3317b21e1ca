namespace Brambletown.Game;

/// <summary>
/// The roads of a map, as they are drawn in its blocks: nodes such as "Road6", with a point for every place where a vehicle
/// stops or sets out, and in each point a node for every way on, such as "12,1".
/// </summary>
public sealed class MapViewCarRoads
{
    readonly Dictionary<int, MapViewCarRoad> roads = [];

    /// <param name="content">The whole map.</param>
    /// <param name="blocks">Which roads each of its blocks should have.</param>
    public MapViewCarRoads(Node content, IEnumerable<(string Block, int From, int To)> blocks)
    {
        foreach (var (name, from, to) in blocks)
        {
            var block = content.Find(name);
            var missing = new List<string>();
            for (var id = from; id <= to; id++)
            {
                if (block?.Find($"Road{id}") is { } road && roads.TryAdd(id, new(road, content))) continue;
                if (id is not (217 or 218)) missing.Add($"{name}/Road{id}");
            }
            if (missing.Count > 0) Trace.LogError($"线路 {string.Join(", ", missing)} 不存在或重复 (no such roads, or twice)");
        }
    }

    public bool Has(int id) => roads.ContainsKey(id);

    public MapViewCarRoad? GetRoad(int id)
    {
        if (roads.TryGetValue(id, out var road)) return road;
        Log.Error($"线路{id}不存在 (there is no such road)");
        return null;
    }
}

/// <summary>One direction of a street or river.</summary>
public sealed class MapViewCarRoad
{
    public readonly Node trans;

    /// <summary>What drives on it hangs here, and so lies before or behind its neighbours as the road does.</summary>
    public readonly Node? attachPoint;

    public readonly MapViewCar.Dir dir;

    readonly Dictionary<int, MapViewCarRoadPoint> points = [];

    public MapViewCarRoad(Node road, Node content)
    {
        trans = road;
        foreach (var child in road.Children)
        {
            if (child.Name.Contains("AttachPoint"))
            {
                attachPoint = child;
                dir = child.Name.Contains(",L") ? MapViewCar.Dir.Left : child.Name.Contains(",R") ? MapViewCar.Dir.Right
                    : child.Name.Contains(",U") ? MapViewCar.Dir.Up : child.Name.Contains(",D") ? MapViewCar.Dir.Down : MapViewCar.Dir.Left;
            }
            else if (!int.TryParse(child.Name, out var id) || !points.TryAdd(id, new(id, child, content)))
            {
                Trace.LogError($"路线配置错误：{road} (a point without a number, or twice: '{child}')");
            }
        }
        Origin = MapViewCarRoadPoint.On(content, attachPoint ?? road);
    }

    /// <summary>Its 0,0 on the map.</summary>
    public Vector2 Origin { get; }

    public MapViewCarRoadPoint? GetPoint(int id)
    {
        if (points.TryGetValue(id, out var point)) return point;
        Log.Error($"线路{trans}不存在{id}点 (the road has no such point)");
        return null;
    }
}

/// <summary>Where vehicles stop or set out, and the ways on from there: of each the road and its point.</summary>
public sealed class MapViewCarRoadPoint
{
    public readonly int pointId;
    public readonly List<int> canSelectRoadIds = [], canSelectRoadPoints = [];

    public MapViewCarRoadPoint(int pointId, Node point, Node content)
    {
        this.pointId = pointId;
        Position = On(content, point);
        foreach (var link in point.Children)
        {
            if (link.Name.Split(',') is not [var road, var to] || !int.TryParse(road, out var roadId) || !int.TryParse(to, out var toId))
            {
                Trace.LogError($"路线配置错误：{point.Parent} ('{link}' is no road and point)");
                continue;
            }
            canSelectRoadIds.Add(roadId);
            canSelectRoadPoints.Add(toId);
        }
    }

    /// <summary>In world units from the middle of the map.</summary>
    public Vector2 Position { get; }

    /// <summary>Where a node lies on the map, wherever that is scrolled to.</summary>
    internal static Vector2 On(Node content, Node node) => content.PointToLocal(node.Position.XY) / Canvas.UnitsPerWorldUnit;
}
