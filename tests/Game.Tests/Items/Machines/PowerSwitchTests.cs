/*
 * Checks what switches and fuse boxes do to other items of the scene: they darken lamps, stop a
 * sushi belt or give characters a shock. Tests put the switch and its targets into one place, tap
 * the switch and then ask the targets for their state. ComeBack in between shows whether a cut or
 * a leak is kept with the scene. The sushi bar test uses a furnished scene of its own instead of
 * the shared place.
 */
namespace Brambletown.Game.Tests;

public sealed class PowerSwitchTests : MakerTests
{
    const string Shining = "librarycandelabra";

    bool IsLit(string id) => ((SwitchedLampItem)Item(id)).IsLit;

    [Fact]
    public void A_switch_cuts_the_power_of_all_plain_and_shining_lamps()
    {
        place.Add("laboratoryswitch", x: 4, y: 3);
        place.Add("burninglamp", x: 8);
        place.Add(Shining, x: 12);
        place.Add("nightlamp", x: 16);
        Tap("laboratoryswitch");
        Assert.Equal((false, false, 1), (IsLit("burninglamp"), IsLit(Shining), place.TimesHeard("sound_electric_brake_1")));
        // Tapping the lamp can't light it while the power is cut, but it is lit as soon as the
        // power returns.
        Tap("nightlamp");
        Assert.False(IsLit("nightlamp"));

        ComeBack();
        Assert.Equal((false, false, false), (IsLit("burninglamp"), IsLit(Shining), Item("laboratoryswitch").model!.Find("Open")!.Active));
        Tap("laboratoryswitch");
        Assert.True(IsLit("burninglamp") && IsLit(Shining) && IsLit("nightlamp"));
        Assert.Equal(1, place.TimesHeard("sound_electric_brake_2"));
    }

    [Fact]
    public void The_rabbit_spares_shining_lamps()
    {
        place.Add("powerstationswitch", x: 4, y: 3);
        place.Add("burninglamp", x: 8);
        place.Add(Shining, x: 12);
        Tap("powerstationswitch");
        // The same lamps as with the laboratory switch, but here the candelabra stays lit.
        Assert.Equal((false, true), (IsLit("burninglamp"), IsLit(Shining)));
    }

    [Theory]
    [InlineData("listedswitch", "sound_knock", "sound_clink")]
    [InlineData("onesoundswitch", "sound_knock", "sound_knock")]
    public void A_switch_with_a_list_leaves_all_others_alone_and_has_its_own_sounds(string id, string cutting, string restoring)
    {
        place.Add(id, x: 4);
        place.Add("burninglamp", x: 8);
        place.Add("powerstationlamp", x: 12);
        // Sounds are compared with a count taken just before the tap. It is taken again before the
        // second tap, since the switch with one sound has raised the same count by cutting the
        // power.
        var heard = place.TimesHeard(cutting);
        Tap(id);
        Assert.Equal((false, true), (IsLit("burninglamp"), IsLit("powerstationlamp")));
        Assert.True(place.TimesHeard(cutting) > heard);
        heard = place.TimesHeard(restoring);
        Tap(id);
        Assert.True(IsLit("burninglamp") && place.TimesHeard(restoring) > heard);
        Assert.Equal((0, 0), (place.TimesHeard("sound_electric_brake_1"), place.TimesHeard("sound_electric_brake_2")));
    }

    [Fact]
    public void The_rice_ball_darkens_the_sushi_bar_and_stops_its_belt()
    {
        using var bar = new TestPlace(61);
        var (rice, panel) = (bar.Scene.GetItemById("sushibarswitch")!, (SushiOrbitDisplayerItem)bar.Scene.GetItemById("sushibarbeltpanel")!);
        // Any plate lying on the belt will do, as its position tells whether the belt runs.
        var plate = bar.Scene.GetAllItem().First(item => item.parentItem is SushiOrbitItem);
        Assert.True(Moves());
        rice.QuicklyTouch(null);
        Assert.False(Moves());
        // The panel stays switched on while the belt stands still, so the belt needs both, and it
        // runs again with the power without a touch on the panel.
        Assert.True(panel.isRun);
        Assert.All(bar.Scene.GetItemsByScriptType(ItemScriptTypeConst.LAMP), lamp => Assert.False(((LampItem)lamp).IsLit));
        rice.QuicklyTouch(null);
        Assert.True(Moves());

        // Lets half a second pass at each call, since only a change of position shows movement.
        bool Moves()
        {
            var before = plate.GetPosition();
            bar.Run(0.5f);
            return plate.GetPosition() != before;
        }
    }

    [Fact]
    public void The_lights_of_a_fuse_box_go_round()
    {
        place.Scene.SetBehaviour<ElectricBoxItem>("barefusebox");
        place.Add("barefusebox", x: 5);
        // The short wait puts the looks at 0.05, 0.25, 0.45 and 0.65 seconds, clear of the moments
        // when the light changes. The fourth look finds light 1 again, so a round has three steps.
        Tap("barefusebox", thenWait: 0.05f);
        foreach (var light in new[] { "1", "2", "3", "1" })
        {
            // Fails unless exactly one light is on, and hands that one over for its name.
            Assert.Equal(light, Assert.Single(Item("barefusebox").model!.Find("Lamp")!.Children, node => node.Active).Name);
            place.Run(0.2f);
        }
        Assert.Equal((0, 1), (place.TimesHeard("sound_knock"), place.TimesHeard("sound_clink")));
        ComeBack();
        Assert.True(Item("barefusebox").model!.Find("Open")!.IsShown);
        Tap("barefusebox");
        Assert.False(Item("barefusebox").model!.Find("Lamp")!.Active);
    }

    [Fact]
    public void Whoever_stands_on_a_platform_with_a_leak_tingles_until_they_leave_it()
    {
        place.Scene.SetBehaviour<ElectricLeakSwitchItem>("barefusebox");
        place.Scene.SetBehaviour<ShakePlatformItem>("barebench");
        place.Add("barefusebox", x: 3);
        var platform = place.Add("barebench", x: 9);
        // Ida stands there before the leak begins and Tom steps on afterwards, so both ways into
        // the shock are tried.
        Put("ida");
        ComeBack();
        Tap("barefusebox");
        // Put uses this variable, so it must point to the platform that came back before Tom is
        // put on it.
        platform = Item("barebench");
        Put("tom");
        Assert.Equal((true, true), (Tingles("ida"), Tingles("tom")));
        platform.ReleaseAttachItem(Item("tom"));
        Assert.Equal((true, false), (Tingles("ida"), Tingles("tom")));

        ComeBack();
        // The leak and its effect on Ida have to be there again without a new tap.
        Assert.True(Tingles("ida"));
        Tap("barefusebox");
        Assert.False(Tingles("ida"));

        void Put(string id) => platform.AttachItem(place.Add(id, x: 9, y: 3), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        // Both are needed: the animation must be playing and the effect must exist.
        bool Tingles(string id) => Item(id) is CharacterItem { isPlayElectricShockAnim: true, efcElectric: not null };
    }
}
