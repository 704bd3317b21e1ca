/*
 * Plays with fans, a bending palm, a drone, compass needles, a mood panel and a humidifier, and
 * checks how they move in simulated time. A test adds the item by id to the shared place, taps it,
 * lets time run and reads node angles, active flags and counted sounds. Part and IsLoud look the
 * item up by id at each call, so they stay right after ComeBack, while item variables are fetched
 * again there. Several tests tap twice on purpose, to show that a movement under way is not
 * started anew.
 */
namespace Brambletown.Game.Tests;

public sealed class GadgetTests : MakerTests
{
    const string Lion = "laundryfan", Owl = "weatherstationowl", Palm = "laundrypalm", Ladybird = "toyshopdrone";
    const string Frog = "weatherstationcompass", Marmot = "cablecarcompass", Cat = "weatherstationmood";

    Node Part(string id, string path) => Item(id).model!.Find(path)!;

    /// <summary>
    /// Wants a looping sound, so a short click doesn't count; an item without a player or source is
    /// simply not loud.
    /// </summary>
    bool IsLoud(string id) => Item(id).audioPlayer?.source is { IsPlaying: true, Loop: true };

    /// <summary>
    /// Folds the angle into -180 to 180, so a node at 340 reads as -20.
    /// </summary>
    static float Angle(Node node) => MathF.IEEERemainder(node.Rotation, 360);

    /// <summary>How far a node turns in a tenth of a second, in degrees a second; negative is clockwise.</summary>
    float Speed(Node node)
    {
        // Measuring uses up a tenth of a second of the scene, which counts towards the times in a
        // test. Folding the difference lets the node pass 360: from 10 to 316 is 306, read as -54,
        // hence -540 degrees a second. This holds below 1800 degrees a second, half a turn for
        // each look.
        var before = node.Rotation;
        place.Run(0.1f);
        return MathF.IEEERemainder(node.Rotation - before, 360) / 0.1f;
    }

    [Theory]
    [InlineData(Lion, "Fan", 360)]
    [InlineData(Owl, "FanRight", 540)]
    public void A_fan_speeds_up_and_runs_down(string id, string blades, float topSpeed)
    {
        place.Add(id, x: 5);
        Tap(id, thenWait: 0.9f);
        // One second after the tap both fans are still far below their top speed.
        Assert.InRange(Speed(Part(id, blades)), -250, -130);
        Assert.True(IsLoud(id));
        place.Run(3f);
        Assert.Equal(-topSpeed, Speed(Part(id, blades)), 15f);

        // It comes back running, and at the same angle.
        var angle = Angle(Part(id, blades));
        ComeBack();
        Assert.True(IsLoud(id));
        // The difference is folded too, so 179 and -179 are 2 degrees apart and not 358.
        Assert.InRange(MathF.Abs(MathF.IEEERemainder(Angle(Part(id, blades)) - angle, 360)), 0, 20);
        place.Run(3.1f);
        Tap(id, thenWait: 0.5f);
        Assert.False(IsLoud(id));
        // The sound is already off while the blades still run down.
        Assert.InRange(Speed(Part(id, blades)), -topSpeed, -50);
        place.Run(3f);
        Assert.Equal(0, Speed(Part(id, blades)));
    }

    [Fact]
    public void The_palm_bends_while_its_coconut_stays_upright()
    {
        place.Add(Palm, x: 5);
        var leaves = Part(Palm, "Pole/Fan/Anim").GetComponent<FrameAnimation>()!;
        Assert.Equal(-20, Angle(Part(Palm, "Pole")), 0.1f);
        Tap(Palm, thenWait: 0.3f);
        // This tap comes while the pole is still bending. The single click and the leaves that go
        // on playing show that it changes nothing.
        Tap(Palm, thenWait: 0);
        Assert.Equal((1, true, true), (place.TimesHeard("sound_btn_1"), leaves.isPlaying, IsLoud(Palm)));
        // Fan hangs below Pole, yet its angle stays at 0 while the pole leans, so it has to turn
        // back by as much as its parent leans.
        Assert.Equal(0, Angle(Part(Palm, "Pole/Fan")), 0.1f);
        place.Run(1f);
        Assert.Equal(-36, Angle(Part(Palm, "Pole")), 0.1f);
        Tap(Palm, thenWait: 1.1f);
        Assert.Equal((-20, 0), (MathF.Round(Angle(Part(Palm, "Pole"))), MathF.Round(Angle(Part(Palm, "Pole/Fan")))));
        Assert.False(leaves.isPlaying || IsLoud(Palm));
    }

