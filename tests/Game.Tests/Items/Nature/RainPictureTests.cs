/*
 * Compares two pictures of the same rainy moment: one drawn with the kept panes and one drawn
 * after they were taken out. The test changes the light, drags a puppy, resizes the window and
 * moves the camera, and calls Compare after each step. The steps build on one another, so their
 * order matters.
 */
namespace Brambletown.Game.Tests;

/// <summary>Behind the rain a place is kept as a picture of its own, which must never show anything old.</summary>
public sealed class RainPictureTests
{
    const int Beach = 4, WeatherStation = 1135;

    [Theory, InlineData(Beach), InlineData(WeatherStation)]
    public void What_is_seen_through_the_rain_is_up_to_date(int mapId)
    {
        // The hidden screen must exist before drawing.Open asks it for its functions. The using
        // lines dispose in reverse, so the place closes before its screen.
        using var screen = new HiddenScreen(640, 360);
        using var place = new TestPlace(mapId);
        place.ResizeWindow(640, 360);
        var x = CameraManager.Instance.GetPosition().X;
        place.Add("weatherstationrainmaker", x).QuicklyTouch(null);
        var night = place.Add("weatherstationdaynight", x - 2);
        var (puppy, drawing) = (place.Add("petshoppuppy", x + 1), place.Host.Drawing);
        place.Run(seconds: 8f);
        drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        Compare("by day");
        night.QuicklyTouch(null);
        // Three frames are meant to catch the light in the middle of its change.
        place.Run(frames: 3);
        Compare("while night falls");
        place.Run(seconds: 1.5f);
        Compare("by night");
        place.Press(puppy);
        for (var i = 0; i < 40; i++)
        {
            place.Move(Spot.Screen(300 + 3 * i, 200));
            place.Run(frames: 1);
        }
        Compare("under a finger");
        place.Release();
        place.ResizeWindow(600, 360);
        place.Run(frames: 20);
        Compare("in another window");
        for (var i = 0; i < 20; i++)
        {
            CameraManager.Instance.SetPositionX(CameraManager.Instance.GetPosition().X + 0.1f);
            place.Run(frames: 1);
        }
        Compare("after a look round");

        void Compare(string when)
        {
            var seen = drawing.TakePicture()!.Pixels;
            // A copy is needed, since Clear empties the list itself. The panes go back afterwards
            // so that the next step meets pictures that may have aged.
            var panes = drawing.Panes.ToArray();
            Assert.NotEmpty(panes);
            drawing.Panes.Clear();
            var wanted = drawing.TakePicture()!.Pixels;
            drawing.Panes.AddRange(panes);
            // Small rounding differences are allowed: values of 100 and 108 count as equal, 100
            // and 109 do not.
            var different = seen.Zip(wanted).Count(pair => Math.Abs(pair.First - pair.Second) > 8);
            Assert.True(different == 0, $"{different} values are old {when}.");
        }
    }
}
