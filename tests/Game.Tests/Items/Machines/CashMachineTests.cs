/*
 * Checks the machines that pay out, swallow and count money, together with the notes that pass
 * through them. A machine records the notes it made in archiveData.createIndexs, and the tests
 * find a note in the scene by that index. PayOut taps a machine and carries each new note aside,
 * PayIn drops a note onto a machine, and both let enough time run for the movement to end. After
 * Reload or Enter the variables are assigned anew, and the local functions that read digits use
 * whatever the variable then holds.
 */
namespace Brambletown.Game.Tests;

public sealed class CashMachineTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_machine_sleeps_when_all_its_notes_are_out_and_wakes_when_one_is_gone()
    {
        var kitty = place.Add<ATMItem>("supermarketkitty", x: 6);
        var notes = PayOut(kitty, 6);
        // The machine is Empty as soon as the sixth note is out; it takes no seventh tap to find
        // out.
        Assert.Equal((ATMItem.State.Empty, true), (kitty.state, kitty.model!.Find("Empty")!.Active));
        // The seventh tap adds no index, so PayOut gives null, and the error sound is heard in
        // place of the paying one.
        Assert.Null(PayOut(kitty, 1)[0]);
        Assert.Equal((6, 1), (place.TimesHeard("sound_atm"), place.TimesHeard("sound_error")));

        kitty = place.Reload(kitty);
        Assert.Equal(ATMItem.State.Empty, kitty.state);
        // The note is removed after the reload, so the machine must still know which notes are its
        // own, or it would never wake.
        place.Scene.GetItem(notes[2]!.archiveData.index)!.RemoveSelf();
        Assert.Equal((ATMItem.State.Full, false), (kitty.state, kitty.model!.Find("Empty")!.Active));
    }

    [Fact]
    public void Notes_come_to_lie_side_by_side()
    {
        var kitty = place.Add<ATMItem>("supermarketkitty", x: 6);
        for (var i = 0; i < 6; i++)
        {
            place.Tap(kitty);
            place.Run(seconds: 1);
        }
        var notes = kitty.archiveData.createIndexs.ConvertAll(index => place.Scene.GetItem(index)!);
        // The first note stays at CreatePoint, within 0.01; it is the later ones that have to make
        // room.
        Assert.Equal(kitty.model!.Find("CreatePoint")!.Position.X, X(notes[0]), 0.01f);
        Assert.All(notes, static note => Assert.True(Sight.ReachOf(note) > 0.2f));

        // A finger puts its things exactly where it wants them.
        notes[1].RemoveSelf();
        // With six notes out the machine would refuse, so one is removed first. The new note is
        // then the last index in the list.
        place.Tap(kitty);
        place.Run(seconds: 1);
        var next = place.Scene.GetItem(kitty.archiveData.createIndexs[^1])!;
        Assert.True(Sight.ReachOf(next) > 0.2f);
        place.Drop(next, X(notes[0]), y: 1);
        place.Run(seconds: 1);
        // Making room applies to notes as they come out. One dropped by hand right over the first
        // stays there, within 0.05.
        Assert.Equal(X(notes[0]), X(next), 0.05f);

        static float X(BaseItem note) => note.GetPosition().X;
    }

    [Fact]
    public void The_cow_knows_what_is_in_its_belly()
    {
        var cow = place.Add<ATMCItem>("bankcashcow", x: 6);
        // Each note counts for 100: eight at the start make 0800, and the two paid in below make
        // 0200.
        Assert.Equal("0800", Balance());
        var notes = PayOut(cow, 8);
        Assert.Equal((ATMItem.State.Empty, false), (cow.state, cow.model!.Find("Full")!.Active));
        // The order matters: note 5 goes in after note 3, so it must be the first to come out
        // again.
        PayIn(notes[3]!, cow);
        PayIn(notes[5]!, cow);
        Assert.Equal(("0200", 2), (Balance(), place.TimesHeard("sound_save_money")));

        cow = place.Reload(cow);
        // Swallowed notes are not destroyed. They stay in the scene as hidden children of the cow,
        // and a reload keeps them so.
        Assert.Equal(("0200", 2), (Balance(), cow.childItems.Count));
        Assert.All(cow.childItems, static note => Assert.False(note.Node.Active));

        // The last one comes back first, as large as life.
        var last = notes[5]!.archiveData.index;
        PayOut(cow, 1);
        // The same note returns, so its old index still finds it. It must have lost its parent, be
        // visible and have its full scale, or it couldn't be used as before.
        var note = place.Scene.GetItem(last)!;
        Assert.Equal((null, true, 1f), (note.parentItem, note.Node.Active, note.Node.LocalScale.Y));
        place.Drop(note, 10, 6);
        Assert.Equal(10, note.GetPosition().X, 0.1f);
        PayOut(cow, 1);
        // Paying out the last note brings the balance to nothing without an error; only the tap
        // after that is refused.
        Assert.Equal(("0000", 0), (Balance(), place.TimesHeard("sound_error")));
        PayOut(cow, 1);
        Assert.Equal(1, place.TimesHeard("sound_error"));

        string Balance() => TestPlace.ReadDigits(cow.model!.Find("Full/Num")!);
    }

    [Fact]
    public void A_note_falls_when_its_machine_goes_before_it_arrives()
    {
        var squirrel = place.Add("busstationsquirrel", x: 6);
        var note = place.Add("banknotepig", x: 10);
        place.Drop(note, 6, 2.2f);
        place.Run(seconds: 0.1f);
        // After 0.1 s the note is caught halfway, already shrinking but not yet swallowed.
        Assert.InRange(note.Node.LocalScale.Y, 0.2f, 0.9f);
        // While the note is still on its way, the height it would be saved with is already the
        // squirrel's.
        Assert.Equal(squirrel.GetPosition().Y, note.GetSavedData().y, 0.01f);
        squirrel.RemoveSelf();
        place.Run(seconds: 1);
        // When the squirrel goes, the note must get back its size and its collider, or the drop
        // below couldn't move it.
        Assert.Equal((true, 1f, true), (note.Node.Active, note.Node.LocalScale.Y, note.coll!.Enabled));
        place.Drop(note, 12, 4);
        Assert.Equal(12, note.GetPosition().X, 0.1f);
    }

    [Fact]
    public void The_sheep_counts_the_notes_that_fall_through_it()
    {
        var sheep = place.Add("bankcountingsheep", x: 6);
        var sign = place.Add<MoneyCounterItem>("bankcountingsign", x: 9);
        // The room is entered again with both items in it, so they are looked up afresh before
        // use.
        place.Enter(TestPlace.BareRoom);
        (sheep, sign) = (place.Scene.GetItemById("bankcountingsheep")!, (MoneyCounterItem)place.Scene.GetItemById("bankcountingsign")!);
        for (var i = 0; i < 3; i++)
        {
            var note = place.Add("banknoteowl", x: 12 + i);
            place.Drop(note, 6, 2.4f);
            place.Run(seconds: 1.5f);
            // A note falls through and is left without a parent, so each of the three is counted
            // and then lies free.
            Assert.Null(note.parentItem);
        }
        var cup = place.Add("pear", x: 16);
        place.Drop(cup, 6, 2.4f);
        place.Run(seconds: 1.5f);
        // A pear dropped at the same spot is neither kept nor counted: the sign stays at 003.
        Assert.NotSame(sheep, cup.parentItem);
        Assert.Equal("003", Shown());
        sign = place.Reload(sign);
        Assert.Equal("003", Shown());
        // 3 + 2000 is more than three digits can show, so the number stops at 999.
        sign.AddNum(2000);
        Assert.Equal("999", Shown());
        place.Tap(sign);
        Assert.Equal("000", Shown());

        string Shown() => TestPlace.ReadDigits(sign.model!.Find("Num")!);
    }

    [Fact]
    public void The_till_asks_for_another_sum_whenever_it_opens()
    {
        var till = place.Add("bakerytill", x: 6);
        var sums = new HashSet<string>();
        // The first tap opens the till and shows a sum, the second closes it, and the next round
        // begins by checking that the digits are back at 0000.
        for (var i = 0; i < 4; i++)
        {
            Assert.Equal("0000", Shown());
            place.Tap(till);
            sums.Add(Shown());
            place.Run(seconds: 1);
            place.Tap(till);
            place.Run(seconds: 1);
        }
        // Two openings may happen to ask for the same sum, so two different ones among four are
        // enough.
        Assert.InRange(sums.Count, 2, 4);
        Assert.DoesNotContain("0000", sums);

        // Turned round, it can still be read.
        till.FlipHorizontal(turnToFront: false);
        // A negative X scale would mirror the digits. Num must therefore keep a positive one when
        // the till is turned, and again after a reload.
        Assert.True(till.model!.Find("Num")!.Scale.X > 0);
        till = place.Reload(till);
        Assert.True(till.model!.Find("Num")!.Scale.X > 0);

        string Shown() => TestPlace.ReadDigits(till.model!.Find("Num")!);
    }

    /// <summary>The notes that so many taps give, side by side; null where there was none.</summary>
    BaseItem?[] PayOut(BaseItem machine, int times) => [.. Enumerable.Range(0, times).Select(i =>
    {
        // Comparing the count before and after the tap shows whether a note was made. Without
        // this, a refused tap would return the previous note again.
        var before = machine.archiveData.createIndexs.Count;
        place.Tap(machine);
        place.Run(seconds: 1);
        var made = machine.archiveData.createIndexs;
        if (made.Count == before) return null;
        var note = place.Scene.GetItem(made[^1])!;
        // Each note gets its own spot, x = 8, 9, 10 and so on, so that they don't land on one
        // another.
        place.Drop(note, 8 + i, 3);
        place.Run(seconds: 1);
        return note;
    })];

    void PayIn(BaseItem note, BaseItem machine)
    {
        place.Drop(note, machine.GetPosition().X, machine.GetPosition().Y + 1.2f);
        place.Run(seconds: 0.5f);
        // A note that was not accepted fails the test here, before a wrong balance could puzzle
        // anyone.
        Assert.Same(machine, note.parentItem);
    }
}
