/*
 * Checks the outlines, the flip button, the lamp's rope and the folding panel of the box in a bare
 * house. Add puts a thing into the scene and switches it to furnishing; IsDIYModel(false, false)
 * ends that and takes the marks away. OutlineOf looks for a shown outline that matches the thing's
 * picture and reads its colour, so the tests follow a drag through Hold, Move and Release and
 * compare colours in between.
 */
namespace Brambletown.Game.Tests;

/// <summary>While a house is being furnished, its things show what may be done with them.</summary>
public sealed class DecorationMarksTests : IDisposable
{
    /// <summary>
    /// White means that the thing can stay where it is, red that it can't, and yellow that it can't
    /// stay but isDIYCanDestroy is set.
    /// </summary>
    static readonly Color white = Color.White, red = Color.FromBytes(255, 50, 20), yellow = Color.FromBytes(255, 206, 68);

    readonly TestPlace place = new(TestPlace.BareHouse);

    public void Dispose() => place.Dispose();

    [Fact]
    public void The_outline_tells_whether_it_can_stay()
    {
        var sofa = Add("baresofa", x: 5);
        Assert.Equal(white, OutlineOf(sofa));
        place.Hold(sofa, 9, 6);
        Assert.Equal(red, OutlineOf(sofa));
        sofa.isDIYCanDestroy = true;
        place.Run(1);
        Assert.Equal(yellow, OutlineOf(sofa));
        sofa.isDIYCanDestroy = false;
        place.Move(new Vector2(9, 1));
        place.Run(0.7f);
        Assert.Equal(white, OutlineOf(sofa));
        place.Release();
        sofa.IsDIYModel(false, false);
        Assert.Null(OutlineOf(sofa));
    }

    [Fact]
    public void What_stands_on_it_is_outlined_with_it_until_it_is_taken_away()
    {
        var (sofa, vase) = (Add("baresofa", x: 5), Add("barevase", x: 9));
        // A vase on its own has no outline although it is being furnished too; it gets one by
        // standing on the sofa and then shares the sofa's colour.
        Assert.Null(OutlineOf(vase));
        place.Drop(vase, 5, 3.2f);
        Assert.Same(sofa, vase.parentItem);
        Assert.Equal(white, OutlineOf(vase));
        place.Hold(sofa, 9, 6);
        Assert.Equal(red, OutlineOf(vase));
        place.Release();
        place.Run(0.5f);
        // The sofa still hovers where it can't stay, so its red must remain while the vase that is
        // lifted off loses its outline.
        place.Hold(vase, 3, 3);
        Assert.Null(OutlineOf(vase));
        Assert.Equal(red, OutlineOf(sofa));
    }

    [Fact]
    public void It_is_outlined_again_after_the_table_that_it_stood_on_is_gone()
    {
        var (sofa, other, vase) = (Add("baresofa", x: 5), Add("baresofa", x: 12), Add("barevase", x: 9));
        place.Drop(vase, 5, 3.2f);
        // Furnishing is switched off so that the vase leaves the sofa by an ordinary drag.
        // Destroying the sofa afterwards must not spoil the vase's outline on its next table.
        foreach (var thing in new[] { vase, other, sofa }) thing.IsDIYModel(false, false);
        place.Drop(vase, 9, 1);
        Assert.Null(vase.parentItem);
        foreach (var thing in new[] { vase, other, sofa }) thing.IsDIYModel(true, false);
        place.Scene.DestroyDIYItem(sofa);
        place.Run(1);
        place.Drop(vase, 12, 3.2f);
        Assert.Same(other, vase.parentItem);
        Assert.Equal(white, OutlineOf(vase));
    }

    [Theory]
    [InlineData("decorsofa", "Shadow")]
    [InlineData("pack0floorlamp", "Shadow", "Light")]
    public void Without_a_list_of_parts_all_are_outlined_but_the_shadow_and_the_light(string id, params string[] without)
    {
        var thing = Add(id, x: 5);
        // Splits the visible sprites by name: true holds the bounds of the outlines, false those
        // of the pictures themselves.
        var pictures = thing.model!.GetComponentsInTree<SpriteRenderer>(withHidden: false).ToLookup(part => part.Node.Name == "OutLine", part => part.Bounds);
        Assert.NotEmpty(pictures[true]);
        // Each excluded part costs one outline, so five pictures with a shadow and a light would
        // have three.
        Assert.Equal(pictures[false].Count() - without.Length, pictures[true].Count());
        foreach (var name in without) Assert.DoesNotContain(thing.model.FindInTree(name)!.GetComponent<SpriteRenderer>()!.Bounds, pictures[true]);
    }

