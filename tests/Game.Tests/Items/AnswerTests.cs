/*
 * Checks that machines with a face react to a tap outside their buttons.
 */
namespace Brambletown.Game.Tests;

public class AnswerTests
{
    [Theory]
    [InlineData("carwashpanel")]
    [InlineData("pizzeriakiosk")]
    public void Whoever_has_a_face_answers_beside_the_buttons_too(string id)
    {
        using var place = new TestPlace();
        var machine = place.Add(id, x: 9);
        var (least, most) = machine.coll!.Bounds;
        // Aims at the middle of the collider's width, 0.2 below its upper edge.
        place.Tap(new Vector2((least.X + most.X) / 2, most.Y - 0.2f));
        place.Run(3);
        Assert.NotEqual(1, machine.model!.LocalScale.Y);
        Assert.Equal(1, place.TimesHeard(AudioConst.NOD));
    }
}
