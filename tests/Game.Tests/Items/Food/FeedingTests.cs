/*
 * Brings food to a person's mouth and checks when a bite happens, what is left of the food and
 * what loading restores. A vessel is emptied but stays, a cake goes through numbered states, and a
 * sausage is gone once it is eaten. Bites are counted by their sound over the whole test, so the
 * expected numbers add up from one part to the next.
 */
namespace Brambletown.Game.Tests;

public sealed class FeedingTests : Meal
{
    readonly CharacterItem person;

    /// <summary>
    /// The test framework makes a new object for each case, so the person is fresh and the count of
    /// bites starts at zero.
    /// </summary>
    public FeedingTests() => person = place.Add<CharacterItem>("character7", x: 8);

    int Bites => place.TimesHeard("sound_eat");

    [Theory]
    [InlineData("cakeshopmacarons", "Full", true)]
    [InlineData("sweetshoppudding", "Food", true)]
    [InlineData("sweetshopbeans", "Food", true)]
    [InlineData("cinemapopcorncup", "Popcorn", false)]
    public void A_vessel_feeds_once_after_a_second_or_when_it_is_let_go(string id, string food, bool refills)
    {
        var (held, dropped) = (place.Add(id, x: 3), place.Add(id, x: 13));
        // A popcorn cup has to be filled first; the other vessels have their food from the start.
        foreach (var cup in new[] { held, dropped }.OfType<PopcornCupItem>()) cup.SetState(PopcornCupItem.State.Full);
        HoldAt(held, MouthOf(person));
        Assert.True(IsMouthOpen(person));
        // Taken away before the second is over: the mouth has opened, but nothing was eaten.
        MoveTo(new(3, 3), seconds: 2);
        Assert.Equal((0, false), (Bites, IsMouthOpen(person)));
        // Five seconds would be time for several bites, but the vessel has food for just one.
        MoveTo(MouthOf(person), seconds: 5);
        Assert.Equal((1, false, false), (Bites, Shows(held, food), IsMouthOpen(person)));
        MoveTo(new(3, 3));
        LetGo();

        // Letting go at the mouth feeds at once, without the second of waiting. The vessel then
        // falls and isn't left hanging on the person.
        HoldAt(dropped, MouthOf(person));
        LetGo();
        Assert.Equal((2, false, null), (Bites, Shows(dropped, food), dropped.parentItem));
        Assert.True(dropped.GetPosition().Y <= person.GetPosition().Y);
        Assert.Equal(refills, Shows(Reload(held), food));
    }

    [Fact]
    public void Vessels_that_have_fed_somebody_one_after_the_other_lie_side_by_side()
    {
        place.Add("tablelong", x: 4);
        var vessels = new List<BaseItem>();
        for (var i = 0; i < 3; i++)
        {
            // All three start from the same spot and are let go at the same mouth, so they would
            // end up on top of each other if nothing moved them apart.
            var vessel = place.Add("sweetshopbeans", x: 4, y: 6);
            vessel.DropDown(new(4, 6));
            place.Run(seconds: 1f);
            HoldAt(vessel, MouthOf(person));
            LetGo();
            place.Run(seconds: 1f);
            vessels.Add(vessel);
        }
        Assert.Equal(vessels.Count, Bites);
        Assert.All(vessels, static vessel => Assert.True(Sight.ReachOf(vessel) > 0.2f));
    }

    [Fact]
    public void A_tap_opens_a_box_and_an_empty_one_stays_empty()
    {
        var box = place.Add<FoodBoxItem>("cakeshopmacarons", x: 3);
        place.Tap(box);
        Assert.Equal((true, false, 0.8f), (Shows(box, "Open"), Shows(box, "Full"), box.coll!.Size.Y));
        // Sets the state by hand, so that the tap meets an empty box and must not turn it back
        // into an open or a full one.
        box.SetBoxState(FoodBoxItem.BoxState.Empty);
        place.Tap(box);
        Assert.True(Shows(box, "Empty"));
    }

