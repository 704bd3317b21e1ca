/*
 * Checks a machine whose buttons choose a face and whose mask puts that face on whoever sits in
 * the attached seat, and also a jointed lamp. AddMachine does the set-up in the order it needs:
 * load the parts of people, bind the class to the item id, then add the machine and its seat. The
 * tests tap child nodes of the model by path, let game time pass, and compare the machine's anim,
 * the height of the mask and the person's face.
 */
using Anim = Brambletown.Game.FaceLiftMachineBItem.Anim;

namespace Brambletown.Game.Tests;

public sealed class FaceLiftBTests : IDisposable
{
    /// <summary>
    /// Seconds after which the machine must be at rest again. The mask test goes through the same
    /// run in steps of 1.3, 0.6, 2.4 and 2 seconds.
    /// </summary>
    const float Run = 6.2f;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    (FaceLiftMachineBItem, BaseItem) AddMachine()
    {
        // The parts arrive while the place runs, so the loop keeps it going until loading is done.
        var parts = BundleManager.Instance.LoadCharacterResources();
        while (!parts.IsDone) place.Run(1);
        // The class has to be bound to the id before Add asks for an item of that type.
        place.Scene.SetBehaviour<FaceLiftMachineBItem>("barefacelift");
        // Records know it by this number, which selects no class.
        SceneModel.Instance.GetItemData("barefacelift")!.scriptType = ItemScriptTypeConst.FACE_LIFT_MACHINE_B;
        var (machine, seat) = (place.Add<FaceLiftMachineBItem>("barefacelift", x: 5, y: 2), place.Add("hairdressernailseat", x: 5.6f, y: 2));
        machine.AttachItem(seat, DepthType.Back, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        return (machine, seat);
    }

    CharacterItem Sit(string id, BaseItem seat)
    {
        var person = place.Add<CharacterItem>(id, x: 12);
        seat.AttachItem(person, DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        return person;
    }

    [Fact]
    public void Every_button_goes_round_and_only_a_feature_can_be_none()
    {
        var (machine, _) = AddMachine();
        Assert.Equal((2, 3, 4, 8, 6), Face());
        // Up to the last style, and once more.
        foreach (var (button, times) in new[] { (1, 14), (2, 7), (3, 43), (4, 19), (5, 23) }) Tap(button, times);
        // Each round ends by starting again: the first four at style 1, the feature at 0, which
        // means none.
        Assert.Equal((1, 1, 1, 1, 0), Face());
        Tap(6, times: 13);
        Assert.Equal(0, machine.colorIndex);
        // Two taps from 0 make the colour index 2, which the reload must bring back with the
        // styles.
        Tap(6, times: 2);

        place.Add("character1", x: 12);
        machine = place.Reload(machine);
        Assert.Equal(((1, 1, 1, 1, 0), 2), (Face(), machine.colorIndex));
        // The saved numbers alone would not show that the reloaded machine also draws its face
        // again.
        Assert.NotNull(machine.model!.Find("Head/Body1/Face/Eye/Sprite")!.GetComponent<SpriteRenderer>()!.Sprite);

        (int, int, int, int, int) Face() => machine.GetSavedData() is var data ? (data.eyeId, data.noseId, data.browId, data.mouthId, data.featureId) : default;

        void Tap(int button, int times)
        {
            for (var i = 0; i < times; i++) place.Tap(machine.model!.Find($"Btns/Btn{button}")!);
        }
    }

    [Fact]
    public void The_mask_comes_down_over_a_grown_up_who_has_the_face_when_it_goes_up()
    {
        var (machine, seat) = AddMachine();
        var (mask, confirm) = (machine.model!.Find("FaceMask")!, machine.model.Find("Btns/BtnConfirm")!);
        place.Tap(confirm);
        var child = Sit("character813", seat);
        // The first tap found the seat empty and this one finds a child in it. Both are refused
        // with the error sound, hence the count of 2, and the mask stays where it is.
        place.Tap(confirm);
        Assert.Equal((Anim.Static, 2), (machine.anim, place.TimesHeard("sound_error")));
        child.ReleaseFromParent();

        var person = Sit("character1", seat);
        place.Tap(confirm);
        place.Run(seconds: 1.3f);
        Assert.Equal((Anim.Stay1, -1.65f), (machine.anim, mask.LocalPosition.Y));
        // The lamps on the mask light one at a time at first: number 1 here, number 2 after 0.6
        // seconds more.
        Assert.Equal([1], Lit());
        place.Run(seconds: 0.6f);
        Assert.Equal([2], Lit());
        // A button tapped during the run must not alter what is given: the eye checked below is
        // still 2, the one that the machine began with.
        place.Tap(machine.model.Find("Btns/Btn1")!);
        place.Run(seconds: 2.4f);
        Assert.Equal([1, 2, 3, 4, 5], Lit());
        Assert.Equal((2, 3, 4, 8, 6), (person.GetEyeId(), person.GetNoseId(), person.GetBrowId(), person.GetMouthId(), person.GetFeatureId()));
        // The skin colour is given along with the features. The collider is off while the mask is
        // down, so nobody can take hold of the person, and it is on again once the machine rests.
        Assert.Equal((Color.FromBytes(255, 218, 190), false), (person.GetBodyColor(), person.coll!.Enabled));
        place.Run(seconds: 2);
        Assert.Equal((Anim.Static, 0.15f, true), (machine.anim, mask.LocalPosition.Y, person.coll.Enabled));
        Assert.Empty(Lit());

        int[] Lit() => [.. Enumerable.Range(1, 5).Where(light => mask.Find($"Light{light}")!.GetComponent<SpriteRenderer>()!.Color.A > 0)];
    }

    [Fact]
    public void Somebody_who_is_carried_off_in_time_keeps_their_face()
    {
        var (machine, seat) = AddMachine();
        var person = Sit("character1", seat);
        var eye = person.GetEyeId();
        // The finger goes down before the machine starts, because the person's collider is off
        // during part of the run.
        place.Press(person.model!, finger: 2);
        place.Run(1);
        place.Tap(machine.model!.Find("Btns/BtnConfirm")!);
        place.Move(new Vector2(12, 4), finger: 2);
        place.Run(seconds: Run);
        // With nobody left under the mask the machine still finishes its run, but gives no face
        // and makes no sound of success.
        Assert.Equal((Anim.Static, eye, 0), (machine.anim, person.GetEyeId(), place.TimesHeard("sound_explode")));
        place.Release(2);
        place.Run(seconds: 1);
        Assert.True(person.coll!.Enabled);
    }

    [Fact]
    public void A_lamp_swings_up_in_two_taps_and_down_in_two()
    {
        place.Scene.SetBehaviour<FaceLiftLightItem>("barefacelamp");
        var lamp = place.Add<FaceLiftLightItem>("barefacelamp", x: 5, y: 2);
        place.Tap(lamp);
        // The second tap comes while the lamp is still swinging and doesn't count: the angle ends
        // at 20, not at 40.
        place.Tap(lamp);
        place.Run(seconds: 1);
        Assert.Equal(20, Angle(), 0.01f);
        lamp = place.Reload(lamp);
        // Each pass checks the angle before it taps, so the first 20 is the one that the reload
        // kept. The 1.1 seconds let a swing finish before the next tap.
        foreach (var angle in new[] { 20, 40, 20, 0 })
        {
            Assert.Equal(angle, Angle(), 0.01f);
            place.Tap(lamp);
            place.Run(seconds: 1.1f);
        }
        // One sound from the first pair of taps and four from the loop, so the tap that was
        // ignored was silent too.
        Assert.Equal(5, place.TimesHeard("sound_face_lift_light"));

        float Angle() => lamp.model!.Find("Joint")!.LocalRotation;
    }
}
