/*
 * Taps one thing of each class up to three times and checks that a sound source which starts to
 * play can really be heard in the output. A source that starts while nothing sounds puts the id of
 * the thing into `silent`, which must stay empty.
 */
namespace Brambletown.Game.Tests;

/// <summary>Other tests ask the game what it plays. This one listens.</summary>
public sealed class LoudspeakerTests
{
    static IEnumerable<SoundSource> Sources => Host.Current.Roots.SelectMany(static root => root.GetTree()).SelectMany(static node => node.GetComponents<SoundSource>());

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(12)]
    public void Whatever_begins_at_a_tap_is_heard_each_time(int mapId)
    {
        using var place = new TestPlace(mapId);
        place.OpenEars();
        var (heard, silent) = (0, new List<string>());
        // Copied to a list, because a tap may add or remove things while the loop runs.
        foreach (var thing in place.Scene.GetAllItem().DistinctBy(static item => item.GetType()).ToList())
        {
            for (var i = 0; i < 3 && thing.IsAlive(); i++)
            {
                // What still plays can't be told from what begins.
                foreach (var source in Sources) source.Mute = source.IsPlaying;
                // Brings the thing into view before its touch point is asked for. Without such a
                // point the thing is given up.
                CameraManager.Instance.SetPositionX(ItemTouchPoint.MiddleOf(thing).X);
                if (ItemTouchPoint.Of(thing) is not { } point) break;
                place.Run(1);
                place.Tap(point);
                // Has to be read right after the tap, before the game runs on. `Sources` walks the
                // tree anew, so a source that the tap has just created counts too.
                var begins = Sources.Any(static source => source is { IsPlaying: true, Volume: > 0, Mute: false });
                place.Run(seconds: 0.1f);
                if (begins && Tones.LoudnessOf(place.Listen(seconds: 0.15f)) > 0) heard++;
                else if (begins) silent.Add(thing.itemData.id);
                place.Run(seconds: 1f);
            }
        }
        Assert.Empty(silent);
        // Keeps the test from passing when hardly anything has made a sound.
        Assert.True(heard > 30, $"only {heard} sounds");
    }
}
