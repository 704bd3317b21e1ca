/*
 * Opens what was really built for the game and checks it as a player's machine would meet it. One
 * test loads the nodes of every bundle on a test stage, with the bundles it depends on open, and
 * wants nothing logged; the other compares file names with the drawings made for tests.
 */
namespace Brambletown.ContentBuilder.Tests;

/// <summary>The game's own content, as it was built with this program.</summary>
public class BuiltContentTests
{
    [Fact]
    public void Every_template_loads_with_all_that_it_refers_to()
    {
        var folder = BuiltContent.Folder!;
        using var stage = new TestStage(new() { ContentFolder = folder });
        var manifest = (Manifest)Bundle.Open(Manifest.BundleName).Result!.Load(Manifest.AssetName).Result!;
        var loaded = 0;
        foreach (var file in Directory.EnumerateFiles(folder, "*.bundle", SearchOption.AllDirectories))
        {
            var name = BundleWriter.NameOf(Path.GetRelativePath(folder, file).Replace('\\', '/'));
            // Opened before the bundle itself, and ToList makes that happen here instead of when
            // the list is first read.
            var needs = manifest.GetDependencies(name).Select(need => Bundle.Open(need).Result!).ToList();
            Assert.DoesNotContain(null, needs);
            loaded += Bundle.Open(name).Result!.GetAll<Node>().Length;
            // Held until here: what is open can be referred to.
            GC.KeepAlive(needs);
        }
        // Without this an empty folder would pass.
        Assert.NotEqual(0, loaded);
        Assert.Empty(stage.Logged);
    }

    [Fact]
    public void A_player_gets_nothing_that_is_drawn_for_tests()
    {
        var drawn = Directory.GetFiles(Path.Combine(ProjectContent.Folder, "../tests/Content"), "*.svg", SearchOption.AllDirectories);
        var built = Directory.GetFiles(BuiltContent.Folder!, "*.bundle", SearchOption.AllDirectories);
        Assert.NotEmpty(drawn);
        Assert.Empty(drawn.Select(Path.GetFileNameWithoutExtension).Intersect(built.Select(Path.GetFileNameWithoutExtension)));
    }
}
