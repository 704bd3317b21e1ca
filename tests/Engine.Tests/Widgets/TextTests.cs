/*
 * Checks text from the font up to the drawn label: which signs the font has, where lines break,
 * where a text stands in its area, and how a label measures and draws itself. The first tests use
 * the font and TextLayout alone. Those with a label need a Hand for its canvas, and set the static
 * Font.Default, because their labels get no font of their own.
 */
namespace Brambletown.Engine.Tests;

public class TextTests
{
    /// <summary>
    /// Read once and shared by the tests here; the path is relative to the working directory.
    /// </summary>
    static readonly Font font = new(File.ReadAllBytes("myfont.ttf"));

    /// <summary>A sign of each script that the game speaks, with the letters that other fonts like to lack.</summary>
    [Theory]
    [InlineData("ĞğİıŞş çöü")]
    [InlineData("Åå Ææ Øø Ää Öö ß ñ ã ÷ « » ¿ ¡ „ “ €")]
    [InlineData("Zażółć gęślą jaźń")]
    [InlineData("Ёжик, съешь ещё этих мягких французских булок")]
    [InlineData("开门 開門 とびら トビラ 문을 열다")]
    public void One_font_writes_all_languages(string text) => Assert.True(font.CanWrite(text));

    [Theory]
    // Europeans break between words, and keep a mark with its word, even after a space.
    [InlineData("Play with the", "Play with the cat", "Play with the|cat")]
    [InlineData("Bravo les amis", "Bravo les amis !", "Bravo les|amis !")]
    [InlineData("well-kn", "well-known", "well-|known")]
    [InlineData("Unbreak", "Unbreakable", "Unbreak|able")]
    [InlineData("three", "one\ntwo\r\n\nthree", "one|two||three")]
    // Chinese and Japanese break anywhere, but no line begins with a stop or a small kana, or ends with a bracket.
    [InlineData("所有角色", "所有角色和物品", "所有角色|和物品")]
    [InlineData("所有角色", "所有角色。物品", "所有角|色。物品")]
    [InlineData("ねこの「", "ねこの「キャット」", "ねこの|「キャッ|ト」")]
    // Koreans keep their words.
    [InlineData("모든 역할", "모든 역할과 항목", "모든|역할과|항목")]
    public void Lines_break_as_each_language_wants_it(string roomFor, string text, string lines)
    {
        var layout = new TextLayout();
        // Without wrapping this only measures roomFor. The same layout is used again below, where
        // its width is read as an argument before the second Arrange replaces it.
        layout.Arrange(roomFor, font, 1, 1, default, default, wraps: false);
        // The extra 0.01 keeps a line that fits exactly from being broken by rounding.
        layout.Arrange(text, font, 1, 1, default, new(default, new(layout.UnbrokenWidth + 0.01f, 1)), wraps: true);
        // Spaces have no letters.
        var letters = text.Where(c => !char.IsWhiteSpace(c)).ToArray();
        // Lines count only visible letters, so their ranges index the text without its whitespace.
        // In "Play with the cat" the lines are 0..11 and 11..14, read as "Playwiththe" and "cat".
        // An empty line is an empty range and shows as two bars in a row.
        var read = layout.Lines.ToArray().Select(line => new string(letters[line.First..line.End]));
        Assert.Equal(lines.Replace(" ", ""), string.Join("|", read));
    }

    [Theory]
    [InlineData(TextAlign.UpperLeft, -200, 200)]
    [InlineData(TextAlign.MiddleCenter, -100, 100)]
    [InlineData(TextAlign.LowerRight, 0, 0)]
    public void Texts_stand_where_they_are_aligned(TextAlign align, float left, float bottom)
    {
        var layout = new TextLayout();
        var height = font.LineHeight * 100;
        // Each sign is 100 wide, so the text takes 200 of the 400 in width, and one line's height
        // of an area 200 higher. Y points up: at the upper left the bottom is at 200, in the
        // middle at 100.
        layout.Arrange("门门", font, 100, 1, align, new(new(-200, 0), new(200, 200 + height)), wraps: true);
        Assert.Equal(left, layout.Area.Min.X, 1);
        Assert.Equal(left + 200, layout.Area.Max.X, 1);
        Assert.Equal(bottom, layout.Area.Min.Y, 1);
        Assert.Equal(bottom + height, layout.Area.Max.Y, 1);
    }

    [Fact]
    public void A_label_tells_how_wide_its_text_wants_to_be()
    {
        using var hand = new Hand();
        Font.Default = font;
        var label = hand.Add("button", 0, 0, 200, 100).Node.AddComponent<Label>();
        (label.Text, label.FontSize) = ("开门开门开门", 100);
        // Six signs of 100 make 600, although the box is only 200 wide: wrapping doesn't count
        // here, but line breaks in the text do, and then the longest line decides.
        Assert.Equal(600, label.TextWidth, 1);
        label.Text = "开\n开门";
        Assert.Equal(200, label.TextWidth, 1);
    }

    [Fact]
    public void An_unchanged_label_allocates_nothing()
    {
        using var hand = new Hand();
        Font.Default = font;
        var label = new Node("label", hand.Layer).AddComponent<Label>();
        (label.Text, label.Box.Size) = ("Все персонажи и предметы", new(300, 200));
        var batch = new Batch();
        // The first drawings may allocate, for the layout and for the batch's room; only later
        // ones are measured.
        for (var i = 0; i < 3; i++) Draw();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) Draw();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // Four corners for each of the 21 letters, none for spaces. The batch is cleared before
        // each drawing, so this counts the last one alone.
        Assert.Equal(label.Text.Count(c => c != ' ') * 4, batch.Vertices.Length);

        void Draw()
        {
            batch.Clear();
            label.Draw(batch);
        }
    }

    [Fact]
    public void At_rest_letters_stand_on_whole_pixels_in_a_window_of_any_size()
    {
        using var hand = new Hand();
        Font.Default = font;
        // At 769 pixels for 1024 units, and with a broken position, letters would fall between
        // pixels unless they were moved onto them.
        hand.Host.Drawing.Resize(1367, 769);
        var label = new Node("label", hand.Layer) { LocalPosition = new(12.3f, 45.6f, 0) }.AddComponent<Label>();
        (label.Text, label.Align) = ("Все пре\nдметы", TextAlign.MiddleCenter);
        hand.Run();
        var batch = new Batch();
        label.Draw(batch);
        // Only the second drawing is checked, when the label has stayed where it was since the
        // first.
        batch.Clear();
        label.Draw(batch);
        foreach (var corner in batch.Vertices)
        {
            var pixel = hand.Host.Drawing.CanvasCamera!.WorldToScreen(new(corner.Place));
            Assert.Equal(MathF.Round(pixel.X), pixel.X, 0.01f);
            Assert.Equal(MathF.Round(pixel.Y), pixel.Y, 0.01f);
        }
    }
}
