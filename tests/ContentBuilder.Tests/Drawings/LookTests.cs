/*
 * Builds a small wardrobe in a temporary folder and checks both the sprites and rows that come out
 * and the mistakes that are told. The constructor writes the drawings, colours and patterns that
 * the tests share under "from"; each test adds its own tables and then calls Build, which writes
 * to "to" and returns the mistakes as text. To look at what was built, a test opens a TestStage on
 * "to" before it opens any bundle. The xUnit runner makes a new instance for each case, so cases
 * share no folder, and Dispose deletes it afterwards.
 */
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

/// <summary>A small wardrobe, from its drawings and tables to what the game finds.</summary>
public sealed class LookTests : IDisposable
{
    /// <summary>
    /// These have to equal the hex values in colours.json, because the pixels are compared with
    /// them exactly.
    /// </summary>
    static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    readonly string folder = Directory.CreateTempSubdirectory("looks").FullName;

    public LookTests()
    {
        // Nothing is drawn in the character, so the Clothing and TopsFold nodes that a test finds
        // in the built model do not come from this drawing.
        Write("people/characterresmodel.svg", Drawing(""));
        Write("people/colours.json", """{ "red": "#FF0000", "blue": "#0000FF" }""");
        // In a drawing y grows downwards, so this pattern covers what lies from 0 to 50 below the
        // origin. On the jumper's front, which goes from -20 to 20, that is the lower half.
        Write("people/patterns.svg", Drawing("""<g id="half"><rect x="-50" width="100" height="50"/></g>"""));
        Write("people/tops.svg", Drawing("""
            <g id="jumper-front"><rect x="-20" y="-20" width="40" height="40"/><rect x="-20" y="10" width="40" height="10" fill="white"/></g>
            <g id="jumper-upper"><rect width="10" height="30"/></g>
            <g id="jumper-fold"><rect y="100" width="30" height="20"/></g>
            <g id="dress-front" data-covers="thighs"><rect width="40" height="90"/></g>
            <g id="badge-front"><circle r="4"/></g>
            <g id="cap-hat"><rect x="-20" y="-100" width="40" height="40"/></g>
            """));
        Write("items/people/garmenttop.svg", Drawing("""<g data-name="Model"><rect width="9" height="9"/></g>"""));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static string Drawing(string shapes) => $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\">{shapes}</svg>";

    void Write(string path, string text)
    {
        path = Path.Combine(folder, "from", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>
    /// An empty list means that the content was built without a mistake. PeopleDrawings has to be
    /// among the steps here, since the looks become sprites of the character as well as rows of
    /// items.
    /// </summary>
    IReadOnlyList<string> Build() => Builder.Build(new(Path.Combine(folder, "from"), Path.Combine(folder, "to")), [new PeopleDrawings(), new ItemDrawings(), new TableFiles()]);

    [Fact]
    public void A_line_in_a_table_becomes_sprites_and_rows()
    {
        // A look is either a plain line or an object with fields of its own, and "row" holds what
        // the numbers have in common. So 7 gets canDrag from the row and adds canBurn itself.
        Write("people/tops.json", """
            { "row": { "model": "garmenttop", "canDrag": true },
              "looks": { "6": "jumper red, half blue", "7": { "look": "jumper blue, badge red", "canBurn": true } },
              "rare": { "8": "jumper blue, half red" } }
            """);
        Write("people/hats.json", """{ "looks": { "sunhat": "cap red" } }""");
        Assert.Empty(Build());
        using var stage = new TestStage(new() { ContentFolder = Path.Combine(folder, "to") });

        var model = (Node)Bundle.Open("prefabs/model/characterresmodel").Result!.Load("characterresmodel").Result!;
        var clothes = model.Find("Clothing")!.GetComponent<SpriteAssets>()!;
        // Each number gives one sprite for its front and one for its sleeve. The badge of 7 has
        // none of its own, as it is a second part on the same front, and the folded drawings are
        // under another node.
        Assert.Equal(["tops6", "tops6_upper", "tops7", "tops7_upper", "tops8", "tops8_upper"], clothes.data!.sprites.Select(sprite => sprite!.Name));
        // Ordinary looks share a page, while a rare one lies on another.
        Assert.Same(clothes.GetSprite("tops6")!.Texture, clothes.GetSprite("tops7")!.Texture);
        Assert.NotSame(clothes.GetSprite("tops6")!.Texture, clothes.GetSprite("tops8")!.Texture);
        // Half red, half blue, and the hem over both; the sleeve has its own half of the pattern.
        Assert.Equal([red, blue, Color.White], new[] { 0.1f, -0.05f, -0.15f }.Select(y => ColorAt(clothes.GetSprite("tops6")!, 0, y)));
        // The sleeve is drawn from 0 to 30 downwards, so -0.2 is 20 down at 100 to the unit, in
        // the blue part. The same spot on 7 is blue because its whole jumper is.
        Assert.Equal(blue, ColorAt(clothes.GetSprite("tops6_upper")!, 0.05f, -0.2f));
        Assert.Equal(blue, ColorAt(clothes.GetSprite("tops7_upper")!, 0.05f, -0.2f));
        // What lies folded is held by its middle, wherever it is drawn.
        Assert.Equal(Vector2.Zero, model.Find("TopsFold")!.GetComponent<SpriteAssets>()!.GetSprite("6")!.Bounds.Center);

        var tables = Bundle.Open("prefabs/config/gameconfig").Result!;
        T[] Read<T>(FieldList<T> table) where T : class, new() => table.Read(new(Tables.SwitchMark([.. ((BytesAsset)tables.Load(table.TableName + ".bytes").Result!).Bytes])));
        var top = Read(TopsData.Table)[0];
        // The jumper has no drawing for its back or its lower sleeve, so those names are empty
        // rather than missing, and the one upper sleeve serves both arms.
        Assert.Equal(("6", "tops6", "", "tops6_upper", "tops6_upper", ""), (top.id, top.topsSprite, top.topsBackSprite, top.leftUpperSprite, top.rightUpperSprite, top.leftLowerSprite));
        var items = Read(ItemData.Table).ToDictionary(item => item.id);
        // The item's id is "tops" with the number behind it, and topsId carries the number alone.
        Assert.Equal(("garmenttop", 7, true, true), (items["tops7"].model, items["tops7"].topsId, items["tops7"].canDrag, items["tops7"].canBurn));
        // A hat sits where it is drawn on the head, which is smaller in the game.
        Assert.Equal("@accessories", items["sunhat"].model);
        Assert.Equal(0.54f, items["sunhat"].putHeadY![0], tolerance: 0.015f);
        // The cap is drawn 60 to 100 above the origin, yet its sprite is centred on zero. The
        // height is therefore carried by putHeadY in the row, and a change to one needs the other.
        var hat = Assert.Single(Bundle.Open("assets/sprite/accessories").Result!.GetAll<Sprite>());
        Assert.Equal(("sunhat", 0f), (hat.Name, MathF.Round(hat.Bounds.Center.Y, 4)));
    }

    static Color ColorAt(Sprite sprite, float x, float y)
    {
        // Goes from units to pixels: the distance from the lower corner of the bounds, times the
        // texels in a unit, added to the sprite's place on its page. With bounds from -0.2, the
        // point (0, 0.1) is 0.2 along and 0.3 up. The cast cuts off fractions, so points should
        // stay away from the edge between two colours.
        var place = (new Vector2(x, y) - sprite.Bounds.Min) * sprite.TexelsPerUnit;
        return sprite.Texture.GetPixel((int)(sprite.Rect.X + place.X), (int)(sprite.Rect.Y + place.Y));
    }

    /// <summary>
    /// The whole message has to match, with the file, the number and the suggested name. The last
    /// case has four words where a name and two colours make three at most.
    /// </summary>
    [Theory]
    [InlineData("jumpr red", "people/tops.json, 6: there is no part 'jumpr'; did you mean 'jumper'?")]
    [InlineData("jumper redd", "people/tops.json, 6: there is no colour 'redd'; did you mean 'red'?")]
    [InlineData("jumper red half blue", "people/tops.json, 6: 'jumper red half blue' has more than a name and two colours; a comma is missing")]
    public void A_slip_is_told_with_its_mend(string look, string message)
    {
        Write("people/tops.json", $$"""{ "row": { "model": "garmenttop" }, "looks": { "6": "{{look}}" } }""");
        Assert.Contains(message, Build());
    }

    /// <summary>
    /// Of the parts in tops.svg, the dress is the one marked as covering the thighs, and none
    /// covers the feet. One covering part is enough for the whole look, so a badge beside the dress
    /// does no harm. A null message stands for a build without mistakes.
    /// </summary>
    [Theory]
    [InlineData(125, "jumper red", "this number takes the trousers off, but no part of its look covers the thighs")]
    [InlineData(42, "dress red", "this number takes the shoes off, but no part of its look covers the feet")]
    [InlineData(6, "jumper red, dress blue", "its look covers the thighs, which is for a number that takes the trousers off")]
    [InlineData(125, "dress red, badge blue", null)]
    public void A_look_has_to_suit_what_its_number_takes_off(int id, string look, string? message)
    {
        Write("people/tops.json", $$"""{ "row": { "model": "garmenttop" }, "looks": { "{{id}}": "{{look}}" } }""");
        // What follows a semicolon in a mistake is cut off before comparing. The lists are
        // compared whole, so a second mistake would fail the case too.
        Assert.Equal(message == null ? [] : [$"people/tops.json, {id}: {message}"], Build().Select(error => error.Split(';')[0]));
    }

    [Fact]
    public void Nobody_in_the_town_wears_what_is_rare()
    {
        Write("people/tops.json", """{ "row": { "model": "garmenttop" }, "looks": { "6": "jumper red" }, "rare": { "8": "jumper blue" } }""");
        Write("items/people/grownup.svg", Drawing("""<g data-name="Model"><rect width="9" height="9"/></g>"""));
        Write("items/people/anna.json", """{ "model": "grownup", "scriptType": "CHARACTER", "topsId": 8 }""");
        Write("items/people/ben.json", """{ "model": "grownup", "scriptType": "CHARACTER", "topsId": 6 }""");
        // Anna wears the rare 8 and Ben the ordinary 6. Single makes sure that Ben is not reported
        // along with her.
        Assert.Contains("wears tops 8", Assert.Single(Build()));
    }
}
