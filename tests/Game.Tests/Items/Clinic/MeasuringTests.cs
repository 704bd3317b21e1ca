/*
 * Checks instruments that show a number or a level: two thermometers, the cobra scale, a height
 * gauge and an oxygen machine. Numbers are read from the digits on the item, as a player would see
 * them, and not from its fields where there are digits. The readings wander by themselves, so the
 * tests sample them over time and hold them to bounds, and ask for an exact value only where the
 * reading has to stand still.
 */
namespace Brambletown.Game.Tests;

public sealed class MeasuringTests : FurnitureTests
{
    static int Number(BaseItem item, string places) => int.Parse(TestPlace.ReadDigits(Part(item, places)));

    /// <summary>
    /// Held at the mouth of a person it must beep exactly once in the whole measurement; at the
    /// head of the cat it must not beep at all.
    /// </summary>
    [Theory]
    [InlineData(Adult, "Body/Head/Face/Mouth", 1)]
    [InlineData(Kid, "Body/Head/Face/Mouth", 1)]
    [InlineData("petshopcat", "Head", 0)]
    public void The_thermometer_measures_whomever_it_is_held_against(string id, string part, int beeps)
    {
        var (thermometer, patient) = (place.Add<ThermometerItem>("petshopthermometer", x: 3), place.Add(id, x: 9));
        var at = Part(patient, part).Position.XY;
        place.Hold(thermometer, 4, 4);
        Assert.Equal(0, thermometer.temprature);
        place.Move(at);
        place.Run(seconds: 0.1f);
        Assert.InRange(Number(thermometer, "Num"), 32, 43);

        var (last, changes) = (Number(thermometer, "Num"), 0);
        // Forty looks, half a second apart, cover twenty seconds. Between two looks the number may
        // move by 1 at most, and it has to change more than five times, so a reading that stands
        // still fails too.
        for (var i = 0; i < 40; i++)
        {
            place.Run(seconds: 0.5f);
            var now = Number(thermometer, "Num");
            Assert.True(now is >= 32 and <= 44 && Math.Abs(now - last) <= 1, $"{last}, {now}");
            if (now != last) changes++;
            last = now;
        }
        Assert.True(changes > 5);
        Assert.Equal(beeps, place.TimesHeard("sound_di"));

        place.Move(new Vector2(4, 4));
        // A short wait lets the thermometer notice that it has left the patient before the number
        // that must stay is read.
        place.Run(seconds: 0.2f);
        last = Number(thermometer, "Num");
        place.Run(seconds: 5);
        Assert.Equal(last, Number(thermometer, "Num"));
        place.Release();
        place.Run(seconds: 1);
        Assert.Equal(last, Number(Reloaded(thermometer), "Num"));
    }

    [Fact]
    public void A_tap_stirs_the_column_for_two_seconds_and_it_stays_where_it_stops()
    {
        var thermometer = place.Add<ThermometerBItem>("weatherstationthermometer", x: 5, y: 5);
        Assert.Equal(0.5f, thermometer.fillAmount);
        place.Tap(thermometer);
        // They start at the opposite ends of the scale, so the first level read replaces both.
        var (least, most) = (1f, 0f);
        for (var i = 0; i < 20; i++)
        {
            place.Run(seconds: 0.1f);
            (least, most) = (MathF.Min(least, thermometer.fillAmount), MathF.Max(most, thermometer.fillAmount));
        }
        Assert.True(most - least > 0.1f);
        // A little more than the two seconds has to pass before the end is read, or the last stir
        // could still change it.
        place.Run(seconds: 0.1f);
        var end = thermometer.fillAmount;
        place.Run(seconds: 2);
        Assert.Equal(end, thermometer.fillAmount);
        Assert.Equal(end, Reloaded(thermometer).fillAmount, 0.001f);
    }

