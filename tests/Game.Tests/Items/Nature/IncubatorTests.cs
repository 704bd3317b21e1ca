/*
 * Checks two incubators that hatch an egg after a set time, and a switch that drives a pet dryer.
 * The egg carries both its time and the id of what it turns into, and an incubator counts down
 * while it holds the egg. Tests read the digits on the display and wait for the egg to vanish,
 * then look for the hatched item among the incubator's children.
 */
namespace Brambletown.Game.Tests;

public sealed class IncubatorTests : LinkedThingTests
{
    T Add<T>(string id = "bareincubator", float x = 5) where T : BaseItem
    {
        Place.Scene.SetBehaviour<T>(id);
        return Place.Add<T>(id, x);
    }

    BaseItem AddEgg(string seconds)
    {
        // What hatches has to be loaded.
        Place.Add("block", x: 16).RemoveSelf();
        var egg = Place.Add("museumegg", x: 10);
        (egg.itemData.scriptParams, egg.itemData.changeIds) = (seconds, ["block"]);
        return egg;
    }

    /// <summary>
    /// The node "Hour" shows minutes and "Minute" shows seconds: an egg of 90 seconds reads 01:30.
    /// An empty or zero time counts as 60 seconds.
    /// </summary>
    static string Time(Node displays) => $"{TestPlace.ReadDigits(displays.Find("Hour")!)}:{TestPlace.ReadDigits(displays.Find("Minute")!)}";

    [Theory]
    [InlineData("90", "01:30")]
    [InlineData("", "01:00")]
    [InlineData("0", "01:00")]
    [InlineData("7385", "12:05")]
    public void The_stand_shows_an_eggs_time_until_it_is_taken_out(string seconds, string shown)
    {
        var (stand, egg) = (Add<IncubatorItem>(), AddEgg(seconds));
        Place.Drop(egg, 5, 2.2f);
        Assert.Equal((shown, true), (Time(stand.model!), IsShown(stand, "Back/Light")));
        Place.Run(seconds: 1);
        egg.ReleaseFromParent();
        Assert.Equal(("00:00", false), (Time(stand.model!), IsShown(stand, "Back/Light")));
    }

    [Fact]
    public void The_stand_takes_only_eggs_from_above_and_keeps_what_hatches()
    {
        var (stand, egg) = (Add<IncubatorItem>(), AddEgg("4"));
        Assert.False(stand.CanPlaceOnPoint(egg) || stand.CanPlaceItem(Place.Add("cup", x: 13)));
        Place.Drop(egg, 5, 2.2f);
        Assert.Equal(4, SecondsUntil(() => !egg.IsAlive()), 0.2f);
        Assert.Equal("block", Assert.Single(stand.childItems).itemData.id);
    }

    [Fact]
    public void The_box_warms_only_while_it_is_shut_and_begins_again_after_a_look()
    {
        var (box, egg) = (Add<IncubatorBItem>(), AddEgg("4"));
        // This opens the box. Five seconds in it then leave a four-second egg unhatched.
        box.ChangeState();
        Place.Drop(egg, 5, 2.2f);
        Place.Run(seconds: 5);
        box.ChangeState();
        // 1.5 seconds are left of the 4, and the display rounds them up to 2.
        Place.Run(seconds: 2.5f);
        Assert.Equal("00:02", Time(box.backMask!));
        box.ChangeState();
        // Opened and shut again, the box forgets the 2.5 seconds already spent and needs the full
        // 4.
        box.ChangeState();
        Assert.Equal(4, SecondsUntil(() => !egg.IsAlive()), 0.2f);
        Assert.Equal(("block", "00:00"), (Assert.Single(box.childItems).itemData.id, Time(box.backMask!)));
    }

    [Fact]
    public void The_switch_takes_the_dryer_through_its_colours_and_keeps_its_mode()
    {
        var button = Add<PetDryerBtnItem>(x: 10);
        // Tapped with no dryer in the place yet. After the next tap the second light is on, and
        // two more taps turn everything off.
        Tap(button);
        Add<PetDryerItem>("baredryer").itemData.scriptType = ItemScriptTypeConst.PET_DRYER;
        Tap(button);
        button = Reloaded(button);
        var dryer = (PetDryerItem)Item("baredryer");
        Assert.Equal(new Color(1, 0.2f, 0.6f), dryer.model!.Find("Front/Light")!.GetComponent<SpriteRenderer>()!.Color);
        Assert.Equal((true, false, true), (dryer.isLightOn, IsShown(button, "BtnLight1"), IsShown(button, "BtnLight2")));
        Tap(button);
        Tap(button);
        Assert.Equal((false, false), (dryer.isLightOn, IsShown(button, "BtnLight3")));
    }
}
