/*
 * Tests gym barbells and a weightlifting rack by handing plates to them in a test room and reading
 * back the scene, the item records and the sounds that were played. Each test starts from a fresh
 * TestPlace, sets up its items, acts through Give, Drag or a direct call, and often enters
 * BareRoom to go through saving and loading. After such an entry the items are looked up again by
 * id, because the checks are about what was loaded. Two tests break the model name in the shared
 * item data to make the creation of an old plate fail.
 */
namespace Brambletown.Game.Tests;

public sealed class BarbellTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("gymbarbell", "gymplatemelon", "gymplate", 3, -1)]
    [InlineData("gymbarbelllong", "gymplatered", "gymplateyellow", 2, -1.705f)]
    public void A_plate_takes_the_place_of_the_old_one_and_is_saved(string id, string plate, string old, int number, float x)
    {
        var pole = place.Add<BarbellPoleItem>(id, x: 8);
        // The given plate is used up and the one that was mounted comes back as a loose item, so
        // exactly one of the two ids is found afterwards.
        place.Give(place.Add(plate, x: 3), pole.model!.Find("LeftBarbell")!);
        Assert.Null(place.Scene.GetItemById(plate));
        Assert.NotNull(place.Scene.GetItemById(old));

        place.Enter(TestPlace.BareRoom);
        pole = (BarbellPoleItem)place.Scene.GetItemById(id)!;
        var end = pole.model!.Find("LeftBarbell")!;
        // The sprite's name is the pole's scriptParams followed by the plate's number, so the
        // first case expects that text with 3 at its end.
        Assert.Equal((pole.itemData.scriptParams + number, x), (end.GetComponent<SpriteRenderer>()!.Sprite!.Name, end.LocalPosition.X));
        // Nothing but the pole's record has named this plate since the place was entered.
        pole.ChangeBarbell(isLeft: true, 5);
        // Mounting number 5 throws off the loaded plate as a new item, which only works if its id
        // can be derived from the saved number.
        Assert.NotNull(place.Scene.GetItemById(plate));
    }

    [Fact]
    public void A_plate_of_the_other_family_stays_loose_and_an_empty_end_throws_nothing_off()
    {
        var pole = place.Add<BarbellPoleItem>("gymbarbell", x: 8);
        place.Give(place.Add("gymplateblue", x: 3), pole.model!.Find("LeftBarbell")!);
        // The left end still has number 1, and the sound of mounting was not played.
        Assert.Equal((1, 0), (pole.leftBarbellId, place.TimesHeard("sound_embed")));

        // Zero in the record stands for an empty right end, so number 3 goes on without anything
        // to throw off and without the explosion sound.
        pole.archiveData.intParam2 = 0;
        pole.ChangeBarbell(isLeft: false, 3);
        place.Run(1);
        Assert.Equal((3, 0), (pole.rightBarbellId, place.TimesHeard("sound_explode")));
    }

    [Fact]
    public void A_pole_takes_the_new_plate_also_if_the_old_one_cannot_be_made_and_logs_that()
    {
        // With no such model the yellow plate can't be created, which is what taking off the old
        // plate needs.
        SceneModel.Instance.GetItemData("gymplateyellow")!.model = "missing";
        var pole = place.Add<BarbellPoleItem>("gymbarbelllong", x: 8);
        place.Give(place.Add("gymplatered", x: 3), pole.model!.Find("LeftBarbell")!);
        // Number 2 is mounted all the same; the failure shows only in one error sound and the log
        // line below.
        Assert.Equal((2, 1), (pole.leftBarbellId, place.TimesHeard("sound_error")));
        Assert.Contains(place.Logged, line => $"{line}".Contains("gymplateyellow can't be made"));
    }

    [Theory]
    [InlineData("character7", 0.25f, 1)]
    [InlineData("character7", -0.25f, 0)]
    [InlineData("character24", 0.25f, 1)]
    [InlineData("character24", -0.25f, 0)]
    public void It_lies_level_in_both_hands_high_or_low(string id, float above, int takeState)
    {
        var person = place.Add<CharacterItem>(id, x: 8, y: 2);
        var pole = place.Add<BarbellPoleItem>("gymbarbell", x: 3);
        person.AttachItem(pole, DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: false, attachTypeIndex: -1);
        // The pole's height against the hand decides the hold: -0.13 gives take state 1 and -0.63
        // gives 0.
        pole.SetLocalPosition(0, above - 0.38f);
        pole.CheckHoldState(person.GetRightHand()!.takePoint!, isLeftHand: false);

        // The take state has to survive saving, and the second that follows lets the arms reach
        // their pose before positions are compared.
        place.Enter(TestPlace.BareRoom);
        place.Run(1f);
        pole = (BarbellPoleItem)place.Scene.GetItemById("gymbarbell")!;
        person = (CharacterItem)pole.parentItem!;
        Assert.Equal(takeState, pole.takeState);
        Assert.Equal(person.GetPosition().X, pole.model!.Position.X, 0.05f);
        Assert.Equal(person.GetLeftHand()!.takePoint!.Position.Y, pole.model.Find("LeftBarbell")!.Position.Y, 0.05f);
    }

    BaseItem AddRack()
    {
        // Script types and behaviours are set before the rack is added, so that the rack and its
        // plates are created with them.
        SceneModel.Instance.GetItemData("testrack")!.scriptType = ItemScriptTypeConst.WEIGHTLIFTING_MACHINE;
        place.Scene.SetBehaviour<WeightLiftingMachineItem>("testrack");
        foreach (var id in (string[])["testrackplate", "testrackplate2"])
        {
            SceneModel.Instance.GetItemData(id)!.scriptType = ItemScriptTypeConst.WEIGHTLIFTING_MACHINE_COMPONENT;
            place.Scene.SetBehaviour<WeightLiftingMachineComponentItem>(id);
        }
        return place.Add("testrack", x: 8);
    }

    [Theory]
    [InlineData(1.3f, 1.01f)]
    [InlineData(4, 2.561f)]
    public void The_bar_of_a_rack_sinks_onto_the_notch_below_and_is_saved_there(float pushed, float notch)
    {
        var at = AddRack().GetPosition().XY;
        // The drag is relative to the rack's own position: pushed up by 1.3 the bar comes to rest
        // at 1.01, and by 4 at 2.561.
        place.Drag(at, at + new Vector2(0, pushed));
        place.Run(1f);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(notch, place.Scene.GetItemById("testrack")!.model!.Find("Pole")!.LocalPosition.Y, 0.001f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_rack_takes_a_plate_only_if_the_old_one_can_come_off_and_what_it_carried_stays(bool canBeMade)
    {
        var rack = AddRack();
        var plate = place.Add("testrackplate2", x: 3);
        plate.AttachItem(place.Add("pear", x: 3), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        plate.childItems.Single().SetLocalPosition(0, 0.4f);
        // The model is broken only now, when the rack already stands with its first plate, so just
        // the taking off fails.
        if (!canBeMade) SceneModel.Instance.GetItemData("testrackplate")!.model = "missing";
        place.Give(plate, rack.model!.Find("Pole/LeftWheel")!);
        // On success the rack's state becomes 2 and the given plate is gone; on failure it stays 1
        // and the plate lives on.
        Assert.Equal((canBeMade ? 2 : 1, !canBeMade), (rack.archiveData.state, plate.IsAlive()));
        Assert.Equal(canBeMade ? 0 : 1, place.TimesHeard("sound_error"));
        // The pear lay on the given plate, and must not vanish along with it.
        Assert.NotNull(place.Scene.GetItemById("pear"));
    }
}