    [Fact]
    public void The_drone_hovers_until_a_tap_lands_it()
    {
        var drone = place.Add<DroneItem>(Ladybird, x: 5, y: 5);
        ComeBack();
        drone = (DroneItem)Item(Ladybird);
        place.Drop(drone, x: 8, y: 6);
        place.Run(1f);
        Assert.Equal((8, 6), (MathF.Round(drone.GetPosition().X), MathF.Round(drone.GetPosition().Y)));
        place.Drop(drone, x: 8, y: 10);
        place.Run(1f);
        // Height 6 was kept above, but a drop at 10 settles at 9, the highest the drone stays.
        Assert.Equal(9, drone.GetPosition().Y, 0.01f);

        Tap(Ladybird, thenWait: 2);
        Assert.InRange(drone.GetPosition().Y, 0, 2);
        Assert.False(Part(Ladybird, "Show").Active || Part(Ladybird, "Anim/Left").GetComponent<FrameAnimation>()!.isPlaying);
        ComeBack();
        drone = (DroneItem)Item(Ladybird);
        // A landed drone has to come back landed, or the next tap would land it and not start it.
        Assert.Equal(DroneItem.DroneType.Stop, drone.droneType);

        // It leaves what it stands on.
        var shelf = place.Add("plank", x: 12);
        shelf.AttachItem(drone, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        Tap(Ladybird);
        Assert.Null(drone.parentItem);
        Assert.False(drone.CanHoldInHand());

        // Also a hand that hangs down.
        Tap(Ladybird, thenWait: 2);
        var somebody = place.Add("character7", x: 5);
        somebody.AttachItem(drone, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1);
        // Tilts the drone as a hanging hand would, so that the check for 0 proves it levels itself
        // when it leaves.
        drone.SetRotationZ(130);
        Tap(Ladybird, thenWait: 1);
        Assert.Equal((null, 0f), (drone.parentItem, MathF.Round(Angle(drone.Node))));
    }

    [Fact]
    public void The_drone_takes_only_its_own_passengers_along()
    {
        var drone = place.Add(Ladybird, x: 5, y: 4);
        ComeBack();
        drone = Item(Ladybird);
        var (mouse, block) = (place.Add("toyshopmouse", x: 9), place.Add("block", x: 12));
        PutOn(drone, block, height: 1.2f);
        Assert.Null(block.parentItem);
        PutOn(drone, mouse, height: 1.2f);
        Assert.Equal(drone, mouse.parentItem);
        place.Drop(drone, x: 10, y: 6);
        place.Run(1f);
        Assert.Equal((drone, 10f), (mouse.parentItem, MathF.Round(mouse.GetPosition().X)));
        // The drone was dropped at height 6, so its passenger rides about 0.7 to 1.1 above it.
        Assert.InRange(mouse.GetPosition().Y, 6.7f, 7.1f);
    }

    [Fact]
    public void A_needle_swings_for_six_seconds_and_comes_to_rest()
    {
        place.Add(Frog, x: 5);
        Tap(Frog, thenWait: 0.5f);
        Assert.NotEqual(0, Angle(Part(Frog, "Pole")));
        // The second tap falls into the swing. 0.5 and 5.7 make 6.2 seconds since the first tap,
        // just enough to rest; had the swing begun again, 0.3 seconds would be left.
        Tap(Frog, thenWait: 5.7f);
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
        Assert.Equal(0, Angle(Part(Frog, "Pole")), 0.01f);
    }

    [Fact]
    public void A_lid_opens_and_shuts_beside_the_needle()
    {
        place.Add(Marmot, x: 5);
        Tap(Marmot);
        ComeBack();
        Assert.True(Part(Marmot, "Open").Active && Part(Marmot, "Pole").Active && !Part(Marmot, "Close").Active);
        Tap(Marmot, "Pole", thenWait: 0.5f);
        Assert.NotEqual(0, Angle(Part(Marmot, "Pole")));
        Tap(Marmot, "Pole", thenWait: 6);
        // Three taps gave two sounds, as the one on the swinging needle is silent.
        Assert.Equal((2, 0f), (place.TimesHeard("sound_btn_1"), MathF.Round(Angle(Part(Marmot, "Pole")))));
        // Aims above the item's position and not at the needle, because a tap on the needle swings
        // it and leaves the lid open.
        place.Tap(Item(Marmot).GetPosition().XY + new Vector2(0, 1.1f));
        place.Run(0.5f);
        Assert.True(Part(Marmot, "Close").Active && !Part(Marmot, "Pole").Active);
    }

    [Fact]
    public void The_cats_mood_wanders_until_a_tap_calms_her()
    {
        place.Add(Cat, x: 5);
        place.Run(9f);
        Assert.NotEqual(0, Angle(Part(Cat, "Pointer")));
        Tap(Cat, thenWait: 0.5f);
        Tap(Cat, thenWait: 0.7f);
        Assert.Equal((1, 0f), (place.TimesHeard("sound_btn_1"), MathF.Round(Angle(Part(Cat, "Pointer")))));
        ComeBack();
        place.Run(6f);
        // Six seconds without any movement show that her calm is kept when the scene comes back.
        Assert.Equal(0, Angle(Part(Cat, "Pointer")));
        Tap(Cat, thenWait: 1.5f);
        Assert.True(((InstrumentPanelItem)Item(Cat)).isOpen);
    }

    [Fact]
    public void The_water_of_a_humidifier_goes_down_and_up_while_it_steams()
    {
        place.Scene.SetBehaviour<HumidifierItem>("barehumidifier");
        var humidifier = place.Add<HumidifierItem>("barehumidifier", x: 5);
        Tap("barehumidifier", thenWait: 0.95f);
        // The numbers fit a level that falls from 1 by 0.1 a second: 1 - 0.095 = 0.905. It turns
        // at 0.9, and half a second later it is up at 0.95.
        Assert.Equal(0.905f, humidifier.fillAmount, 0.01f);
        Assert.True(IsLoud("barehumidifier"));
        place.Run(0.55f);
        Assert.Equal(0.95f, humidifier.fillAmount, 0.02f);
        Tap("barehumidifier");
        // Switching off leaves the water about where it was and doesn't fill it up to 1.
        Assert.InRange(humidifier.fillAmount, 0.93f, 0.98f);
        Assert.False(IsLoud("barehumidifier"));
    }
}
