/*
 * Tests what is used to care for people: cleaning lights, the big lamp, a toothbrush, bandages and
 * a stretcher. Tools are led by a simulated finger through Hold, Move and Release, with time
 * passing in between so that they can find what they are held over. Lamps are switched by taps or
 * directly by ChangeState. After a reload the tests go on with the newly found item and check that
 * its state was kept.
 */
using AttachType = Brambletown.Game.BaseItem.AttachType;
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game.Tests;

public sealed class CareTests : FurnitureTests
{
    [Theory]
    [InlineData("dentistfirefly", "dentistfireflybutton", "Light")]
    [InlineData("laboratorysquid", "laboratorysquidbutton", "Circles")]
    public void A_button_switches_the_cleaning_light_which_is_kept_on(string id, string buttonId, string light)
    {
        var (lamp, button) = (place.Add<SterilizerItem>(id, x: 5, y: 5), place.Add(buttonId, x: 10));
        // A tap on the lamp itself must do nothing; only its button switches it.
        place.Tap(lamp);
        Assert.False(Part(lamp, light).Active);
        place.Tap(button);
        Assert.True(Part(lamp, light).Active);
        lamp = Reloaded(lamp);
        Assert.True(Part(lamp, light).Active);
        // The button is looked up by id again, because the variable still holds the one from
        // before the reload.
        place.Tap(place.Scene.GetItemById(buttonId)!);
        Assert.False(Part(lamp, light).Active);
    }

    [Fact]
    public void The_firefly_turns_from_blue_to_white_and_back_and_begins_anew_each_time()
    {
        var lamp = place.Add<SterilizerAItem>("dentistfirefly", x: 5, y: 5);
        lamp.ChangeState();
        // The blue beginning has a red value of 80/255, about 0.31, which rises to 1 within a
        // second and falls back in the next.
        Assert.Equal(80 / 255f, Red(), 0.05f);
        place.Run(seconds: 1);
        Assert.Equal(1, Red(), 0.05f);
        // Switched off and on at its whitest, the light must be blue again at once instead of
        // going on from white.
        lamp.ChangeState();
        lamp.ChangeState();
        Assert.Equal(80 / 255f, Red(), 0.05f);
        place.Run(seconds: 2);
        Assert.Equal(80 / 255f, Red(), 0.05f);

        float Red() => Part(lamp, "Light").GetComponent<SpriteRenderer>()!.Color.R;
    }

    [Fact]
    public void The_big_lamp_lights_the_place_from_when_it_is_open_until_it_begins_to_close()
    {
        var lamp = place.Add<OperationLampItem>("dentistsunflower", x: 5, y: 8);
        place.Tap(lamp);
        place.Run(seconds: 0.2f);
        // While the lamp is still opening, the place keeps its brightness of 0.5.
        Assert.Equal((0.5f, OperationLampItem.Anim.Open), (Brightness(), lamp.anim));
        place.Tap(lamp);
        place.Run(seconds: 1);
        // The tap during the opening is ignored: the lamp ends up open and its sound was heard
        // once.
        Assert.Equal((0.75f, true, 1), (Brightness(), Part(lamp, "Light").Active, place.TimesHeard("sound_lamp_open_close")));
        lamp = Reloaded(lamp);
        Assert.Equal((0.75f, true), (Brightness(), Part(lamp, "Light").Active));
        place.Tap(lamp);
        // The light goes as soon as the closing begins, not when it is over.
        Assert.Equal((0.5f, OperationLampItem.Anim.Close), (Brightness(), lamp.anim));
        place.Run(seconds: 1);
        place.Tap(lamp);
        place.Run(seconds: 1);
        // The lamp is removed while it is lit. The brightness lies in the shared LightManager and
        // would stay at 0.75 if the lamp didn't give it back.
        lamp.RemoveSelf();
        Assert.Equal(0.5f, Brightness());

        // Rounding to four digits lets the float be compared exactly within a tuple.
        static float Brightness() => MathF.Round(LightManager.Instance.sceneLightVal, 4);
    }

