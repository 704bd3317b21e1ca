/*
 * One item that controls several others is tested here: a button with a list of ids, a rail that
 * acts on what stands on it, and a piglet that listens to machines. Furnish and Wire set up the
 * items and their links, then one tap or press is given and the state of each linked item is read.
 * The control runs outwards for the button and the rail, and inwards for the piglet, which waits
 * for reports.
 */
namespace Brambletown.Game.Tests;

public sealed class GroupControlTests : LinkedThingTests
{
    /// <summary>
    /// It stands in for a running machine: it gathers the listeners and reports false to them when
    /// the test stops it.
    /// </summary>
    sealed class Machine : BaseItem, IControlShakeAction
    {
        Action<IControlShakeAction, bool>? listeners;

        public bool SetCallBackAction(Action<IControlShakeAction, bool> listener)
        {
            listeners += listener;
            return true;
        }

        public void Stop() => listeners?.Invoke(this, false);
    }

    [Fact]
    public void The_ghost_button_calls_ghost_and_spotlight_before_the_finger_lifts()
    {
        Furnish("theatreghostbutton", "theatreghost", "theatreghostlight");
        var ghost = (ClickPlaySpineKItem)Item("theatreghost");
        Place.Press(Item("theatreghostbutton"));
        Place.Run(0.5f);
        // The finger is still on the button here, so both items have answered to the press. Had
        // the release counted as well, the next tap would not find them on and switch them off.
        Assert.Equal((true, 1, true), (ghost.isOpen, StateOf("theatreghostlight"), IsShown(Item("theatreghostbutton"), "Btn/Down")));
        Place.Release();
        Tap("theatreghostbutton");
        Assert.Equal((false, 0, 0), (ghost.isOpen, StateOf("theatreghostlight"), Clicks));
    }

    [Fact]
    public void It_presses_each_item_of_an_id_once_and_skips_what_has_no_answer()
    {
        // The lamp's id is listed twice and two lamps stand there. Each must end at 1, since a
        // second press would switch it off again, and the volcano after the cup shows that the cup
        // does not break off the list.
        Wire("theatreghostbutton", "theatreshelllamp,cup,museumvolcano,theatreshelllamp", "theatreshelllamp", "theatreshelllamp", "cup", "museumvolcano");
        Tap("theatreghostbutton");
        Assert.Equal([1, 1], Place.Scene.GetItemsById("theatreshelllamp").Select(lamp => lamp.archiveData.state));
        Assert.True(((ClickPlaySpineJItem)Item("museumvolcano")).isOpen);
    }

    [Fact]
    public void The_rail_switches_the_lamps_that_stand_on_it()
    {
        var rail = Place.Add("theatrefootlights", x: 8);
        BaseItem[] things = [Place.Add("theatreshelllamp", x: 1), Place.Add("theatreshelllamp", x: 2), Place.Add("cake", x: 3), Place.Add("theatreshelllamp", x: 4)];
        // The first three land on the rail at 6.5, 8 and 9.5, while the fourth lamp stays on the
        // floor as the one that must not light.
        for (var i = 0; i < 3; i++) Place.Drop(things[i], 6.5f + 1.5f * i, 2.2f);
        Place.Run(1f);
        Assert.Equal(3, rail.childItems.Count);
        Tap(rail);
        // The cake is on the rail too and stays at 0, so standing there is not enough.
        Assert.Equal([1, 1, 0, 0], things.Select(thing => thing.archiveData.state));
        // Equal sounds of one moment are heard as one.
        Assert.Equal(1, Clicks);
    }

    [Fact]
    public void The_piglet_trembles_until_the_last_machine_has_stopped()
    {
        Place.Scene.SetBehaviour<Machine>("block");
        Wire("laundrysoappiglet", "block", "block", "block");
        var piglet = Item("laundrysoappiglet");
        foreach (var machine in Place.Scene.GetItemsById("block").Cast<Machine>())
        {
            var before = piglet.model!.LocalPosition.Y;
            Place.Run(0.2f);
            // The second round runs after one machine has stopped, and the trembling must still go
            // on for the other.
            Assert.NotEqual(before, piglet.model.LocalPosition.Y);
            machine.Stop();
        }
        Place.Run(0.2f);
        // It has to come to rest exactly upright and at its first height, not wherever the
        // trembling broke off.
        Assert.Equal((0, piglet.originalModelOffsetY), (piglet.Node.LocalRotation, piglet.model!.LocalPosition.Y));
    }
}
