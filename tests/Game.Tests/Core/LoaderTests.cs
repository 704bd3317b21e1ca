/*
 * Loads bundles from a real folder and checks what loaders report and what the BundleManager
 * keeps. The constructor writes two bundles and a manifest into a temporary folder and only then
 * starts the game on it. Toy makes a loader for one of the models, and Load binds the loaders'
 * ends, starts them, runs one frame and returns what came. Tests about keeping things call
 * ClearAssets, which stands for a change of place.
 */
namespace Brambletown.Game.Tests;

public class LoaderTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory().FullName;
    TestStage stage;

    public LoaderTests()
    {
        var page = new Texture(2, 1);
        var pictures = new BundleWriter("assets/sprite/toys");
        // Both sprites lie in one bundle on the same page, and nothing here asks for that bundle
        // by a model's name; it comes along through the manifest.
        foreach (var name in new[] { "bear", "ball" }) pictures.Add(new Sprite(name, page, new(0, 0, 1, 1), default));
        pictures.Save(content);

        var models = new BundleWriter("prefabs/model/toys");
        models.Add("bear.prefab", Node.NewTemplate("Bear"));
        models.Add("ball.prefab", Node.NewTemplate("Ball"));
        models.Save(content);

        var needs = new Manifest();
        // The second need doesn't exist. Models must load all the same, without the bundle that is
        // missing.
        needs.entries.Add(new() { bundle = "prefabs/model/toys", needs = ["assets/sprite/toys", "assets/sprite/lost"] });
        var manifest = new BundleWriter(Manifest.BundleName);
        manifest.Add(Manifest.AssetName, needs);
        manifest.Save(content);

        stage = Start(new());
    }

    TestStage Start(HostOptions options)
    {
        var started = new TestStage(options with { ContentFolder = content });
        Launch.Start();
        started.Run(frames: 10);
        return started;
    }

    public void Dispose()
    {
        // The stage ends before its folder is deleted, so that nothing is still reading there.
        stage.Dispose();
        Directory.Delete(content, recursive: true);
    }

    /// <summary>What loading comes to: the name of the thing, or of the event when there is none.</summary>
    List<string> Load(params ResourceLoader[] loaders)
    {
        var ends = new List<string>();
        foreach (var loader in loaders)
        {
            // A loader for a whole bundle has no single resource, so its event name is recorded,
            // as it is for an error.
            loader.BindEnd(evt => ends.Add((loader.resource as Node)?.Name ?? evt.EventName));
            loader.Load();
        }
        stage.Run(frames: 1);
        return ends;
    }

    static ResourceLoader Toy(string? name, bool isCommon = false) => new("Prefabs/Model/Toys", name, isCommon);

    [Fact]
    public void Each_loader_gets_what_it_asked_for()
    {
        // Paths ignore case, and a name may come with or without its extension. The ends arrive in
        // the order in which the loaders were started.
        Assert.Equal(["Bear", "Ball", LoadEvent.LOAD_COMPLETE], Load(Toy("bear.prefab"), Toy("Ball"), Toy(null)));
        var bear = Toy("bear");
        Assert.Equal(["Bear"], Load(bear));
        var again = 0;
        bear.Bind(LoadEvent.LOAD_COMPLETE, _ => again++);
        // What is already loaded is reported inside the call, without a frame in between.
        bear.Load();
        Assert.Equal(1, again);
    }

    [Fact]
    public void What_is_missing_is_an_error_and_told_once()
    {
        var lost = new ResourceLoader("prefabs/model/lost", "lost");
        var error = LoadEvent.LOAD_ERROR;
        Assert.Equal([error, error, error], Load(lost, new("prefabs/model/lost"), Toy("lost")));
        // After its error the loader has dropped the event, name and handlers, so none of them can
        // be told again.
        Assert.False(lost.HasEvent(error));
    }

    [Fact]
    public void A_loader_begun_by_another_ones_end_begins_in_the_same_frame()
    {
        var first = Toy("bear");
        var second = Toy("ball");
        first.BindEnd(_ => second.Load());
        first.Load();
        // This one frame has to finish both loaders, although the second starts while the end of
        // the first is being told.
        stage.Run(frames: 1);
        Assert.True(second.isLoadComplete);
    }

    [Fact]
    public void Sprites_are_there_until_the_place_changes()
    {
        var bundles = BundleManager.Instance;
        // Loading the models is enough to bring the sprites, because the manifest lists them as a
        // need.
        Load(Toy(null));
        Assert.Equal("ball", bundles.GetSprite("Assets/Sprite/Toys", "ball")?.Name);
        Assert.Equal("bear", bundles.GetSprite("assets/sprite/toys", "")?.Name);
        // The path may be written in any case, but the name of a sprite must match exactly. A miss
        // gives null and a warning.
        Assert.Null(bundles.GetSprite("assets/sprite/toys", "Ball"));
        Assert.Contains((LogLevel.Warning, "无法找到Sprite：Ball (no such sprite in the bundle)"), stage.Logged);

        bundles.ClearAssets(isDisposeResources: false);
        Assert.Equal(2, bundles.GetSprites("assets/sprite/toys")?.Length);
        bundles.ClearAssets(isDisposeResources: true);
        Assert.Null(bundles.GetSprites("assets/sprite/toys"));

        // Loaded as common, the models and the sprites they need survive the same call that has
        // just removed them.
        Load(Toy(null, isCommon: true));
        bundles.ClearAssets(isDisposeResources: true);
        Assert.Equal(2, bundles.GetSprites("assets/sprite/toys")?.Length);
    }

    [Fact]
    public void What_all_places_need_arrives_also_if_the_place_changes_meanwhile()
    {
        // The stage from the constructor has to end first, since the game is started a second time
        // on another clock.
        stage.Dispose();
        // Only on a real clock is anything ever on its way.
        stage = Start(new() { RealTime = static () => Environment.TickCount64 / 1000.0 });
        var ends = new List<string>();
        var bear = Toy("bear", isCommon: true);
        bear.BindEnd(evt => ends.Add(evt.EventName));
        bear.BeginLoad();
        // Clearing comes while the load is still on its way. A common load must go on and report
        // its completion.
        BundleManager.Instance.ClearAssets(isDisposeResources: true);
        while (ends.Count == 0) stage.Run(frames: 1);
        Assert.Equal([LoadEvent.LOAD_COMPLETE], ends);
    }

    [Theory]
    [InlineData("Assets/Sprite/Toys", LoadEvent.LOAD_COMPLETE, "ball")]
    [InlineData("assets/sprite/lost", LoadEvent.LOAD_ERROR, null)]
    [InlineData("", LoadEvent.LOAD_ERROR, null)]
    public void A_sprite_loader_brings_a_whole_bundle_of_them(string path, string end, string? ball)
    {
        var ends = new List<string>();
        var loader = new SpriteLoader(path);
        // Both ends are bound, so the list proves that exactly one of them came, and once.
        loader.Bind(LoadEvent.LOAD_COMPLETE, evt => ends.Add(evt.EventName));
        loader.Bind(LoadEvent.LOAD_ERROR, evt => ends.Add(evt.EventName));
        Assert.Null(loader.GetSprite("ball"));
        loader.Load();
        stage.Run(frames: 1);
        Assert.Equal([end], ends);
        // The loader gives null before loading and after an error, and matches the names of
        // sprites by case.
        Assert.Equal(ball, loader.GetSprite("ball")?.Name);
        Assert.Null(loader.GetSprite("Ball"));
    }

    [Fact]
    public void Materials_are_shared_by_all_that_look_alike()
    {
        var bundles = BundleManager.Instance;
        var lit = bundles.GetShader(ShaderConst.LIT);
        var page = new Texture(1, 1);
        var shared = bundles.GetMaterial(lit, page);
        // A material belongs to a pair of shader and texture, and leaving the texture out is the
        // same as null.
        Assert.Same(shared, bundles.GetMaterial(lit, page));
        Assert.Same(bundles.GetMaterial(lit), bundles.GetMaterial(lit, null));
        // Even the clearing that keeps the bundles drops the shared materials, so a material held
        // from before is not the one handed out afterwards.
        bundles.ClearAssets(isDisposeResources: false);
        Assert.NotSame(shared, bundles.GetMaterial(lit, page));
        // An unknown shader ends in null and not in an exception.
        Assert.Null(bundles.GetMaterial(bundles.GetShader("Sprites/Unknown")));
    }
}
