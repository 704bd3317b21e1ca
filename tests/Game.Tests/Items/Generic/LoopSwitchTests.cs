/*
 * Checks things that a touch switches between running and resting: picture loops with their sound,
 * lamps, a glow and a swimming kite. Most tests reach the loop through Book, switch the item, let
 * time pass and compare frame, sound or colour. Furnishing is played with IsDIYModel, true at its
 * start and false at its end.
 */
namespace Brambletown.Game.Tests;

public sealed class LoopSwitchTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>Frames: -1 is wherever it was.</summary>
    [Theory]
    [InlineData("carousel", "Loop", true, 23)]
    [InlineData("fireengine", "B", true, 0)]
    [InlineData("fireengine", "", false, 0)]
    [InlineData("aeroplane", "1", false, 0)]
    [InlineData("aeroplane", "", false, -1)]
    public void Switched_off_it_is_silent_and_comes_to_rest(string id, string scriptParams, bool finishesRound, int frame)
    {
        // Added for its row, which both items share. The second one is made after the change and
        // so starts with these scriptParams.
        place.Add(id, x: 12, y: 5).itemData.scriptParams = scriptParams;
        var item = place.Add(id, x: 5, y: 5);
        var book = Book(item);
        place.Tap(item);
        place.Run(3f);
        Assert.True(book.isPlaying && item.audioPlayer != null);
        // A known frame in the middle of the round, so that going on to the end, jumping to the
        // first and staying can be told apart.
        book.JumpToFrame(2);
        item.QuicklyTouch(null);
        // The sound is gone at once, even where the picture still finishes its round.
        Assert.Equal((finishesRound, null), (book.isPlaying, item.audioPlayer));
        place.Run(3f);
        Assert.Equal((false, frame < 0 ? 2 : frame), (book.isPlaying, book.curFrame));
    }

    [Fact]
    public void A_lamp_that_is_switched_on_again_within_its_last_round_goes_on_sounding()
    {
        var engine = place.Add("fireengine", x: 5);
        // On, off and on again. The end of the round begun before must not silence it.
        for (var i = 0; i < 3; i++) place.Tap(engine);
        place.Run(2f);
        Assert.True(Book(engine).isPlaying && engine.audioPlayer!.source.IsPlaying);
    }

    [Fact]
    public void Any_frog_switches_all_and_they_follow_their_king_after_a_save()
    {
        place.Tap(place.Add("fountainfrog", x: 3));
        // With no king about, the tapped frog stands still.
        Assert.Equal([false], Spitting());
        place.Add("fountainfrog", x: 6);
        place.Add("fountainfrogking", x: 9);
        place.Enter(TestPlace.BareRoom);
        place.Tap(place.Scene.GetItemById("fountainfrog")!);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal([true, true, true], Spitting());
        place.Tap(place.Scene.GetItemById("fountainfrogking")!);
        Assert.Equal([false, false, false], Spitting());

        // The frogs come first and the king last, whatever their places in the room.
        bool[] Spitting() => [.. from id in (string[])["fountainfrog", "fountainfrogking"] from frog in place.Scene.GetItemsById(id) select Book(frog).isPlaying];
    }

    [Fact]
    public void The_robots_lamps_blink_by_turns_and_furnishing_halts_its_arms_for_a_while()
    {
        var robot = place.Add("bigrobot", x: 5);
        var lamps = robot.model!.Find("Light")!.GetComponentsInTree<SpriteRenderer>().Take(3).ToList();
        robot.QuicklyTouch(null);
        place.Run(0.6f);
        // Neighbours are opposite: one is bright while those beside it are at 0.4. Half a second
        // later they have changed places.
        Assert.Equal([0.4f, 1, 0.4f], lamps.Select(lamp => lamp.Color.A));
        robot.IsDIYModel(true, false);
        place.Run(0.5f);
        // The lamps go on blinking during furnishing; it is the arms that halt.
        Assert.Equal([1, 0.4f, 1], lamps.Select(lamp => lamp.Color.A));
        Assert.False(Book(robot).isPlaying);
        robot.IsDIYModel(false, false);
        Assert.True(Book(robot).isPlaying);
    }

    [Fact]
    public void The_kite_swims_on_from_where_furnishing_halted_it()
    {
        var kite = place.Add("fishkite", x: 5);
        var swim = new QvAnimation(kite.model!.Find("Spine"));
        place.Run(1f);
        kite.IsDIYModel(true, false);
        place.Run(1f);
        kite.IsDIYModel(false, false);
        place.Run(1f);
        // Three seconds pass, but the one spent furnishing doesn't count.
        Assert.Equal(2, swim.GetTrackTime(), 0.1);
    }

    [Fact]
    public void The_crystal_glows_for_a_button_and_not_for_a_tap()
    {
        var crystal = place.Add<AlphaAnimItem>("museumcrystal", x: 5);
        var glow = crystal.model!.Find("Glow")!.GetComponent<SpriteRenderer>()!;
        place.Tap(crystal);
        place.Run(2f);
        Assert.Equal(0, glow.Color.A);
        // The call that a button makes, in place of a touch.
        crystal.ChangeState();
        place.Run(4f);
        Assert.InRange(glow.Color.A, 0.3f, 0.9f);
    }

    [Fact]
    public void Colours_run_along_the_bulbs_and_a_bad_one_is_left_out()
    {
        // The middle colour has two numbers instead of three. It is logged once and skipped, which
        // leaves red and blue.
        place.Add("circusarch", x: 12).itemData.scriptParams = "255,0,0|1,2|0,0,255";
        var bulbs = place.Add("circusarch", x: 5).model!.Find("Light")!.GetComponentsInTree<SpriteRenderer>().ToList();
        Assert.Single(place.Logged, entry => entry.Message.Contains("颜色配置错误！"));
        place.Run(0.25f);
        // Halfway from red to blue the blue part is about 0.5, and after another quarter of a
        // second it is full. The next bulb is one colour behind, hence 1, 0, 1.
        Assert.Equal(0.5, bulbs[0].Color.B, 0.15);
        place.Run(0.25f);
        Assert.Equal([1, 0, 1], bulbs.Take(3).Select(bulb => MathF.Round(bulb.Color.B)));
    }

    static FrameAnimation Book(BaseItem item) => item.model!.Find("Anim")!.GetComponent<FrameAnimation>()!;
}
