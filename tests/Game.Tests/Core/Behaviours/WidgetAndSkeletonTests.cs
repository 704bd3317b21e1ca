/*
 * Checks components that work on top of a widget or a skeleton: underlines of a link, an image
 * from the web, and behaviours that choose what a skeleton plays. Each test builds its nodes, runs
 * the stage for some frames so that the components can act, and then reads the result from the
 * widget or the animation state. Figure supplies the skeleton for the last two tests, and a
 * replaced request function supplies the web.
 */
using SkiaSharp;

namespace Brambletown.Game.Tests;

public sealed class WidgetAndSkeletonTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(TextAlign.UpperLeft)]
    [InlineData(TextAlign.MiddleCenter)]
    [InlineData(TextAlign.LowerRight)]
    public void Each_line_of_a_link_gets_a_bar_below_its_letters(TextAlign align)
    {
        var label = new Node("Link", Canvas.SetUp().Node).AddComponent<Label>();
        (label.Font, label.FontSize, label.Align, label.Text) = (new Font(File.ReadAllBytes("myfont.ttf")), 24, align, "terms\n\nterms");
        label.Box.Size = new(400, 200);
        label.Node.AddComponent<LinkText>();
        stage.Run(2);
        var bars = label.Node.Children.ToArray();
        Assert.Equal(["underline0", "underline1"], bars.Select(bar => bar.Name));
        // The empty line in the middle gets no bar, so the second bar belongs to the third line.
        // The names count bars, not lines.
        foreach (var (bar, line) in bars.Zip([label.Lines[0], label.Lines[2]]))
        {
            var shape = bar.GetComponent<WidgetBox>()!.Shape;
            // A bar starts at the lower corner of its line's box, is as wide as the line and 2
            // high, with 1 unit of tolerance for rounding.
            Assert.InRange(Vector2.Distance(bar.LocalPosition.XY + shape.Min, line.Min), 0, 1);
            Assert.InRange(Vector2.Distance(shape.Size, new(line.Size.X, 2)), 0, 1);
        }

        label.Text = "rules\n\nrules";
        stage.Run(2);
        // As long as the number of bars stays the same, the same nodes are used again. Going from
        // two to one replaces them, so the bar that is left is a new node.
        Assert.Equal(bars, label.Node.Children);
        label.Text = "terms";
        stage.Run(2);
        Assert.DoesNotContain(Assert.Single(label.Node.Children), bars);
    }

    [Theory]
    [InlineData("https://example.org/icon.png", true)]
    [InlineData("http://example.org/icon.png", false)]
    [InlineData("", false)]
    public void A_web_image_reports_once_whatever_comes(string url, bool comes)
    {
        using var bitmap = new SKBitmap(64, 32);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        var image = new Node("Icon", Canvas.SetUp().Node).AddComponent<Image>();
        // The size is read before loading starts, because an image that fails to come must leave
        // it as it was.
        var (web, before, reports) = (image.Node.AddComponent<WWWImage>(), image.Box.Size, 0);
        stage.Host.Get<WWWImage.Source>().request = address => FakeWeb.Picture(address, file.ToArray());
        web.Init(url, image, _ => reports++);
        web.Load();
        // The report comes while frames run, so waiting has to run them. After 30 seconds the wait
        // gives up and the assertion below fails.
        SpinWait.SpinUntil(() =>
        {
            stage.Run(1);
            return reports > 0;
        }, 30_000);
        // A few more frames give a second report the chance to show up.
        stage.Run(5);
        Assert.Equal((1, comes), (reports, image.Sprite != null));
        Assert.InRange(Vector2.Distance(comes ? new(64, 32) : before, image.Box.Size), 0, 0.01f);
    }

    [Fact]
    public void Copies_loop_out_of_step_and_a_start_frame_loops_what_would_play_once()
    {
        var copies = new[] { Figure<SpineLoopAnimObjectA>(c => c.animNames = "b"), Figure<SpineLoopAnimObjectA>(c => c.animNames = "b") };
        var late = Figure<SpineStartFrameObject>(c => c.startFrame = 0.5f);
        stage.Run(1);
        Assert.All(copies, copy => Assert.True(copy.GetCurrent(0) is { Name: "b", IsLooping: true }));
        // Both were made alike and have run for the same frame, so different times can come only
        // from where each one began.
        Assert.NotEqual(copies[0].GetCurrent(0)!.TrackTime, copies[1].GetCurrent(0)!.TrackTime);
        // The startFrame is a time on the track: 0.5 s plus the one frame that has run stays below
        // 0.55. The skeleton was told to play "a" once, and the behaviour made it loop.
        Assert.True(late.GetCurrent(0) is { Name: "a", IsLooping: true, TrackTime: >= 0.5f and < 0.55f });
    }

    [Fact]
    public void A_playlist_repeats_each_animation_and_then_itself()
    {
        var state = Figure<UISpineLoopAnimObjectA>(c => (c.animNames, c.animTimes) = (["a", "b"], [2, 1]));
        var played = "";
        state.Completed += entry => played += entry.Name;
        // Two rounds of a, a, b at one second each take 6 s. The extra half second lets the sixth
        // end without completing a seventh.
        stage.Run(seconds: 6.5f);
        Assert.Equal("aabaab", played);
    }

    /// <summary>A skeleton with the animations "a" and "b" of a second each, which starts by playing "a" once.</summary>
    static AnimationState Figure<T>(Action<T> set) where T : Component, new()
    {
        var node = new Node("Figure");
        // The component under test joins the node before the skeleton does, so there is no
        // animation state yet while its fields are set.
        node.AddComponent(set);
        var data = new SkeletonData { animations = [new() { name = "a", length = 1 }, new() { name = "b", length = 1 }] };
        return node.AddComponent<SkeletalAnimation>(figure => (figure.Data, figure.StartAnimation, figure.IsLooping) = (data, "a", false)).State!;
    }
}
