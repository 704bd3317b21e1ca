/*
 * Drives the clinic's medicine machine, pill belt and pill packer through a simulated play area
 * and checks what a player would see and hear. Each test adds one piece of furniture, drops things
 * on it or taps its parts, lets time run through place, and then compares state, fill levels,
 * child items and counted sounds. The waits matter: many checks are made in the middle of a timed
 * process, so a changed duration in the furniture shifts what they meet. Reloaded hands back a new
 * object after a save, which is why its result replaces the old variable before anything more is
 * checked.
 */
namespace Brambletown.Game.Tests;

public sealed class PharmacyTests : FurnitureTests
{
    /// <summary>
    /// The level is a shader parameter of the WaterFill sprite and no field of the item, so the
    /// renderer's values are copied into a fresh block and read from there.
    /// </summary>
    static float Fill(BaseItem item, string vessel)
    {
        var values = new ValueBlock();
        Part(item, $"{vessel}/WaterFill").GetComponent<SpriteRenderer>()!.GetValues(values);
        return values.GetFloat(ShaderConst.PARAM_FILL);
    }

    /// <summary>
    /// Turns an angle of 0 to 360 into a signed one, so that 350 becomes -10 while 180 stays 180.
    /// Without this a needle that swings a little around zero would seem to jump by almost a full
    /// turn, and the range checks below would fail.
    /// </summary>
    static float Needle(BaseItem item, string dial)
    {
        var angle = Part(item, $"{dial}/Pointer").LocalRotation;
        return angle > 180 ? angle - 360 : angle;
    }

    MedicineMachineItem AddMachine() => AddAs<MedicineMachineItem>("baremedicinemachine", x: 8);

    /// <summary>
    /// The belt gets one step of time before a test looks at its slats or presses a button.
    /// </summary>
    MedicineConveyorItem AddBelt()
    {
        var belt = AddAs<MedicineConveyorItem>("barepillbelt", x: 8);
        place.Run(1);
        return belt;
    }

    /// <summary>
    /// The number picks both the button, such as Btn1, and the matching shelf node, such as
    /// 1/barepillround. Two steps pass afterwards, which is far less than a pill's ride, so the
    /// belt is still busy when this returns.
    /// </summary>
    void Press(BaseItem belt, int kind)
    {
        place.Tap(Part(belt, $"Btn{kind}"));
        place.Run(2);
    }

    /// <summary>
    /// Follows one herb from the plate to the finished pill. The runs add up to 0.9 + 2.8 + 1.5 =
    /// 5.2 seconds, and each group of checks belongs to one stretch of that time.
    /// </summary>
    [Fact]
    public void The_machine_cooks_what_is_put_on_it_and_calms_down()
    {
        var machine = AddMachine();
        // The resting position is taken before the work begins, so that the end can show that the
        // machine stands exactly where it stood.
        var (rest, herb) = (machine.model!.LocalPosition, DropOver(machine, "Platform/Plate", "bareherb", above: 0.2f));
        place.Run(seconds: 0.9f);
        // While it fills, the machine refuses even an apple, which an idle one carries, as the
        // next test shows.
        Assert.Equal((MedicineMachineItem.Anim.Filling, false), (machine.anim, machine.CanPlaceItem(place.Add("apple", x: 3))));
        Assert.InRange(Fill(machine, "Bottle"), 0, 0.2f);
        Assert.InRange(Fill(machine, "Tube"), 0.9f, 1);

        var angles = new List<float>();
        // The gauges move all the time, so they are sampled 28 times, a tenth of a second apart,
        // and not just once at the end.
        for (var i = 0; i < 28; i++)
        {
            place.Run(seconds: 0.1f);
            angles.Add(Needle(machine, "ClockA"));
            Assert.InRange(Fill(machine, "BlueBar"), 0.4f, 1);
            Assert.InRange(Fill(machine, "RedBar"), 0.4f, 1);
            Assert.InRange(int.Parse(TestPlace.ReadDigits(Part(machine, "Front/Num"))), 0, 999);
        }
        // The needle must really swing, by more than 10 degrees in all, yet stay within 60 to
        // either side; the extra 0.01 allows for float rounding. The joined angles are the message
        // if it fails.
        Assert.True(angles.Max() - angles.Min() > 10 && angles.All(angle => Math.Abs(angle) <= 60.01f), string.Join(' ', angles));
        Assert.InRange(herb.model!.GetComponent<SpriteRenderer>()!.Color.A, 0, 0.2f);

        place.Run(seconds: 1.5f);
        Assert.Equal((MedicineMachineItem.Anim.Static, true, rest), (machine.anim, herb.isDestroy, machine.model.LocalPosition));
        Assert.Equal((1, 0.7f, 0.7f, "000"), (Fill(machine, "Bottle"), Fill(machine, "BlueBar"), Fill(machine, "RedBar"), TestPlace.ReadDigits(Part(machine, "Front/Num"))));
        Assert.Equal((0, 0), (Needle(machine, "ClockA"), Needle(machine, "ClockB")));
        // Single also fails if there are two pills. The one pill has no parent, so it lies free
        // and is no child of the machine.
        var medicine = Assert.Single(place.Scene.GetAllItem(), item => item.IsType(ItemTypeConst.PILL));
        Assert.Null(medicine.parentItem);
    }

