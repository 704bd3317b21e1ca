/*
 * Tests painting into a PaintedPicture, the points that a brush line visits, and the storing of
 * pictures. Pixels are kept in SaveManager under the archive index of the owner, so two pictures
 * of the same owner share one stored text. Count is the paint used here: it counts touches instead
 * of colouring, which makes a pixel that is painted twice visible.
 */
namespace Brambletown.Game.Tests;

public sealed class PaintedPictureTests : IDisposable
{
    readonly TestPlace place = new();
    readonly BaseItem owner;

    public PaintedPictureTests() => owner = place.Add("block", 3);

    public void Dispose() => place.Dispose();

    readonly struct Count : IPaint
    {
        public void Touch(Span<byte> pixel, int dx, int dy) => pixel[0]++;
    }

    PaintedPicture New(int width = 9, int height = 7, int channels = 3) => new(owner, width, height, channels);

    [Fact]
    public void A_disc_is_round_and_ends_at_the_edges()
    {
        var picture = New(width: 11);
        picture.Disc(4, 3, radius: 4, new Count());
        // This disc is cut off by the corner, the next lies wholly outside, and the last has no
        // radius and may touch nothing.
        picture.Disc(10, 0, radius: 2, new Count());
        picture.Disc(-40, 3, radius: 4, new Count());
        picture.Disc(3, 3, radius: 0, new Count());
        Assert.Equal(
            """
            ..#####....
            .#######...
            .#######...
            .#######...
            .#######...
            .#######.##
            ..#####..##
            """, Show(picture));
        // The drawing can't tell one touch from two, but the count can. It would also betray the
        // disc without radius, whose centre lies inside the first one.
        Assert.All(picture.Pixels, one => Assert.InRange(one, 0, 1));
    }

    /// <summary>
    /// The rows are reversed because row 0 is the bottom of the picture. It reads three bytes per
    /// pixel, so it suits pictures with three channels.
    /// </summary>
    static string Show(PaintedPicture picture) =>
        string.Join('\n', picture.Pixels.Chunk(picture.Width * 3).Reverse().Select(row => string.Concat(row.Chunk(3).Select(pixel => pixel[0] > 0 ? '#' : '.'))));

    /// <summary>
    /// The spacing is the number of points left out before each stamp. The line has five points:
    /// spacing 1 keeps the second and fourth, 4 keeps the last, and 5 keeps none. A stepped line
    /// adds a point at each diagonal move, which makes seven.
    /// </summary>
    [Theory]
    [InlineData(0, false, "0,0 1,0 2,1 3,1 4,2")]
    [InlineData(1, false, "1,0 3,1")]
    [InlineData(4, false, "4,2")]
    [InlineData(5, false, "")]
    [InlineData(0, true, "0,0 1,0 2,0 2,1 3,1 4,1 4,2")]
    public void A_brush_is_pressed_down_at_even_distances(int spacing, bool isStepped, string expected)
    {
        var stamps = new List<string>();
        foreach (var (x, y) in new Stamps(Vector2.Zero, new(4, 2), spacing, isStepped)) stamps.Add($"{x},{y}");
        Assert.Equal(expected, string.Join(' ', stamps));
    }

    [Fact]
    public void Every_line_arrives()
    {
        // Runs through all ends from -20 to 20 on both axes, each once stepped and once not,
        // including the line of no length.
        for (var i = 0; i < 41 * 41 * 2; i++)
        {
            var (end, last, count) = (new Vector2(i / 2 % 41 - 20, i / 82 - 20), (0, 0), 0);
            foreach (var stamp in new Stamps(Vector2.Zero, end, 0, isStepped: i % 2 == 0))
            {
                last = stamp;
                // The longest stepped line has 20 + 20 + 1 = 41 points, so 50 stops a line that
                // would run past its end for ever.
                Assert.True(++count < 50);
            }
            Assert.Equal(((int)end.X, (int)end.Y), last);
        }
    }

    [Fact]
    public void A_picture_is_packed_only_when_it_has_changed()
    {
        var (picture, index) = (New(), owner.archiveData.index);
        Assert.False(picture.Load());
        picture.Disc(3, 3, 3, new Count());
        picture.Save();
        var stored = SaveManager.Instance.GetPixelsData(index);
        picture.Save();
        // The same string object shows that the second Save packed nothing, for packing again
        // would have stored a new one. A picture that was just loaded counts as unchanged too.
        Assert.Same(stored, SaveManager.Instance.GetPixelsData(index));

        var again = New();
        Assert.True(again.Load());
        Assert.Equal(picture.Pixels, again.Pixels);
        again.Save();
        Assert.Same(stored, SaveManager.Instance.GetPixelsData(index));
        // What was turned into this item has given up the picture, which is still needed.
        again.Delete();
        place.Scene.SaveMapArchive();
        // The content is compared here and not the object, so a text that was stored anew would
        // pass too.
        Assert.Equal(stored, SaveManager.Instance.GetPixelsData(index));
    }

    [Fact]
    public void A_stored_picture_of_another_size_or_kind_makes_room()
    {
        string[] wrong =
        [
            "no Base64!", Convert.ToBase64String([1, 2, 3]), Compressor.CompressToString(new byte[9 * 7 * 4]),
            Compressor.CompressToString(new byte[9 * 7 * 3 - 1]), Compressor.CompressToString([.. Enumerable.Repeat((byte)1, 10_000_000)]),
        ];
        // A fitting picture has 9 * 7 * 3 = 189 bytes. The texts are no Base64, data that wasn't
        // compressed, four channels (252 bytes), one byte too few (188), and far too many.
        foreach (var text in wrong)
        {
            SaveManager.Instance.SavePixelsData(owner.archiveData.index, text);
            var picture = New();
            Assert.False(picture.Load());
            Assert.All(picture.Pixels, one => Assert.Equal(0, one));
            Assert.Equal("", SaveManager.Instance.GetPixelsData(owner.archiveData.index));
            Assert.Contains(place.Logged, line => line.Message.Contains("damaged"));
            // Cleared so that the next text has to bring about its own message.
            place.Logged.Clear();
        }
    }
}
