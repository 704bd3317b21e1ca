/*
 * Tests hospital tools that work on whoever they are held over: tickling paws, a stethoscope with
 * its bag, and a nose that lets a mole look into people. A finger picks a tool up, MoveTo leads it
 * to somebody, and the test then reads its target, its looping sound and the displays that depend
 * on it. Letting go must end the effect. Things that belong to the hospital are fetched by id
 * through Get, which also finds them again after a reload.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game.Tests;

public sealed class ContactToolTests : HospitalTests
{
    [Fact]
    public void The_paws_tickle_one_after_the_other_and_glide_back()
    {
        var (paws, one, baby) = (Get<DefibrillatorItem>("hospitalpaws"), place.Add<CharacterItem>(Adult, x: 13, y: 1.5f), place.Add<BabyItem>(Baby, x: 15.5f, y: 1.5f));
        // At height 7 the paws are above the person, so they have no target yet and are silent.
        place.Hold(paws, 13, 7);
        Assert.Null(Loop(paws));
        MoveTo(one);
        Assert.Equal((one, true, "sound_hospital_purr"), (paws.targetItem, one.isPlayElectricShockAnim, Loop(paws)));
        MoveTo(baby);
        // The paws go straight from one to the other, so taking a new target must also end the
        // tickling of the old one. The sound goes on.
        Assert.Equal((baby, false, true), (paws.targetItem, one.isPlayElectricShockAnim, baby.isPlayElectricShockAnim));
        Assert.Equal("sound_hospital_purr", Loop(paws));
        place.Release();
        place.Run(seconds: 1);
        // Let go, the paws are back on the cat within a second, not on the baby they were held
        // over.
        Assert.Equal((null, false, "hospitalcat"), (paws.targetItem, baby.isPlayElectricShockAnim, paws.parentItem!.itemData.id));
        Assert.Null(Loop(paws));
    }

    [Fact]
    public void Their_screen_is_on_while_somebody_is_tickled()
    {
        var screen = AddAs<DefibrillatorDisplayerItem>("barect", x: 17.5f);
        // The row is copied before its script type is changed, so that the change stays with this
        // one thing.
        screen.archiveData.itemData = screen.itemData.Copy();
        screen.itemData.scriptType = ItemScriptTypeConst.DEFIBRILLATOR_DISPLAYER;
        var (paws, one) = (Get<DefibrillatorItem>("hospitalpaws"), place.Add(Adult, x: 13, y: 1.5f));
        place.Hold(paws, 13, 7);
        MoveTo(one);
        Assert.NotEqual("00", TestPlace.ReadDigits(Part(screen, "Num1")));
        place.Release();
        place.Run(1);
        // One frame after letting go the display must be back at "00".
        Assert.Equal("00", TestPlace.ReadDigits(Part(screen, "Num1")));
    }

    [Fact]
    public void Whoever_is_tickled_is_left_in_peace_when_the_paws_are_gone()
    {
        var (paws, patient) = (Get<DefibrillatorItem>("hospitalpaws"), place.Add<CharacterItem>(Adult, x: 13, y: 1.5f));
        place.Hold(paws, 13, 7);
        MoveTo(patient);
        // The paws vanish while they are held, so no letting go ends the tickling: the removal
        // itself has to do it.
        paws.RemoveSelf();
        place.Run(2);
        Assert.False(patient.isPlayElectricShockAnim);
        place.Release();
    }

    [Fact]
    public void The_stethoscope_hears_people_and_pets_but_no_baby()
    {
        var (bag, holder) = (Get<StethoscopeBoxItem>("hospitalbag"), place.Add(Adult, x: 11, y: 1.5f));
        // The bag unfolds in the hand, which makes the stethoscope in it visible and ready to be
        // taken.
        Give(bag, holder, Slot.RightHand);
        Assert.Equal(StethoscopeBoxItem.State.Unfold, bag.state);
        var (tool, cat, baby) = (Get<StethoscopeItem>("hospitalstethoscope"), place.Add(Pet, x: 14, y: 1.5f), place.Add(Baby, x: 16.5f, y: 1.5f));
        place.Hold(tool, 14, 7);
        Assert.Null(Loop(tool));
        MoveTo(holder);
        // The one who carries the bag can be listened to as well.
        Assert.Equal("sound_hospital_heart", Loop(tool));
        MoveTo(cat);
        Assert.Equal((cat, "sound_hospital_heart"), (tool.targetItem, Loop(tool)));
        MoveTo(baby);
        // A baby is no target, and moving on to it also drops the cat and stops the heartbeat.
        Assert.Null(tool.targetItem);
        Assert.Null(Loop(tool));
        place.Release();
        place.Run(seconds: 1);
        Assert.Equal(bag, tool.parentItem);
    }

    [Fact]
    public void The_bag_opens_in_a_hand_also_after_a_save_and_takes_all_back_when_it_is_put_down()
    {
        Assert.Equal((StethoscopeBoxItem.State.Fold, "Fold"), LookOf());
        // In the folded bag the children are still attached but inactive.
        Assert.All(Get<BaseItem>("hospitalbag").childItems, child => Assert.False(child.Node.Active));
        Give(Get<BaseItem>("hospitalbag"), place.Add(Adult, x: 13, y: 1.5f), Slot.RightHand);
        Reload();
        Assert.Equal((StethoscopeBoxItem.State.Unfold, "Unfold"), LookOf());
        var (bag, tool) = (Get<StethoscopeBoxItem>("hospitalbag"), Get<StethoscopeItem>("hospitalstethoscope"));
        Assert.All(bag.childItems, child => Assert.True(child.Node.Active));

        // One finger still listens while another one puts the bag down.
        place.Hold(tool, 13, 7);
        // The second finger drops the bag while the first still holds the stethoscope.
        place.Drop(bag, 16, 2, finger: 1);
        Assert.Equal((StethoscopeBoxItem.State.Fold, "Fold"), LookOf());
        // Folding ends the drag of the other finger: the tool is back in the bag at its zero
        // position and hidden, although that finger has not let go.
        Assert.Equal((bag, false, false, Vector2.Zero), (tool.parentItem, tool.isDrag, tool.Node.Active, tool.Node.LocalPosition.XY));
        place.Release();

        (StethoscopeBoxItem.State, string) LookOf() => (Get<StethoscopeBoxItem>("hospitalbag").state, Shown(Get<BaseItem>("hospitalbag"), "Fold", "Unfold"));
    }

    [Fact]
    public void The_mole_sees_what_is_in_people_until_its_nose_is_let_go()
    {
        var (nose, mole) = (Get<BMachineItem>("hospitalmolenose"), Get<BMachineDisplayerItem>("hospitalmole"));
        var (one, other) = (place.Add(Adult, x: 13, y: 1.5f), place.Add(Kid, x: 16, y: 1.5f));
        place.Hold(nose, 13, 7);
        Assert.Equal("", Seen());
        MoveTo(one);
        // The sound is heard once for each new person. An empty text also splits into one piece,
        // so the next check has to rule it out.
        Assert.Equal((1, 1), (Seen().Split(' ').Length, place.TimesHeard("sound_di")));
        Assert.NotEqual("", Seen());
        MoveTo(other);
        Assert.Equal(2, place.TimesHeard("sound_di"));
        MoveTo(one, Slot.LeftHand);
        place.Release();
        place.Run(seconds: 1);
        // The nose stays attached to the person it was let go on, and still the picture goes out.
        Assert.Equal((one, ""), (nose.parentItem, Seen()));

        string Seen() => string.Join(' ', Part(mole, "Displayer").Children.Where(picture => picture.IsShown).Select(picture => picture.Name));
    }
}
