/*
 * Seats characters on chairs, couches and loungers, and checks poses, heights, movements and
 * sounds, often again after a save. Seat drops a character over the sit point and makes sure it
 * was taken, and Swing samples a value over two seconds to tell movement from rest. Reloaded gives
 * new items, so the tests go on with its result or look the item up again. Height is that of the
 * chair's model within the item, not its place in the room.
 */
namespace Brambletown.Game.Tests;

public sealed class SeatTests : FurnitureTests
{
    static float Height(BaseItem seat) => seat.model!.LocalPosition.Y;

    BaseItem Seat(string who, BaseItem seat)
    {
        // The drop is aimed slightly below the sit point. The check that follows makes a failed
        // sitting stop the test here, before a later check could mislead.
        var sitter = DropOver(seat, "SitPoint", who, above: -0.1f);
        Assert.Equal((seat, BaseItem.AttachType.Sit), (sitter.parentItem, sitter.attachType));
        return sitter;
    }

    /// <summary>How far apart its lowest and its highest value are in two seconds.</summary>
    float Swing(Func<float> value)
    {
        var seen = new List<float>();
        // 40 steps of 0.05 seconds make two seconds. A movement must reach both its ends within
        // that time to show its full range, and the time has passed for the rest of the test as
        // well.
        for (var i = 0; i < 40; i++)
        {
            place.Run(seconds: 0.05f);
            seen.Add(value());
        }
        return seen.Max() - seen.Min();
    }

    [Theory]
    [InlineData("1", CharacterAnimator.AnimName.SitRightA, -40)]
    [InlineData("2", CharacterAnimator.AnimName.SitLeftA, -16)]
    [InlineData("12", CharacterAnimator.AnimName.Sit, 0)]
    public void The_couch_leans_people_back_also_after_loading(string parameter, CharacterAnimator.AnimName pose, int angle)
    {
        // The row has to be changed before the couch is added and loaded, as both read their pose
        // from it.
        Row("theatreswooningcouch").scriptParams = parameter;
        var sitter = Reloaded(Seat(Adult, place.Add("theatreswooningcouch", x: 8)));
        // The remainder brings a turn into the range from -180 to 180, so a rotation of 320 reads
        // as -40 and 344 as -16.
        Assert.Equal((pose, angle), (sitter.parentItem!.GetSitAnimName(), MathF.Round(MathF.IEEERemainder(sitter.GetRotation(), 360))));
    }

    [Fact]
    public void The_cinema_seat_bobs_while_it_is_taken_and_then_comes_to_rest()
    {
        var seat = place.Add("cinemashakeseat", x: 8);
        Seat(Kid, seat);
        seat = Reloaded(seat);
        Assert.InRange(Swing(() => Height(seat)), 0.15f, 0.161f);
        TakeAway(seat.childItems[0]);
        // Height is read before Swing runs its two seconds, so the seat must be at rest at once
        // when it is left, and stay so.
        Assert.Equal((0, 0), (Height(seat), Swing(() => Height(seat))));
    }

    [Theory]
    [InlineData("hairdresserchair", Adult, 0.4f)]
    [InlineData("dentistchair", Kid, 0.48f)]
    [InlineData("dentistchair", Adult, 0)]
    public void A_lift_chair_waits_for_the_landing_stays_up_over_a_save_and_sinks_when_left(string id, string who, float up)
    {
        var chair = place.Add(id, x: 8);
        // A duck on the seat keeps the chair from rising: with it there, the sitter is not static
        // and the height is still 0. Taking it away lets the landing finish.
        var duck = DropOver(chair, "SitPoint", "rubberduck", above: 0.2f);
        Assert.Equal(chair, duck.parentItem);
        var sitter = Seat(who, chair);
        place.Run(2);
        Assert.Equal((false, 0), (sitter.IsStatic(), Height(chair)));
        place.Run(seconds: 2f);
        TakeAway(duck);
        Assert.Equal(up, Height(chair), 0.001f);
        chair = Reloaded(chair);
        Assert.Equal(up, Height(chair), 0.001f);
        // The sitter is taken from the loaded chair's children, because the one seated earlier
        // belongs to the room before the load.
        TakeAway(chair.childItems[0]);
        Assert.Equal(0, Height(chair));
    }

