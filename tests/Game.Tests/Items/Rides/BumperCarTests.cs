/*
 * Plays bumper car rides through a TestPlace: items are added, dropped, held and moved, simulated
 * time is run, and the resulting state is read. One test drives a car into a parked one with and
 * without a floor, the other calls the shake directly to see how it adds up and dies away.
 */
namespace Brambletown.Game.Tests;

public sealed class BumperCarTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_car_is_bumped_away_only_on_the_floor(bool isOnFloor)
    {
        var floor = isOnFloor ? place.Add("funfairbumperfloor", x: 9, y: 3.8f) : null;
        var (parked, driven) = (place.Add("funfairbumpercar1", x: 8, y: 6), place.Add("funfairbumpercar2", x: 3, y: 6));
        place.Drop(parked, 8, 1.5f);
        place.Run(2f);
        Assert.Equal(floor, parked.parentItem);
        var from = parked.GetPosition().X;
        place.Hold(driven, 4, 1.5f);
        // Twelve steps of 0.25, one frame each, bring the held car from x 4 to 7, up against the
        // one parked near 8.
        for (var i = 1; i <= 12; i++)
        {
            place.Move(new Vector2(4 + i * 0.25f, 2));
            place.Run(1);
        }
        place.Run(0.1f);
        Assert.Equal(isOnFloor, parked.model!.LocalRotation != 0);
        place.Run(1.1f);
        Assert.Equal((isOnFloor, isOnFloor), (place.TimesHeard("sound_bumper_car_hit") > 0, parked.GetPosition().X > from + 1));
    }

    [Fact]
    public void Bumps_add_up_to_a_limit_and_the_driver_sways_against_the_car_for_a_second()
    {
        var (car, driver) = (place.Add<BumperCarItem>("funfairbumpercar1", x: 5), place.Add("character813", x: 9));
        car.AttachItem(driver, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        Assert.Equal(DepthType.Back, driver.depthSystem.depthType);
        car.PlayShakeAnim(3);
        car.PlayShakeAnim(-4);
        place.Run(0.12f);
        // Sizes 3 and 4 add up to 7, which is held to 5, and the sign is that of the later bump.
        Assert.Equal(-5, car.shakeRange);
        Assert.InRange(car.model!.LocalRotation, 355, 356);
        Assert.Equal(2 * (360 - car.model.LocalRotation), driver.GetRotation(), 0.01f);
        place.Run(0.95f);
        Assert.Equal((0f, 0f, 0f), (car.shakeRange, car.model.LocalRotation, driver.GetRotation()));
    }
}
