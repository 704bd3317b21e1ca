/*
 * Checks the mop and the vacuum: held over dirt they remove one piece a second, and a switched-on
 * vacuum keeps running after a drag and a reload. Dirt is the measure, the count of rubbish still
 * in its full state, read after the clock has run.
 */
namespace Brambletown.Game.Tests;

public sealed class CleaningTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    int Dirt => place.Scene.GetAllItem().Count(item => item is RubbishItem { state: RubbishItem.State.Full });

    [Theory]
    [InlineData("laundrymop", 8)]
    [InlineData("laundryvacuum", 8.8f)]
    public void One_piece_goes_each_second_and_only_what_is_saved_stays_away(string tool, float x)
    {
        place.Add("laundrypuddle", x: 8, y: 1.5f);
        place.Add("laundryfluff", x: 8, y: 1);
        place.Hold(place.Add(tool, x: 3), x, 1.2f);
        // Counted before each wait: 2 at the start, 1 after 1.05 seconds, 0 after 2.1.
        foreach (var left in (int[])[2, 1, 0])
        {
            Assert.Equal(left, Dirt);
            place.Run(seconds: 1.05f);
        }
        place.Release();
        place.Enter(TestPlace.BareRoom);
        // The puddle is back after entering, while the fluff stays gone.
        Assert.Equal((1, null), (Dirt, place.Scene.GetItemById("laundryfluff")));
    }

    [Fact]
    public void Lifting_the_finger_begins_the_second_anew()
    {
        place.Add("laundrypuddle", x: 8, y: 1.5f);
        var mop = place.Add("laundrymop", x: 8, y: 1.2f);
        // Three drags of 0.7 seconds make 2.1 in all, but none lasts a full second, so the puddle
        // stays.
        for (var i = 0; i < 3; i++)
        {
            place.Drag(new Vector2(8, 3), new Vector2(8.2f, 3), seconds: 0.7f);
            place.Run(seconds: 1f);
        }
        Assert.Equal((1, null), (Dirt, mop.audioPlayer));
    }

    [Fact]
    public void A_switched_tool_runs_on_after_a_drag_and_after_loading()
    {
        var vacuum = place.Add("laundryvacuum", x: 5);
        place.Tap(vacuum);
        place.Drop(vacuum, 8, 1);
        Assert.True(vacuum is { audioPlayer: not null, dragEfc: not null });
        place.Enter(TestPlace.BareRoom);
        vacuum = place.Scene.GetItemById("laundryvacuum")!;
        Assert.True(vacuum.model!.Find("Light/On")!.Active && vacuum.audioPlayer != null);
        place.Tap(vacuum);
        place.Hold(vacuum, 5, 3);
        Assert.True(vacuum is { audioPlayer: null, dragEfc: null });
    }
}
