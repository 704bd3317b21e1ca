/*
 * Touches a toy on the map and follows its rotation in small steps until it rests. Touch boils the
 * motion down to a string with the widest lean of each swing, and the tests compare that string
 * with the expected course.
 */
namespace Brambletown.Game.Tests;

/// <summary>What sways on the map when it is tapped.</summary>
public sealed class MapToyTests : IDisposable
{
    readonly TestPlace place = new();
    readonly Node toy = new("Toy");

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_toy_wobbles_less_each_time()
    {
        Assert.Equal("5 -4 3 -2 1", Touch(toy.AddComponent<MapViewTouchItemA>()));
    }

    [Fact]
    public void A_swing_begins_to_either_side_and_dies_out()
    {
        const string right = "-10 8 -6.4 5.1 -4.1 3.3 -2.6 2.1 -1.7 1.3 -1.1 0.9";
        var swing = toy.AddComponent<MapViewSwingItem>();
        // Ten touches may yield only these two courses, and both must occur. The second has one
        // more lean of 10 in front and then goes on like the first.
        Assert.Equal([right, "10 " + right], Enumerable.Range(0, 10).Select(_ => Touch(swing)).Distinct().Order());
    }

    /// <summary>How far it leans to either side, in turn. A second touch meanwhile changes nothing.</summary>
    string Touch(MapViewTouchItem item)
    {
        var (leans, most, heard) = (new List<float>(), 0f, place.TimesHeard(AudioConst.BTN_1));
        item.Touch();
        // 2000 steps of 0.0025 make five seconds; the second touch comes after about a quarter of
        // one.
        for (var i = 0; i < 2000; i++)
        {
            place.Host.Step(0.0025f);
            if (i == 100) item.Touch();
            var now = MathF.IEEERemainder(toy.LocalRotation, 360);
            // A lean is over when the sign changes or the toy is back at exactly 0; its widest
            // point is then noted.
            if (now * most < 0 || now == 0 && most != 0)
            {
                leans.Add(MathF.Round(most, 1));
                most = 0;
            }
            if (MathF.Abs(now) > MathF.Abs(most)) most = now;
        }
        Assert.Equal((0, heard + 1), (toy.LocalRotation, place.TimesHeard(AudioConst.BTN_1)));
        return string.Join(' ', leans);
    }
}