    [Fact]
    public void A_pudding_glass_takes_juice_only_when_it_is_eaten_empty()
    {
        var glass = place.Add<FoodCupItem>("sweetshoppudding", x: 3);
        var spout = place.Add("fruitshopjug", x: 14).model!.Find("WaterOutlet")!.Position.XY;
        // While the pudding is still in it, the glass must take nothing even right under the
        // spout.
        HoldAt(glass, spout);
        Assert.Equal(0, glass.fillAmount);
        MoveTo(MouthOf(person), seconds: 2);
        MoveTo(spout, seconds: 3);
        Assert.Equal((true, true), (glass.isFull(), Shows(glass, "WaterFill")));
    }

    [Fact]
    public void A_cake_goes_in_three_bites_two_seconds_apart_and_is_whole_again_once_it_was_eaten()
    {
        var cake = place.Add<MultiStateFoodItem>("cakeshopslice", x: 3);
        HoldAt(cake, MouthOf(person));
        place.Run(seconds: 1);
        // It starts in state 1, and the bites lead to 2, 3 and 0. The last 0 shows that nothing
        // more happens at the mouth. The second that was waited before puts each look between two
        // bites.
        foreach (var state in new[] { 2, 3, 0, 0 })
        {
            Assert.Equal((state, true), (cake.curStateIdx, Shows(cake, $"state{state}")));
            place.Run(seconds: 2);
        }
        LetGo();
        cake = Reload(cake);
        Assert.Equal((3, 1), (Bites, cake.curStateIdx));
        // Only a cake that was eaten up comes back whole; one with a bite taken out is loaded as
        // it was.
        cake.SetFoodState(2);
        Assert.Equal(2, Reload(cake).curStateIdx);
    }

    [Fact]
    public void Food_that_another_finger_puts_on_the_fork_can_be_eaten_from_it_at_once()
    {
        var (fork, sausage) = (place.Add("bbqfork", x: 3), place.Add("sausage", x: 5));
        HoldAt(fork, new(4, 4));
        var tip = fork.model!.Find("Platform/Point")!.Position;
        // The first finger still holds the fork, so the food has to be taken on by an item that is
        // itself being dragged.
        place.Drop(sausage, tip.X, tip.Y + 0.1f, finger: 1);
        Assert.Same(fork, sausage.parentItem);
        var finger = new Vector2(4, 4);
        // Moves the finger by what still separates the sausage from the mouth, and does so twice,
        // as the sausage may shift while the fork moves.
        for (var i = 0; i < 2; i++) MoveTo(finger += MouthOf(person) - MiddleOf(sausage), seconds: 1);
        LetGo();
        Assert.Equal((1, null), (Bites, Find("sausage")));
    }

    [Fact]
    public void A_fork_takes_only_food_and_brings_it_to_a_mouth()
    {
        var (fork, sausage) = (place.Add("bbqfork", x: 3), place.Add("sausage", x: 5));
        Assert.False(fork.CanPlaceItem(place.Add("block", x: 14)));
        var tip = fork.model!.Find("Platform/Point")!.Position;
        place.Drop(sausage, tip.X, tip.Y + 0.1f);
        place.Run(seconds: 1);
        Assert.Same(fork, sausage.parentItem);

        // Where the fork has to be for the sausage to meet the mouth. If the sausage sat 1 to the
        // right of the fork and 2 above it, the fork would go 1 to the left of the mouth and 2
        // below it.
        var atMouth = MouthOf(person) - (MiddleOf(sausage) - fork.GetPosition().XY);
        HoldAt(fork, atMouth);
        MoveTo(new(3, 2));
        LetGo();
        // The fork left before a bite was due. The sausage must not count as dragged itself,
        // though it moved with the fork.
        Assert.Equal((0, false), (Bites, sausage.isDrag));
        HoldAt(fork, atMouth);
        LetGo();
        Assert.Equal((1, null, null), (Bites, Find("sausage"), fork.parentItem));
    }
}
