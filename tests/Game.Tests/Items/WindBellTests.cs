/*
 * Taps bells and counts the sounds heard, using the sprite's rectangle to tell a swinging bell
 * from one at rest.
 */
namespace Brambletown.Game.Tests;

public sealed class WindBellTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_tap_rings_it_once_and_not_again_while_it_swings()
    {
        var bell = place.Add("windbell", x: 3, y: 6);
        var picture = bell.model!.GetComponent<SpriteRenderer>()!;
        var atRest = picture.Sprite!.Rect;

        place.Tap(bell);
        place.Run(seconds: 0.3f);
        // Another rectangle means that the swing is under way, so the next tap must stay silent.
        Assert.NotEqual(atRest, picture.Sprite.Rect);
        place.Tap(bell);
        Assert.Equal(1, place.TimesHeard("sound_wind_bell"));

        place.Run(seconds: 2);
        // Back at the first picture, the bell can be rung again.
        Assert.Equal(atRest, picture.Sprite.Rect);
        place.Tap(bell);
        Assert.Equal(2, place.TimesHeard("sound_wind_bell"));
    }

    [Fact]
    public void With_a_sound_of_its_own_it_rings_with_that()
    {
        place.Tap(place.Add("woodenbell", x: 3, y: 6));
        // The usual bell sound must not be heard as well.
        Assert.Equal((1, 0), (place.TimesHeard("sound_btn_1"), place.TimesHeard("sound_wind_bell")));
    }
}
