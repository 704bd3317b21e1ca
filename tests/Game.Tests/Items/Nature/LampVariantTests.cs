/*
 * Checks many kinds of lamp: how much light they give, how they look when lit, and how they flash,
 * swing, turn or work as a group. The share of light is read from the global light manager, so it
 * covers all lamps in the place together. Many tests reload a lamp between steps, which proves
 * that its state is saved and that its light is not added twice. A reloaded lamp replaces the old
 * variable, and later steps work on the new one.
 */
namespace Brambletown.Game.Tests;

/// <summary>The bare room has half of its light by itself.</summary>
public sealed class LampVariantTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Takes off the 0.5 of the bare room, leaving what the lamps add; rounding allows exact
    /// comparison.
    /// </summary>
    static float LampLight => MathF.Round(LightManager.Instance.sceneLightVal - 0.5f, 4);

    static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    /// <summary>
    /// Brings a turn into -180 to 180 and rounds it to whole degrees, so 322 reads as -38.
    /// </summary>
    static float Angle(Node node) => MathF.Round(MathF.IEEERemainder(node.Rotation, 360));

    [Theory]
    [InlineData("libraryreadinglamp", 0.34f)]
    [InlineData("cinemastarlamp", 0.34f)]
    [InlineData("librarycandelabra", 0.17f)]
    [InlineData("flowershopgrowlamp", 0.2f)]
    [InlineData("firestationfloodlight", 0.34f)]
    public void A_lamp_lights_the_place_until_it_is_removed(string id, float share)
    {
        var lamp = place.Reload(place.Add(id, x: 5, y: 4));
        Assert.Equal(share, LampLight);
        lamp.RemoveSelf();
        Assert.Equal(0, LampLight);
    }

    [Theory]
    [InlineData("moonlamp", true)]
    [InlineData("floorlamp", false)]
    public void A_shade_shines_with_its_lamp_and_a_pole_does_not(string id, bool shines)
    {
        var lamp = place.Add<LampItem>(id, x: 5);
        foreach (var state in new[] { LampItem.State.Open, LampItem.State.Close, LampItem.State.Open })
        {
            lamp.SetState(state);
            // A part with the lit shader takes its brightness from the scene and looks dark at
            // night. One such part is enough, apart from the shadow, which does not count.
            var isDark = lamp.model!.GetComponentsInTree<SpriteRenderer>()
                .Exists(part => part.Node.Name != "Shadow" && part.Material?.Shader.Name == ShaderConst.LIT);
            Assert.Equal(!shines || state == LampItem.State.Close, isDark);
        }
    }

    [Fact]
    public void A_flashing_lamp_is_steady_after_one_tap_and_flashes_after_two()
    {
        place.Scene.SetBehaviour<LampBItem>("levellamp");
        var lamp = place.Add("levellamp", x: 5);
        var light = Part(lamp, "Light").GetComponent<FrameAnimation>()!;
        // The cycle is steady, flashing, off. Flashing gives the same 0.2 as steady light, so the
        // place itself does not flicker.
        foreach (var (share, flashes) in new[] { (0.2f, false), (0.2f, true), (0, false) })
        {
            place.Tap(lamp);
            Assert.Equal((share, flashes), (LampLight, light.isPlaying));
        }
        Assert.Equal((2, 1), (place.TimesHeard("sound_btn_1"), place.TimesHeard("sound_btn_2")));
    }

    [Fact]
    public void A_lamp_with_levels_shows_one_after_the_other()
    {
        place.Scene.SetBehaviour<LampCItem>("levellamp");
        var lamp = place.Add("levellamp", x: 5);
        foreach (var level in new[] { "Low", "Middle", "High", null })
        {
            place.Tap(lamp);
            lamp = place.Reload(lamp);
            // SingleOrDefault throws if two levels are shown at once; null stands for the lamp
            // being off after the fourth tap.
            Assert.Equal(level, Part(lamp, "Light").GetChildren().SingleOrDefault(child => child.IsShown)?.Name);
        }
        Assert.Equal(2, place.TimesHeard("sound_lamp_open_close"));
    }

    [Fact]
    public void The_reading_lamp_swings_after_the_second_tap_and_stops_where_it_is()
    {
        var lamp = place.Add("libraryreadinglamp", x: 5);
        place.Tap(lamp);
        place.Run(seconds: MathF.PI / 1.5f);
        place.Tap(lamp);
        // The second tap puts out the light and stops the swing. This extra second would move the
        // lamp away from -26 if it were still swinging.
        place.Run(seconds: 1);
        Assert.Equal((-26, 0), (Angle(Part(lamp, "Lamp")), LampLight));
    }

    [Fact]
    public void The_stars_swing_only_while_they_shine()
    {
        var lamp = place.Add<LampEItem>("cinemastarlamp", x: 5, y: 9);
        var star = Part(lamp, "Lamp2");
        place.Run(seconds: 0.5f);
        lamp.HadEletric(false);
        var stopped = star.Rotation;
        place.Run(seconds: 0.5f);
        // Without this, a star that had never moved would pass the comparison below.
        Assert.NotEqual(0, stopped);
        Assert.Equal((stopped, false, true), (star.Rotation, star.Find("Light")!.Active, Part(lamp, "Hide").Active));
    }

    [Fact]
    public void The_candelabra_switches_its_own_candles_and_shines_all_over()
    {
        var lamp = place.Add<LampGItem>("librarycandelabra", x: 5);
        Assert.True(lamp.AttachItem(place.Add("librarycandle", x: 5, y: 2.5f), DepthType.Ahead, BaseItem.AttachType.Place, true, -1));
        // This candle stands apart from the candelabra and stays lit throughout, which is why one
        // still burns after the lamp is tapped off.
        place.Add("librarycandle", x: 9);
        lamp = place.Reload(lamp);
        AssertLook(burning: 2, ShaderConst.UNLIT);

        lamp.HadEletric(false);
        // Losing the power darkens the owl but leaves the candles burning; a tap puts out the
        // lamp's own candle as well.
        AssertLook(burning: 2, ShaderConst.LIT);
        lamp.HadEletric(true);
        place.Tap(lamp);
        AssertLook(burning: 1, ShaderConst.LIT);

        // Lights the candle behind the lamp's back. The lamp is off, so after the reload its
        // candle is out again, and without a second sound.
        lamp.childItems.OfType<FireSourceItem>().Single().SetState(FireItem.State.Show);
        lamp = place.Reload(lamp);
        AssertLook(burning: 1, ShaderConst.LIT);
        Assert.Equal(1, place.TimesHeard("sound_fire_out"));

        void AssertLook(int burning, string shader) => Assert.Equal((burning, shader), (
            place.Scene.GetAllItem().Count(item => item is FireSourceItem { IsBurning: true }),
            Part(lamp, "Owl").GetComponent<SpriteRenderer>()!.Material!.Shader.Name));
    }

    [Fact]
    public void A_tap_on_a_part_switches_the_whole_lamp_which_counts_once()
    {
        var star = place.Add("theatrestarsconcered", x: 3, y: 5);
        place.Add("theatrestarsconceblue", x: 5, y: 5);
        place.Add("theatremoonsconce", x: 8, y: 5);
        star = place.Reload(star);
        place.Tap(star);
        star = place.Reload(star);
        // Three parts are lit but the place gains 0.2, not 0.6, because they count as one lamp.
        Assert.Equal(0.2f, LampLight);
        Assert.All(place.Scene.GetAllItem().OfType<MulPartLampItem>(), lamp => Assert.True(Part(lamp, "Light").Active));

        ((MulPartLampItem)place.Scene.GetItemById("theatremoonsconce")!).HadEletric(false);
        Assert.Equal((0, false), (LampLight, Part(star, "Light").Active));
    }

    [Fact]
    public void The_grow_lamp_goes_round_its_angles_and_keeps_shining_down()
    {
        var lamp = place.Add("flowershopgrowlamp", x: 5);
        foreach (var angle in new[] { -38, 38, 0, -38 })
        {
            place.Tap(Part(lamp, "RotateCheck"));
            // Comes while the lamp is turning and must be ignored; otherwise each round would move
            // on by two angles.
            place.Tap(Part(lamp, "RotateCheck"));
            place.Run(seconds: 1.1f);
            Assert.Equal((angle, 0), (Angle(lamp.model!), Angle(Part(lamp, "Light"))));
        }
        place.Press(Part(lamp, "LampCheck"));
        // The switch acts on the press, so the light is gone one frame later, before the finger is
        // lifted.
        place.Run(frames: 1);
        Assert.Equal(0, LampLight);
        place.Release();
        Assert.Equal((-38, 0), (Angle(place.Reload(lamp).model!), LampLight));
    }

    [Fact]
    public void A_lamp_on_a_pole_leans_to_and_fro_by_the_short_way_and_has_no_switch_meanwhile()
    {
        var lamp = place.Add("furnitureshopgiraffe", x: 5);
        foreach (var angle in new[] { -16, 0, 16, 16, 0 })
        {
            var before = Angle(lamp.model!);
            place.Tap(Part(lamp, "Pole"));
            place.Run(seconds: 0.4f);
            // Halfway through, the angle must lie between start and goal. Turning the long way
            // from 0 to -16 would leave this range.
            Assert.InRange(Angle(lamp.model!), MathF.Min(before, angle), MathF.Max(before, angle));
            // Tapping the lamp while it leans must not switch it. When the angle stays the same
            // there is no movement to block the switch, so the tap is left out.
            if (before != angle) place.Tap(Part(lamp, "Pole/Lamp"));
            place.Run(seconds: 0.7f);
            lamp = place.Reload(lamp);
            Assert.Equal((angle, 0, 0.26f), (Angle(lamp.model!), Angle(Part(lamp, "Pole/Lamp")), LampLight));
        }
        place.Tap(Part(lamp, "Pole/Lamp"));
        Assert.Equal(0, LampLight);
    }

    [Theory]
    [InlineData("firestationfloodlight", "Pole", "0.3")]
    [InlineData("firestationfloodlight", "Pole", "0.3,0,1,1")]
    [InlineData("flowershopgrowlamp", "RotateCheck", "0.3")]
    public void Without_a_second_angle_nothing_turns(string id, string handle, string scriptParams)
    {
        SceneModel.Instance.GetItemData(id)!.scriptParams = scriptParams;
        var lamp = place.Add(id, x: 5);
        place.Tap(Part(lamp, handle));
        // As long as a full turn takes in the tests above, so a turn begun by mistake would show.
        place.Run(seconds: 1.1f);
        Assert.Equal(0, Angle(lamp.model!));
    }

    [Fact]
    public void A_second_bulb_takes_the_place_of_the_first_and_its_light()
    {
        place.Scene.SetBehaviour<LampBulbRopeItem>("bulbrope");
        place.Scene.SetBehaviour<LampBulbItem>("loosebulb");
        var rope = place.Add("bulbrope", x: 5, y: 6);
        var (first, second) = (place.Add("loosebulb", x: 2), place.Add("loosebulb", x: 8));
        place.Drop(first, 5, 6);
        place.Run(seconds: 0.5f);
        place.Tap(first);
        // A hanging bulb belongs to the rope and cannot be dragged off.
        Assert.Equal((rope, false, 0.3f), (first.parentItem, first.CanDrag(), LampLight));

        place.Drop(second, 5, 6);
        place.Run(seconds: 2);
        // The first bulb is off and free to drag again, while the second has taken over its light:
        // the place still gains 0.3, not 0.6.
        Assert.Equal((null, true, false), (first.parentItem, first.CanDrag(), Part(first, "Light").Active));
        second = place.Reload(second);
        Assert.Equal((true, 0.3f), (Part(second, "Light").Active, LampLight));
        second.RemoveSelf();
        Assert.Equal(0, LampLight);
    }
}