    [Fact]
    public void The_machine_only_carries_other_things_and_begins_anew_with_a_saved_ingredient()
    {
        var machine = AddMachine();
        DropOver(machine, "Platform/Plate", "apple", above: 0.2f);
        place.Run(seconds: 1);
        Assert.Equal((MedicineMachineItem.Anim.Static, 1), (machine.anim, machine.childItems.Count));
        TakeAway(machine.childItems[0]);

        // With no createIds in the machine's row, the herb is still used up at the end but no pill
        // comes of it, which the last two checks rely on.
        Row("baremedicinemachine").createIds = null;
        DropOver(machine, "Platform/Plate", "bareherb", above: 0.2f);
        place.Run(seconds: 2);
        // The save falls in the middle of the work. The reloaded machine is back in Filling with
        // its herb, and 5.1 seconds from here are enough for the whole process.
        machine = Reloaded(machine);
        Assert.Equal(MedicineMachineItem.Anim.Filling, machine.anim);
        place.Run(seconds: 5.1f);
        Assert.Equal((MedicineMachineItem.Anim.Static, 0), (machine.anim, machine.childItems.Count));
        Assert.DoesNotContain(place.Scene.GetAllItem(), item => item.IsType(ItemTypeConst.PILL));
    }

    [Fact]
    public void A_tap_on_the_bottle_gives_the_next_of_six_colours_but_not_while_it_works()
    {
        var machine = AddMachine();
        var colours = new HashSet<Color>();
        // Starting from index 0, the taps give 1, 2, 3, 4, 5, 0 and 1 again: seven taps, six
        // different colours, and an index of 1 at the end.
        for (var tap = 1; tap <= 7; tap++)
        {
            place.Tap(Part(machine, "Bottle"));
            colours.Add(Part(machine, "Tube/WaterFill").GetComponent<SpriteRenderer>()!.Color);
        }
        Assert.Equal((6, 1), (colours.Count, machine.colorIndex));
        machine = Reloaded(machine);
        DropOver(machine, "Platform/Plate", "bareherb", above: 0.2f);
        place.Run(seconds: 0.5f);
        place.Tap(Part(machine, "Bottle"));
        // The tap during the work is the eighth that is heard, but the index stays at 1.
        Assert.Equal((1, 8), (machine.colorIndex, place.TimesHeard(AudioConst.BTN_1)));
        // A saved 9 lies outside the six colours, and loading falls back to 0 instead of using it
        // as an index.
        machine.archiveData.state = 9;
        Assert.Equal(0, Reloaded(machine).colorIndex);
    }

    [Fact]
    public void The_belt_takes_a_new_pill_to_its_end_and_refuses_the_next_one_until_then()
    {
        var belt = AddBelt();
        // The places of the slats at rest, to be compared once the belt has stopped.
        var slats = Part(belt, "Back/Conveyor").GetChildren().Select(slat => slat.LocalPosition.X).ToList();
        Press(belt, 2);
        var pill = Assert.Single(belt.childItems);
        var from = pill.GetLocalPosition().X;
        // The first pill is still on its way, so this press gives an error sound and no second
        // pill; the heart remains the one child.
        Press(belt, 1);
        Assert.Equal((1, 1, "barepillheart"), (belt.childItems.Count, place.TimesHeard(AudioConst.ERROR), pill.itemData.id));
        place.Run(seconds: 2);
        Assert.InRange(pill.GetLocalPosition().X, from + 1.6f, from + 2);
        place.Run(seconds: 2.1f);
        // A little over four seconds after the press the pill has reached the end and rests at
        // exactly 3.27.
        Assert.Equal(3.27f, pill.GetLocalPosition().X);
        // A slat may end in the place where another one began, so each is matched with any of the
        // old places and not with its own.
        Assert.All(Part(belt, "Back/Conveyor").Children.Index(), slat =>
            Assert.Contains(slats, x => Math.Abs(x - slat.Item.LocalPosition.X) < 0.01f));
        Press(belt, 1);
        place.Run(seconds: 4.1f);
        // The second pill does not push the first one on from the end.
        Assert.Equal((2, 3.27f), (belt.childItems.Count, pill.GetLocalPosition().X));
    }