    [Fact]
    public void What_turns_has_its_outline_turned_and_a_hidden_part_has_none()
    {
        var lopsided = Add("barelopsided", x: 5);
        lopsided.FlipHorizontal();
        lopsided.UpdateDIYOutlines();
        var (ear, hidden) = (lopsided.model!.Find("Ear")!.GetComponent<SpriteRenderer>()!, lopsided.model.Find("Hidden")!);
        // The list is fetched once and used again after the ear turns, so the existing outlines
        // have to follow without a call to UpdateDIYOutlines.
        var outlines = lopsided.model.GetComponentsInTree<SpriteRenderer>(withHidden: false).FindAll(part => part.Node.Name == "OutLine");
        Assert.Equal(2, outlines.Count);
        Assert.Contains(outlines, outline => outline.Bounds == ear.Bounds);
        Assert.True(ear.Bounds.Center.X < 5);
        ear.Node.LocalRotation = 30;
        place.Run(1);
        Assert.Contains(outlines, outline => Vector2.Distance(outline.Bounds.Max, ear.Bounds.Max) < 0.001f);

        // A part that is shown later gets its outline through UpdateDIYState, which brings the
        // count from two to three.
        hidden.Active = true;
        lopsided.UpdateDIYState();
        Assert.Equal(3, lopsided.model.GetTree().Count(part => part is { Name: "OutLine", IsShown: true }));
        // The outlines are updated several times, yet each wrong entry may be logged just once.
        // Messages are compared up to the bracket, and one without a bracket would make the slice
        // throw.
        Assert.Equal(["barelopsided 的DIY描边 Model/Nowhere 配置错误1！", "barelopsided 的DIY描边 Model/Platform 配置错误2！"],
            place.Logged.Select(line => line.Message[..line.Message.IndexOf(" (", StringComparison.Ordinal)]));
    }

    [Theory]
    [InlineData("baresofa", 1, 2.6f)]
    [InlineData("barepicture", 5, -0.6f)]
    [InlineData("baremovable", 1, 2.6f)]
    public void A_button_pops_up_and_shrinks_away_even_when_the_house_is_done(string id, float y, float height)
    {
        var thing = Add(id, x: 5, y);
        thing.SetDIYBtnVisible(true);
        var button = thing.model!.Find("BtnDIYFlip")!;
        // The largest size is collected along the way because the button overshoots to almost 1.1
        // before it settles at 1, which a look at the end would miss.
        var largest = 0f;
        for (var i = 0; i < 60; i++)
        {
            place.Run(1);
            largest = MathF.Max(largest, button.Scale.Y);
        }
        Assert.InRange(largest, 1.09f, 1.1f);
        Assert.Equal(1, button.Scale.Y, 2);
        // The height is relative to the thing: the sofa's button sits at 1 + 2.6 = 3.6, above its
        // foot, and the picture's at 5 - 0.6 = 4.4, below its position.
        Assert.InRange(button.Position.Y - y, height - 0.07f, height + 0.07f);
        Assert.Equal(ZAxisConst.HOUSE_DIY_BTN_FLIP_Z, button.Depth, 3);

        // Nobody calls SetDIYBtnVisible(false) here; ending the furnishing has to hide the button
        // by itself.
        thing.IsDIYModel(false, false);
        place.Run(0.3f);
        Assert.False(button.Active);
    }

    [Fact]
    public void A_rope_shows_where_a_lamp_hangs_while_it_is_dragged()
    {
        var lamp = Add("barependant", x: 5);
        lamp.ResetState();
        var rope = lamp.model!.Find("DIYRopePoint")!.Children[0].GetComponent<SpriteRenderer>()!;
        place.Run(1);
        Assert.Equal(0, rope.Bounds.Size.Y);
        // The model is pressed rather than the item's own position, because the lamp hangs high
        // above the point where the item stands.
        place.Press(lamp.model!);
        place.Run(0.1f);
        place.Move(new Vector2(9, 7.5f));
        place.Run(0.7f);
        // During the drag the rope spans from the item's position on the floor to just above the
        // hanging model; at rest its height is zero.
        Assert.Equal(lamp.GetPosition().Y, rope.Bounds.Min.Y, 0.02f);
        Assert.Equal(lamp.model.Position.Y + 0.05f, rope.Bounds.Max.Y, 0.02f);
        place.Release();
        place.Run(0.2f);
        Assert.Equal(0, rope.Bounds.Size.Y);
    }

    [Theory]
    [InlineData("baresofa", true)]
    [InlineData("barevase", false)]
    public void The_box_makes_room_for_what_may_come_from_it(string id, bool folds)
    {
        place.Scene.houseDIYBox!.ChangeOC(isForce: false);
        place.Run(0.5f);
        var (list, area) = (place.Find("ItemPanel"), place.Find("FoldCheckArea").GetComponent<BoxCollider>()!.Bounds);
        // Remembered while the box is open, so that a shift of more than 1 to the right can be
        // told as folding. The sofa causes it and the vase doesn't.
        var open = list.LocalPosition.X;
        place.Hold(Add(id, x: 5), area.Center.X, area.Center.Y);
        Assert.Equal(folds, list.LocalPosition.X > open + 1);
    }

    /// <summary>Null without an outline.</summary>
    static Color? OutlineOf(BaseItem thing)
    {
        var picture = thing.model!.GetComponent<SpriteRenderer>()!;
        // The search covers every root, so it doesn't matter where an outline hangs in the tree.
        // SingleOrDefault throws if two outlines match, so things with the same picture must not
        // share a spot.
        var all = Host.Current.Roots.SelectMany(root => root.GetTree()).Where(node => node is { Name: "OutLine", IsShown: true });
        var outline = all.Select(node => node.GetComponent<SpriteRenderer>()!).SingleOrDefault(copy => copy.Sprite == picture.Sprite && copy.Bounds == picture.Bounds);
        return outline == null ? null : GameUtil.GetMaterialPropertyBlock(outline)!.GetColor(ShaderConst.PARAM_OUTLINE_COLOR);
    }

    BaseItem Add(string id, float x, float y = 1)
    {
        var thing = place.Add(id, x, y);
        thing.IsDIYModel(true, false);
        return thing;
    }
}
