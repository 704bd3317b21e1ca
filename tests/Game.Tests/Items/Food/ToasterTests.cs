/*
 * Plays the toaster together with its separate control panel. Tapping beside the button picks a
 * toast, and the button starts the toaster, which goes through Flicker and OpenDoor back to
 * Static. A toast lying inside keeps the panel locked until it is taken out. SetUp must run first,
 * since Toaster and Panel look up their items by id at each use, which also keeps them right after
 * a reload.
 */
namespace Brambletown.Game.Tests;

public class ToasterTests : Meal
{
    ToasterMachineItem Toaster => (ToasterMachineItem)Find("bakerytoaster")!;

    ToasterMachineContrItem Panel => (ToasterMachineContrItem)Find("bakerytoasterpanel")!;

    /// <summary>
    /// Counts the toasts that the toaster still has on record. Carrying one away keeps it in the
    /// list; removing it for good takes it out.
    /// </summary>
    int Made => Toaster.archiveData.createIndexs.Count;

    /// <summary>The one that is added last is reset first.</summary>
    void SetUp(bool panelLast = true)
    {
        if (!panelLast) place.Add("bakerytoasterpanel", x: 9);
        place.Add("bakerytoaster", x: 6);
        if (panelLast) place.Add("bakerytoasterpanel", x: 9);
        // Entering the room resets both items once the two are there, in the order that the test
        // asks for.
        place.Enter(TestPlace.BareRoom);
    }

    void TapBeside(int times)
    {
        for (var i = 0; i < times; i++)
        {
            place.Tap(Panel.model!.Find("FoodSp")!);
            place.Run(seconds: 0.5f);
        }
    }

    void TapButton() => place.Tap(Panel.model!.Find("Btn")!);

    /// <summary>
    /// Goes frame by frame and stops on the first frame of the step. The cap of 900 frames turns a
    /// step that never comes into a failed check instead of an endless loop.
    /// </summary>
    void RunUntil(ToasterMachineItem.AnimaEnum step)
    {
        for (var frames = 0; frames < 900 && Toaster.animaEnum != step; frames++) place.Run(1);
        Assert.Equal(step, Toaster.animaEnum);
    }

    void Toast()
    {
        TapButton();
        // Waiting for the door first proves that the run has begun. A wait for Static alone could
        // end at once, as that is also the step before a run.
        RunUntil(ToasterMachineItem.AnimaEnum.OpenDoor);
        RunUntil(ToasterMachineItem.AnimaEnum.Static);
    }

    [Fact]
    public void The_chosen_toast_comes_after_the_lights_and_the_panel_is_locked_until_it_is_taken()
    {
        SetUp();
        // Six taps end on choice 1, so the five choices, 0 to 4, wrap round after the last.
        TapBeside(6);
        Assert.True(Shows(Panel, "FoodSp/1") && !Shows(Panel, "FoodSp/0"));
        TapButton();
        RunUntil(ToasterMachineItem.AnimaEnum.Flicker);
        Assert.Equal(1, place.TimesHeard("sound_put_down"));
        place.Run(seconds: 2);
        Assert.Equal([true, true, false, false], Toaster.model!.Find("Front/Light")!.Children.Select(light => light.Active));
        // 5.2 seconds after the flicker began there is still no toast inside; it comes between
        // then and the return to Static.
        place.Run(seconds: 3.2f);
        Assert.Empty(Toaster.childItems);
        RunUntil(ToasterMachineItem.AnimaEnum.Static);
        Assert.Equal("bakerytoastjam", Assert.Single(Toaster.childItems).itemData.id);

        TapBeside(1);
        Assert.Equal((1, 1), (Panel.curSelIdx, place.TimesHeard("sound_error")));
        place.Drop(Find("bakerytoastjam")!, 13, 1);
        Assert.True(!Panel.isPlaying && Shows(Panel, "Btn/Up"));
    }

    [Theory]
    [InlineData(ToasterMachineItem.AnimaEnum.Flicker, 0, true)]
    [InlineData(ToasterMachineItem.AnimaEnum.Flicker, 3, false)]
    [InlineData(ToasterMachineItem.AnimaEnum.OpenDoor, 3, true)]
    public void Left_in_the_middle_there_is_one_toast(ToasterMachineItem.AnimaEnum step, int choice, bool panelLast)
    {
        SetUp(panelLast);
        TapBeside(choice);
        TapButton();
        RunUntil(step);
        // The first reload has to finish the run that was broken off, and the second must not add
        // another toast. For choice 3 the panel's saved state is 101 + 30 = 131.
        Reload(Reload(Toaster));
        Assert.Equal(Toaster.itemData.createIds![choice], Assert.Single(Toaster.childItems).itemData.id);
        Assert.Equal(101 + 10 * choice, Panel.archiveData.state);
        Assert.True(Shows(Panel, "Btn/Down"));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void A_run_that_makes_nothing_frees_the_panel(bool isLeft, bool panelLast)
    {
        SetUp(panelLast);
        TapButton();
        // The list is taken away after the start, so the run ends with nothing to hand out.
        // Without a toast to take, the end of the run itself must unlock the panel.
        Toaster.itemData.createIds = null;
        if (isLeft) Reload(Toaster);
        else RunUntil(ToasterMachineItem.AnimaEnum.Static);
        Assert.False(Panel.isPlaying);
    }

    [Fact]
    public void The_button_refuses_while_the_door_opens_and_while_a_toast_lies_inside()
    {
        SetUp();
        TapButton();
        RunUntil(ToasterMachineItem.AnimaEnum.OpenDoor);
        var first = Toaster.childItems.Single();
        first.ReleaseFromParent();
        TapButton();
        Assert.Equal((ToasterMachineItem.AnimaEnum.OpenDoor, 1), (Toaster.animaEnum, place.TimesHeard("sound_error")));

        RunUntil(ToasterMachineItem.AnimaEnum.Static);
        Toast();
        // The first toast is already outside, so its removal must not unlock the panel while the
        // second still lies in the toaster.
        first.RemoveSelf();
        place.Run(2);
        TapButton();
        Assert.Equal((ToasterMachineItem.AnimaEnum.Static, 2), (Toaster.animaEnum, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void At_its_limit_it_waits_until_a_toast_is_gone_for_good()
    {
        SetUp();
        Toaster.itemData.createAmount = 1;
        Toast();
        var toast = Toaster.childItems.Single();
        // The toast is out of the toaster but still exists, so the limit of one is reached and the
        // button stays down. Only its removal brings Made to 0 and lifts the button.
        place.Drop(toast, 13, 1);
        TapButton();
        Assert.True(Shows(Panel, "Btn/Down"));
        Assert.Equal(1, place.TimesHeard("sound_error"));
        toast.RemoveSelf();
        place.Run(2);
        Assert.True(Made == 0 && Shows(Panel, "Btn/Up"));
    }

    [Fact]
    public void Either_can_go_without_the_other()
    {
        SetUp();
        Toast();
        // The record is kept because the panel can no longer be found after its removal. Releasing
        // the toast without a panel must work and leave the saved state at 101.
        var record = Panel.archiveData;
        Panel.RemoveSelf();
        place.Run(2);
        Toaster.ReleaseAllAttachItems();
        Assert.Equal(101, record.state);

        Toaster.RemoveSelf();
        Reload(place.Add("bakerytoasterpanel", x: 9));
        TapButton();
        Assert.False(Panel.isPlaying);
        Assert.Contains(place.Logged, line => line.Message == "bakerytoaster is null");
    }
}
