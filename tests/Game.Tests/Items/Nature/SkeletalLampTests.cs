/*
 * Checks through the width of its bounds that a lamp's skeletal light changes its skin with switch
 * and power.
 */
namespace Brambletown.Game.Tests;

public class SkeletalLampTests
{
    [Fact]
    public void A_light_with_a_skeleton_stays_shown_and_changes_its_skin_with_switch_and_power()
    {
        using var place = new TestPlace();
        var lamp = place.Add<LampItem>("petshopjellylamp", x: 5);
        var light = lamp.model!.Find("Light")!;

        // Only the skin "on" has the halo.
        bool Glows()
        {
            // Time has to pass before the bounds are read, so that they belong to the new skin.
            place.Run(1);
            return light.GetComponent<SkeletalAnimation>()!.Bounds.Size.X > 1.5f;
        }

        Assert.True(Glows());
        lamp.HadEletric(false);
        Assert.False(Glows());
        lamp.HadEletric(true);
        Assert.True(Glows());
        place.Tap(lamp);
        Assert.False(Glows());
        // Even when dark, the node itself must remain active.
        Assert.True(light.Active);
    }
}
