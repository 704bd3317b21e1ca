/*
 * Gives the tests of behaviours one node and a way to write down its course as a short string. Add
 * puts the behaviour on the node, Watch steps the clock and looks after each step.
 */
namespace Brambletown.Game.Tests;

/// <summary>A bare node to put a component on, and ways to watch it.</summary>
public abstract class BehaviourStage : IDisposable
{
    protected readonly TestStage stage = new();
    protected readonly Node thing = new("thing");

    protected float Alpha => ColorOf(thing).A;

    public void Dispose()
    {
        // Copied before the stage goes and asserted last, so a failure still leaves the stage
        // disposed. A warning or error thus fails any test built on this class.
        var logged = stage.Logged.Where(line => line.Level != LogLevel.Info).ToList();
        stage.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(logged);
    }

    protected static Color ColorOf(Node node) => node.GetComponent<Renderer>()!.Color;

    protected T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        if (thing.GetComponent<SpriteRenderer>() == null) thing.AddComponent<SpriteRenderer>();
        return thing.AddComponent(setUp);
    }

    protected Node AddSprite(string name, Node? under = null) => new Node(name, under ?? thing).AddComponent<SpriteRenderer>().Node;

    protected Node[] AddChildren(int count) => [.. Enumerable.Range(0, count).Select(_ => AddSprite("child"))];

    /// <summary>What a value is after each step of so many seconds.</summary>
    protected string Watch(float step, int steps, Func<float> value) => Watch(step, steps, () => Rounded(value()));

    protected string Watch(float step, int steps, Func<Vector2> point) => Watch(step, steps, () => $"{Rounded(point().X)},{Rounded(point().Y)}");

    protected string Watch(float step, int steps, Func<string> look)
    {
        var seen = new List<string>();
        for (var i = 0; i < steps; i++)
        {
            // One single frame of that length, however long, so expected values must hold for
            // coarse steps too.
            stage.Host.Step(step);
            seen.Add(look());
        }
        return string.Join(' ', seen);
    }

    /// <summary>
    /// Halves go to the even digit: 0.375 gives 0.38, but 0.625 gives 0.62. Adding zero turns a
    /// negative zero into 0, which would otherwise be written "-0".
    /// </summary>
    protected static string Rounded(float value) => $"{MathF.Round(value, 2) + 0f}";
}
