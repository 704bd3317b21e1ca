/*
 * Tests machines that work by chance: prize wheels, a spinner, a die, a roulette and a slot
 * machine. Because results are drawn at random, the tests compare what a machine shows with what
 * it pays, or repeat a game until the wanted outcomes have been seen, with a limit on the rounds.
 * A game is started by a tap or touch, Run lets its animation finish, and the prizes are then
 * found through the scene indexes kept in the machine's createIndexs.
 */
namespace Brambletown.Game.Tests;

public sealed class ChanceWheelTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Fails if the machine has paid nothing or more than one prize, so callers need no check of
    /// their own.
    /// </summary>
    BaseItem OnlyPrizeOf(BaseItem machine) => place.Scene.GetItem(Assert.Single(machine.archiveData.createIndexs))!;

    [Fact]
    public void The_lucky_wheel_refuses_a_second_tap_and_blinks_when_it_stands()
    {
        var wheel = place.Add<LuckyWheelItem>("funfairluckywheel", x: 8);
        var lamps = wheel.model!.Find("LampOpen")!;
        place.Tap(wheel);
        place.Run(seconds: 1f);
        // The wheel is still turning after one second, so this tap only brings the error sound.
        place.Tap(wheel);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        // Moves on in small steps and stops as soon as the lamps are on, so that the blinking is
        // checked from its very start. The limit ends the loop if they never light.
        for (var i = 0; i < 480 && !lamps.Active; i++) place.Run(1);
        Assert.Equal((true, 1), (lamps.Children[0].Active, place.TimesHeard("sound_roulette_success")));
        place.Run(seconds: 0.3f);
        Assert.Equal((false, true), (lamps.Children[0].Active, lamps.Children[1].Active));
        place.Run(seconds: 2f);
        Assert.False(lamps.Active || wheel.isPlayAnim);
    }

    [Fact]
    public void Only_its_button_spins_the_wheel_of_faces()
    {
        var wheel = place.Add<LuckyWheelBItem>("televisionstudiofacewheel", x: 8);
        // Touching the wheel itself must do nothing; the same wheel is then started by its button.
        place.Tap(wheel.model!.Find("Wheel")!);
        Assert.False(wheel.isPlayAnim);
        place.Tap(wheel.model.Find("Btn")!);
        Assert.True(wheel.isPlayAnim);
    }

    [Theory]
    [InlineData("televisionstudioprizewheel", "Wheel", 60, 0), InlineData("bowlingspinner", "Arrow", 100, 1)]
    public void The_prize_is_that_of_the_sector_and_only_the_spinner_refuses_at_the_limit(string id, string part, int sector, int refusals)
    {
        var machine = place.Add(id, x: 8);
        var turned = machine.model!.Find(part)!;
        // Goes one round beyond createAmount; the last tap meets the limit, so the loop ends
        // before looking for a prize.
        for (var i = 0; i <= machine.itemData.createAmount; i++)
        {
            place.Tap(turned);
            place.Run(seconds: 15f);
            if (i == machine.itemData.createAmount) break;
            // LocalRotation grows anticlockwise, and 720 minus it keeps the value positive. A
            // rotation of 90 gives 270, which with sectors of 60 is index 4.
            var clockwise = (720 - turned.LocalRotation) % 360;
            Assert.Equal(machine.itemData.createIds![(int)(clockwise / sector)], place.Scene.GetItem(machine.archiveData.createIndexs[i])!.itemData.id);
        }
        // Both machines end with four prizes, but only the spinner answers the extra tap with the
        // error sound.
        Assert.Equal((4, refusals), (machine.archiveData.createIndexs.Count, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void A_sector_beyond_the_list_of_prizes_gives_the_refusal_and_nothing()
    {
        var spinner = place.Add("shortspinner", x: 8);
        place.Tap(spinner);
        place.Run(seconds: 15f);
        Assert.Equal((0, 1), (spinner.archiveData.createIndexs.Count, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void The_die_shows_every_face_sooner_or_later_and_keeps_the_last()
    {
        var die = place.Add<DiceItem>("bowlingdie", x: 8);
        var seen = new HashSet<int>();
        // Rolls until all six faces were seen and the die lies on 0, because the check after
        // loading expects the face named "0".
        for (var i = 0; i < 100 && (seen.Count < 6 || die.num != 0); i++)
        {
            place.Tap(die);
            // While the die rolls its number is hidden, and it is shown again within the 2.1
            // seconds.
            Assert.False(die.model!.Find("Num")!.Active);
            place.Run(seconds: 2.1f);
            seen.Add(die.num);
        }
        Assert.Equal([0, 1, 2, 3, 4, 5], seen.Order());
        place.Enter(TestPlace.BareRoom);
        Assert.Equal("0", place.Scene.GetItemById("bowlingdie")!.model!.Find("Num")!.Children.Single(face => face.Active).Name);
    }

    [Fact]
    public void The_roulette_pays_the_point_that_was_drawn_at_the_first_press()
    {
        var roulette = place.Add<RouletteItem>("arcaderoulette", x: 8);
        place.Tap(roulette);
        // The point is fixed at the first press; the second press only brings the wheel to its
        // end, so the prize must still match this index.
        var drawn = roulette.targetPointIndex;
        place.Run(seconds: 3.5f);
        place.Tap(roulette);
        // Nothing is paid at the press itself, only when the animation is over.
        Assert.Empty(roulette.archiveData.createIndexs);
        place.Run(seconds: 6f);
        Assert.Equal(RouletteItem.AnimStage.None, roulette.animStage);
        Assert.Equal(roulette.model!.Find("Points")!.Children[drawn].Name, OnlyPrizeOf(roulette).itemData.id);
    }

    [Fact]
    public void The_last_three_points_of_the_roulette_are_rare()
    {
        var counts = new int[8];
        for (var i = 0; i < 20_000; i++) counts[RouletteItem.DrawPoint(8)]++;
        // Of 20,000 draws the first five points get about 3900 each and the last three about 200,
        // or one in a hundred. The bounds are wide enough that chance hardly ever breaks them.
        Assert.All(counts[..5], count => Assert.InRange(count, 3500, 4300));
        Assert.All(counts[5..], count => Assert.InRange(count, 120, 280));
    }

    [Fact]
    public void The_slot_machine_pays_exactly_when_its_reels_agree()
    {
        place.Scene.SetBehaviour<SlotMachineItem>("bareslotmachine");
        var machine = place.Add<SlotMachineItem>("bareslotmachine", x: 8);
        // Finds the icon that stands exactly at height 0, and fails if a reel has stopped between
        // two icons.
        Sprite? InMiddle(int reel) =>
            machine.model!.Find($"Line{reel}")!.Children.Single(icon => icon.LocalPosition.Y == 0).GetComponent<SpriteRenderer>()!.Sprite;
        var outcomes = new HashSet<bool>();
        // Plays at least six rounds, and then on until there was both a win and a loss, at most
        // 40.
        for (var i = 0; i < 40 && (i < 6 || outcomes.Count < 2); i++)
        {
            machine.QuicklyTouch(null);
            place.Run(seconds: 14f);
            Assert.False(machine.IsRunning);
            var agree = InMiddle(1) == InMiddle(2) && InMiddle(2) == InMiddle(3);
            outcomes.Add(agree);
            Assert.Equal(agree ? 1 : 0, machine.childItems.Count);
            if (!agree) continue;
            var prize = OnlyPrizeOf(machine);
            Assert.Same(InMiddle(1), machine.model!.Find("Items/" + prize.itemData.id)!.GetComponent<SpriteRenderer>()!.Sprite);
            // The prize has to go, or it would still be counted among the children in the next
            // round.
            prize.RemoveSelf();
        }
        Assert.Equal(2, outcomes.Count);
    }
}
