/*
 * Works machines that hand out food: an oven with a cover, a dessert machine with a separate
 * lever, and a noodle machine with a counter. The tests tap, let time pass and then look at the
 * child items, the moving parts and the sounds heard since the test began. Reload gives back a new
 * object, so the variable has to be set again after it.
 */
namespace Brambletown.Game.Tests;

public class ButtonMachineTests : Meal
{
    [Fact]
    public void A_biscuit_can_be_taken_once_the_cover_is_open_and_must_be_before_the_next()
    {
        var oven = place.Add<CookieMachineAItem>("cakeshopcookieoven", x: 8);
        place.Tap(oven);
        place.Run(seconds: 2);
        Assert.Equal("sound_grilling", Hums(oven));
        Assert.NotNull(oven.model!.Find("Front/Cover"));
        place.Tap(oven);
        // Goes frame by frame, at most 300, to catch the biscuit as soon as it is there and can't
        // be taken yet. A plain whole number given to Run counts frames, not seconds.
        for (var frames = 0; frames < 300 && oven.childItems.Count == 0; frames++) place.Run(1);
        var biscuit = Assert.Single(oven.childItems);
        Assert.False(biscuit.coll!.Enabled);

        place.Run(seconds: 1.2f);
        Assert.True(biscuit.coll.Enabled && !Shows(oven, "Light") && Shows(oven, "Cover"));
        Assert.Null(Hums(oven));
        // The count covers the whole test: one error for the tap during the grilling, one for this
        // touch while the biscuit still lies inside.
        oven.QuicklyTouch(null);
        Assert.Equal(2, place.TimesHeard("sound_error"));

        // The biscuit is still in the oven after loading; only when it has been taken out does a
        // tap start the next round.
        oven = Reload(oven);
        place.Drop(oven.childItems.Single(), 13, 1);
        place.Tap(oven);
        Assert.Equal(CookieMachineAItem.AnimStage.A, oven.animStage);
    }

    [Fact]
    public void The_lever_dips_and_a_dessert_falls_through_the_machine_up_to_the_limit()
    {
        var (machine, lever) = (place.Add("cakeshopdessertmachine", x: 6), place.Add("cakeshopdessertlever", x: 9));
        // Lowers the limit, so that it is reached within the test.
        lever.itemData.createAmount = 2;
        var pole = lever.model!.Find("Pole")!;
        var top = pole.LocalPosition.Y;
        lever.QuicklyTouch(null);
        var dessert = Assert.Single(machine.childItems);
        var start = dessert.GetPosition().Y;
        place.Run(5);
        Assert.Equal(top - 0.2f, pole.LocalPosition.Y, 0.01f);
        // A second pull while the machine is still at work makes no dessert, which the single
        // child below shows, and no error sound either.
        lever.QuicklyTouch(null);
        place.Run(seconds: 2);
        Assert.Equal(top, pole.LocalPosition.Y);
        Assert.InRange(start - dessert.GetPosition().Y, 1.9f, 2.2f);
        Assert.Single(machine.childItems);

        for (var i = 0; i < 2; i++)
        {
            place.Tap(lever);
            place.Run(seconds: 1);
        }
        // The first pull and the first tap of the loop made the two desserts that are allowed. The
        // last tap met the limit and gave the one error.
        Assert.Equal((2, 1), (lever.archiveData.createIndexs.Count, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void A_lever_without_its_machine_only_clicks()
    {
        // No machine is there, so nothing may be entered as created, and the click is all that is
        // heard.
        var lever = place.Add("cakeshopdessertlever", x: 9);
        place.Tap(lever);
        Assert.Equal((0, 1), (lever.archiveData.createIndexs.Count, place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void The_noodle_counter_changes_only_when_a_bowl_is_made()
    {
        var machine = place.Add("sushibarnoodlemachine", x: 8);
        string Counter() => TestPlace.ReadDigits(machine.model!.Find("Num")!);
        for (var i = 0; i < 3; i++)
        {
            place.Tap(machine.model!.Find("BtnDown")!.Position.XY);
            place.Run(seconds: 0.5f);
            machine.QuicklyTouch(null);
            place.Run(seconds: 2.5f);
        }
        // Three rounds have taken only one from the ten, without an error. Removing the bowl
        // doesn't bring the number back at once; only loading does.
        Assert.Equal(("09", 3, 0), (Counter(), place.TimesHeard("sound_btn_1"), place.TimesHeard("sound_error")));
        machine.childItems.First().RemoveSelf();
        place.Run(2);
        Assert.Equal("09", Counter());

        machine = Reload(machine);
        Assert.Equal("10", Counter());
        machine.itemData.createAmount = 1;
        machine = Reload(machine);
        machine.QuicklyTouch(null);
        Assert.Equal(("00", 1), (Counter(), place.TimesHeard("sound_error")));
    }
}