    [Theory]
    [InlineData(Adult)]
    [InlineData(Kid)]
    public void The_toothbrush_scrubs_only_before_a_mouth_which_is_open_meanwhile(string id)
    {
        var (brush, person) = (place.Add<ToothBrushItem>("dentisttoothbrush", x: 3), place.Add<CharacterItem>(id, x: 8));
        place.Hold(brush, 4, 4);
        // Held away from anybody, the brush is silent; being picked up isn't enough to start the
        // sound.
        Assert.Null(brush.audioPlayer?.source?.Clip);
        var mouth = person.model!.Find("Body/Head/Face/Mouth")!.Position;
        place.Move(mouth.XY);
        place.Run(seconds: 0.5f);
        Assert.Equal((person, "sound_toothbrush", Face.MouthState.Open), (brush.targetItem, brush.audioPlayer?.source?.Clip?.Name, person.face!.mouthState));
        place.Move(new Vector2(4, 4));
        place.Run(seconds: 0.5f);
        Assert.Null(brush.targetItem);
        Assert.Null(brush.audioPlayer?.source?.Clip);
        // Only Open is ruled out, as the face may take any other state once the brush is gone.
        Assert.NotEqual(Face.MouthState.Open, person.face.mouthState);
        place.Release();
    }

    [Theory]
    [InlineData(Adult)]
    [InlineData(Kid)]
    public void A_bandage_goes_round_each_limb_and_the_head_once_and_is_kept(string id)
    {
        var person = place.Add<CharacterItem>(id, x: 8);
        foreach (var (slot, attachType, state) in new[]
        {
            (Slot.LeftHand, AttachType.PutLeftHand, BandageItem.State.LeftHand), (Slot.RightHand, AttachType.PutRightHand, BandageItem.State.RightHand),
            (Slot.LeftLeg, AttachType.PutLeftLeg, BandageItem.State.LeftLeg), (Slot.RightLeg, AttachType.PutRightLeg, BandageItem.State.RightLeg),
            (Slot.Head, AttachType.PutHead, BandageItem.State.Head),
        })
        {
            // The spare one is held over the same place after the first is on, to show that a limb
            // takes one bandage.
            var (bandage, spare) = (place.Add<BandageItem>("hospitalbandage", x: 3), place.Add<BandageItem>("hospitalbandage", x: 12));
            HoldOver(bandage, slot);
            // Over the left leg the open bandage is mirrored, so its x scale is negative there.
            // Once it is put on, the scale is positive for all five places.
            Assert.Equal((state, slot == Slot.LeftLeg ? -1 : 1), (bandage.state, MathF.Sign(bandage.model!.LocalScale.X)));
            place.Release();
            place.Run(1);
            Assert.Equal((person, attachType, state), (bandage.parentItem, bandage.attachType, bandage.state));
            Assert.Equal(1, MathF.Sign(bandage.model.LocalScale.X));
            HoldOver(spare, slot);
            // The place is taken, so the spare stays Open instead of taking the shape of the limb.
            // Let go, it returns to Normal without a person as parent.
            Assert.Equal(BandageItem.State.Open, spare.state);
            place.Release();
            place.Run(seconds: 2);
            Assert.Equal((false, BandageItem.State.Normal), (spare.parentItem is CharacterItem, spare.state));
            spare.RemoveSelf();
        }
        // Five bandages were put on and five sounds heard, so the refused ones made none.
        Assert.Equal(5, place.TimesHeard("sound_explode"));
        person = Reloaded(person);
        // Order sorts by the numeric value of the state, so the list expected here doesn't depend
        // on the order of attaching.
        Assert.Equal([BandageItem.State.Head, BandageItem.State.LeftHand, BandageItem.State.RightHand, BandageItem.State.LeftLeg, BandageItem.State.RightLeg],
            person.childItems.OfType<BandageItem>().Select(bandage => bandage.state).Order());

        void HoldOver(BandageItem bandage, Slot slot)
        {
            // Single throws unless the person has exactly one trigger for this slot.
            var part = person.model!.GetComponentsInTree<ItemComponentTrigger>().Single(part => part.type == slot);
            // The bandage is first held away from the person, where it must be Open, and only then
            // moved to the middle of the trigger's collider.
            place.Hold(bandage, 4, 7);
            Assert.Equal(BandageItem.State.Open, bandage.state);
            place.Move(part.Node.GetComponent<BoxCollider>()!.Bounds.Center);
            place.Run(seconds: 0.5f);
        }
    }

    [Fact]
    public void A_stretcher_stands_in_a_lift_but_on_no_table()
    {
        var (table, lift, stretcher) = (place.Add("tablelong", x: 4), place.Add("hospitallift", x: 12), AddAs<StretcherItem>("apple", x: 8));
        // Let go 2 above the table's position, the stretcher has two seconds to fall and must
        // still have no parent.
        place.Drop(stretcher, 4, table.GetPosition().Y + 2);
        place.Run(seconds: 2);
        Assert.Null(stretcher.parentItem);
        // For the lift only the permission is asked, without a drop.
        Assert.True(stretcher.CanPlaceOnItem(lift));
    }
}
