/*
 * Taps the tellurion, the dinosaur skull and two kinds of telescope through their positions and
 * compares angles, heights and sounds with what each tap should lead to. Most tests also save on
 * the way and go on with the reloaded item, to see that position and direction are kept. The local
 * functions read the test's own variable, so after it is given the reloaded item they look at that
 * one.
 */
namespace Brambletown.Game.Tests;

public sealed class ExhibitTests : FurnitureTests
{
    [Fact]
    public void Sun_earth_and_moon_go_round_from_the_tap_until_they_have_sunk()
    {
        var tellurion = place.Add<TellurionItem>("schooltellurion", x: 5);
        AssertIs(height: 0.85f, isTurning: false);
        place.Tap(tellurion);
        // The turning and the lamp start with the tap itself, while the height has not changed
        // yet. On the way down they stop only once it is low again.
        AssertIs(height: 0.85f, isTurning: true);
        place.Run(seconds: 1);
        AssertIs(height: 1.1f, isTurning: true);
        tellurion = Reloaded(tellurion);
        AssertIs(height: 1.1f, isTurning: true);

        // A tap on the way turns them back.
        place.Tap(tellurion);
        place.Run(seconds: 0.2f);
        // After 0.2 seconds it must be below the top and not yet at the bottom, so that the next
        // tap really catches it on the way.
        Assert.InRange(Part(tellurion, "Anim").LocalPosition.Y, 0.9f, 1.05f);
        place.Tap(tellurion);
        place.Run(seconds: 1);
        AssertIs(height: 1.1f, isTurning: true);
        place.Tap(tellurion);
        place.Run(seconds: 1);
        AssertIs(height: 0.85f, isTurning: false);
        // The four taps alternate, up, down, up, down, so each sound is heard twice, the turn
        // halfway included.
        Assert.Equal((2, 2), (place.TimesHeard("sound_tellurion_open_1"), place.TimesHeard("sound_tellurion_close_1")));

        void AssertIs(float height, bool isTurning)
        {
            var anim = Part(tellurion, "Anim");
            Assert.Equal(height, anim.LocalPosition.Y, 0.03f);
            Assert.Equal((isTurning, isTurning), (anim.GetComponent<FrameAnimation>()!.isPlaying, Part(tellurion, "Lamp").Active));
        }
    }

    [Fact]
    public void The_skull_tips_and_opens_step_by_step_on_a_straight_rope()
    {
        var skull = place.Add<DinosaurSkullItem>("museumtriceratops", x: 6, y: 8);
        var (head, jaw) = (Tapped("Head"), Tapped("Head/Mandible"));
        // Both go to and fro over three positions: the head by 10 degrees between 0 and 20, the
        // jaw by 14 between 2 and 30.
        Assert.Equal([10, 20, 10, 0, 10], head);
        Assert.Equal([16, 2, 16, 30, 16], jaw);

        // One swing at a time.
        place.Tap(Part(skull, "Head"));
        place.Tap(Part(skull, "Head/Mandible"));
        place.Run(seconds: 1.2f);
        skull = Reloaded(skull);
        // Five taps left both at index 1. The sixth tap on the head takes it to index 2, which is
        // 20 degrees, and the jaw stays at 16 because its tap came during that swing.
        Assert.Equal((2, 1), (skull.curHeadIndex, skull.curMandibleIndex));
        Assert.Equal((20, 16), (skull.model!.LocalRotation, Part(skull, "Head/Mandible").LocalRotation));

        float[] Tapped(string part) =>
        [
            .. Enumerable.Range(0, 5).Select(_ =>
            {
                place.Tap(Part(skull, part));
                place.Run(seconds: 1.2f);
                // The rope is a child of the head, so its rotation in the world stays 0 only if it
                // is turned against the head.
                Assert.Equal(0, Part(skull, "Head/Rope").Rotation, 0.01f);
                return MathF.Round(part == "Head" ? skull.model!.LocalRotation : Part(skull, part).LocalRotation);
            }),
        ];
    }

    [Fact]
    public void A_telescope_looks_further_down_with_each_tap_and_then_up_again()
    {
        var telescope = AddAs<TelescopeItem>("baretelescope", x: 5);
        Assert.Equal([0, -15, 0], Tapped(3));
        telescope = Reloaded(telescope);
        // The save came at 0 on the way up. The next angle is 15 and not -15, so the direction is
        // kept as well as the angle.
        Assert.Equal([15, 0, -15], Tapped(3));
        place.Tap(telescope);
        place.Tap(telescope);
        // From -15 the first tap leads to the middle position; the second comes too early to
        // count.
        Assert.Equal(1, telescope.state);

        float[] Tapped(int times) =>
        [
            .. Enumerable.Range(0, times).Select(_ =>
            {
                place.Tap(telescope);
                place.Run(seconds: 0.3f);
                // Brings an angle into -180 to 180, so that 345 reads as -15.
                return MathF.Round(MathF.IEEERemainder(Part(telescope, "Pole").LocalRotation, 360));
            }),
        ];
    }

    [Fact]
    public void Another_telescope_slides_up_its_stand_and_down_again()
    {
        var telescope = AddAs<TelescopeBItem>("baretelescope", x: 5);
        var (low, stand) = (telescope.model!.LocalPosition.Y, Part(telescope, "Pole").Position.Y);
        place.Tap(telescope);
        // This tap falls into the slide and is ignored, which is why the three taps of the test
        // make only two sounds.
        place.Tap(telescope);
        place.Run(seconds: 1.2f);
        AssertRaised(0.4f);
        telescope = Reloaded(telescope);
        AssertRaised(0.4f);
        place.Tap(telescope);
        place.Run(seconds: 1.2f);
        AssertRaised(0);
        Assert.Equal(2, place.TimesHeard("sound_telescope_1"));

        void AssertRaised(float by)
        {
            Assert.Equal(low + by, telescope.model!.LocalPosition.Y, 0.001f);
            // The pole's height in the world must not change, though the model around it moves.
            Assert.Equal(stand, Part(telescope, "Pole").Position.Y, 0.001f);
        }
    }
}
