/*
 * Plays the arcade machines and the console through their buttons, as a player would. Play runs a
 * whole rhythm game frame by frame, tapping symbols at a chosen height, and the tests compare the
 * score, the prizes and the sounds. The later tests time single presses instead, for cases where a
 * press must not count. A rhythm game is over when its stage is Idle again.
 */
using Stage = Brambletown.Game.RhythmMachineItem.Stage;

namespace Brambletown.Game.Tests;

public sealed class VideoGameTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The drums have one pad for everything. On the dance machine the symbol's side picks the
    /// button, and no symbol at all gives Btn1, because a comparison with null is false. That is
    /// the button that starts a game.
    /// </summary>
    static Node ButtonFor(RhythmMachineItem machine, Node? symbol) =>
        machine.model!.Find(machine is DrummaniaMachineItem ? "BG2/BoomL" : symbol?.LocalPosition.X > 0 ? "Btn2" : "Btn1")!;

    /// <summary>A whole game, in which the first so many symbols are played at that height. Gives the score.</summary>
    int Play(RhythmMachineItem machine, int hits, float at)
    {
        place.Tap(ButtonFor(machine, null));
        var score = 0;
        // The limit of 3600 frames ends a game that never stops, and the check after the loop then
        // fails.
        for (var frame = 0; frame < 3600 && machine.stage != Stage.Idle; frame++)
        {
            place.Run(1);
            // Keeps the highest score seen, so the result holds even if the machine clears its
            // score when the game ends.
            score = Math.Max(score, machine.curScore);
            var due = new[] { machine.lane.First, machine.lane.Second }.FirstOrDefault(symbol => symbol != null && MathF.Abs(symbol.LocalPosition.Y - at) < 0.01f);
            // A hit is used up only in a frame where a symbol is due, because the count is not
            // touched otherwise. With 20 hits, exactly the first twenty such moments are played.
            if (due != null && hits-- > 0) place.Tap(ButtonFor(machine, due));
        }
        Assert.Equal(Stage.Idle, machine.stage);
        return score;
    }

    /// <summary>
    /// A symbol is worth 3, 2, 1 or 0 points. Twenty played on the mark give 60, at 0.07 they give
    /// 40, at -0.16 they give 20 and at -0.3 nothing. The drums have their mark at -0.65, and nine
    /// played at -0.75 give 18. The rows with 20 and 19 points stand on both sides of the lowest
    /// prize.
    /// </summary>
    [Theory]
    [InlineData("arcadedance", 99, 0f, 60, "arcadegoldrabbit")]
    [InlineData("arcadedance", 20, 0.07f, 40, "arcadecup")]
    [InlineData("arcadedance", 20, -0.16f, 20, "arcaderosette")]
    [InlineData("arcadedance", 19, -0.16f, 19, null)]
    [InlineData("arcadedance", 20, -0.3f, 0, null)]
    [InlineData("arcadedrums", 99, -0.65f, 60, "arcadetambourine")]
    [InlineData("arcadedrums", 9, -0.75f, 18, null)]
    public void Twenty_symbols_score_by_how_near_the_mark_they_are_played(string id, int hits, float at, int score, string? prize)
    {
        var machine = place.Add<RhythmMachineItem>(id, x: 6);
        Assert.Equal(score, Play(machine, hits, at));
        Assert.Equal(prize == null ? 0 : 1, machine.archiveData.createIndexs.Count);
        if (prize != null) Assert.NotNull(place.Scene.GetItemById(prize));
        Assert.Equal((3, 0), (place.TimesHeard("sound_count_down_1"), place.TimesHeard("sound_error")));
        Assert.Null(machine.audioPlayer);
    }

    [Fact]
    public void The_drums_pay_one_prize_more_than_their_row_says()
    {
        var drums = place.Add<RhythmMachineItem>("arcadedrums", x: 6);
        // Seven hits of 3 points make 21, enough for a prize. With a createAmount of 3 this plays
        // five games, of which four pay and the last one gives the error sound.
        for (var game = 0; game < drums.itemData.createAmount + 2; game++) Play(drums, hits: 7, at: -0.65f);
        Assert.Equal((drums.itemData.createAmount + 1, 1), (drums.archiveData.createIndexs.Count, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void A_step_that_is_far_too_early_or_on_the_other_side_does_not_count()
    {
        var dance = place.Add<RhythmMachineItem>("arcadedance", x: 6);
        place.Tap(ButtonFor(dance, null));
        place.Run(seconds: 3.5f);
        var arrow = dance.lane.First!;
        // The arrow is already in the lane but still far from the mark. This press must neither
        // score nor remove it, and the same arrow is looked for again below.
        place.Tap(ButtonFor(dance, arrow));
        place.Run(seconds: 1.5f);
        place.Tap(dance.model!.Find(arrow.LocalPosition.X > 0 ? "Btn1" : "Btn2")!);
        Assert.Equal((arrow, 0), (dance.lane.First, dance.curScore));
        // The right button scores without any time passing, so the press before it was refused for
        // its side and not for its timing.
        place.Tap(ButtonFor(dance, arrow));
        Assert.True(dance.curScore > 0);
    }

    [Fact]
    public void The_console_hums_without_a_disc_leafs_through_one_and_keeps_it_under_its_lid()
    {
        var console = place.Add<GameMachineItem>("bowlingconsole", x: 6);
        var (disc, pad) = (place.Add("bowlingdisc", x: 9), place.Add("bowlinggamepad", x: 11));
        place.Tap(console.model!.Find("DisplayerCheck")!);
        Assert.NotNull(console.audioPlayer);

        place.Drop(disc, 6, 2.1f);
        place.Run(seconds: 1);
        Assert.Same(console, disc.parentItem);
        // The player from the first tap is the hum of an empty console, and it must stop once the
        // disc is in.
        Assert.Null(console.audioPlayer);

        var seen = new List<string>();
        for (var press = 0; press < 5; press++)
        {
            place.Tap(pad);
            place.Run(seconds: 0.5f);
            // A dark screen is noted as "off", so one list shows both the order of the pages and
            // the gap between them. Single throws if two pages are lit together.
            seen.Add(console.isShowDisplayer ? console.model.Find("Displayer/1")!.GetChildren().Single(page => page.Active).Name : "off");
        }
        Assert.Equal(["Strike", "Winner", "off", "Winner", "Bowling"], seen);

        // Taps a point in the room instead of a node, and this shuts the lid. The page stays lit
        // over the save while the disc is hidden.
        place.Tap(new Vector2(6.75f, 1.75f));
        place.Enter(TestPlace.BareRoom);
        console = (GameMachineItem)place.Scene.GetItemById("bowlingconsole")!;
        Assert.Equal((GameMachineItem.State.Close, true), (console.state, console.model!.Find("Displayer/1")!.Active));
        Assert.False(place.Scene.GetItemById("bowlingdisc")!.Node.Active);
        // Counts over the whole test, so loading a console that has its disc must not play the
        // sound again.
        Assert.Equal(1, place.TimesHeard("sound_embed"));
    }

    [Fact]
    public void The_hamster_is_hurried_for_a_while_but_not_when_it_is_halted()
    {
        var game = place.Add("arcadehamster", x: 6).model!;
        float Pace() => game.Find("Spine")!.GetComponent<SkeletalAnimation>()!.State!.GetCurrent(0)!.TimeScale;

        // Forty quick presses may not push the pace past 5, and it is back at exactly 1 after four
        // seconds without any.
        for (var press = 0; press < 40; press++) place.Tap(game.Find("Btn3")!);
        Assert.InRange(Pace(), 4.5f, 5);
        place.Run(seconds: 4);
        Assert.Equal(1, Pace());

        place.Tap(game.Find("Btn1")!);
        place.Tap(game.Find("Btn2")!);
        // The press on Btn2 leaves the pace at 0. When Btn1 sets the hamster going again it runs
        // at 1, so no hurry has been stored up meanwhile.
        Assert.Equal(0, Pace());
        place.Tap(game.Find("Btn1")!);
        Assert.Equal(1, Pace());
    }
}