    [Fact]
    public void The_cobra_has_new_numbers_for_everybody_who_steps_onto_it_while_it_is_awake()
    {
        var cobra = place.Add<BodyCompositionAnalyzerItem>("gymcobra", x: 9);
        var before = Numbers();
        Assert.InRange(Number(cobra, "Content/Num2"), 1000, 9998);
        Assert.All(new[] { "Point1", "Point2", "Star" }, mark => Assert.True(Part(cobra, "Content/" + mark).Children[0].Active));
        var patient = DropOver(cobra, "Platform", Adult, above: 0.8f);
        place.Run(seconds: 1);
        Assert.Equal(cobra, patient.parentItem);
        // The four numbers are compared as one string, so one of them changing is enough here,
        // while below none may change.
        Assert.NotEqual(before, Numbers());

        TakeAway(patient);
        place.Tap(cobra);
        Assert.False(Part(cobra, "Content").Active);
        // Read after the first patient has left and the cobra is off, so that only the arrival of
        // the second one could make a difference.
        before = Numbers();
        DropOver(cobra, "Platform", Kid, above: 0.8f);
        place.Run(seconds: 1);
        // The cobra carries people while it is off too; it just doesn't measure them.
        Assert.Single(cobra.childItems);
        Assert.Equal(before, Numbers());
        cobra = Reloaded(cobra);
        Assert.False(cobra.isOPen || Part(cobra, "Content").Active);

        string Numbers() => string.Join(' ', Enumerable.Range(1, 4).Select(i => Number(cobra, $"Content/Num{i}")));
    }

    [Fact]
    public void The_height_gauge_tells_where_its_pole_is_pushed_by_the_finger_that_took_it()
    {
        var gauge = AddAs<HeightMachineItem>("bareheight", ItemScriptTypeConst.HEIGHT_MACHINE, x: 8);
        Assert.Equal(102, Number(gauge, "Num"));
        // The scale runs from 0 at a height of 0.6 to 200 at 4.5, and heights beyond either end
        // give the number at that end. Halfway, at 2.55, it is 99 and not 100.
        foreach (var (height, number) in new[] { (0.6f, 0), (4.5f, 200), (9, 200), (2.55f, 99), (0, 0) })
        {
            gauge.SetPoleY(height);
            Assert.Equal(number, Number(gauge, "Num"));
        }
        place.Press(gauge);
        place.Run(1);
        place.Press(gauge.GetPosition().XY + new Vector2(0, 0.5f), finger: 1);
        place.Run(1);
        place.Move(gauge.GetPosition().XY + new Vector2(0, 4));
        place.Run(2);
        // The second finger has the pole now, so the first one moving up leaves the number at 0.
        Assert.Equal(0, Number(gauge, "Num"));
        place.Move(gauge.GetPosition().XY + new Vector2(0, 1.5f), finger: 1);
        place.Run(2);
        // The second finger went up by 1, from 0.5 to 1.5. The scale has 200 numbers over 3.9
        // units, so that is 51.28, shown as 51.
        Assert.Equal(51, Number(gauge, "Num"));
        place.Release();
        place.Release(finger: 1);
        Assert.Equal(51, Number(Reloaded(gauge), "Num"));
    }

    [Fact]
    public void The_oxygen_machine_runs_from_one_tap_to_the_next_that_comes_after_its_knob_has_turned()
    {
        var machine = AddAs<OxygenMachineItem>("bareoxygen", x: 8);
        place.Tap(machine);
        place.Tap(machine);
        // The second tap came while the knob was turning. Had it counted, the machine would be
        // closed again.
        Assert.Equal(OxygenMachineItem.State.Open, machine.state);
        Watch();
        machine = Reloaded(machine);
        Watch();
        place.Tap(machine);
        // Number and effect are gone with the tap itself; the pointer and the knob get three
        // seconds to turn back.
        Assert.Equal((OxygenMachineItem.State.Close, 0, null), (machine.state, Number(machine, "Num"), machine.dragEfc));
        place.Run(seconds: 3);
        Assert.Equal((0, 90), (Angle("Pointer1"), Angle("Btn")));

        void Watch()
        {
            var most = 0f;
            // Six seconds of running, with two digits on show at each look. The pointer may swing
            // to either side, so its widest swing is taken without the sign, and it must be at
            // least 5 degrees to prove that it moves.
            for (var i = 0; i < 60; i++)
            {
                place.Run(seconds: 0.1f);
                most = MathF.Max(most, MathF.Abs(Angle("Pointer1")));
                Assert.InRange(Number(machine, "Num"), 10, 99);
            }
            Assert.InRange(most, 5, 60.01f);
            Assert.NotNull(machine.dragEfc);
        }

        float Angle(string part) => MathF.Round(MathF.IEEERemainder(Part(machine, part).LocalRotation, 360), 2);
    }
}
