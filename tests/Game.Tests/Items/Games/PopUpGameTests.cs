/*
 * Checks the games in which figures pop up and are hit: a duel for two, a mole machine with a
 * hammer, and a groundhog toy. Since a test does not know when a figure will appear, RunUntil
 * steps the place until Raised finds one. Taps and presses with numbered fingers then stand for
 * players acting at the same time, and Read turns a display's digits into text for comparison.
 */
namespace Brambletown.Game.Tests;

public sealed class PopUpGameTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static string Read(BaseItem machine, string display) => TestPlace.ReadDigits(machine.model!.Find(display)!);

    /// <summary>
    /// Gives the area, not the figure in it, because the area is what gets tapped. The result is
    /// null while no figure in the row is more than 0.1 up.
    /// </summary>
    static Node? Raised(BaseItem machine, string row, string figure) =>
        machine.model!.Find(row)!.GetChildren().FirstOrDefault(area => area.Find(figure)!.LocalPosition.Y > 0.1f);

    void RunUntil(Func<bool> isSo)
    {
        // Gives up after 2400 frames, so a condition that is not met fails the assertion below
        // instead of hanging the test.
        for (var frame = 0; frame < 2400 && !isSo(); frame++) place.Run(1);
        Assert.True(isSo());
    }

    [Theory]
    [InlineData(true, "01", "sound_game_machine_1_4")]
    [InlineData(false, "00", "sound_game_machine_1_1")]
    public void Two_play_at_once_and_the_scores_are_kept(bool bothHit, string scoreB, string endSound)
    {
        var duel = place.Add<GameMachine1Item>("arcadeduel", x: 6);
        place.Tap(duel.model!.Find("Btn")!);
        place.Run(seconds: 3.05f);
        // Two short sounds and one start sound make up the three-second countdown, after which the
        // clock already shows 29.
        Assert.Equal((2, 1, "29"), (place.TimesHeard("sound_di"), place.TimesHeard("sound_game_machine_1_3"), Read(duel, "TimeB")));

        RunUntil(() => Raised(duel, "A", "Anim") != null && Raised(duel, "B", "Anim") != null);
        var (frog, pig) = (Raised(duel, "A", "Anim")!, Raised(duel, "B", "Anim")!);
        // Finger 0 stays down while finger 1 taps the pig, so the two hits overlap.
        place.Press(frog, finger: 0);
        if (bothHit) place.Tap(pig, finger: 1);
        place.Release(finger: 0);
        place.Tap(frog);
        place.Tap(duel.model.Find("Btn")!);
        // The second tap on the same frog adds no point, and the start button does not reset a
        // running game.
        Assert.Equal(("01", scoreB), (Read(duel, "ScoreA"), Read(duel, "ScoreB")));

        RunUntil(() => duel.animStage == PopUpGameItem.AnimStage.WaitPause2);
        Assert.Null(Raised(duel, "A", "Anim"));
        place.Run(seconds: 0.13f);
        // The score of the winner blinks and is dark at this moment. At 1 to 1 both are dark; at 1
        // to 0 only A is.
        Assert.Equal((false, !bothHit), (duel.model.Find("ScoreA")!.Active, duel.model.Find("ScoreB")!.Active));
        place.Run(seconds: 2);
        Assert.True(duel.model.Find("ScoreA")!.Active && duel.model.Find("Btn/Start")!.Active);
        Assert.Equal(1, place.TimesHeard(endSound));

        place.Enter(TestPlace.BareRoom);
        var loaded = place.Scene.GetItemById("arcadeduel")!;
        Assert.Equal(("01", scoreB), (Read(loaded, "ScoreA"), Read(loaded, "ScoreB")));
    }

    [Fact]
    public void Moles_are_hit_by_a_finger_and_by_the_hammer_but_only_when_they_are_up()
    {
        var moles = place.Add<GameMachine9Item>("arcademoles", x: 6);
        var hammer = place.Add("arcadehammer", x: 10);
        place.Tap(moles.model!.Find("HitObjs/2")!);
        // No mole was up, so the early tap scores nothing.
        Assert.Equal((0, PopUpGameItem.AnimStage.WaitStart), (moles.score, moles.animStage));

        RunUntil(() => Raised(moles, "HitObjs", "Obj") != null);
        var first = Raised(moles, "HitObjs", "Obj")!;
        place.Tap(first);
        Assert.Equal(1, moles.score);

        place.Hold(hammer, 6, 6);
        // The mole that was already hit must go down and come up afresh before the hammer is moved
        // onto it, so that the hammer's point belongs to a new appearance.
        RunUntil(() => first.Find("Obj")!.LocalPosition.Y < 0);
        RunUntil(() => first.Find("Obj")!.LocalPosition.Y > 0.1f);
        place.Move(first);
        place.Run(seconds: 0.3f);
        Assert.True(moles.score > 1);
    }

    [Fact]
    public void Of_a_score_with_three_digits_the_first_two_are_shown()
    {
        // The score is written straight into the saved state, and the display takes it up when the
        // room is loaded.
        place.Add("arcademoles", x: 6).archiveData.state = 123;
        place.Enter(TestPlace.BareRoom);
        Assert.Equal("12", Read(place.Scene.GetItemById("arcademoles")!, "Score"));
    }

    [Fact]
    public void Each_finger_holds_up_its_own_groundhog_and_remembers_it()
    {
        var toy = place.Add("toyshopgroundhogs", x: 6).model!;
        bool IsUp(int hole) => toy.Find($"Mouse{hole}")!.LocalPosition.Y > 0.56f;

        place.Press(toy.Find("Claw0")!, finger: 0);
        place.Press(toy.Find("Claw3")!, finger: 1);
        place.Run(seconds: 0.5f);
        Assert.Equal((true, false, true), (IsUp(0), IsUp(1), IsUp(3)));

        place.Release(finger: 0);
        place.Run(seconds: 0.5f);
        Assert.Equal((false, true), (IsUp(0), IsUp(3)));

        place.Release(finger: 1);
        place.Press(toy.Find("Claw3")!, finger: 0);
        place.Tap(new Vector2(6, 1.7f), finger: 1);
        place.Run(seconds: 0.5f);
        // Finger 1 held groundhog 3 last. Its tap elsewhere brings that one down, although finger
        // 0 is still pressing the claw.
        Assert.False(IsUp(3));
    }
}
