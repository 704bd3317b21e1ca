using System.Numerics;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>One way along a line that somebody drew for vehicles.</summary>
/// <param name="First">The number of its first point. A road may consist of several lines.</param>
/// <param name="Stops">In the coordinates of whatever the road lies in, in the order in which they are reached.</param>
sealed record RoadLine(int Road, int First, XElement Source, IReadOnlyList<Vector2> Stops)
{
    /// <summary>Boats stay off the streets.</summary>
    public bool IsWater => Source.Get(Roads.Water) != null;
}

/// <summary>
/// Makes the roads of a map, each of a line: <c>&lt;polyline data-road="6 7" points="..."/></c>. Road 6 follows the line, road
/// 7 comes back, each on its own side. Wherever the line bends or ends, a vehicle stops, and chooses among all roads that
/// lead on from there.
/// </summary>
static class Roads
{
    public const string Road = "data-road", Water = "data-water";

    /// <summary>Lines that meet end at least this close together.</summary>
    const float Near = 40;

    /// <summary>
    /// Everybody keeps to the right. Of two that meet, the one that is further away is further up, but no roof hides who stands
    /// before the houses.
    /// </summary>
    static readonly Dictionary<char, Vector2> sides = new() { ['L'] = new(0, 7), ['R'] = new(0, 20), ['U'] = new(16, 8), ['D'] = new(-16, 8) };

    public static bool IsRoad(this XElement element) => (element.Get(Road) ?? element.Get(Water)) != null;

    /// <summary>Puts the nodes of a line's roads into a figure; <see cref="Connect"/> gives them their points.</summary>
    public static void Add(Figure above, XElement element, Matrix3x2 place, Action<XElement, string> error)
    {
        var stops = Placement.Numbers(element.Get("points") ?? "").Chunk(2).Where(p => p.Length == 2).Select(p => Vector2.Transform(new(p[0], p[1]), place)).ToList();
        var names = (element.Get(Road) ?? element.Get(Water))!.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (element.Name.LocalName != "polyline" || stops.Count < 2 || names.Length is not (1 or 2))
        {
            error(element, "a road is a <polyline> with at least two points, and has one number, or two if it is driven both ways");
            return;
        }
        var ways = names.Select((name, i) => (Name: name, Stops: i == 0 ? stops : [.. stops.AsEnumerable().Reverse()])).ToList();
        // Whoever drives to the right is nearer.
        foreach (var way in ways.OrderBy(way => DirectionOf(way.Stops) == 'R'))
        {
            if (way.Name.Split(',') is not [var number, .. var rest] || !int.TryParse(number, out var road) || !int.TryParse(rest is [var first] ? first : "1", out var point))
            {
                error(element, $"'{way.Name}' is no road: write \"6\", or \"6,3\" for a line that goes on with its point 3");
                continue;
            }
            var figure = above.Figures.FirstOrDefault(f => f.Name == $"Road{road}");
            if (figure == null) above.Parts.Add(figure = new($"Road{road}", element));
            figure.Roads.Add(new(road, point, element, way.Stops));
        }
    }

    /// <summary>Gives all roads of a drawing their points and the ways on from there.</summary>
    public static void Connect(Figure drawing, Action<XElement, string> error)
    {
        var roads = new List<(Figure Figure, Matrix3x2 Place)>();
        Collect(drawing, Matrix3x2.Identity, roads);
        foreach (var twin in roads.GroupBy(road => road.Figure.Name).SelectMany(same => same.Skip(1)))
            error(twin.Figure.Source, $"there is another {twin.Figure.Name}");
        // From every stop but a line's last one, somebody may set out.
        var starts = roads.SelectMany(road => road.Figure.Roads.SelectMany(line =>
            line.Stops.SkipLast(1).Select((stop, i) => (At: Vector2.Transform(stop, road.Place), Line: line, Link: $"{line.Road},{line.First + 2 * i}")))).ToList();
        foreach (var (figure, place) in roads)
        {
            var direction = DirectionOf(figure.Roads[0].Stops);
            figure.Parts.Add(new Figure($"AttachPoint,{direction}", figure.Source));
            foreach (var line in figure.Roads)
            {
                for (var i = 1; i < line.Stops.Count; i++)
                {
                    var number = line.First + 2 * (i - 1);
                    AddPoint(line.Stops[i - 1], number, [$"{line.Road},{number + 1}"]);
                    AddPoint(line.Stops[i], number + 1, WaysOn(line, Vector2.Transform(line.Stops[i], place)));
                }

                void AddPoint(Vector2 stop, int number, List<string> links)
                {
                    if (figure.Figures.Any(point => point.Name == $"{number}")) error(line.Source, $"{figure.Name} has two points {number}");
                    var point = new Figure($"{number}", line.Source) { Place = Placement.Here with { Position = stop + SideOf(figure.Roads[0]) } };
                    point.Parts.AddRange(links.Select(link => new Figure(link, line.Source)));
                    figure.Parts.Add(point);
                }
            }
        }

        List<string> WaysOn(RoadLine line, Vector2 from)
        {
            var ways = starts.Where(start => start.Line.IsWater == line.IsWater && Vector2.Distance(start.At, from) < Near).ToList();
            if (ways.Count == 0) error(line.Source, $"road {line.Road} ends where no other one begins");
            // Nobody turns back who can go on.
            var onward = ways.Where(way => way.Line == line || way.Line.Source != line.Source).ToList();
            return [.. (onward.Count > 0 ? onward : ways).Select(way => way.Link)];
        }
    }

    /// <summary>Left, right, up or down, whichever it is most.</summary>
    static char DirectionOf(IReadOnlyList<Vector2> stops)
    {
        var way = stops[^1] - stops[0];
        return MathF.Abs(way.X) > MathF.Abs(way.Y) ? way.X < 0 ? 'L' : 'R' : way.Y < 0 ? 'U' : 'D';
    }

    /// <summary>From the middle of the line to where the wheels are.</summary>
    public static Vector2 SideOf(RoadLine line) => sides[DirectionOf(line.Stops)];

    static void Collect(Figure figure, Matrix3x2 place, List<(Figure, Matrix3x2)> to)
    {
        foreach (var part in figure.Figures)
        {
            if (part.Roads.Count > 0) to.Add((part, place));
            else Collect(part, part.Place.ToMatrix() * place, to);
        }
    }
}
