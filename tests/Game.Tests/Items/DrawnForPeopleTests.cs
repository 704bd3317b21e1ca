/*
 * Lets people use drawn furniture, food and a guitar by moving a finger as a player would. The
 * tests correct the finger's goal by the drag offset, so that the thing and not the finger arrives
 * there. Time has to run between press, move and release, since the results are read only after
 * the scene has caught up.
 */
namespace Brambletown.Game.Tests;

/// <summary>Seats, food and the guitar as they are drawn, with the people who use them.</summary>
public sealed class DrawnForPeopleTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("character7", 2f)]
    [InlineData("character7", 3f)]
    [InlineData("character23", 3f)]
    public void Whoever_is_let_go_above_the_sofa_sits_on_it(string who, float height)
    {
        var (sofa, person) = (place.Add("sofa", x: 10), place.Add<CharacterItem>(who, x: 3));
        place.Hold(person, 10, 7);
        place.Move(new Vector2(10, sofa.GetPosition().Y + height) - person.GetDragDifVal());
        place.Run(1f);
        place.Release();
        place.Run(2f);
        Assert.Same(sofa, person.parentItem);
        Assert.True(person.IsSit());
    }

    [Fact]
    public void Both_hands_are_on_the_guitar_also_when_the_place_is_entered_again()
    {
        // The guitar is given to the left hand alone; the right hand has to find it too by the end
        // of the new visit.
        place.Give(place.Add("guitar", x: 4), place.Add<CharacterItem>("character7", x: 10).leftHand!.lowerArm!);
        place.Enter(TestPlace.BareRoom);
        var guitar = place.Scene.GetItemById("guitar")!;
        var player = (CharacterItem)guitar.parentItem!;
        Assert.All([player.leftHand!, player.rightHand!], hand => Assert.True(hand.takeItem == guitar && hand.lowerArm!.Depth < guitar.Node.Depth));
    }

    [Theory]
    [InlineData("cake")]
    [InlineData("sundae")]
    [InlineData("biscuit")]
    public void A_child_holds_food_that_is_brought_to_its_hand_and_eats_it_at_its_mouth(string id)
    {
        var (child, food) = (place.Add<CharacterItem>("character23", x: 10), place.Add(id, x: 4));
        BringTo(child.rightHand!.takePoint!);
        Assert.Same(food, child.rightHand.takeItem);
        BringTo(child.face!.mouth!);
        Assert.False(food.IsAlive());

        // Carries the food to the middle of a body part. The goal is read before the food is
        // picked up, and the food first goes far aside, so it always arrives from outside.
        void BringTo(Node part)
        {
            var goal = part.Position.XY;
            place.Press(food.model!);
            place.Run(1);
            place.Move(new Vector2(14, 5));
            place.Run(1f);
            // Aims with the middle of the collider. If that lies 0.3 above the food's position,
            // the finger goes 0.3 lower.
            place.Move(goal - food.GetDragDifVal() - (food.coll!.Bounds.Center - food.GetPosition().XY));
            place.Run(1f);
            place.Release();
            place.Run(1f);
        }
    }
}
