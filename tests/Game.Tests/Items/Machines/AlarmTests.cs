/*
 * Checks alarms that go on sounding until something stops them, and the parts that have to keep in
 * step with them. The place and helpers such as Item, Tap and ComeBack are taken from MakerTests.
 * A test sets up its items, often comes back to the place once so that they are seen as restored
 * ones, then taps or drops and looks at sound, colour, angle or parent. Because of ComeBack, items
 * are mostly asked for by id again instead of being kept in variables.
 */
namespace Brambletown.Game.Tests;

public sealed class AlarmTests : MakerTests
{
    const string Chameleon = "alertor2", Bell = "schoolbell", BellButton = "schoolbellbutton";
    const string Rooster = "firestationrooster", Chick = "s123mask19";
    const string Cat = "bankbeam", CatLamp = "bankbeamlamp", CatButton = "bankbeambutton";

    Node Part(string id, string path) => Item(id).model!.Find(path)!;

    bool IsLoud(string id) => IsLoud(Item(id));

    /// <summary>
    /// Only a looping sound that is playing counts, so a short click is not taken for an alarm. An
    /// item without a player or a source is simply not loud.
    /// </summary>
    static bool IsLoud(BaseItem item) => item.audioPlayer?.source is { IsPlaying: true, Loop: true };

    /// <summary>
    /// Brings any rotation into -180 to 180, so a pole at 320 degrees is read as -40 and can be
    /// compared with a plain range.
    /// </summary>
    static float Angle(Node node) => MathF.IEEERemainder(node.LocalRotation, 360);

    [Fact]
    public void An_alarm_clock_rings_on_when_it_is_put_down()
    {
        const string Clock = "bearsdenclock";
        place.Add(Clock, x: 5);
        // The first tap sets it ringing and the second one stops it. Being put down must change
        // neither.
        foreach (var rings in new[] { true, false })
        {
            place.Tap(Item(Clock));
            place.Drop(Item(Clock), rings ? 8 : 5, 3);
            place.Run(seconds: 1);
            Assert.Equal(rings, IsLoud(Clock));
        }
    }

    [Fact]
    public void The_chameleon_changes_its_colour_until_it_is_tapped_again()
    {
        place.Add(Chameleon, x: 5);
        Assert.True(Part(Chameleon, "Red").Active);
        place.Tap(Part(Chameleon, "Red"));
        // The tap changes red to green at once. Each wait of 0.31 seconds then has to bring
        // exactly one more change.
        foreach (var isRed in new[] { false, true, false, true })
        {
            Assert.Equal((isRed, !isRed), (Part(Chameleon, "Red").Active, Part(Chameleon, "Green").Active));
            place.Run(0.31f);
        }
        ComeBack();
        Assert.True(IsLoud(Chameleon));
        place.Run(0.32f);
        Assert.True(Part(Chameleon, "Green").Active);
        place.Tap(Part(Chameleon, "Green"));
        place.Run(1);
        Assert.Equal((true, false, false), (Part(Chameleon, "Red").Active, Part(Chameleon, "Green").Active, IsLoud(Chameleon)));
    }

    [Fact]
    public void The_chameleon_in_the_hospitals_lift_is_seen_and_heard_only_while_the_doors_are_open()
    {
        // This one needs the real hospital, so it has a place of its own beside the one from the
        // base class.
        using var hospital = new TestPlace(7);
        var (lamp, lift) = (hospital.Scene.GetItemById(Chameleon)!, (ElevatorItem)hospital.Scene.GetItemById("hospitallift")!);
        lamp.QuicklyTouch(null);
        Assert.Equal((true, true), (lamp.model!.Active, IsLoud(lamp)));
        lift.OCDoor(needAudio: false);
        // Checked without any time passing: the lamp has to be gone as soon as the doors begin to
        // close, not when they are shut.
        Assert.Equal((false, false), (lamp.model!.Active, IsLoud(lamp)));
        hospital.Run(2f);
        // The same call opens them again, as it turns the doors round. The waits before and after
        // let each movement come to its end.
        lift.OCDoor(needAudio: false);
        hospital.Run(2f);
        Assert.Equal((true, true), (lamp.model!.Active, IsLoud(lamp)));
        hospital.Tap(lift.frontMask!.Find("Btns/34")!);
        Assert.False(lamp.model!.Active);
    }

