/*
 * Checks ski runs in two ways: by asking a run for points along its profile with a time step of
 * the test's own, and by dropping skis on it and letting frames pass. Most scenarios seat a skier
 * on skis first, then move the skis onto the run, so the skier travels as their passenger. Several
 * enter the place again afterwards, and objects must then be looked up anew. The run usually
 * stands at x -8 and y 1, which puts its end at x 24.
 */
namespace Brambletown.Game.Tests;

public sealed class SkiRunTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The profile goes into the shared item data before the run is added, because Add itself has
    /// no argument for it. The run's y of 1 is the ground level that the height checks add to.
    /// </summary>
    SkiRunItem AddRun(int profile, float x)
    {
        SceneModel.Instance.GetItemData("skischoolrun")!.state = (short)profile;
        return place.Add<SkiRunItem>("skischoolrun", x, y: 1);
    }

    /// <summary>
    /// Start and along are measured from the run's own x, and height from its y. In the first row
    /// for profile 2, x 2 + 3 = 5 must lie at 1 + 3.029 = 4.029, and a ride from x 1 must take
    /// 10.95 seconds.
    /// </summary>
    [Theory]
    [InlineData(1, -1f, 13.26f, 3f, 1.708f)]
    [InlineData(2, -1f, 10.95f, 3f, 3.029f)]
    [InlineData(2, 7.5f, 11.85f, 22f, 4.630f)]
    [InlineData(3, -1f, 8.70f, 3f, 0.914f)]
    [InlineData(4, -1f, 8.66f, 3f, 3.882f)]
    [InlineData(4, 7.5f, 10.96f, 22f, 0.931f)]
    [InlineData(5, -1f, 7.11f, 3f, 4.588f)]
    [InlineData(5, 7.5f, 8.07f, 22f, 1.159f)]
    [InlineData(6, -1f, 6.78f, 3f, 0.796f)]
    public void Each_profile_has_its_height_and_takes_its_time(int profile, float start, float seconds, float along, float height)
    {
        var run = AddRun(profile, x: 2);
        // With a time step of zero the point doesn't advance, so the call serves as a height
        // lookup. The y passed in is 0 and the result still has the height of the profile.
        Assert.Equal(1 + height, run.GetSkiPoint(new(2 + along, 0), 0, 0).Y, 0.002f);
        var (at, time) = (new Vector2(2 + start, 0), 0f);
        // The run number is chosen once from the starting point and handed to each step, so it
        // stays the same for the whole ride. The limit of 30 seconds ends the loop if the end is
        // never reached, and the time check then fails.
        for (var num = run.GetSkiRunNum(at); !run.IsArrive(at.X, at.Y) && time < 30; time += 0.01f) at = run.GetSkiPoint(at, 0.01f, num);
        // The tolerance is two and a half steps of 0.01 seconds, since arrival is only noticed at
        // the end of a step.
        Assert.Equal(seconds, time, 0.025f);
        Assert.Equal(1, at.Y, 0.001f);
    }

    [Fact]
    public void A_skier_flies_over_the_jump_and_is_saved_at_the_end_of_the_run()
    {
        var run = AddRun(2, x: -8);
        var (skis, skier) = (place.Add("skischoolskis", x: 12, y: 0.3f), place.Add("character7", x: 15));
        skier.SetPosition(12, 0.8f);
        skier.DropDown(new(12, 0.8f));
        place.Run(1f);
        // Skis that carry somebody can't be taken in the hand.
        Assert.Equal((skis, false), (skier.parentItem, skis.CanHoldInHand()));
        var leg = ((CharacterItem)skier).GetLeftLeg()!;
        Assert.Equal(Leg.State.RightLiftUpA, leg.state);
        // The lifted leg depends on the way the skis face and must change at once, as no frame
        // runs between the flip and the check.
        skis.FlipHorizontal(false);
        Assert.Equal(Leg.State.LeftLiftUpA, leg.state);

        skis.SetPosition(2, 3.5f);
        skis.DropDown(new(2, 3.5f));
        // Stops about 16 along the run, at x 8.05, while the skis are tilted in the jump. At most
        // 600 frames are allowed, so a ride that gets stuck fails the checks instead of hanging.
        for (var frame = 0; frame < 600 && skis.GetPosition().X < -8 + 16.05f; frame++) place.Run(1);
        Assert.Equal(30, skis.GetLocalRotation(), 0.5f);
        Assert.Equal(1 + 3.67f, skis.GetPosition().Y, 0.06f);

        // The place is left in mid-ride, so position, tilt and pose below must come from what was
        // saved, not from a ride that ended normally.
        place.Enter(TestPlace.BareRoom);
        place.Run(1f);
        (skis, skier) = (place.Scene.GetItemById("skischoolskis")!, place.Scene.GetItemById("character7")!);
        // The run is compared by its item data because the variable still refers to the object
        // from before entering.
        Assert.Equal((run.itemData, skis, 0f), (skis.parentItem?.itemData, skier.parentItem, skis.GetLocalRotation()));
        Assert.Equal(0, Vector2.Distance(new(24, 1), skis.GetPosition().XY), 0.01f);
        Assert.Equal(Leg.State.LeftLiftUpA, ((CharacterItem)skier).GetLeftLeg()!.state);
    }

    [Fact]
    public void All_who_ski_down_are_seen_at_the_end_also_when_the_player_has_left_meanwhile()
    {
        // ToList makes the skis be added exactly once. A lazy query would add new pairs each time
        // it is gone through, in the loop and again in the final check.
        var team = new[] { "character7", "character4", "character23" }.Select((id, i) => (Id: id, Skis: place.Add("skischoolskis", x: 3 + 4 * i, y: 0.3f))).ToList();
        AddRun(2, x: -8);
        foreach (var (id, skis) in team)
        {
            var skier = place.Add(id, skis.GetPosition().X, y: 0.8f);
            skier.DropDown(skier.GetPosition().XY);
            place.Run(1f);
            skis.SetPosition(2, 3.5f);
            skis.DropDown(new(2, 3.5f));
            Assert.Same(skis, skier.parentItem);
            // The other two are still under way when the player leaves.
            place.Run(id == team[0].Id ? 12f : 1f);
        }
        place.Enter(TestPlace.BareRoom);
        place.Run(2f);
        // The camera moves to the end of the run at x 24, and one frame passes, before it is asked
        // how much of each skier can be seen.
        CameraManager.Instance.SetPositionX(24);
        place.Run(1);
        Assert.All(team, one => Assert.InRange(Sight.ReachOf(place.Scene.GetItemById(one.Id)!), 0.3f, 1));
    }

    /// <summary>In mid-jump there is nothing below to land on but the ground.</summary>
    [Fact]
    public void A_tap_on_the_skis_ends_no_jump_and_a_finger_that_travels_takes_them_off()
    {
        var (run, skis, skier) = (AddRun(2, x: -8), place.Add("skischoolskis", x: 12, y: 0.3f), place.Add("character7", x: 15));
        skier.SetPosition(12, 0.8f);
        skier.DropDown(new(12, 0.8f));
        place.Run(1f);
        skis.SetPosition(2, 3.5f);
        skis.DropDown(new(2, 3.5f));
        // Runs until the skis are 17 along the run, and the next check confirms that they are more
        // than 4 above its base, so the tap happens in the air.
        for (var frame = 0; frame < 600 && skis.GetPosition().X < 9; frame++) place.Run(1);
        Assert.True(skis.GetPosition().Y > 5);
        // Press and release at one spot must leave the ride going. The press below differs only in
        // that the finger then travels.
        place.Tap(ItemTouchPoint.Of(skis)!.Value);
        Assert.Equal(BaseItem.MoveAnimType.Ski, skis.moveAnimType);

        place.Press(ItemTouchPoint.Of(skis)!.Value);
        place.Run(1);
        place.Move(new Vector2(5, 6));
        place.Run(0.5f);
        // The skis leave the run but keep their skier, so the two are dragged together.
        Assert.Equal((true, null, skis), (skis.isDrag, skis.parentItem, skier.parentItem));
        Assert.Empty(run.childItems);
    }

    /// <summary>
    /// Each of the three pairs has 12 seconds to finish before the next starts, so they gather at
    /// the same end. A pair counts as hidden if no point is left where a finger could touch it.
    /// </summary>
    [Fact]
    public void Skis_without_a_skier_hide_no_others_at_the_end()
    {
        AddRun(2, x: -8);
        List<BaseItem> pairs = [.. new[] { "skischoolskis", "skischoolskishare", "skischoolskispenguin" }.Select((id, i) => place.Add(id, x: 3 + 4 * i, y: 0.3f))];
        foreach (var skis in pairs)
        {
            skis.SetPosition(2, 3.5f);
            skis.DropDown(new(2, 3.5f));
            place.Run(12f);
        }
        CameraManager.Instance.SetPositionX(24);
        place.Run(1);
        Assert.All(pairs, static skis => Assert.NotNull(ItemTouchPoint.Of(skis)));
    }

    /// <summary>The ramp begins beyond the end of its place, where no finger gets. In older towns some had stepped aside to there.</summary>
    [Fact]
    public void In_a_crowd_at_the_top_nobody_steps_out_of_the_place_and_whoever_once_did_comes_back()
    {
        place.Enter(80);
        var ramp = place.Scene.GetItemById("skateparkrun");
        List<BaseItem> people = [.. Enumerable.Range(1, 9).Select(number => place.Add($"character{number}", x: 10))];
        foreach (var person in people)
        {
            // All nine are dropped on the same point close to the left end, which forces those who
            // find no room to step aside.
            person.SetPosition(1, 5);
            person.DropDown(person.GetPosition().XY);
            place.Run(1f);
        }
        Assert.All(people, static person => Assert.True(person.GetPosition().X >= 0));
        var lost = people.First(person => person.parentItem == ramp);
        lost.SetPositionX(-1);
        // The position of -1 has to be written to the saved data, because entering the place
        // rebuilds the person from there.
        lost.ResetArchiveDataPosition();
        place.Enter(80);
        Assert.InRange(place.Scene.GetItem(lost.archiveData.index)!.GetPosition().X, 0, 2);
    }

    /// <summary>
    /// One condition is missing in each row: a block on a known profile, then skis on profile 7.
    /// Both things stay at x 6 on the run, and only the unknown profile logs a warning.
    /// </summary>
    [Theory]
    [InlineData(2, "block")]
    [InlineData(7, "skischoolskis")]
    public void Only_skis_start_and_only_on_a_known_profile(int profile, string id)
    {
        var (run, thing) = (AddRun(profile, x: 2), place.Add(id, x: 6, y: 5));
        thing.DropDown(new(6, 5));
        place.Run(2f);
        Assert.Equal((run, true), (thing.parentItem, thing.IsStatic()));
        Assert.Equal(6, thing.GetPosition().X, 0.01f);
        Assert.Equal(profile == 7 ? 1 : 0, place.Logged.Count(line => line.Level >= LogLevel.Warning));
    }
}
