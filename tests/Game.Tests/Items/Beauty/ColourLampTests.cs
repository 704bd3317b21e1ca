/*
 * Checks a lamp that tints whoever is on it and is worked by tapping a second item, its switch.
 * xUnit builds the class anew for each test, so the constructor gives each one its own place with
 * both items in it. The tests tap the switch, let game time pass with place.Run and read
 * changeBodyColorProgress, which goes from 0 (own colour) to 1 (fully tinted).
 */
namespace Brambletown.Game.Tests;

public sealed class ColourLampTests : IDisposable
{
    readonly TestPlace place = new();
    ChangeBodyColorItem lamp;
    BaseItem button;

    public ColourLampTests()
    {
        (lamp, button) = (place.Add<ChangeBodyColorItem>("laboratorylamp", x: 6), place.Add("laboratorylampswitch", x: 2));
    }

    public void Dispose() => place.Dispose();

    [Fact]
    public void Whoever_is_on_the_lamp_turns_green_and_keeps_it_for_a_while()
    {
        var person = PutOn(lamp, "character1");
        place.Run(seconds: 1);
        // A second under the unlit lamp does nothing, so what follows comes from the tap alone.
        Assert.Equal(0, person.changeBodyColorProgress);
        place.Tap(button);
        Assert.Equal((true, 1), (lamp.model!.Find("Light")!.Active, place.TimesHeard("sound_laboratory_ray")));
        place.Run(seconds: 2);
        Assert.InRange(person.changeBodyColorProgress, 0.4f, 0.6f);
        // Two seconds gave about half the tint, so three more are past the end of it.
        place.Run(seconds: 3);
        Assert.Equal(lamp.itemData.scriptParams, ColorUtil.PackColorStr(person.GetCurBodyColor()));

        // This tap puts the light out. The tint is still full 4.5 seconds later and gone after 5
        // more, so it lasts for a while before it fades.
        place.Tap(button);
        place.Run(seconds: 4.5f);
        Assert.Equal(1, person.changeBodyColorProgress);
        place.Run(seconds: 5);
        Assert.Equal((0, person.GetBodyColor()), (person.changeBodyColorProgress, person.GetCurBodyColor()));
    }

    [Fact]
    public void Somebody_who_comes_and_goes_on_a_chair_is_tinted_only_while_they_are_there()
    {
        place.Tap(button);
        var chair = place.Add("chairbear", x: 12);
        var person = PutOn(chair, "character1");
        // The person is a child of the chair and the chair a child of the lamp, so the light has
        // to reach through one item to the next.
        Assert.True(lamp.AttachItem(chair, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        place.Run(seconds: 2);
        Assert.True(person.changeBodyColorProgress > 0.4f);
        chair.ReleaseFromParent();
        place.Run(seconds: 8);
        Assert.Equal(0, person.changeBodyColorProgress);
    }

    [Fact]
    public void One_that_was_left_on_still_shines_but_is_silent()
    {
        place.Tap(button);
        lamp = place.Reload(lamp);
        Assert.Equal((ChangeBodyColorItem.State.Open, true, true), (lamp.state, lamp.model!.Find("Light")!.Active, lamp.audioPlayer == null));
        // A reload makes the items anew, so the switch has to be looked up again before it can be
        // tapped.
        button = place.Scene.GetItemById("laboratorylampswitch")!;
        place.Tap(button);
        Assert.False(lamp.model.Find("Light")!.Active);
    }

    CharacterItem PutOn(BaseItem item, string id)
    {
        var person = place.Add<CharacterItem>(id, x: 9);
        item.AttachItem(person, DepthType.Ahead, item.itemData.canSit ? BaseItem.AttachType.Sit : BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        return person;
    }
}