    [Fact]
    public void The_bell_and_its_button_stay_in_step()
    {
        place.Add(Bell, x: 5);
        place.Add(BellButton, x: 10);
        ComeBack();
        Tap(BellButton);
        Assert.True(IsLoud(Bell));
        for (var frame = 0; frame < 30; frame++)
        {
            place.Run(frames: 1);
            // The pole swings between -60 and -40 degrees. The extra hundredth is for rounding,
            // and looking at each frame finds a jump that a check at the end would miss.
            Assert.InRange(Angle(Part(Bell, "Pole")), -60.01f, -39.99f);
        }
        place.Tap(Part(Bell, "Pole"));
        // Stopping the bell by hand has to put its button back too, or the next tap on the button
        // would do the wrong thing.
        Assert.Equal((false, ControlItemStateBItem.State.State1), (IsLoud(Bell), ((ControlItemStateBItem)Item(BellButton)).state));
        Assert.Equal(-60, Angle(Part(Bell, "Pole")), 0.01f);

        // Only the button remembers.
        Tap(BellButton);
        ComeBack();
        // After coming back the button is still pressed while the bell is silent, so the two may
        // differ here.
        Assert.Equal((false, ControlItemStateBItem.State.State2), (IsLoud(Bell), ((ControlItemStateBItem)Item(BellButton)).state));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_rooster_and_its_chick_pulse_together(bool hasChick)
    {
        place.Add(Rooster, x: 5);
        if (hasChick) place.Add(Chick, x: 10);
        ComeBack();
        var lights = new List<SpriteRenderer> { Part(Rooster, "Light").GetComponent<SpriteRenderer>()! };
        var lamps = new List<SpriteRenderer> { Part(Rooster, "Mask").GetComponent<SpriteRenderer>()! };
        if (hasChick)
        {
            lights.Add(Part(Chick, "Light").GetComponent<SpriteRenderer>()!);
            // The chick has its lamp on the model itself, while the rooster has it in a child
            // called Mask.
            lamps.Add(Item(Chick).model!.GetComponent<SpriteRenderer>()!);
        }
        Assert.All(lights, light => Assert.Equal(88 / 255f, light.Color.R, 0.001f));
        Assert.All(lamps, lamp => Assert.Equal(ShaderConst.LIT, lamp.Material?.Shader?.Name));

        // No wait after the tap, so that the pulse is watched from its first frame.
        Tap(Rooster, thenWait: 0);
        var reds = new List<float>();
        for (var frame = 0; frame < 60; frame++)
        {
            place.Run(frames: 1);
            reds.Add(lights[0].Color.R);
            Assert.All(lights, light => Assert.Equal(lights[0].Color, light.Color));
        }
        // Over 60 frames the red must reach both ends, 88 / 255 (about 0.35) and 1. The comparer
        // adds up how far both are off and allows less than 0.02 in all.
        Assert.Equal((88 / 255f, 1), (reds.Min(), reds.Max()), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.02f);
        Assert.All(lamps, lamp => Assert.Equal(ShaderConst.UNLIT, lamp.Material?.Shader?.Name));
        Assert.True(Part(Rooster, "Btn").Active && IsLoud(Rooster));
        Tap(Rooster);
        Assert.False(Part(Rooster, "Btn").Active || IsLoud(Rooster));
    }

    /// <summary>A cheese between its paws, the lamp on its head, and the fish beside it.</summary>
    void SetUpCat()
    {
        var cat = place.Add(Cat, x: 5);
        place.Add(CatLamp, x: 5, y: 5.2f);
        place.Add(CatButton, x: 8, y: 3);
        // The cheese is attached by hand and keeps its position, so its place between the paws is
        // the one the tests later expect it to return to.
        cat.AttachItem(place.Add("bankcheese", x: 5, y: 2.7f), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        ComeBack();
    }

    [Fact]
    public void The_cat_raises_the_alarm_over_its_cheese_until_it_gets_a_fish()
    {
        SetUpCat();
        var cheese = Item("bankcheese");
        var home = cheese.GetPosition().XY;
        place.Drop(cheese, x: 11, y: 2);
        // The armed cat takes the cheese back to exactly where it was, with one error sound, and
        // sets off the lamp.
        Assert.Equal((home, Item(Cat)), (cheese.GetPosition().XY, cheese.parentItem));
        Assert.Equal((1, true), (place.TimesHeard("sound_error"), IsLoud(CatLamp)));

        Tap(CatButton);
        Assert.False(IsLoud(CatLamp));
        place.Drop(cheese, x: 11, y: 2);
        Assert.Null(cheese.parentItem);
        // Still one, the sound from before: with the alarm switched off the cheese may be taken
        // away quietly.
        Assert.Equal(1, place.TimesHeard("sound_error"));
        place.Drop(cheese, home.X, home.Y + 0.3f);
        Assert.Equal(Item(Cat), cheese.parentItem);

        // The second tap arms the cat again. That alone makes no noise, and it has to last when
        // the place is entered anew.
        Tap(CatButton);
        Assert.False(IsLoud(CatLamp));
        ComeBack();
        place.Drop(Item("bankcheese"), x: 11, y: 2);
        Assert.Equal(Item(Cat), Item("bankcheese").parentItem);
    }

    [Fact]
    public void What_leaves_the_armed_cat_by_other_means_can_be_touched_again()
    {
        SetUpCat();
        var cheese = Item("bankcheese");
        // Released and dropped by code instead of by a finger, the cheese gets past the cat's
        // guard. It must not stay locked afterwards, so it is dragged on to 14.
        cheese.ReleaseFromParent();
        cheese.DropDown(new(11, 1));
        place.Run(1);
        place.Drop(cheese, x: 14, y: 1);
        Assert.Equal(14, cheese.GetPosition().X, 0.5f);
    }

    [Fact]
    public void A_charge_that_comes_back_behind_the_beams_stays_there()
    {
        SetUpCat();
        Tap(CatButton);
        var charge = place.Add("firestationcharge", x: 11);
        place.Drop(charge, x: 5, y: 2.9f);
        place.Run(1);
        Assert.Equal(Item(Cat), charge.parentItem);
        // The button is tapped straight after the charge, so the cat is armed again, and the five
        // seconds then leave time for the blast.
        Tap("firestationcharge", thenWait: 0);
        Tap(CatButton, thenWait: 5);
        Assert.Equal((1, true), (place.TimesHeard("sound_blast"), charge.model!.IsShown));
        // The charge is shown again after its blast and now belongs to the armed cat, so dragging
        // it away has to fail as with the cheese.
        place.Drop(charge, x: 11, y: 2);
        Assert.Equal(Item(Cat), charge.parentItem);
    }
}
