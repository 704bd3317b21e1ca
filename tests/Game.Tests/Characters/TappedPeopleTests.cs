/*
 * Checks the squeeze that a tap gives to people, through a TestPlace that runs the game's frames
 * and is disposed after each test. The tests first let things settle and measure them, then touch
 * a person, run to the moment of the deepest squeeze and compare. Sizes and places are compared
 * for exact equality afterwards, so a squeeze that adds up or leaves a remainder fails.
 */
namespace Brambletown.Game.Tests;

/// <summary>People give a little under a finger, with all that they hold, and nothing of that stays.</summary>
public sealed class TappedPeopleTests : IDisposable
{
    /// <summary>From a tap to the moment when somebody is smallest, in seconds.</summary>
    const float Squeezed = 0.07f;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("ida")]
    [InlineData("tom")]
    [InlineData("pip")]
    public void They_are_squeezed_towards_their_feet_and_a_thousand_taps_leave_them_as_they_were(string who)
    {
        var person = place.Add<CharacterItem>(who, x: 10, y: 2);
        place.Run(seconds: 1);
        var (feet, head, size) = (person.model!.Position, person.GetHeadPosition(), person.model.LocalScale);
        place.Tap(person);
        place.Run(Squeezed);
        Assert.True(person.GetHeadPosition().Y < head.Y - 0.03f);
        Assert.Equal(feet, person.model.Position);

        // The pause runs from 0 to 4 frames, so taps fall into different moments of a running
        // squeeze, some with no frame between them. The flips at 0, 100 and so on to 900 are ten,
        // an even number, so she faces as before and the sizes can be equal.
        for (var i = 0; i < 1000; i++)
        {
            person.QuicklyTouch(null);
            place.Run(frames: i % 5);
            if (i % 100 == 0) person.FlipHorizontal();
        }
        place.Run(seconds: 1);
        Assert.Equal((feet, head, size), (person.model.Position, person.GetHeadPosition(), person.model.LocalScale));
    }

    [Fact]
    public void What_is_saved_or_taken_out_of_a_hand_meanwhile_keeps_its_size_and_place()
    {
        var (ida, nut) = (place.Add<CharacterItem>("ida", x: 10, y: 2), place.Add("holdnut", x: 4));
        place.Give(nut, ida.rightHand!.lowerArm!);
        var (position, size) = (nut.GetPosition().XY, nut.Node.Scale);
        ida.QuicklyTouch(null);
        place.Run(Squeezed);
        Assert.NotEqual(position, nut.GetPosition().XY);

        // Saved in the middle of the squeeze, when the nut is away from its place, and still it
        // comes back at the place measured before the tap.
        ida = place.Reload(ida);
        nut = ida.rightHand!.takeItem!;
        Assert.Equal((position, size), (nut.GetPosition().XY, nut.Node.Scale));

        ida.QuicklyTouch(null);
        place.Run(Squeezed);
        place.Drop(nut, 4, 3);
        place.Run(seconds: 1);
        // Only the amount of the scale is compared, since its sign tells the way the nut faces.
        Assert.Equal((null, Vector2.One), (nut.parentItem, Vector2.Abs(nut.Node.Scale.XY)));
    }

    [Fact]
    public void Only_the_head_of_a_sleeper_gives()
    {
        var (bed, ida) = (place.Add("barebed", x: 10, y: 2), place.Add<CharacterItem>("ida", x: 4, y: 2));
        place.Drop(ida, 10, 3.2f);
        place.Run(seconds: 2);
        var (head, hips) = (ida.head!.transform, ida.body!.transform.Position);
        place.Tap(ida);
        place.Run(Squeezed);
        Assert.True(head.LocalScale.Y < 1);
        // The hips stay where they were and the bed is still her parent, so the tap neither moves
        // nor wakes her out of it.
        Assert.Equal((bed, hips), (ida.parentItem, ida.body.transform.Position));

        // Out of bed, all of her does.
        ida.ReleaseFromParent();
        ida.QuicklyTouch(null);
        place.Run(Squeezed);
        Assert.Equal((1, true), (head.LocalScale.Y, ida.model!.LocalScale.Y < 1));
    }
}
