/*
 * Writes a screen template into a bundle on disk, loads it again and compares the two. The stage
 * reads its content from a temporary folder, made for each test and deleted in Dispose, after the
 * test's own using has closed the stage.
 */
namespace Brambletown.Engine.Tests;

public sealed class WidgetBundleTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("widgets").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_screen_comes_back_from_its_bundle_with_its_font()
    {
        using var stage = new TestStage(new() { ContentFolder = folder });
        var screen = Node.NewTemplate("TipsView");
        var box = screen.AddComponent<WidgetBox>();
        (box.Size, box.AnchorMax, box.Frame) = (new(1600, 900.1f), Vector2.One, new(new(-1, -2), new(3, 4.1f)));
        var label = new Node("TxtTips", screen).AddComponent<Label>();
        (label.Text, label.Align, label.Font) = ("Hallo", TextAlign.LowerCenter, new(File.ReadAllBytes("myfont.ttf")) { Name = "hand" });
        new Node("Plain", screen).AddComponent<WidgetBox>();
        var writer = new BundleWriter("prefabs/ui/tipsview");
        // It is added with its file ending but loaded by the bare name.
        writer.Add("TipsView.prefab", screen);
        writer.Save(folder);

        var read = (Node)Bundle.Open("prefabs/ui/tipsview").Result!.Load("TipsView").Result!;
        var readBox = read.GetComponent<WidgetBox>()!;
        Assert.Equal((box.Size, box.AnchorMax, box.Frame), (readBox.Size, readBox.AnchorMax, readBox.Frame));
        // A box without a frame must come back without one, not with an empty rectangle, which
        // would count as a frame.
        Assert.Null(read.Find("Plain")!.GetComponent<WidgetBox>()!.Frame);
        var readLabel = read.Find("TxtTips")!.GetComponent<Label>()!;
        Assert.Equal(("Hallo", TextAlign.LowerCenter, "hand"), (readLabel.Text, readLabel.Align, readLabel.Font!.Name));
        Assert.True(readLabel.Font.CanWrite("Hallo"));
        // The same width shows that the font's measures came through, not only its name.
        Assert.Equal(label.TextWidth, readLabel.TextWidth);
    }
}
