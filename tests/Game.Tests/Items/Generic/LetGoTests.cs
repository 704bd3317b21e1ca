/*
 * Checks that a tool works exactly once when it is let go on its target, however short the stay,
 * and not when it merely passes over. Count sets up tool and target, presses the tool, lets the
 * given action move the finger, releases and counts the new sounds. BringTo and Glide share finger
 * and way with it, so Count must set both before the action runs.
 */
namespace Brambletown.Game.Tests;

/// <summary>Tools that take a while, in small hands, which don't wait. What they do is heard.</summary>
public sealed class LetGoTests : IDisposable
{
    static readonly Vector2 away = new(13, 5);

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("laundrymop", "laundrypuddle", "sound_blink")]
    [InlineData("firestationextinguisher", "firestationbrazier", "sound_fire_out", 1.2f)]
    [InlineData("sweetshopflossstick", "sweetshopflossmachine", "sound_blink")]
    [InlineData("cafesundaespoon", "cafesundae", "sound_blink")]
    [InlineData("witchshutladle", "witchshutcauldron", "sound_blink")]
    [InlineData("mountainhutbread", "mountainhutcheesepot", "sound_explode")]
    [InlineData("playgroundturtlemould", "playgroundsandhill", "sound_explode")]
    [InlineData("icescoop", "wafercone", "sound_explode")]
    public void It_works_once_wherever_it_is_let_go_and_not_on_the_way(string toolId, string targetId, string sound, float aside = 0)
    {
        // The seconds stand on both sides so that a failure names the stay that went wrong.
        foreach (var seconds in (float[])[0.05f, 0.2f, 0.6f])
            Assert.Equal((seconds, 1), (seconds, Count(() => BringTo(seconds))));
        Assert.Equal(0, Count(() =>
        {
            BringTo(seconds: 0);
            Glide(away);
        }));

        int Count(Action play)
        {
            var (target, tool) = (place.Add(targetId, x: 6, y: 1.5f), place.Add(toolId, x: 13, y: 1.5f));
            place.Run(1f);
            // The place counts sounds through all rounds, so the difference is what belongs to
            // this one.
            var before = place.TimesHeard(sound);
            finger = ItemTouchPoint.Of(tool)!.Value;
            place.Press(finger);
            place.Run(1);
            // Worked out when BringTo asks, from where the tool is after the press and not where
            // it stood before.
            way = () => ItemTouchPoint.MiddleOf(target) - ItemTouchPoint.MiddleOf(tool) + new Vector2(aside, 0);
            play();
            place.Release();
            place.Run(2f);
            // Clears the room for the next round, but for the ground and the storage box. The list
            // is copied because removing changes it, and an item may already have gone with
            // another.
            foreach (var item in place.Scene.GetAllItem().Where(item => !item.IsGround() && !item.InStorageBox()).ToList())
                if (!item.isDestroy) item.RemoveSelf();
            place.Run(1);
            return place.TimesHeard(sound) - before;
        }
    }

    Vector2 finger;
    Func<Vector2> way = null!;

    void BringTo(float seconds)
    {
        Glide(finger + way());
        place.Run(seconds);
    }

    void Glide(Vector2 to)
    {
        var from = finger;
        // Twenty steps of one frame each, so the tool really passes what lies between. The
        // finger's last place is where the next glide begins.
        for (var i = 1; i <= 20; i++)
        {
            place.Move(finger = Vector2.Lerp(from, to, i / 20f));
            place.Run(1);
        }
    }
}
