/*
 * Exercises things that tremble, tilt, fidget or bounce, started by a tap or by a rider. Motion is
 * judged from samples taken at each frame: Watch collects them, and Spread reduces them to the
 * width covered, where 0 means that nothing moved. Reload yields a new item, so parts are looked
 * up again after it. A change to itemData is followed by Reload before its effect is tested.
 */
namespace Brambletown.Game.Tests;

public sealed class ShakeTests : MovingThingTests
{
    /// <summary>The width of the way that the node covers in that time.</summary>
    float Spread(Node node, float seconds)
    {
        var seen = Watch(seconds, () => node.LocalPosition.X);
        return seen.Max() - seen.Min();
    }

    [Theory]
    [InlineData("shoeshoppolisher", "ShakeObj", "ShakeObj/Light", 0.02f)]
    [InlineData("museumquaketable", "Platform", "Light", 0.02f)]
    [InlineData("homealarmclock", "Shake", "Show", 0.07f)]
    public void A_machine_trembles_from_tap_to_tap_also_after_loading(string id, string shaken, string shown, float most)
    {
        var item = place.Add(id, x: 5);
        // Before the first tap there must be no motion at all, hence the exact 0.
        Assert.Equal((0, false), (Spread(PartOf(item, shaken), 0.3f), PartOf(item, shown).Active));
        place.Tap(item);
        item = Reload(item);
        // At least a quarter of the greatest width must be seen, so for the alarm clock between
        // 0.0175 and 0.071.
        Assert.InRange(Spread(PartOf(item, shaken), 2), most / 4, most + 0.001f);
        // An item without a drag sound in its row has no player even while it is on.
        Assert.Equal((true, item.itemData.dragSound != null), (PartOf(item, shown).Active, item.audioPlayer != null));
        place.Tap(item);
        Assert.Equal((0, false), (Spread(PartOf(item, shaken), 0.3f), PartOf(item, shown).Active));
        Assert.Null(item.audioPlayer);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_drag_neither_starts_nor_stops_the_polisher(bool isOn)
    {
        var polisher = place.Add("shoeshoppolisher", x: 5);
        if (isOn) place.Tap(polisher);
        place.Hold(polisher, 8, 2);
        // Both sound and effect must match the state from before the drag, now and after the
        // release.
        Assert.Equal((isOn, isOn), (polisher.audioPlayer != null, polisher.dragEfc != null));
        place.Release();
        // The name of the argument matters: a bare 1 would run a single frame.
        place.Run(seconds: 1);
        Assert.Equal((isOn, isOn), (polisher.audioPlayer != null, polisher.dragEfc != null));
    }

    [Theory]
    [InlineData("Loop", true)]
    [InlineData("", false)]
    public void The_top_finishes_its_pass_and_goes_on_only_if_it_loops(string scriptParams, bool loops)
    {
        var top = place.Add("spinningtop", x: 5);
        top.itemData.scriptParams = scriptParams;
        // The changed scriptParams are taken up on loading.
        top = Reload(top);
        var book = PartOf(top, "Anim").GetComponent<FrameAnimation>()!;
        top.QuicklyTouch(null);
        Assert.InRange(Spread(top.model!, 1.4f), 0.005f, 0.02f);
        // A single pass is over within the 1.4 seconds just watched, so without "Loop" the book
        // has stopped by now.
        Assert.Equal(loops, book.isPlaying);
        top.QuicklyTouch(null);
        // Touched again, the looping top does not break off. It plays the pass to its last frame,
        // which is checked 0.7 seconds later.
        Assert.Equal(loops, book.isPlaying);
        place.Run(seconds: 0.7f);
        Assert.Equal((false, book.MaxFrame()), (book.isPlaying, book.curFrame));
    }

    [Fact]
    public void In_the_hippo_milk_and_sand_become_dough_without_touching()
    {
        var hippo = place.Add("buildingsitemixer", x: 5);
        place.Drop(place.Add("buildingsitemilk", x: 9), 4, 3.3f);
        place.Drop(place.Add("buildingsitesand", x: 9), 6, 3.3f);
        place.Run(seconds: 1);
        // Nobody has tapped: having both ingredients is enough, and a single item is left of the
        // two.
        Assert.Equal("buildingsitedough", Assert.Single(hippo.childItems).itemData.id);
    }

    [Fact]
    public void The_shoes_choose_among_all_their_dances_and_stand_again_when_stopped()
    {
        var shoes = place.Add("shoeshoptapshoes", x: 5);
        var figure = PartOf(shoes, "Spine").GetComponent<SkeletalAnimation>()!;
        var dances = new HashSet<string>();
        // If the three dances are equally likely, the chance that fifty rounds miss one is about 3
        // * (2/3)^50, or five in a billion.
        for (var i = 0; i < 50; i++)
        {
            shoes.QuicklyTouch(null);
            var tilts = Watch(0.15f, () => AngleOf(shoes.model!));
            Assert.True(tilts.Min() < -0.14f && tilts.Max() > 0.14f && PartOf(shoes, "Btn/Down").Active);
            shoes.QuicklyTouch(null);
            // Two frames, enough for the stop to show.
            place.Run(2);
            var dance = figure.State!.GetCurrent(0)!;
            // The track still names the dance after stopping but stands at time 0, which is why
            // the name can be collected here.
            Assert.Equal((0, true), (dance.TrackTime, PartOf(shoes, "Btn/Up").Active));
            dances.Add(dance.Name);
        }
        Assert.Equal(["leap", "march", "toes"], dances.Order());
    }

    [Fact]
    public void The_quake_table_takes_nothing_and_without_a_platform_does_not_switch()
    {
        var table = place.Add<ClickShakeCItem>("museumquaketable", x: 5);
        Assert.False(table.CanPlaceItem(place.Add("cup", x: 9)));
        // Without place types the reloaded table has no platform to shake, so the tap neither
        // switches it nor makes a sound.
        table.itemData.canPlaceTypes = null;
        table = Reload(table);
        place.Tap(table);
        Assert.Equal((false, 0), (table.IsOn, place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void The_giraffe_fidgets_for_its_time_whoever_taps_meanwhile()
    {
        var giraffe = place.Add("giraffegift", x: 5);
        var body = PartOf(giraffe, "ShakeObj");
        var rest = body.LocalPosition;
        giraffe.QuicklyTouch(null);
        Assert.InRange(Spread(body, 0.8f), 0.01f, 0.07f);
        // Comes 0.8 seconds into the fidget. Had it started the time anew, the body would still be
        // moving 0.15 seconds later.
        giraffe.QuicklyTouch(null);
        place.Run(seconds: 0.15f);
        Assert.Equal((rest, 1), (body.LocalPosition, place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void The_alarm_clock_does_not_ring_from_the_drawer()
    {
        var clock = place.Add("homealarmclock", x: 5);
        (clock.archiveData.state, clock.archiveData.layer) = (1, GameConst.LAYER_STORAGE_BOX);
        // The saved state says on, but the item lies in the storage layer, and that must outweigh
        // it.
        clock.ResetState();
        Assert.True(clock.audioPlayer == null && !PartOf(clock, "Show").Active);
    }

    [Fact]
    public void The_hopper_bounces_its_rider_on_a_spring_that_stays_on_the_floor()
    {
        var (hopper, rider) = (place.Add("hopper", x: 5), place.Add("character7", x: 9));
        var rest = hopper.model!.LocalPosition.Y;
        place.Drop(rider, 5, 1.9f);
        place.Run(seconds: 1);
        (hopper, rider) = (Reload(hopper), place.Scene.GetItemById("character7")!);
        var (model, spring) = (hopper.model!, PartOf(hopper, "Line"));
        var heights = Watch(2, () => rider.Node.Position.Y);
        Assert.Equal(0.28f, heights.Max() - heights.Min(), 0.01f);
        // The spring has to stretch in step with the model: its scale times the resting height
        // gives the model's height, so its foot stays on the floor.
        Assert.All(Watch(2.4f, () => model.LocalPosition.Y - rest * spring.LocalScale.Y), gap => Assert.InRange(gap, -0.01f, 0.001f));

        hopper.IsDIYModel(true, false);
        // In this mode the bounce is halted, so all the samples are one and the same height.
        Assert.Single(Watch(0.2f, () => model.LocalPosition.Y).Distinct());
        hopper.IsDIYModel(false, false);
        place.Drop(rider, 10, 1);
        place.Run(seconds: 1);
        // With the rider gone, model and spring return exactly to their resting values.
        Assert.Equal((rest, 1), (model.LocalPosition.Y, spring.LocalScale.Y));
    }

    [Theory]
    [InlineData("1", 0.14f)]
    [InlineData("123", 0)]
    public void A_hopper_of_state_1_rocks_instead_and_only_for_the_listed_kinds(string types, float angle)
    {
        var hopper = place.Add("hopper", x: 5);
        (hopper.itemData.state, hopper.itemData.scriptParams) = (1, types);
        // Under "1" the rider makes it rock. Under "123" it stays still, so the entry is matched
        // as a whole and not by the digits in it.
        hopper = Reload(hopper);
        place.Drop(place.Add("character7", x: 9), 5, 1.9f);
        Assert.Equal(angle, Watch(3, () => AngleOf(hopper.model!)).Max(), 0.01f);
        // The rider is seated in both cases; the listed kinds decide about the rocking alone.
        Assert.Single(hopper.childItems);
    }

    [Fact]
    public void A_shadow_beside_the_model_is_hidden_during_a_drag()
    {
        var hopper = place.Add("hopper", x: 5);
        place.Hold(hopper, 8, 3);
        // Searched from the item's own node, since this shadow is not part of the model. The hold
        // is not released, so the drag is still going on.
        Assert.False(hopper.Node.Find("Shadow")!.Active);
    }
}
