/*
 * Sends riders down slides and checks how far they get, how long it takes and whether they remain
 * attached. The path and direction come from a text in the shared item data, so AddSlide writes it
 * before it adds the slide. Ride attaches a block directly at a chosen point and measures the
 * whole trip, while the tests of behaviour drop riders from above as a player would. A ride has a
 * waiting phase before the sliding phase, and both have to be over before a result is read.
 */
namespace Brambletown.Game.Tests;

public sealed class SlideTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The text is a path number and a direction, such as "3,left". It replaces the one in the
    /// shared data, so a test can add slides with different paths one after the other.
    /// </summary>
    SlideItem AddSlide(string scriptParams)
    {
        SceneModel.Instance.GetItemData("playgroundslide")!.scriptParams = scriptParams;
        return place.Add<SlideItem>("playgroundslide", x: 8, y: 1.5f);
    }

    /// <summary>Puts a block on the slide at that point, seen from its end, and runs until the ride is over.</summary>
    (BaseItem Rider, Vector2 Way, float Seconds) Ride(SlideItem slide, Vector2 from)
    {
        // Offsets are measured from the slide's EndPoint, so (-3, 1) means three to the left of
        // the end and one above it.
        var start = slide.model!.Find("EndPoint")!.Position.XY + from;
        var rider = place.Add("block", start.X, start.Y);
        // The rider is attached without moving it to a place of the slide's choosing, because the
        // distance and time are only meaningful from this exact start.
        slide.AttachItem(rider, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, -1);
        var seconds = 0f;
        // Waiting counts as part of the ride, or the loop would stop before the rider has moved.
        // The frame time is added after each frame, and five seconds is the limit for a ride that
        // doesn't end.
        for (; seconds < 5 && (rider.IsWaitSlide || rider.moveAnimType == BaseItem.MoveAnimType.Slide); seconds += Clock.FrameTime) place.Run(1);
        return (rider, rider.GetPosition().XY - start, seconds);
    }

    /// <summary>
    /// Across is the way covered, not the final place. For "3,left" the rider starts 3 to the right
    /// of the end and moves by -2.368, so it stops 0.632 to the right of it. The last column tells
    /// whether the slide still holds the rider afterwards.
    /// </summary>
    [Theory]
    [InlineData("1,right", -3, 1, 1, 1, true)]
    [InlineData("2,right", -3, 2.5f, 0.5f, 0.913f, true)]
    [InlineData("3,left", 3, 2, -2.368f, 1.088f, true)]
    [InlineData("4,right", -3, 0.8f, 3, 0.866f, true)]
    [InlineData("5,right", -3, 1.25f, 0.5f, 1.581f, false)]
    [InlineData("6,right", -3, 2.5f, 0.5f, 0.913f, true)]
    [InlineData("7,left", 4, 3.2f, -4, 1, true)]
    [InlineData("8,right", -3, 1.5f, 3, 1, true)]
    [InlineData("9,right", -3, 2.56f, 2, 1, true)]
    [InlineData("10,right", -3, 2.932f, 2, 1, true)]
    [InlineData("11,right", -3, 1, 2.58f, 1.136f, true)]
    [InlineData("12,right", -3, 3, 0.487f, 0.78f, true)]
    [InlineData("13,right", -3, 1, 0, 1, true)]
    [InlineData("14,right", -2, 3, 2, 1, false)]
    [InlineData("15,right", -3, 0.2f, 1, 0.707f, true)]
    [InlineData("16,right", -2.7f, 2, 0, 1, false)]
    [InlineData("16,right", -3.5f, 2, -0.367f, 1, false)]
    [InlineData("17,left", -3, 3.2f, -1.651f, 1.366f, false)]
    public void Each_path_has_its_way_and_its_time(string scriptParams, float x, float height, float across, float seconds, bool stays)
    {
        var slide = AddSlide(scriptParams);
        var ride = Ride(slide, new(x, height));
        Assert.Equal(across, ride.Way.X, 0.12f);
        Assert.Equal(seconds, ride.Seconds, 0.06f);
        Assert.Equal(stays, ride.Rider.parentItem == slide);
    }

    [Fact]
    public void One_that_was_turned_round_leads_to_its_end_too()
    {
        var (slide, child) = (place.Add("slide", x: 10), place.Add("character23", x: 3));
        slide.FlipHorizontal(turnToFront: false);
        // The end is read only after the flip, since turning the slide moves that point to the
        // other side.
        var end = slide.model!.Find("EndPoint")!.Position.XY;
        place.Drop(child, 11, 6);
        place.Run(3f);
        Assert.Same(slide, child.parentItem);
        Assert.Equal(0, Vector2.Distance(end, child.GetPosition().XY), 0.1f);
    }

    [Fact]
    public void Whoever_starts_below_the_end_arrives_at_once_on_every_path()
    {
        for (var path = 1; path <= 17; path++)
        {
            // Starting 0.01 below the end leaves no drop to slide down, which could upset a
            // calculation based on height. Each path must finish in under 0.1 seconds and move
            // less than 0.05.
            var ride = Ride(AddSlide($"{path},right"), new(0, -0.01f));
            Assert.True(ride.Way.Length() < 0.05f && ride.Seconds < 0.1f, $"path {path}: {ride.Way} in {ride.Seconds} s");
        }
    }

    [Fact]
    public void At_its_foot_they_stay_where_they_are_however_often_the_place_is_entered()
    {
        var (slide, rider) = (place.Add("slide", x: 10), place.Add("block", x: 3));
        place.Drop(rider, slide.GetPosition().X, 6);
        place.Run(3f);
        Assert.Same(slide, rider.parentItem);
        var end = rider.GetPosition().XY;
        for (var visit = 0; visit < 5; visit++)
        {
            // Reload returns the rider of the newly entered place, so the variable must be
            // replaced for the next visit.
            rider = place.Reload(rider);
            place.Run(0.2f);
        }
        // The comparison is exact, so even a tiny shift on each visit would show after five.
        Assert.Equal(end, rider.GetPosition().XY);
    }

    /// <summary>
    /// The first text lacks a direction and the second names a path above 17, the highest that has
    /// rows here. Either way the rider ends at the slide's own x of 8, and one warning is logged.
    /// </summary>
    [Theory]
    [InlineData("3")]
    [InlineData("18,left")]
    public void A_slide_without_a_path_starts_nobody(string scriptParams)
    {
        var (rider, _, _) = Ride(AddSlide(scriptParams), new(-3, 2));
        place.Run(1f);
        Assert.Equal(8, rider.GetPosition().X, 0.01f);
        Assert.Single(place.Logged, line => line.Level >= LogLevel.Warning);
    }

    [Fact]
    public void A_narrow_slide_refuses_what_is_wider()
    {
        // Keys and values are parallel lists, and both are set on the row before the slide is
        // added.
        var row = SceneModel.Instance.GetItemData("playgroundslide")!;
        (row.parmsKey, row.parmsVal) = (["lw"], ["1.5"]);
        var slide = AddSlide("7,right");
        Assert.Equal((true, false), (slide.CanPlaceItem(place.Add("block", x: 2)), slide.CanPlaceItem(place.Add("surfboard", x: 2))));
    }

    [Fact]
    public void Somebody_cheers_all_the_way_down_until_they_are_taken_off()
    {
        var (slide, child) = (AddSlide("7,right"), place.Add<CharacterItem>("character7", x: 2));
        place.Drop(child, 7.4f, 5);
        // Two seconds are enough to reach the end at (11, 1.84), and the hands are still up there.
        // They go down only once the child is dropped elsewhere and no longer belongs to the
        // slide.
        place.Run(2f);
        Assert.Equal((slide, Hand.State.LiftUp), (child.parentItem, child.GetLeftHand()!.state));
        Assert.Equal(0, Vector2.Distance(new(11, 1.84f), child.GetPosition().XY), 0.01f);
        place.Drop(child, 15, 1);
        place.Run(1f);
        Assert.Equal((null, Hand.State.Default), (child.parentItem, child.GetLeftHand()!.state));
    }

    [Fact]
    public void The_next_one_pushes_whoever_is_still_at_the_end_off_the_slide()
    {
        var slide = AddSlide("7,right");
        BaseItem[] riders = [.. new[] { "character7", "character23", "character3" }.Select((id, i) => place.Add(id, x: 1 + i))];
        foreach (var rider in riders)
        {
            place.Drop(rider, 7.4f, 5);
            // Each rider reaches the end before the next is dropped, so every newcomer meets one
            // who is at rest there.
            place.Run(2f);
        }
        Assert.Equal([null, null, slide], riders.Select(rider => rider.parentItem));
        // Leaving out the last rider still covers each pair, because each of the others is
        // compared with all three except itself. The lower limit of 0.5 shows that they don't lie
        // on one heap.
        Assert.All(riders.SkipLast(1), rider => Assert.All(riders.Where(other => other != rider), other =>
            Assert.InRange(MathF.Abs(other.GetPosition().X - rider.GetPosition().X), 0.5f, 5)));
    }
}
