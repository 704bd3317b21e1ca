/*
 * Tests items that a tap switches between states, showing or hiding parts, changing places with
 * another item or running a sound. A test taps or sends a remote call, then reads visible parts,
 * saved state, sounds and attached items. Many tests tap twice without letting time pass, to see
 * that an item in motion takes no second tap. Reload stands between steps where the state has to
 * survive saving, and the item is then taken afresh from the scene. Loop tells which looping sound
 * an item is running.
 */
namespace Brambletown.Game.Tests;

public sealed class ToggleTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case sees the items or
    /// the sound counts of another. Dispose ends the place afterwards.
    /// </summary>
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("toyrocket", "Flame", "sound_toy_rocket")]
    [InlineData("museumsteamengine", "Fire", "sound_museum_steam")]
    [InlineData("bigrobot", "Light", "sound_toy_robot_dance")]
    [InlineData("shoeshopfrogboot", "Btn/Down", null)]
    public void What_is_on_stays_on_through_a_drag_and_a_save(string id, string part, string? sound)
    {
        var item = place.Add(id, x: 5);
        Assert.False(item.model!.Find(part)!.Active);
        place.Tap(item);
        // Items whose row forbids dragging skip this step and are tested for saving only.
        if (item.canDrag) place.Drop(item, 9, 1);
        // The frog boot has null here: it shows its part but must run no loop.
        Assert.Equal(sound, Loop(item));

        item = place.Reload(id);
        Assert.Equal((true, sound), (item.model!.Find(part)!.Active, Loop(item)));
        place.Tap(item);
        Assert.Equal((false, null), (item.model.Find(part)!.Active, Loop(item)));
    }

    [Fact]
    public void The_spotlight_refuses_a_tap_while_its_knob_turns_and_a_button_leaves_the_knob()
    {
        var light = place.Add<ClickShowItem>("theatrespotlight", x: 5, y: 9);
        var (beam, asleep, knob) = (light.model!.Find("Beam")!, light.model.Find("Asleep")!, light.model.Find("RotateButton")!);
        Assert.Equal(90, knob.LocalRotation, 0.01);
        place.Tap(light);
        // The knob is still turning from the first tap. The light stays on and the refusal is
        // heard as one sound_error.
        place.Tap(light);
        place.Run(0.6f);
        Assert.Equal((true, false, 1), (beam.Active, asleep.Active, place.TimesHeard("sound_error")));

        light.OnBtnDown(light);
        place.Run(0.6f);
        Assert.Equal((false, true, 2), (beam.Active, asleep.Active, place.TimesHeard("sound_lamp_open_close")));
        // The knob stood at 90 before the tap and still reads 0 after the button has switched the
        // light off, so only the tap has turned it.
        Assert.Equal(0, knob.LocalRotation, 0.01);
    }

    [Fact]
    public void With_hos_its_drag_sound_runs_while_it_is_on_and_two_tap_sounds_are_off_and_on()
    {
        // This first spotlight is there for its row. The row is changed before the second one is
        // added, so that the second is built from the changed values.
        var row = place.Add("theatrespotlight", x: 12, y: 9).itemData;
        (row.parmsKey, row.parmsVal, row.canDrag) = (["hos"], [""], true);
        (row.dragSound, row.quicklyClickSound) = (["sound_grilling"], ["sound_knock", "sound_boing"]);
        var light = place.Add("theatrespotlight", x: 5, y: 6);
        place.Tap(light);
        place.Drop(light, 7, 5);
        // The tap switches the light on, so the second of the two sounds is heard once and the
        // first not at all. The loop comes from dragSound.
        Assert.Equal(("sound_grilling", 1, 0), (Loop(light), place.TimesHeard("sound_boing"), place.TimesHeard("sound_knock")));
    }

    /// <summary>
    /// A row holds the answer and the saved state after the first call, then after the second.
    /// Occupy leaves the state at 1 both times, the portrait goes on from 1 to 2, and Link changes
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("theatrespotlight", Remote.Switch, RemoteAnswer.On, 1, RemoteAnswer.Off, 0)]
    [InlineData("theatrespotlight", Remote.Pull, RemoteAnswer.Done, 1, RemoteAnswer.Done, 0)]
    [InlineData("theatrespotlight", Remote.Occupy, RemoteAnswer.Done, 1, RemoteAnswer.Done, 1)]
    [InlineData("theatrespotlight", Remote.Link, RemoteAnswer.Ignored, 0, RemoteAnswer.Ignored, 0)]
    [InlineData("museumsteamengine", Remote.Switch, RemoteAnswer.On, 1, RemoteAnswer.Off, 0)]
    [InlineData("museumcrystal", Remote.Press, RemoteAnswer.Done, 1, RemoteAnswer.Done, 0)]
    [InlineData("portrait", Remote.Press, RemoteAnswer.Done, 1, RemoteAnswer.Done, 2)]
    [InlineData("magicshopwand", Remote.Pull, RemoteAnswer.Done, 2, RemoteAnswer.Done, 0)]
    public void A_control_calls_twice(string id, Remote signal, RemoteAnswer first, int firstState, RemoteAnswer second, int secondState)
    {
        var item = place.Add(id, x: 5);
        // Both calls carry IsOn as true. The Switch rows still expect On and then Off, so the
        // signal toggles the item and does not follow that flag.
        var call = new RemoteCall(signal, item, IsOn: true, Index: 2);
        // Tuple elements are evaluated from left to right, so the state is read after the call has
        // done its work.
        Assert.Equal((first, firstState), (((IRemoteTarget)item).OnRemote(call), item.archiveData.state));
        Assert.Equal((second, secondState), (((IRemoteTarget)item).OnRemote(call), item.archiveData.state));
        Assert.Equal(0, place.TimesHeard("sound_btn_1"));
    }

    [Fact]
    public void The_owl_changes_perches_but_stays_if_she_has_only_one()
    {
        var owl = place.Add("magicshopowl", x: 5);
        place.Tap(owl);
        // With no twin in the scene there is nowhere to go, and she must not vanish.
        Assert.True(owl.model!.Active);
        place.Add("magicshopowltwin", x: 9);
        place.Tap(owl);

        var twin = place.Reload("magicshopowltwin");
        // The owl is looked up again after loading, so that the checks read the item now in the
        // scene.
        owl = place.Scene.GetItemById("magicshopowl")!;
        Assert.Equal((false, true), (owl.model!.Active, twin.model!.Active));
        place.Tap(twin);
        Assert.Equal((true, false), (owl.model.Active, twin.model.Active));
    }

    [Fact]
    public void The_teddy_stays_vanished_over_a_save()
    {
        place.Add("magicshoptable", x: 5).AttachItem(place.Add("magicshopteddy", x: 5), DepthType.Ahead, BaseItem.AttachType.PlacePoint, true, 0);
        // It is the table that gets the tap, and the teddy on its place point that vanishes.
        place.Tap(place.Reload("magicshoptable"));
        var table = place.Reload("magicshoptable");
        // The teddy comes back as the table's child although its model is hidden, so the next tap
        // can show it again.
        var teddy = Assert.Single(table.childItems);
        Assert.False(teddy.model!.Active);
        place.Tap(table);
        Assert.True(teddy.model.Active);
    }

    [Fact]
    public void The_fog_swallows_its_pumpkin_only_while_that_lies_on_it()
    {
        var (fog, pumpkin) = (place.Add("pumpkinfieldfog", x: 5), place.Add("pumpkinfieldpumpkingold", x: 5));
        fog.AttachItem(pumpkin, DepthType.Ahead, BaseItem.AttachType.PlacePoint, true, 0);
        (fog, pumpkin) = (place.Reload(fog), place.Scene.GetItem(pumpkin.archiveData.index)!);
        place.Drop(pumpkin, 12, 1);
        place.Tap(fog);
        // The pumpkin lies at 12, away from the fog at 5, and the tap leaves it visible.
        Assert.True(pumpkin.model!.Active);
        place.Drop(pumpkin, 5, 2.8f);
        place.Tap(fog);
        // A swallowed pumpkin keeps the fog as its parent; only its model is switched off.
        Assert.Equal((fog, false), (pumpkin.parentItem, pumpkin.model.Active));
    }

    [Fact]
    public void The_conch_plays_to_its_end_and_its_effect_lasts_as_long()
    {
        var conch = place.Add("conch", x: 5);
        place.Tap(conch);
        place.Tap(conch);
        Assert.NotNull(conch.dragEfc);
        place.Run(4f);
        // The second tap has not started the sound again. After four seconds the sound and its
        // effect are both gone.
        Assert.Equal((1, null, null), (place.TimesHeard("sound_shell"), conch.dragEfc, conch.audioPlayer));
    }

    [Fact]
    public void The_umbrella_falls_off_its_peg_when_it_opens_but_stays_in_a_hand()
    {
        var (peg, umbrella) = (place.Add("coathook", x: 5, y: 6), place.Add("umbrella", x: 5));
        peg.AttachItem(umbrella, DepthType.Ahead, BaseItem.AttachType.PlaceUpperPoint, true, 0);
        place.Tap(umbrella);
        place.Run(2f);
        // The hook has lost its child without anybody dragging the umbrella away.
        Assert.Equal((0, true), (peg.childItems.Count, umbrella.model!.Find("Open")!.Active));

        var ida = place.Add("ida", x: 10);
        ida.AttachItem(umbrella, DepthType.Ahead, BaseItem.AttachType.LeftHandTake, true, -1);
        umbrella.QuicklyTouch(null);
        // In the hand, the touch changes neither the parent nor the height, which is the row's
        // holdY.
        Assert.Equal((ida, umbrella.itemData.holdY), (umbrella.parentItem, umbrella.GetLocalPosition().Y));
    }

    [Fact]
    public void The_book_is_open_from_the_tap_on_and_takes_no_tap_until_it_stands()
    {
        var book = place.Add<ClickAnimChangerItem>("popupbook", x: 5);
        place.Tap(book);
        place.Tap(book);
        // No time has run since the taps, yet the state and the wider collider are already those
        // of the open book. The single sound shows that the second tap was refused.
        Assert.Equal((TwoWayItem.State.B, 1.86f, 1), (book.state, book.coll!.Size.X, place.TimesHeard("sound_sparkle")));

        var again = place.Reload("popupbook");
        place.Tap(again);
        // The loaded book takes a tap at once, so the unfinished opening is not carried over by
        // loading.
        Assert.Equal((1.03f, 1), (again.coll!.Size.X, place.TimesHeard("sound_plush")));
    }

    [Fact]
    public void The_lounger_goes_from_stop_to_stop_and_on_from_the_saved_one()
    {
        place.Add("lounger", x: 5);
        // The lounger is reloaded before each tap, so the next stop can only come from what was
        // saved. The last 3 shows that the stops go round.
        foreach (var stop in (int[])[3, 8, 12, 3])
        {
            var lounger = place.Reload("lounger");
            place.Tap(lounger);
            place.Run(1f);
            Assert.Equal(stop, lounger.model!.Find("Anim")!.GetComponent<FrameAnimation>()!.curFrame);
        }
    }

    [Fact]
    public void The_bench_takes_the_place_of_the_unfolded_box_until_it_is_tapped()
    {
        place.Add("shoeshopbigbox", x: 5);
        place.Add("shoeshopboxbench", x: 5);
        var box = place.Reload("shoeshopbigbox");
        var boot = place.Add("shoeshopbootnew", x: 9);
        place.Drop(boot, 5, 2.2f);
        Assert.Same(box, boot.parentItem);
        place.Tap(box);
        // Seen looks both items up by id at each call, so it stays right after a reload. It tells
        // whether the bench's node is active and whether the box's collider is on. The exchange
        // waits until the box has unfolded.
        Assert.Equal((false, true), Seen());
        place.Run(1f);
        Assert.Equal((true, false), Seen());
        // The boot that lay on the box has been handed over to the bench.
        Assert.Equal("shoeshopboxbench", boot.parentItem?.itemData.id);
        place.Drop(boot, 9, 1);

        var bench = place.Reload("shoeshopboxbench");
        Assert.Equal((true, false), Seen());
        var sitter = place.Add("ida", x: 5, y: 2);
        Assert.True(bench.AttachItem(sitter, DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        place.Tap(bench);
        // In this direction the exchange happens at once, without any run.
        Assert.Equal((false, true), Seen());
        // They have got up in time.
        Assert.Null(sitter.parentItem);

        (bool Bench, bool Box) Seen() => (place.Scene.GetItemById("shoeshopboxbench")!.Node.Active, place.Scene.GetItemById("shoeshopbigbox")!.coll!.Enabled);
    }

    [Fact]
    public void An_opener_without_a_script_type_runs_while_it_is_open()
    {
        place.Scene.SetBehaviour<ClickChangerFItem>("aeroplane");
        var plane = place.Add<ClickChangerFItem>("aeroplane", x: 5, y: 8);
        place.Tap(plane);
        // This tap comes while the plane is still opening and is refused; otherwise the state
        // would be back at A.
        place.Tap(plane);
        Assert.Equal((ClickChangerFItem.State.B, "sound_toy_propeller", true), (plane.state, Loop(plane), plane.dragEfc != null));
        place.Run(1f);
        place.Tap(plane);
        Assert.Equal((ClickChangerFItem.State.A, null, null), (plane.state, Loop(plane), plane.dragEfc));
    }

    /// <summary>
    /// The result is null when there is no player, when the source has stopped and when its sound
    /// does not loop, so a tap sound played once is not taken for a running loop.
    /// </summary>
    static string? Loop(BaseItem item) => item.audioPlayer?.source is { IsPlaying: true, Loop: true } source ? source.Clip?.Name : null;
}
