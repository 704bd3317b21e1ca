/*
 * Tests the list of games that opens from a JSON text in SceneModel: which entries it takes, how
 * it sorts and lays out the rows, what a tap or a drag does, and how the icons arrive. Open puts
 * the text in place before it opens the view, and OpenWith builds that text from objects made by
 * Game. Opened pages and installed programs go through the OutsideWorld given to the base class,
 * and icon requests through a delegate set on the host's WWWImage.Source.
 */
using System.Text.Json;
using SkiaSharp;

namespace Brambletown.Game.Tests;

public class PromoTests() : OpenGame(OutsideWorld.NewServices())
{
    Node View => Stage.Find("PromoView");

    Node RowList => View.Find("Content/ScrollView/Viewport/Content")!;

    /// <summary>
    /// Inactive rows are left out, so the indices count only what the list uses at the moment.
    /// </summary>
    Node[] Rows => [.. RowList.GetChildren().Where(row => row.Active)];

    /// <summary>
    /// The cases are no text, broken JSON, an object instead of an array, entries without a title
    /// and a url that are both texts, and addresses that aren't https. None may throw or leave a
    /// row.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("[{\"title\": ")]
    [InlineData("{}")]
    [InlineData("""[1, null, [], {"title": "no link"}, {"url": "https://example.org"}, {"title": 5, "url": "https://example.org"}]""")]
    [InlineData("""[{"title": "a", "url": "file:///bin/sh"}, {"title": "a", "url": "/bin/sh"}, {"title": "a", "url": "http://example.org"}]""")]
    public void Without_a_sound_entry_a_picture_says_that_the_list_is_empty(string? text)
    {
        Open(text);
        Assert.Empty(Rows);
        Assert.True(View.Find("Content/Empty")!.IsShown);
        Stage.Tap(View.Find("Content/BtnClose")!);
        Assert.False(View.IsShown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Installed_games_come_last_and_a_tap_opens_a_page_also_when_the_services_throw(bool fails)
    {
        (OutsideWorld.Current.Installed, OutsideWorld.Current.Fails) = (["a", "C"], fails);
        // The entry with a text for its stars is dropped alone. "a" is installed and moves to the
        // end, but "C" doesn't match "c", since ids are compared by case. When the services fail,
        // they throw after their work, so the ids read until then still count.
        OpenWith(Game("a", star: 0), new { title = "bad", url = "https://example.org", star = "many" }, Game("b c\"", star: 3), Game("c", star: 2_000_000_000));

        Assert.False(View.Find("Content/Empty")!.IsShown);
        Assert.Equal(["b c\"", "c", "a"], Rows.Select(row => row.Find("Title")!.GetComponent<Label>()!.Text));
        Assert.Equal([(true, false), (true, false), (false, true)], Rows.Select(row => (row.Find("Btn/Down")!.Active, row.Find("Btn/Complete")!.Active)));
        // Stars are held between 1 and 5: 0 gives 1, and 2,000,000,000 gives 5.
        Assert.Equal([3, 5, 1], Rows.Select(row => row.Find("Stars")!.ChildCount));
        // Rows lie 170 apart below a margin of 20, so three of them make the content 20 + 3 * 170
        // = 530 high.
        Assert.Equal([new(-300, -20), new(-300, -190), new Vector2(-300, -360)], Rows.Select(row => row.LocalPosition.XY));
        Assert.Equal(530, RowList.GetComponent<WidgetBox>()!.Size.Y);

        Stage.Tap(Rows[0].Find("Icon")!);
        Assert.Equal(["https://example.org/b%20c%22"], OutsideWorld.Current.Opened);
        // The exception of a failing browser has the address in its text, so this also proves that
        // the text isn't logged.
        Assert.DoesNotContain(Stage.Logged, line => line.Level == LogLevel.Error || line.Message.Contains("example.org", StringComparison.Ordinal));
    }

    [Fact]
    public void A_drag_scrolls_and_opens_nothing_and_long_texts_stay_in_their_row()
    {
        // The titles and descriptions have 1, 501, 1001 and up to 3501 letters without a space, so
        // they can't be broken between words.
        OpenWith([.. Enumerable.Range(0, 8).Select(i => Game(new string('W', 500 * i + 1)))]);
        Assert.All(Rows, row => Assert.Equal(1, row.Find("Title")!.GetComponent<Label>()!.Lines.Length));
        Assert.All(Rows, row => Assert.InRange(row.Find("Description")!.GetComponent<Label>()!.Lines.Length, 1, 2));

        // This one lies below the window, where nobody can see it.
        Stage.Tap(Rows[3].Find("Icon")!);
        var before = RowList.LocalPosition.Y;
        // Rows 2 and 0 lie 340 apart, and more than 300 of that must reach the content. The drag
        // starts and ends on icons, yet neither may count as tapped.
        Stage.Drag(Rows[2].Find("Icon")!, Rows[0].Find("Icon")!);
        Assert.True(RowList.LocalPosition.Y > before + 300);
        Assert.Empty(OutsideWorld.Current.Opened);
    }

    [Fact]
    public void Icons_come_in_turn_past_missing_and_broken_ones_and_go_on_at_the_next_opening()
    {
        using var bitmap = new SKBitmap(400, 200);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        List<string> asked = [];
        Stage.Host.Get<WWWImage.Source>().request = address =>
        {
            asked.Add(address![^1..]);
            // The screen is closed while the second icon is on its way.
            if (asked.Count == 2) Clr.OCPromoView(false, isDestroy: false);
            return FakeWeb.Picture(address, address.EndsWith('3') ? [1, 2, 3] : file.ToArray());
        };
        OpenWith(Game("none"), Game("a", "https://example.org/1"), Game("b", "https://example.org/2"), Game("broken", "https://example.org/3"),
            Game("plain", "http://example.org/4"), Game("c", "https://example.org/5"));
        RunUntil(() => !View.IsShown);
        Stage.Run(seconds: 1f);
        // The third icon isn't asked for while the view is closed.
        Assert.Equal(["1", "2"], asked);

        Clr.OCPromoView(true);
        // A second opening on top of the first must not start a second round of requests, which
        // would show up as doubled digits below.
        Clr.OCPromoView(true);
        RunUntil(() => IconSize(Rows[^1]).Y < 100);
        // The first icon is kept. The second is asked for again because its answer came to a
        // closed view.
        Assert.Equal(["1", "2", "2", "3", "4", "5"], asked);
        // The picture is 400 by 200, so at a width of 116 it is 58 high. Rows without a usable
        // picture keep the square of 116: the one without an address, the broken one and the one
        // with plain http.
        Assert.Equal([116, 58, 58, 116, 116, 58], Rows.Select(row => MathF.Round(IconSize(row).Y)));
        Assert.All(Rows, row => Assert.Equal(116, IconSize(row).X, 0.01f));

        static Vector2 IconSize(Node row) => row.Find("Icon")!.GetComponent<WidgetBox>()!.Size;
    }

    /// <summary>
    /// The id serves as title, description and end of the address, so one text is enough to
    /// recognise a row and the page it opens.
    /// </summary>
    static object Game(string id, string icon = "", int star = 1) => new { id, title = id, des = id, icon, url = $"https://example.org/{id}", star };

    void OpenWith(params object[] games) => Open(JsonSerializer.Serialize(games));

    void Open(string? text)
    {
        SceneModel.Instance.promoTxt = text;
        Clr.OCPromoView(true);
        Stage.Run(seconds: 1f);
    }

    /// <summary>Pictures are decoded on another thread, in real time.</summary>
    void RunUntil(Func<bool> isDone) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Stage.Run(1);
        return isDone();
    }, 30_000));
}
