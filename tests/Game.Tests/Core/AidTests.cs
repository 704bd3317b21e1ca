/*
 * Tests small helpers that have little to do with each other: the text of a record, the splitting
 * of an item's script parameters, the frame rate label and toasts. A fresh TestStage per test
 * supplies the nodes and the clock, and time passes only when a test runs the stage.
 */
namespace Brambletown.Game.Tests;

public class AidTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Holds fields beside its positional properties, and the expected text has the fields only:
    /// row and guest appear, while x, y and Number don't.
    /// </summary>
    record struct Seat(int x, string y)
    {
        public int row = x;
        public string? guest = y;
        public int Number => row;
    }

    [Fact]
    public void A_record_tells_what_is_in_it() => Assert.Equal("Seat: row=4, guest=", VOUtils.GetVOInfo(new Seat(4, "")));

    /// <summary>
    /// Empty parameters give false and null for both forms. Otherwise empty pieces are kept:
    /// "a||b|" has four, the last one behind the final bar.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("red", "red")]
    [InlineData("a||b|", "a", "", "b", "")]
    public void A_row_tells_its_behaviour_what_to_do(string text, params string[]? pieces)
    {
        var item = new Node("item").AddComponent<BaseItem>(made => made.archiveData = new() { itemData = new() { scriptParams = text } });
        Assert.Equal(pieces != null, StringUtil.IsScriptParams(item, out var whole));
        Assert.Equal(pieces != null, StringUtil.IsScriptParams(item, out var found, '|'));
        Assert.Equal(pieces == null ? null : text, whole);
        Assert.Equal(pieces, found);
    }

    [Fact]
    public void The_frame_rate_is_measured_every_half_second()
    {
        var label = new Node("rate").AddComponent<Label>();
        label.Node.AddComponent<FPSDisplayer>();
        stage.Run(seconds: 0.4f);
        Assert.Equal("FPS：0.00", label.Text);
        stage.Run(seconds: 1f);
        Assert.Equal("FPS：60.00", label.Text);
    }

    [Fact]
    public void A_toast_gives_way_to_the_next_and_goes_by_itself()
    {
        Launch.Start();
        stage.Run(frames: 1);
        ToastUtil.MakeToast("one");
        stage.Run(seconds: 2f);
        ToastUtil.MakeToast("two");
        var layer = UIManager.Instance.uiLayer;
        Assert.Equal("two", Assert.Single(layer.Children, node => node.Name == "Toast").Find("Text")!.GetComponent<Label>()!.Text);
        stage.Run(seconds: 3f);
        // The second toast is 3 seconds old here and 5 have gone since the first, so the time is
        // counted anew for the new one.
        Assert.NotNull(layer.Find("Toast"));
        stage.Run(seconds: 1f);
        Assert.Null(layer.Find("Toast"));
    }
}
