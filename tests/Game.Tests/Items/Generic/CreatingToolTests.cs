/*
 * A tool that is carried to its target makes a product there, and these tests fix when a contact
 * counts. Two things complete it: staying long enough, or letting go over the target. Leaving
 * early without letting go makes nothing. Products are counted either as children of the target or
 * through ProductsOf, which finds what the tool has made.
 */
namespace Brambletown.Game.Tests;

public sealed class CreatingToolTests : MakerTests
{
    [Fact]
    public void Held_over_its_target_it_makes_one_product_for_each_contact()
    {
        var (cone, scoop) = (place.Add("wafercone", x: 5), place.Add("icescoop", x: 9));
        var size = scoop.coll!.Size;
        for (var contact = 1; contact <= 2; contact++)
        {
            place.Hold(scoop, 4.8f, 1.1f);
            place.Run(3f);
            // Three seconds of contact still give one product; the tool has to leave and return
            // for the next.
            Assert.Equal(contact, cone.childItems.Count);
            // The scoop's box has another size while it is held, and the check after the loop
            // wants the old size back.
            Assert.NotEqual(size, scoop.coll.Size);
            place.Move(new Vector2(9, 1.5f));
            place.Run(0.5f);
            place.Release();
            place.Run(1f);
        }
        Assert.Equal((size, null), (scoop.coll.Size, scoop.dragEfc));
        Assert.Equal(cone.childItems, ProductsOf("icescoop"));
    }

    [Theory]
    [InlineData("icescoop", "wafercone")]
    [InlineData("buildingsitespade", "buildingsiteheap")]
    [InlineData("playgroundpail", "playgroundsandhill")]
    [InlineData("woolshophay", "woolshopbare")]
    public void Whoever_lets_go_at_once_has_made_something_too(string toolId, string targetId)
    {
        var (target, tool) = (place.Add(targetId, x: 5), place.Add(toolId, x: 9));
        place.Press(tool.model!);
        place.Run(1);
        place.Move(target.model!);
        // This contact is too short to make anything by itself, so the product comes from the
        // release.
        place.Run(0.2f);
        place.Release();
        place.Run(1);
        Assert.Single(ProductsOf(toolId));
    }

    /// <summary>Nobody would know why the scoop that stood beside the sandhill has used up its eggs.</summary>
    [Theory]
    [InlineData("icescoop", "wafercone")]
    [InlineData("playgroundturtlemould", "playgroundsandhill")]
    public void Whoever_only_carries_it_past_makes_nothing(string toolId, string targetId)
    {
        var (target, tool) = (place.Add(targetId, x: 5), place.Add(toolId, x: 9));
        place.Press(tool.model!);
        place.Run(1);
        place.Move(target.model!);
        // The contact lasts longer than the 0.2 seconds above, but the tool moves off before the
        // finger lifts, so the release happens away from the target.
        place.Run(0.45f);
        place.Move(new Vector2(14, 6));
        place.Run(0.5f);
        place.Release();
        place.Run(1);
        Assert.Empty(ProductsOf(toolId));
    }

    [Fact]
    public void It_works_in_the_hand_of_somebody_who_is_carried()
    {
        var (cone, scoop) = (place.Add("wafercone", x: 12, y: 3), place.Add("icescoop", x: 9));
        var person = place.Add("character7", x: 5);
        place.Give(scoop, person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == ItemComponentTrigger.Type.LeftHand).Node);
        // Lying in a hand counts as being in use: the scoop has its drag effect though no finger
        // holds it.
        Assert.NotNull(scoop.dragEfc);
        place.Hold(person, 5, 2);
        place.Run(0.5f);
        // The cone is brought to the scoop, because where the scoop ends up depends on the pose of
        // the person carrying it.
        cone.SetPosition(scoop.GetPosition().X, scoop.GetPosition().Y);
        place.Run(1.5f);
        Assert.Single(cone.childItems);

        // They are put down while the scoop still touches the cone, and come back later.
        place.Release();
        place.Run(1f);
        place.Hold(person, 12, 2);
        place.Run(0.5f);
        cone.SetPosition(scoop.GetPosition().X, scoop.GetPosition().Y);
        place.Run(1.5f);
        // Being put down must end the first contact, or the second meeting would count as the same
        // one and the cone would keep a single child.
        Assert.Equal(2, cone.childItems.Count);
    }
}
