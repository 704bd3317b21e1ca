/*
 * Plays numbered frames and records which one is shown after each interval. Frames gives the book
 * sprites named 0, 1, 2 and so on, and Watch steps by exactly the interval of 0.25 s, so a text
 * such as "1201" is the list of frames seen. Frame 0 is there from the start of a play, so it is
 * missing at the beginning of the texts. The last test does the same for an image on the screen.
 */
namespace Brambletown.Game.Tests;

public class FlipBookTests : IDisposable
{
    readonly TestStage stage = new();
    readonly SpriteRenderer shown;
    readonly FrameAnimation book;

    public FlipBookTests()
    {
        var node = new Node("book");
        shown = node.AddComponent<SpriteRenderer>();
        book = node.AddComponent<FrameAnimation>();
        book.interval = 0.25f;
    }

    public void Dispose() => stage.Dispose();

    void Frames(int count)
    {
        var page = new Texture(1, 1);
        book.SetAssets(new() { sprites = [.. Enumerable.Range(0, count).Select(i => new Sprite($"{i}", page, new(0, 0, 1, 1), default))] });
    }

    /// <summary>What each interval shows.</summary>
    string Watch(int intervals)
    {
        var seen = "";
        for (var i = 0; i < intervals; i++)
        {
            stage.Host.Step(0.25f);
            seen += shown.Sprite?.Name ?? "-";
        }
        return seen;
    }

    /// <summary>
    /// Playing once stops on the last frame. Going to and fro shows the frames at both ends twice,
    /// as in 1 2 2 1 0 0 1. Backwards from frame 0 the next one is the last.
    /// </summary>
    [Theory]
    [InlineData(4, false, false, false, "12333")]
    [InlineData(3, true, false, false, "1201201")]
    [InlineData(3, true, true, false, "122100122")]
    [InlineData(3, true, false, true, "2102102")]
    public void Frames_follow_each_other(int count, bool loop, bool pingPong, bool reversed, string expected)
    {
        Frames(count);
        book.isLoopReversed = pingPong;
        book.Play(loop);
        if (reversed) book.PlayReversed();
        Assert.Equal(expected, Watch(expected.Length));
        Assert.Equal(loop, book.isPlaying);
    }

    [Fact]
    public void After_a_ranged_play_every_single_play_stops_on_that_end()
    {
        Frames(10);
        book.Play(2, 5);
        Assert.Equal("34555", Watch(5));
        book.Play(false);
        // The new play begins at frame 0 but still ends at 5, the end of the ranged play, although
        // there are frames up to 9.
        Assert.Equal("1234555", Watch(7));
    }

    [Fact]
    public void A_stall_is_stepped_through_and_its_rest_kept()
    {
        Frames(10);
        book.Play(true);
        stage.Host.Step(0.625f);
        Assert.Equal("2", shown.Sprite!.Name);
        // A step of 0.625 s holds two intervals of 0.25, which lead to frame 2, and the remaining
        // 0.125 s counts towards the next frame.
        Assert.Equal(0.125f, book.timer, 4);
        // An index beyond the end is held at the last frame.
        book.JumpToFrame(99);
        Assert.Equal("9", shown.Sprite!.Name);
        // An interval of 0 must not divide time into endless frames: the book stands still and
        // stays on 9.
        book.interval = 0;
        stage.Run(frames: 3);
        Assert.Equal("9", shown.Sprite!.Name);
    }

    [Fact]
    public void On_a_screen_an_empty_frame_hides_the_image()
    {
        var node = new Node("icon");
        var image = node.AddComponent<Image>();
        var icon = new Sprite(new Texture(1, 1));
        var blinking = node.AddComponent<UIFrameAnimation>(b => b.assets = new() { sprites = [icon, null, icon] });
        blinking.Play(isLoop: true);
        var seen = "";
        for (var i = 0; i < 4; i++)
        {
            // A step is just long enough for one frame. The readings are frames 1, 2, 0 and 1, and
            // frame 1 is the empty one.
            stage.Host.Step(0.21f);
            seen += image.Enabled ? "x" : "-";
        }
        Assert.Equal("-xx-", seen);
    }
}
