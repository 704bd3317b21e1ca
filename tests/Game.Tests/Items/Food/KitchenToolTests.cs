/*
 * Checks the knife and board, the dish and the dish washer. Chops are counted by their sound, and
 * the halves are found by their own ids. PutOn lays things on a board or dish and waits for them
 * to settle, which has to be done before the knife comes near.
 */
namespace Brambletown.Game.Tests;

public sealed class KitchenToolTests : Meal
{
    BaseItem PutOn(BaseItem below, string id, float dx = 0)
    {
        // Dropped half a unit above the thing below, dx to the side, with a second to come to
        // rest.
        var item = place.Add(id, x: 2);
        place.Drop(item, below.GetPosition().X + dx, below.GetPosition().Y + 0.5f);
        place.Run(seconds: 1);
        return item;
    }

    [Fact]
    public void A_knife_chops_one_food_in_each_rock_the_frontmost_first()
    {
        var board = place.Add("fruitshopboard", x: 8);
        PutOn(board, "kiwi", -0.5f);
        PutOn(board, "orange");
        PutOn(board, "strawberry", 0.5f);
        var knife = place.Add("fruitshopknife", x: 3);
        HoldAt(knife, MiddleOf(board));
        // One second is enough for the first chop: the orange is halved and stays on the board,
        // while the kiwi is still whole.
        place.Run(seconds: 1);
        Assert.Equal((board, null), (Find("orangehalf")?.parentItem, Find("kiwihalf")));
        // Time for the second chop. The count of 2 shows one food per chop, and the blade must end
        // at angle 0.
        place.Run(seconds: 6);
        LetGo();
        Assert.Equal((board, 2), (Find("kiwihalf")?.parentItem, place.TimesHeard("sound_explode")));
        Assert.Equal(0, knife.model!.Find("RotatePoint")!.LocalRotation);
    }

    /// <summary>
    /// Two foods lie ready, so a second chop on letting go would be counted.
    /// </summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.8f)]
    public void A_knife_has_chopped_once_whether_it_is_let_go_over_the_board_at_once_or_after_that(float seconds)
    {
        var (board, knife) = (place.Add("fruitshopboard", x: 8), place.Add("fruitshopknife", x: 3));
        PutOn(board, "kiwi", -0.4f);
        PutOn(board, "orange", 0.4f);
        HoldAt(knife, new(3, 6));
        MoveTo(MiddleOf(board), seconds);
        LetGo();
        Assert.Equal(1, place.TimesHeard("sound_explode"));
    }

    [Fact]
    public void A_knife_in_a_hand_chops_once_each_time_it_is_brought_to_the_board()
    {
        var (board, person, knife) = (place.Add("fruitshopboard", x: 12, y: 2), place.Add("character7", x: 6), place.Add("fruitshopknife", x: 4));
        PutOn(board, "kiwi", -0.4f);
        PutOn(board, "orange", 0.4f);
        // The knife hangs in the hand, so from here on it moves when the person is moved.
        place.Give(knife, SlotOf(person, ItemComponentTrigger.Type.LeftHand));
        for (var chops = 1; chops <= 2; chops++)
        {
            HoldAt(person, new(6, 3));
            // Shifts the person by the distance from knife to board. With the knife at (5, 3) and
            // the board at (12, 2) that is (7, -1), so the person goes to (13, 2). It is measured
            // after HoldAt, which has moved the knife. Four seconds over the board may still give
            // just one chop.
            MoveTo(new Vector2(6, 3) + MiddleOf(board) - MiddleOf(knife), seconds: 4);
            Assert.Equal(chops, place.TimesHeard("sound_explode"));
            LetGo();
        }
    }

    /// <summary>
    /// Food goes with food, but a dish and a food refuse each other in either order.
    /// </summary>
    [Theory]
    [InlineData("cafedishcocoa", "orange", false)]
    [InlineData("orange", "cafedishcocoa", false)]
    [InlineData("orange", "lemon", true)]
    public void A_dish_carries_food_or_a_dish(string first, string second, bool takesBoth)
    {
        var dish = place.Add("cafedish", x: 8);
        Assert.Same(dish, PutOn(dish, first).parentItem);
        Assert.Equal(takesBoth, dish.CanPlaceOnPlatform(place.Add(second, x: 4)));
    }

    [Fact]
    public void A_dish_washer_sparkles_when_it_has_opened_and_not_when_it_has_shut()
    {
        place.Scene.SetBehaviour<DishWasherItem>("fridge");
        var washer = place.Add<DishWasherItem>("fridge", x: 8);
        // Here i is also the expected count: 0 right after opening begins, 1 two seconds later,
        // and still 1 before and after shutting.
        for (var i = 0; i < 2; i++)
        {
            washer.ChangeState();
            Assert.Equal(i, place.TimesHeard("sound_blink"));
            place.Run(seconds: 2);
            Assert.Equal(1, place.TimesHeard("sound_blink"));
        }
    }
}
