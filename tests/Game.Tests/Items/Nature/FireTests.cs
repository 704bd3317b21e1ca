/*
 * Checks how fire is lit, carried, put out and saved, together with the tools that do it: torch,
 * extinguisher, flame gun and explosive charge. Two further tests cover the light of a bonfire and
 * the lamps of an alarm console. Items act on one another by where they are held or dropped, so
 * the coordinates decide who reaches whom. Every test gets a new place, and most of them alternate
 * an action with a stretch of running time.
 */
using static Brambletown.Game.FireSourceItem;

namespace Brambletown.Game.Tests;

public sealed class FireTests : IDisposable
{
    const string Match = "firestationmatch", Window = "firestationhousewindow", Brazier = "firestationbrazier";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>It burns at first.</summary>
    FireItem AddSafeWindow(float x, float y = 1)
    {
        var window = place.Add<FireItem>(Window, x, y);
        Assert.True(window.IsBurning);
        // Put out here, so that a window found burning later was lit by what the test did.
        window.FireOut();
        return window;
    }

    /// <summary>
    /// Counts live particles of visible emitters, not the burning state; a fire that has just been
    /// lit or loaded needs some time to run before this is true.
    /// </summary>
    static bool HasFlames(FireItem fire) => fire.model!.GetComponentsInTree<ParticleEmitter>(withHidden: false).Any(emitter => emitter.Count > 0);

    FireSourceItem AddSource(SourceType type, float x)
    {
        // The kind goes into the item data as its number, and has to be there before the item is
        // added.
        SceneModel.Instance.GetItemData(Match)!.scriptParams = ((int)type).ToString();
        return place.Add<FireSourceItem>(Match, x);
    }

    [Fact]
    public void A_torch_carries_fire_from_the_bowl_to_a_window_and_both_still_burn_after_a_save()
    {
        place.Add(Brazier, x: 6);
        var (torch, window) = (place.Add<FireItem>("firestationtorch", x: 2), AddSafeWindow(x: 10));
        place.Tap(torch);
        place.Tap(window);
        // A tap alone lights neither the torch nor the window; they need another flame.
        Assert.False(torch.IsBurning || window.IsBurning);

        place.Drop(torch, 6, 2);
        place.Run(1f);
        Assert.Equal((true, false), (HasFlames(torch), window.IsBurning));
        place.Drop(torch, 10, 2);

        place.Enter(TestPlace.BareRoom);
        place.Run(0.5f);
        Assert.All([Window, "firestationtorch"], id => Assert.True(HasFlames((FireItem)place.Scene.GetItemById(id)!)));
    }

    [Theory]
    [InlineData(SourceType.Igniter, false, false, true, false, false)]
    [InlineData(SourceType.Match, true, true, true, true, true)]
    [InlineData(SourceType.Normal, false, true, true, true, true)]
    [InlineData(SourceType.Bonfire, true, true, true, true, true)]
    [InlineData(SourceType.Lighter, true, false, false, false, false)]
    public void Each_kind_has_its_own_ways_to_be_lit(SourceType type, bool byTap, bool byVisitor, bool byVisiting, bool goesOut, bool isSaved)
    {
        // The flame waits at 8 and the source at 4, far enough apart that neither lights the other
        // until one is moved.
        var flame = place.Add<FireItem>("firestationtorch", x: 8);
        flame.SetState(FireItem.State.Show);
        var source = AddSource(type, x: 4);
        place.Tap(source);
        Assert.Equal(byTap, source.IsBurning);

        source.SetState(FireItem.State.Hide);
        place.Hold(flame, 4, 1.6f);
        // The flame goes to the source and then back to 8, so that in the next step it is the
        // source that does the visiting.
        place.Move(new Vector2(8, 1.6f));
        place.Run(1f);
        place.Release();
        place.Run(1f);
        Assert.Equal(byVisitor, source.IsBurning);

        source.SetState(FireItem.State.Hide);
        place.Drop(source, 8, 1.6f);
        Assert.Equal(byVisiting, source.IsBurning);

        source.SetState(FireItem.State.Show);
        source.FireOut();
        // The count of exactly 1 also shows that the two changes to Hide above made no sound;
        // putting a fire out with FireOut does.
        Assert.Equal((goesOut, goesOut ? 1 : 0), (!source.IsBurning, place.TimesHeard(AudioConst.FIRE_OUT)));

        source.SetState(FireItem.State.Show);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(isSaved, ((FireItem)place.Scene.GetItemById(Match)!).IsBurning);
    }

