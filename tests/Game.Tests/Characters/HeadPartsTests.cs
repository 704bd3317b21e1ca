/*
 * Checks that the head on a display looks like the head of a character with the same ids, and that
 * age marks and hair leave nothing behind when they are taken off. Look reduces a part to the
 * sprites and positions of its two layers, so that a worn part and a displayed one can be compared
 * as values. Three tests load the people's parts first, while the last depends on their being
 * absent until a display is reloaded.
 */
namespace Brambletown.Game.Tests;

public sealed class HeadPartsTests : IDisposable
{
    /// <summary>A hair style with a bow, which has a picture of its own.</summary>
    const int Bow = 126;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("character1", "Grown", "")]
    [InlineData("character813", "Child", "child_")]
    public void A_display_shows_the_face_that_somebody_has(string id, string layout, string prefix)
    {
        place.LoadPartsOfPeople();
        var (person, shown) = (place.Add<CharacterItem>(id, x: 5), place.Add("bareheads", x: 9).model!.Find(layout)!.Find("Face")!);
        // The same id stands in the last row of the list below, so that person and display show
        // the same tattoo. That row has no prefix, even for a child.
        person.SetTattoo(1);
        var parts = new (string Name, string Prefix, int Id)[]
        {
            ("Brow", prefix, person.GetBrowId()), ("Eye", prefix, person.GetEyeId()), ("Nose", prefix, person.GetNoseId()),
            ("Mouth", prefix, person.GetMouthId()), ("Tattoo", "", 1),
        };
        Assert.All(parts, part =>
        {
            shown.ShowFacePart(part.Name, part.Prefix, part.Id);
            var (worn, own) = (person.face!.transform.Find(part.Name)!, shown.Find(part.Name)!);
            // Two empty parts would also be equal, so the displayed one must have a picture before
            // the comparison counts.
            Assert.NotEqual((null, null), Look(own));
            Assert.Equal(Look(worn), Look(own));
            // Look has compared the layers inside the part; this compares the height of the part
            // itself on the face, with a little room for rounding.
            Assert.Equal(worn.LocalPosition.Y, own.LocalPosition.Y, 0.002);
        });
    }

    [Theory]
    [InlineData("character1")]
    [InlineData("character813")]
    public void Old_age_grows_out_of_the_hair_until_somebody_is_young_again(string id)
    {
        place.LoadPartsOfPeople();
        var person = place.Add<CharacterItem>(id, x: 5);
        person.IsOld = true;
        var mark = person.head!.transform.Find("Decoration")!.GetComponent<SpriteRenderer>()!;
        var (grown, hair) = (mark.Bounds, person.frontHair!.spriteRenderer!.Bounds);
        // The top edge of the front hair has to fall within the height of the mark, so that the
        // two overlap instead of leaving a gap.
        Assert.InRange(hair.Max.Y, grown.Min.Y, grown.Max.Y);
        person.IsOld = false;
        Assert.Null(mark.Sprite);
    }

    [Fact]
    public void Hair_is_shown_with_its_further_picture_and_a_missing_row_clears_both()
    {
        place.LoadPartsOfPeople();
        var (person, head) = (place.Add<CharacterItem>("character1", x: 5), place.Add("bareheads", x: 9).model!.Find("Grown")!);
        person.SetHair(Bow);
        foreach (var (part, row, worn) in new[] { ("FrontHair", "frontHair", person.frontHair!), ("BackHair", "backHair", person.backHair!) })
        {
            Assert.True(head.Find(part).ShowHair(row + Bow));
            Assert.Equal(Look(worn.transform), Look(head.Find(part)!));
            // The row name is the part and the id joined, such as "frontHair126". No row ends in 0
            // here, so ShowHair returns false and must clear both layers that the call before has
            // filled.
            Assert.False(head.Find(part).ShowHair(row + "0"));
            Assert.Equal((null, null), Look(head.Find(part)!));
        }
    }

    [Fact]
    public void A_display_brings_the_pictures_into_a_place_that_everybody_has_left()
    {
        place.Add("dressingroomsun", x: 5);
        // Adding the display alone loads nothing; the reload of the place does.
        Assert.Null(BundleManager.Instance.characterResModel);
        place.Reload("dressingroomsun");
        Assert.NotNull(BundleManager.Instance.characterResModel);
    }

    /// <summary>
    /// Gives the main layer first and then the Front or Back layer. A missing node, a missing
    /// renderer and an empty sprite all count as null, and only X and Y are compared, so a
    /// different depth doesn't matter.
    /// </summary>
    static ((Sprite, Vector2)?, (Sprite, Vector2)?) Look(Node part)
    {
        return (Of(part.Find("Sprite")), Of(part.Find("Front") ?? part.Find("Back")));

        static (Sprite, Vector2)? Of(Node? layer) =>
            layer?.GetComponent<SpriteRenderer>()?.Sprite is { } sprite ? (sprite, layer.LocalPosition.XY) : null;
    }
}