    /// <summary>
    /// The row allows two round pills here. The node under the button's number shows whether one
    /// more may be made, and it goes dark at the second without touching the other kind.
    /// </summary>
    [Fact]
    public void As_many_pills_of_a_kind_as_the_row_allows_lie_on_the_belt()
    {
        var belt = AddBelt();
        for (var i = 0; i < 2; i++)
        {
            Assert.True(Part(belt, "1/barepillround").Active);
            Press(belt, 1);
            // The belt must be free again before the next press; otherwise the refusal would come
            // from the ride and not from the number of pills.
            place.Run(seconds: 4.1f);
        }
        Assert.Equal((false, true), (Part(belt, "1/barepillround").Active, Part(belt, "2/barepillheart").Active));
        Press(belt, 1);
        // The refused third press clicks like the other two, and the error sound comes on top of
        // it.
        Assert.Equal((2, 1, 3), (belt.GetCreateNum("barepillround"), place.TimesHeard(AudioConst.ERROR), place.TimesHeard(AudioConst.BTN_1)));

        // A pill that is destroyed frees its place at once, without time passing.
        belt.childItems[^1].RemoveSelf();
        Assert.True(Part(belt, "1/barepillround").Active);
        Press(belt, 1);
        place.Run(seconds: 4.1f);

        // One that only lies elsewhere gives no room: the belt notices it with the next change.
        TakeAway(belt.childItems[^1]);
        Press(belt, 1);
        Assert.Equal((1, false), (belt.childItems.Count, Part(belt, "1/barepillround").Active));
        // Removing the last pill on the belt is such a change, so the shelf lights up again
        // although the other pill still lies elsewhere.
        belt.childItems[0].RemoveSelf();
        Assert.True(Part(belt, "1/barepillround").Active);
        belt = Reloaded(belt);
        Press(belt, 1);
        Assert.Equal(1, belt.GetCreateNum("barepillround"));
    }

    [Fact]
    public void The_packer_wraps_each_pill_that_stays_on_it_into_a_package_of_its_kind()
    {
        var packer = AddAs<MedicinePackerItem>("barepillpacker", x: 8);
        // A pill whose row has no createIds has nothing to become, so the heart is merely carried,
        // as the apple is.
        Row("barepillheart").createIds = null;
        var (apple, loose) = (DropOver(packer, "Platform/Plate", "apple", above: 0.2f), DropOver(packer, "Platform/Plate", "barepillheart", above: 0.2f));
        var pill = DropOver(packer, "Platform/Plate", "barepillround", above: 0.2f);
        // Containing here means waiting to be wrapped, which differs from lying on the plate: the
        // apple and the heart lie there as well but do not count.
        Assert.True(packer.IsContainsItem(pill) && !packer.IsContainsItem(loose) && !packer.IsContainsItem(apple));
        place.Run(seconds: 0.3f);
        // Taken away after 0.3 seconds, before it is wrapped, the pill drops out of the waiting
        // ones.
        place.Hold(pill, 14, 4);
        Assert.Equal((false, null), (packer.IsContainsItem(pill), pill.parentItem));

        var at = Part(packer, "Platform/Plate").Position;
        place.Drop(pill, at.X, at.Y + 0.2f);
        place.Run(seconds: 1);
        // Single also shows that the first, broken-off stay left no box behind.
        var package = Assert.Single(place.Scene.GetAllItem(), item => item.itemData.id == "barepillbox");
        // The nesting is packer, then box, then pill: the pill becomes a packed child of the box,
        // and the box takes its place on the packer.
        Assert.Equal((package, BaseItem.AttachType.Pack, packer), (pill.parentItem, pill.attachType, package.parentItem));
        Assert.Equal((packer, packer), (apple.parentItem, loose.parentItem));
    }
}