    [Theory]
    [InlineData("firestationextinguisher")]
    [InlineData("firestationhose")]
    public void An_extinguisher_needs_a_second_and_a_half_for_each_fire_and_takes_the_nearer_one_first(string id)
    {
        var (near, far) = (place.Add<FireItem>(Brazier, x: 5, y: 1), place.Add<FireItem>(Brazier, x: 5.2f, y: 1.2f));
        var extinguisher = place.Add(id, x: 7, y: 1);
        // Standing beside the fires for two seconds does nothing; the extinguisher has to be held.
        place.Run(2f);
        Assert.True(near.IsBurning);

        place.Hold(extinguisher, 7, 2);
        Assert.True(extinguisher.model!.Find("DragModel")!.IsShown && near.IsBurning);
        // The time is not shared between the fires: after 1.5 seconds one is out and the other
        // still burns, and after 3 seconds both are out.
        place.Run(1.5f);
        Assert.Equal((false, true), (near.IsBurning, far.IsBurning));
        place.Run(1.5f);
        Assert.Equal((false, false, 2), (far.IsBurning, HasFlames(near), place.TimesHeard(AudioConst.FIRE_OUT)));
        place.Release();
        place.Run(1);
        Assert.False(extinguisher.model.Find("DragModel")!.IsShown);
    }

    [Fact]
    public void The_flame_gun_works_only_while_it_is_on_and_dragged_and_lights_a_thing_once()
    {
        var (lighter, sausage) = (place.Add<FireItem>("firestationlighter", x: 5.3f), place.Add<FoodItem>("sausage", x: 6, y: 1.4f));
        place.Add("firestationtorch", x: 5.6f);
        var gun = place.Add("firestationflamegun", x: 7);
        place.Tap(gun);
        // Switched on but not held, the gun leaves the lighter and the sausage as they were.
        place.Run(1f);
        Assert.Equal((false, Color.White), (lighter.IsBurning, sausage.bodyColor));

        place.Hold(gun, 7, 1.2f);
        place.Run(1f);
        Assert.Equal((true, true), (lighter.model!.Find("Open")!.IsShown, sausage.bodyColor != Color.White));
        // A whole second in the flame gives a single crackle, so the lighting is not repeated
        // while the gun stays there.
        Assert.Equal(1, place.TimesHeard("sound_fire_crackle"));
    }

    [Fact]
    public void A_charge_waits_for_the_finger_lights_one_spot_and_comes_back()
    {
        FireItem[] spots = [AddSafeWindow(x: 4, y: 1.5f), AddSafeWindow(x: 6, y: 1.5f)];
        var charge = place.Add<ExplodeItem>("firestationcharge", x: 5);
        place.Tap(charge);
        place.Run(1f);
        // The second tap calls the charge off, which the three silent seconds after it prove; the
        // third tap arms it again.
        place.Tap(charge);
        place.Run(3f);
        place.Tap(charge);
        place.Hold(charge, 5.4f, 1.5f);
        place.Run(3f);
        place.Release();
        // The countdown does not run in the hand. It begins at the release and ends between 1.9
        // and 2.9 seconds later.
        place.Run(1.9f);
        Assert.Equal(0, place.TimesHeard("sound_blast"));

        place.Run(1f);
        Assert.Equal((1, 1, false), (place.TimesHeard("sound_blast"), spots.Count(spot => spot.IsBurning), charge.model!.IsShown));
        place.Run(2f);
        Assert.Equal((true, true, false), (charge.model.IsShown, charge.coll!.Enabled, charge.IsArmed));
    }

    [Fact]
    public void A_bonfire_lights_the_place_until_it_is_put_out_or_removed()
    {
        var dark = LightManager.Instance.sceneLightVal;
        place.Scene.SetBehaviour<BonfireItem>(Brazier);
        SceneModel.Instance.GetItemData(Brazier)!.scriptParams = "0.25";
        var bonfire = place.Add(Brazier, x: 5);
        // The brazier burns when it is added, so the first tap puts it out and adds 0, the second
        // adds 0.25 from the item data, and removal takes that away again.
        foreach (var (act, added) in new (Action, float)[] { (() => place.Tap(bonfire), 0), (() => place.Tap(bonfire), 0.25f), (bonfire.RemoveSelf, 0) })
        {
            act();
            Assert.Equal(dark + added, LightManager.Instance.sceneLightVal, 0.001f);
        }
    }

    [Fact]
    public void The_lamps_of_the_alarm_console_chase_while_it_is_on()
    {
        place.Scene.SetBehaviour<FireAlarmConsoleItem>("alarmconsole");
        var console = place.Add("alarmconsole", x: 5);
        // Joins the names of all the lit lamps, so two lit at once would read "LeftMiddle" and
        // fail. The parent node "Lamp" is left out.
        string Lit() => string.Concat(console.model!.Find("Lamp")!.GetTree().Where(lamp => lamp.IsShown && lamp.Name != "Lamp").Select(lamp => lamp.Name));
        place.Tap(console);
        foreach (var lamp in (string[])["Left", "Middle", "Right", "Left"])
        {
            Assert.Equal(lamp, Lit());
            // The checks fall at about 0, 0.21, 0.42 and 0.63 seconds, one for each step of the
            // chase, with the last one back at Left.
            place.Run(0.21f);
        }
        place.Tap(console);
        Assert.Equal("", Lit());
    }
}
