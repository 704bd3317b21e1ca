/*
 * Checks how the light of a place changes through a button, a lantern and the sun, and what
 * follows it: pictures, sounds and stars. A test acts on an item, lets time run where the change
 * is gradual, and often enters the place again to see that the state was kept. Items are then
 * looked up by id once more instead of being held across the entry.
 */
namespace Brambletown.Game.Tests;

public sealed class DaylightTests : IDisposable
{
    const int Beach = 4;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Rounded to four digits so that float noise does not break the comparison with 0.3 and 0.5.
    /// </summary>
    static float Brightness => MathF.Round(LightManager.Instance.sceneLightVal, 4);

    [Fact]
    public void The_button_dims_the_place_until_it_is_pressed_again()
    {
        place.Tap(place.Add("weatherstationdaynight", x: 5));
        place.Enter(TestPlace.BareRoom);
        var button = place.Scene.GetItemById("weatherstationdaynight")!;
        Assert.Equal((0.3f, true), (Brightness, button.model!.Find("BtnNight/Up")!.IsShown));
        place.Tap(button);
        Assert.Equal((0.5f, true), (Brightness, button.model.Find("BtnDay/Up")!.IsShown));
    }

    [Fact]
    public void On_the_beach_sights_and_sounds_follow_the_lantern()
    {
        place.Enter(Beach);
        var lantern = (LampItem)place.Scene.GetItemById("lantern")!;
        AssertBeach("sound_beach_day", isWhaleOut: false);
        lantern.SetState(LampItem.State.Close);
        AssertBeach("sound_beach_night", isWhaleOut: true);
        place.Enter(Beach);
        AssertBeach("sound_beach_night", isWhaleOut: true);

        // Setting the same light again must not start the night sound anew, so the count has to
        // stay as it was.
        var begun = place.TimesHeard("sound_beach_night");
        place.Scene.ResetLight();
        Assert.Equal(begun, place.TimesHeard("sound_beach_night"));

        void AssertBeach(string sound, bool isWhaleOut) => Assert.Equal((sound, isWhaleOut), (
            place.Scene.GetItemById("beachsurf")!.audioPlayer!.source.Clip!.Name,
            place.Scene.GetItemById("beachstarwhale")!.model!.Find("Show")!.Active));
    }

    [Fact]
    public void The_sun_sets_in_four_seconds_and_the_stars_stay_until_it_is_back()
    {
        place.Scene.SetBehaviour<SunItem>("sundial");
        place.Scene.SetBehaviour<StarItem>("nightsky");
        place.Add("sundial", x: 8, y: 7);
        place.Add("nightsky", x: 0, y: 0);
        place.Enter(TestPlace.BareRoom);
        var sunShare = 1f;
        GlobalEventSystem.Bind(GameEvent.CHANGE_SUN_LIGHT, evt => sunShare = (float)evt.Parameters!);
        Assert.Empty(Stars());

        place.Tap(Sun());
        place.Run(seconds: 2);
        // This tap falls in the middle of the sunset and must not turn it round: the share is
        // about half now and still reaches 0 two seconds later.
        place.Tap(Sun());
        Assert.InRange(sunShare, 0.44f, 0.51f);
        place.Run(seconds: 2);
        Assert.Equal(0, sunShare);

        place.Enter(TestPlace.BareRoom);
        Assert.False(Sun().model!.Find("Sun")!.Active);
        Assert.NotEmpty(Stars());
        Assert.All(Stars(), star => Assert.InRange(star.Position.Y, 7, 10));

        place.Tap(Sun());
        // Three of the four seconds of sunrise leave the stars in the sky; at 4.1 seconds they are
        // gone.
        place.Run(seconds: 3);
        Assert.NotEmpty(Stars());
        place.Run(seconds: 1.1f);
        Assert.Empty(Stars());
        Assert.Equal(1, sunShare);

        BaseItem Sun() => place.Scene.GetItemById("sundial")!;
        Node[] Stars() => [.. place.Scene.GetItemById("nightsky")!.model!.GetChildren().Where(node => node.IsShown && node.Name.StartsWith("Star"))];
    }
}