    /// <summary>The chair is older than what it stands on, so it is taken there when its sitter has raised it.</summary>
    [Fact]
    public void A_lift_chair_on_a_platform_is_up_after_loading_too()
    {
        var chair = place.Add("dentistchair", x: 8);
        Seat(Kid, chair);
        // The plank is added after the chair has its sitter, and takes the chair with the sitter
        // on it. On loading, the chair therefore depends on an item that was created later than
        // itself.
        Assert.True(place.Add("plank", x: 8).AttachItem(chair, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        Assert.Equal(0.48f, Height(Reloaded(chair)), 0.001f);
    }

    [Fact]
    public void With_five_numbers_it_floats_only_while_it_is_up()
    {
        Row("hairdresserchair").scriptParams = "0,0.4,1,0.1,4";
        var chair = place.Add("hairdresserchair", x: 8);
        var sitter = Seat(Kid, chair);
        place.Run(seconds: 2f);
        // Raised, it moves through a range of about 0.2; once the sitter has gone, it lies still
        // at 0.
        Assert.InRange(Swing(() => Height(chair)), 0.19f, 0.201f);
        TakeAway(sitter);
        Assert.Equal((0, 0), (Height(chair), Swing(() => Height(chair))));
    }

    [Fact]
    public void The_hood_chairs_cushion_rises_for_a_child_and_stays_until_a_grown_up_comes()
    {
        var chair = place.Add("hairdresserhoodchair", x: 8);
        // The child is taken away again before the check, so 1.33 shows that the cushion stays up
        // on an empty chair. Only the adult brings it down to 0.9.
        TakeAway(Seat(Kid, chair));
        Assert.Equal(1.33f, chair.GetSitPoint().LocalPosition.Y, 0.001f);
        Seat(Adult, chair);
        Assert.Equal(0.9f, chair.GetSitPoint().LocalPosition.Y, 0.001f);
    }

    [Fact]
    public void The_whirlpool_splashes_once_and_not_at_loading()
    {
        Reloaded(Seat(Kid, place.Add("swimmingpoolwhirlpool", x: 8)));
        place.Run(seconds: 1f);
        // The one splash is that of sitting down before the save. A second would mean that loading
        // had played it again.
        Assert.Equal(1, place.TimesHeard(AudioConst.FALL_INTO_WATER_1));
    }

    [Fact]
    public void The_octopus_goes_through_its_modes_keeps_them_and_ends_where_it_stood()
    {
        var chair = place.Add<MassageChairItem>("swimmingpoolmassagechair", x: 8);
        // Five taps go through modes 1 to 5 and the sixth comes back to 0. Each row holds the
        // speeds expected of the upper and the lower spine in that mode.
        foreach (var (mode, up, down) in new[] { (1, 0.6f, 0), (2, 0, 0.6f), (3, 0.6f, 0.6f), (4, 0.8f, 0.8f), (5, 1, 1), (0, 0f, 0f) })
        {
            place.Tap(chair);
            // Reloaded in the middle of the round, so the checks of mode 4 look at a restored
            // chair and the next tap has to go on to 5 from there.
            if (mode == 4) chair = Reloaded(chair);
            Assert.Equal(mode >= 3, Swing(() => Height(chair)) > 0);
            // The saved state is the mode plus 10: mode 4 is kept as 14, and switched off is 10
            // rather than 0.
            Assert.Equal((mode + 10, up, down), (chair.archiveData.state, Speed("SpineUp"), Speed("SpineDown")));
            // Single throws unless exactly one lamp is lit, so a lamp left on from the mode before
            // fails here too.
            Assert.Equal(($"{mode}", mode != 0), (Part(chair, "Btn").Children.Single(lamp => lamp.Active).Name, chair.audioPlayer != null));
        }
        // Switched off, the chair must be back where it stood, not stopped somewhere in its swing.
        Assert.Equal(Vector2.Zero, chair.model!.LocalPosition.XY);

        float Speed(string spine) => Part(chair, spine).GetComponent<SkeletalAnimation>()!.State!.GetCurrent(0)!.TimeScale;
    }

    [Fact]
    public void The_hippo_buzzes_only_when_it_is_on_and_taken()
    {
        var (chair, button) = (place.Add("swimmingpoolhippochair", x: 8), place.Add("swimmingpoolhippobutton", x: 11, y: 4));
        place.Tap(button);
        // Seen runs two seconds each time it is called, because it measures a swing. Here the
        // button is on but nobody sits, so there is neither sound nor movement.
        Assert.Equal(("Front/Eye/Close", false, false), Seen());
        Seat(Adult, chair);
        chair = Reloaded(chair);
        Assert.Equal(("Front/Eye Front/Eye/Close", true, true), Seen());
        // The load replaced the button as well, so it is looked up again instead of using the
        // first reference.
        place.Tap(place.Scene.GetItemById("swimmingpoolhippobutton")!);
        Assert.Equal(("Front/Eye Front/Eye/Open", false, false), Seen());
        Assert.Equal(Vector2.Zero, Part(chair, "Chair").LocalPosition.XY);

        (string, bool, bool) Seen() => (
            Shown(chair, "Front/Eye", "Front/Eye/Open", "Front/Eye/Close"), chair.audioPlayer != null, Swing(() => Part(chair, "Chair").LocalPosition.X) > 0);
    }

    [Fact]
    public void A_folding_chair_folds_only_in_its_rack_which_refuses_it_with_a_sitter()
    {
        var (chair, rack) = (AddAs<FlodingChairItem>("barefoldingchair", x: 4), AddAs<FlodingChairBoxItem>("barechairrack", x: 8));
        var kid = place.Add(Kid, x: 17);
        place.Add("tablelong", x: 12);
        place.Drop(chair, 12, 2.5f);
        // On a table the chair stays open, so it is the rack that folds it and not just being
        // placed on something.
        Assert.Equal(("tablelong", "Open"), (chair.parentItem?.itemData.id, Shown(chair, "Open", "Close")));
        place.Run(seconds: 1f);
        place.Drop(chair, 8, 2);
        Assert.Equal((rack, "Close", 0.2f, false), (chair.parentItem, Shown(chair, "Open", "Close"), chair.GetWidth(), chair.CanSit(kid)));
        TakeAway(chair);
        Seat(Adult, chair);
        // The same rack took this chair when it was empty; with an adult on it, it refuses.
        Assert.False(rack.CanPlaceItem(chair));
    }
}
