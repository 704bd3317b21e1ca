/*
 * Checks how Singleton builds its instance through a private constructor, and when Trace reaches
 * the log. The nested classes note their construction in the static list, which is cleared before
 * each test, so its order and length tell what was built.
 */
namespace Brambletown.Game.Tests;

public class SingletonTests : IDisposable
{
    static readonly List<string> made = [];
    readonly TestStage stage = new();

    public SingletonTests() => made.Clear();

    public void Dispose() => stage.Dispose();

    class Town : Singleton<Town>
    {
        Town()
        {
            // Asking for Map before adding "town" is what puts "map" first in the list.
            _ = Map.Instance;
            made.Add("town");
        }
    }

    class Map : Singleton<Map>
    {
        Map() => made.Add("map");
    }

    class Broken : Singleton<Broken>
    {
        Broken()
        {
            made.Add("broken");
            // The first attempt finds one entry and throws; the second finds two and succeeds. The
            // exception must arrive unwrapped, and the failure must not be remembered.
            if (made.Count == 1) throw new InvalidOperationException("no disk");
        }
    }

    [Fact]
    public void An_instance_is_made_once_and_what_it_needs_before_it()
    {
        Assert.Same(Town.Instance, Town.Instance);
        Assert.Equal(["map", "town"], made);
    }

    [Fact]
    public void A_failing_constructor_is_tried_again()
    {
        Assert.Equal("no disk", Assert.Throws<InvalidOperationException>(() => Broken.Instance).Message);
        Assert.Same(Broken.Instance, Broken.Instance);
        Assert.Equal(2, made.Count);
    }

    [Fact]
    public void A_trace_is_only_seen_by_those_who_ask()
    {
        ClientConfig.showLog = false;
        Trace.LogError("no place for it", "cup");
        Assert.Empty(stage.Logged);
        ClientConfig.showLog = true;
        Trace.LogError("no place for it", "cup");
        Trace.Log(5);
        Assert.Equal([(LogLevel.Error, "no place for it (cup)"), (LogLevel.Info, "5")], stage.Logged);
    }
}
