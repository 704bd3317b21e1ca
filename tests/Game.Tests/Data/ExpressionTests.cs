/*
 * Checks which sprite names the parts of a face ask for and how far each expression is shifted.
 * The loader passed in by Load notes the name and returns null, so no pictures are needed.
 */
namespace Brambletown.Game.Tests;

public class ExpressionTests
{
    readonly List<string> asked = [];

    [Fact]
    public void An_expression_shows_its_sprite_a_little_off()
    {
        var eyes = Load(FaceConst.adultEye);
        Assert.Equal(FaceConst.EXPRESSION_NUM, eyes.Length);
        // Entries count from 0 and sprite names from 1.
        Assert.Equal("ex_eye_7", asked[6]);
        Assert.Equal((-0.023f, 0.02f), (eyes[6]!.x, eyes[6]!.y));
        Assert.Equal((0, 0), (eyes[0]!.x, eyes[0]!.y));
    }

    [Fact]
    public void Some_expressions_show_no_mask_and_some_no_mouth()
    {
        Assert.Null(Load(FaceConst.adultMask)[0]);
        Assert.DoesNotContain("ex_mask_1", asked);
        // Expression 24 has an entry although no sprite is requested for it, unlike the missing
        // mask, whose entry is null.
        Assert.NotNull(Load(FaceConst.adultMouth)[23]);
        Assert.DoesNotContain("ex_mouth_24", asked);
    }

    [Fact]
    public void A_babys_eyes_move_in_two_expressions_only() =>
        Assert.Equal([20, 23], Load(FaceConst.babyEye).Index().Where(entry => entry.Item is not { x: 0, y: 0 }).Select(entry => entry.Index));

    FaceSpriteData?[] Load(ExpressionSprites part) => part.Load(name =>
    {
        asked.Add(name);
        return null;
    });
}
