/*
 * Reads small maps, written as SVG, into road nodes and checks how their points are linked. Read
 * puts the shapes into a temporary file, runs DrawingReader over it and returns the roads by name
 * together with the mistakes. LinksOf then gives the places a vehicle can go to from one point,
 * each written as "road,point".
 */
namespace Brambletown.ContentBuilder.Tests;

/// <summary>Draws the streets of a map, and asks where a vehicle can go.</summary>
public sealed class RoadTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("roads").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The nodes of the roads, and the mistakes.</summary>
    (Dictionary<string, Figure> Roads, List<string> Errors) Read(string shapes)
    {
        var file = Path.Combine(folder, "map.svg");
        File.WriteAllText(file, $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 100 100\">{shapes}</svg>");
        var errors = new List<string>();
        var library = new DrawingLibrary(new Dictionary<string, string> { ["map"] = file }, path => path);
        // The first argument of the callback is dropped, so the mistakes here are bare messages
        // without their place.
        var map = new DrawingReader(library, "map", (_, message) => errors.Add(message)).Read();
        // Takes the roads out of their blocks and keeps them in the order of the map, which a test
        // on drawing order relies on. The same road name twice would throw.
        return (map.Figures.SelectMany(block => block.Figures).ToDictionary(road => road.Name), errors);
    }

    static string[] LinksOf(Figure road, string point) => [.. road.Figures.First(figure => figure.Name == point).Figures.Select(link => link.Name)];

    [Fact]
    public void A_line_is_driven_both_ways_and_leads_on_wherever_others_begin()
    {
        // Block1 is moved by 1000, so Road1 begins at 1000,600 on the map. Road5 ends at 1004,604,
        // which is near enough to lead on to it from another block.
        var (roads, errors) = Read("""
            <g data-name="Block1" transform="translate(1000 0)">
             <polyline data-road="1 2" points="0 600 500 590 900 600"/>
             <polyline data-road="3 4" points="900 600 900 960"/>
            </g>
            <g data-name="Block2"><polyline data-road="5 6" points="300 600 1004 604"/><polyline data-water="7 8" points="1000 600 1000 900"/></g>
            """);
        Assert.Empty(errors);
        // At a bend it stops and drives on; at the end it only turns back where there is no other way.
        Assert.Equal(["1,2"], LinksOf(roads["Road1"], "1"));
        // A bend takes two points, so this line of three corners has points 1 to 4 and a straight
        // one has just 1 and 2.
        Assert.Equal(["1,3"], LinksOf(roads["Road1"], "2"));
        Assert.Equal(["3,1"], LinksOf(roads["Road1"], "4"));
        Assert.Equal(["6,1"], LinksOf(roads["Road2"], "4"));
        Assert.Equal(["1,1"], LinksOf(roads["Road5"], "2"));
        // Nothing else begins at 300,600, so Road6 turns back into Road5.
        Assert.Equal(["5,1"], LinksOf(roads["Road6"], "2"));
        // Boats keep to the water.
        Assert.Equal(["7,1"], LinksOf(roads["Road8"], "2"));
        // The letter is the way a road runs: 1 goes right and 2 back to the left, 3 goes down the
        // map and 4 up.
        Assert.Equal(["AttachPoint,R", "AttachPoint,L", "AttachPoint,D", "AttachPoint,U"],
            new[] { 1, 2, 3, 4 }.Select(id => roads[$"Road{id}"].Figures.First().Name));
        // Whoever drives to the right is nearer, and so drawn later.
        Assert.True(roads["Road1"].Figures.ElementAt(1).Place.Position.Y > roads["Road2"].Figures.ElementAt(1).Place.Position.Y);
        Assert.True(roads.Keys.ToList().IndexOf("Road1") > roads.Keys.ToList().IndexOf("Road2"));
    }

    [Fact]
    public void A_road_may_go_on_with_another_line()
    {
        // A number after the comma is the point at which the line takes up its road. Road1 has
        // points 1 and 2 on the first line and goes on at 6 on the second. Road2 runs the other
        // way, so it begins on the second line and goes on at 3 on the first.
        var (roads, errors) = Read("""
            <g data-name="Block1"><polyline data-road="1 2,3" points="0 0 500 0"/><polyline data-road="1,6 2" points="500 0 900 0"/></g>
            """);
        Assert.Empty(errors);
        Assert.Equal(["1,6"], LinksOf(roads["Road1"], "2"));
        Assert.Equal(["2,3"], LinksOf(roads["Road2"], "2"));
    }

    /// <summary>
    /// In the first case there is no second number, so the road has no way back, and its open end
    /// is a mistake. In the second both directions would begin at point 1 of the same road.
    /// </summary>
    [Theory]
    [InlineData("""<polyline data-road="1" points="0 0 500 0"/>""", "road 1 ends where no other one begins")]
    [InlineData("""<polyline data-road="1 1" points="0 0 500 0"/>""", "Road1 has two points 1")]
    [InlineData("""<polyline data-road="1 2" points="0 0"/>""", "at least two points")]
    [InlineData("""<polyline data-road="one 2" points="0 0 500 0"/>""", "'one' is no road")]
    public void A_road_that_leads_nowhere_is_a_mistake(string line, string mistake) =>
        Assert.Contains(Read($"""<g data-name="Block1">{line}</g>""").Errors, error => error.Contains(mistake));
}
