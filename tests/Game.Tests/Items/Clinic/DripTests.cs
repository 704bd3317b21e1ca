/*
 * Plays through the mask, the butterfly drip, the drip bags and the hummingbird by dragging them
 * about a test place and letting time run. The mask, the butterfly and the stand are looked up by
 * id at each use, so the same name gives the new object after Reload has entered the place again.
 * What a tool does shows in its parent item, the monitor, the fill amounts and the sounds heard. A
 * mask or butterfly that loses its patient has to end up on its dock again.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game.Tests;

public sealed class DripTests : HospitalTests
{
    BreathingMachineItem Mask => Get<BreathingMachineItem>("hospitalmask");

    InfusionBraceletItem Butterfly => Get<InfusionBraceletItem>("hospitalbutterfly");

    InfusionSupportItem Stand => Get<InfusionSupportItem>("hospitaldripstand");

    [Theory]
    [InlineData(Adult)]
    [InlineData(Kid)]
    public void A_mask_stays_on_a_face_takes_a_breath_and_runs_the_monitor_until_it_is_taken_off(string id)
    {
        var patient = place.Add(id, x: 13, y: 1.5f);
        Give(Mask, patient, Slot.Face);
        Assert.Equal((patient, true, 1), (Mask.parentItem, Monitor.isRunning, place.TimesHeard("sound_breathing_machine")));
        // Letting go away from the face must stop the monitor and the breathing loop before more
        // time is run. Only the way back to the dock gets a second.
        place.Drop(Mask, 15, 6);
        Assert.False(Monitor.isRunning);
        Assert.Null(Loop(Mask));
        place.Run(seconds: 1);
        Assert.Equal("hospitalblowfish", Mask.parentItem!.itemData.id);
    }

    [Fact]
    public void After_a_save_the_patient_still_has_both_and_the_drip_drips()
    {
        Give(Mask, place.Add(Adult, x: 13, y: 1.5f), Slot.Face);
        Give(Butterfly, Get<CharacterItem>(Adult), Slot.LeftHand);
        Assert.Equal(1, place.TimesHeard("sound_embed"));
        Reload();
        var patient = Get<CharacterItem>(Adult);
        Assert.Equal((patient, patient, true), (Mask.parentItem, Butterfly.parentItem, Monitor.isRunning));
        var before = Stand.GetInfusionBag()!.fillAmount;
        place.Run(seconds: 10);
        // Ten seconds take 0.5, which is 0.05 a second. Twelve more would take 0.6, more than a
        // bag that began at 1 has left, so the amount has to stop at exactly 0 instead of going
        // below it.
        Assert.Equal(before - 0.5f, Stand.GetInfusionBag()!.fillAmount, 0.01f);
        place.Run(seconds: 12);
        Assert.Equal(0, Stand.GetInfusionBag()!.fillAmount);

        // Into the drawer they go without.
        patient.CheckDontPutOtherSceneItem();
        place.Run(seconds: 1);
        Assert.Equal(("hospitalblowfish", "hospitaldripblossom", false), (Mask.parentItem!.itemData.id, Butterfly.parentItem!.itemData.id, Monitor.isRunning));
    }

    [Fact]
    public void While_the_stand_is_in_the_drawer_nobody_gets_a_drip()
    {
        var patient = place.Add(Adult, x: 13, y: 1.5f);
        Give(Butterfly, patient, Slot.LeftHand);
        var mapId = Stand.archiveData.mapId;
        Stand.SetLayer(GameConst.LAYER_STORAGE_BOX, mapId);
        Assert.Equal("hospitaldripblossom", Butterfly.parentItem!.itemData.id);
        // With the stand in the storage layer the butterfly must refuse the hand it accepted a
        // moment ago. The same drag works again once the stand is back in the scene layer.
        Give(Butterfly, patient, Slot.LeftHand);
        Assert.NotEqual(patient, Butterfly.parentItem);
        Stand.SetLayer(GameConst.LAYER_SCENE, mapId);
        Give(Butterfly, patient, Slot.LeftHand);
        Assert.Equal(patient, Butterfly.parentItem);
    }

    [Fact]
    public void A_new_bag_takes_the_place_of_the_old_one_which_falls_and_can_be_taken_again()
    {
        var (old, fresh) = (Stand.GetInfusionBag()!, Get<InfusionBagItem>("hospitaldripbagsky"));
        Stand.MinusBagFill(1);
        Assert.Equal(0.5f, old.fillAmount);
        // A bag let go at this point does not change places with the old one, even after a second.
        // It has to be brought to the pipe.
        place.Drop(fresh, 15, 5);
        place.Run(seconds: 1);
        Assert.Same(old, Stand.GetInfusionBag());
        place.Give(fresh, Part(Stand, "Pipe"));
        Assert.Equal((fresh, 1, 1), (Stand.GetInfusionBag(), place.TimesHeard("sound_explode"), fresh.fillAmount));
        // The hanging bag has its collider off, and the one that fell has it on again, without
        // which no finger could pick it up for the last drag.
        Assert.Equal((false, true), (fresh.coll!.Enabled, old.coll!.Enabled));
        Assert.InRange(old.GetPosition().Y, 0, 2);
        place.Give(old, Part(Stand, "Pipe"));
        Assert.Same(old, Stand.GetInfusionBag());
    }

    [Fact]
    public void Bags_that_had_to_make_room_lie_side_by_side()
    {
        BaseItem[] bags = [Stand.GetInfusionBag()!, Get<InfusionBagItem>("hospitaldripbagsky"), place.Add("hospitaldripbag", x: 15)];
        place.Give(bags[1], Part(Stand, "Pipe"));
        place.Give(bags[2], Part(Stand, "Pipe"));
        Assert.Equal(bags[2], Stand.GetInfusionBag());
        // The first two bags were each pushed out by the next. The third still hangs, so the range
        // leaves it out.
        Assert.All(bags[..2], static bag => Assert.True(Sight.ReachOf(bag) > 0.2f, bag.itemData.id));
    }

    [Fact]
    public void The_hummingbird_empties_at_a_hand_in_four_seconds_and_is_full_again_after_a_save()
    {
        var (bird, patient) = (Get<NeedleTubingItem>("dentisthummingbird"), place.Add(Adult, x: 13, y: 1.5f));
        // Both are measured while the bird is full, because emptying it moves the pole and makes
        // the collider 0.34 lower.
        var (size, pole) = (bird.coll!.Size.Y, Part(bird, "Pole"));
        place.Hold(bird, 15, 6);
        MoveTo(patient, Slot.RightHand);
        Assert.Equal(patient, bird.targetItem);
        place.Run(seconds: 4);
        Assert.Equal((0, null), (bird.fillAmount, bird.targetItem));
        Assert.Equal((0.54f, size - 0.34f), (pole.LocalPosition.Y, bird.coll.Size.Y));
        // Going away and coming back would give a bird with something left its target again; an
        // empty one must not take any.
        MoveTo(new Vector2(15, 6));
        MoveTo(patient, Slot.RightHand);
        Assert.Null(bird.targetItem);
        place.Release();
        Reload();
        Assert.Equal(1, Get<NeedleTubingItem>("dentisthummingbird").fillAmount);
    }

    [Fact]
    public void It_cures_a_pet_and_stops_when_it_leaves()
    {
        var (bird, pet) = (Get<NeedleTubingItem>("dentisthummingbird"), place.Add<PetItem>(Pet, x: 13, y: 1.5f));
        pet.IsIll(true);
        place.Hold(bird, 15, 6);
        MoveTo(pet);
        Assert.Equal(pet, bird.targetItem);
        MoveTo(new Vector2(15, 6));
        place.Run(seconds: 1);
        Assert.Equal((false, null), (pet.isIll, bird.targetItem));
        // At about a quarter a second, the 0.7 seconds at the pet leave roughly 0.8. Had it gone
        // on through the 1.7 seconds after that, about 0.4 would be left, so the lower bound shows
        // that it stopped.
        Assert.InRange(bird.fillAmount, 0.5f, 0.95f);
        place.Release();
    }
}
