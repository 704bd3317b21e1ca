/*
 * Checks what is held to hair or used around it: scissors, tongs, razor, comb, dye, dryer, spray
 * and a waxing machine. The tools that change hair are held to the head for a stroke, and the
 * tests look at when the change comes and what makes it come again. The others are judged by their
 * moving parts, lights and sound while they are dragged, tapped, reloaded or put in a storage box.
 * Helpers inside the tests read such a state from the nodes of the model.
 */
namespace Brambletown.Game.Tests;

public sealed class HairToolTests : IDisposable
{
    const string GrownUp = "character1", Child = "character24";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("hairdresserscissors", GrownUp, true)]
    [InlineData("hairdresserscissors", Child, false)]
    [InlineData("hairdressertongs", Child, true)]
    [InlineData("hairdresserrazor", Child, true)]
    public void A_tool_changes_the_hair_once_until_it_has_left_the_head(string id, string who, bool changes)
    {
        var (tool, person) = (place.Add<HeadToolItem>(id, x: 3), place.Add<CharacterItem>(who, x: 9));
        var (away, head, hair) = (new Vector2(4, 9), HeadOf(person), person.GetHairId());
        place.Hold(tool, away.X, away.Y);
        place.Move(head);
        // Too short a time for the tool to work, so the hair is still the old one.
        place.Run(seconds: 0.4f);
        Assert.Equal(hair, person.GetHairId());
        place.Run(seconds: 3);
        // After 3.4 seconds in one stroke there is still a single change: holding on doesn't
        // repeat it.
        Assert.Equal((changes, changes ? 1 : 0), (hair != person.GetHairId(), TimesDone()));
        place.Move(away);
        // Leaving the head makes the tool ready again, so the next stroke counts as a second use.
        place.Run(seconds: 0.3f);
        place.Move(head);
        place.Run(seconds: 1.5f);
        Assert.Equal(changes ? 2 : 0, TimesDone());

        int TimesDone() => place.TimesHeard(tool is RazorItem ? "sound_blink" : "sound_explode");
    }

    /// <summary>
    /// The only style is given even to somebody who has it already. Of two, the other one is given,
    /// and an empty list gives 0.
    /// </summary>
    [Theory]
    [InlineData("3", 3, 3)]
    [InlineData("3,4", 3, 4)]
    [InlineData("3,4", 4, 3)]
    [InlineData("", 3, 0)]
    public void A_new_style_isn_t_the_old_one_if_there_is_another(string styles, int now, int next)
    {
        SceneModel.Instance.GetItemData("hairdressercomb")!.scriptParams = styles;
        var comb = place.Add<HairToolItem>("hairdressercomb", x: 3);
        // The choice is random, so a single draw could be right by luck. Ten make that unlikely.
        for (var i = 0; i < 10; i++) Assert.Equal(next, comb.GetRandomId(now));
    }

    [Fact]
    public void Scissors_snip_only_while_they_are_dragged()
    {
        var scissors = place.Add<ScissorItem>("hairdresserscissors", x: 3);
        place.Hold(scissors, 9, 6);
        // Samples the blade every 0.05 seconds for 0.6 seconds. Angles above 8 and below 3 among
        // them show that it opens and closes and isn't just held open.
        var angles = Enumerable.Range(0, 12).Select(_ =>
        {
            place.Run(seconds: 0.05f);
            return scissors.model!.Find("Right")!.LocalRotation;
        }).ToList();
        Assert.True(angles.Max() > 8 && angles.Min() < 3);
        place.Release();
        place.Run(1);
        // Both blades have to return to 0, or the scissors would lie there half open.
        Assert.Equal((0, 0), (scissors.model!.Find("Left")!.LocalRotation, scissors.model.Find("Right")!.LocalRotation));
    }

    [Fact]
    public void Hair_keeps_the_colour_that_it_has_when_the_dye_leaves_and_in_the_end_is_just_like_the_dye()
    {
        var (dye, person) = (place.Add("hairdresserdyesky", x: 3), place.Add<CharacterItem>(GrownUp, x: 9));
        var (at, first) = (HeadOf(person) - new Vector2(0, 0.3f), person.GetHairColor());
        place.Hold(dye, at.X, at.Y);
        // Long enough to dye the hair in part only.
        place.Run(seconds: 0.8f);
        place.Move(new Vector2(4, 9));
        place.Run(seconds: 0.5f);
        var blended = person.GetHairColor();
        place.Run(seconds: 2);
        Assert.Equal(blended, person.GetHairColor());
        // The blend is neither the first colour nor the dye, which proves that the dye left
        // half-way.
        Assert.True(first != blended && dye.itemData.color != blended);
        place.Move(at);
        place.Run(seconds: 3.8f);
        // Compares for equality: the blending has to end on the very colour of the dye and not
        // just near it.
        Assert.Equal(dye.itemData.color, person.GetHairColor());
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0.8f, false)]
    public void A_dye_that_is_let_go_at_once_colours_whoever_it_is_held_to_and_nobody_beside_it(float beside, bool colours)
    {
        var (dye, person) = (place.Add("hairdresserdyesky", x: 15), place.Add<CharacterItem>(GrownUp, x: 9));
        var (head, first) = (HeadOf(person), person.GetHairColor());
        // Dropping leaves no time to blend, so the full colour must be there at once, but only if
        // the dye is let go over the hair.
        place.Drop(dye, head.X + beside, head.Y - 0.3f);
        Assert.Equal(colours ? dye.itemData.color : first, person.GetHairColor());
    }

    [Fact]
    public void A_dye_goes_into_a_child_s_hand_without_colouring_its_hair()
    {
        var (dye, child) = (place.Add("hairdresserdyesky", x: 3), place.Add<CharacterItem>(Child, x: 9));
        var (hand, first) = (ItemTouchPoint.SlotOf(child, ItemComponentTrigger.Type.LeftHand)!.Bounds.Center, child.GetHairColor());
        // Let go just above the hand, the dye must be taken by the hand and not be used on the
        // hair.
        place.Drop(dye, hand.X, hand.Y + 0.2f);
        Assert.Equal((child, first), (dye.parentItem, child.GetHairColor()));
    }

    [Theory]
    [InlineData(Child)]
    [InlineData("character7")]
    public void A_dryer_in_somebody_s_hand_blows_at_the_others_and_is_off_in_the_drawer(string who)
    {
        var (dryer, holder) = (place.Add<HairDryerItem>("hairdressercloud", x: 3), place.Add<CharacterItem>(GrownUp, x: 8));
        // The dryer starts switched on, but it doesn't blow until somebody holds it.
        Assert.Equal((true, false), (dryer.isOpen, dryer.isPlayAnim));
        place.Give(dryer, holder.leftHand!.lowerArm!);
        Assert.Same(holder, dryer.parentItem);
        Assert.True(dryer.isPlayAnim);
        Assert.False(IsRuffled(holder));

        // Placed by the dryer's own position, since where that is depends on the holder's hand.
        var other = place.Add<CharacterItem>(who, x: dryer.GetPosition().X);
        place.Run(seconds: 0.3f);
        Assert.True(IsRuffled(other));
        place.Tap(dryer);
        place.Run(seconds: 0.3f);
        Assert.Equal((false, false), (dryer.isOpen, IsRuffled(other)));
        Assert.False(dryer.audioPlayer != null);

        // Switched on again first, so that going into the storage box is what turns it off.
        dryer.IsOpen(true);
        dryer.SetLayer(GameConst.LAYER_STORAGE_BOX, TestPlace.BareRoom);
        Assert.Equal((false, false), (dryer.isOpen, dryer.isPlayAnim));

        // Hair that is being blown turns about its root, and still hair has a rotation of 0.
        static bool IsRuffled(CharacterItem person) => person.frontHair!.transform.LocalRotation != 0;
    }

    [Fact]
    public void A_light_runs_along_the_spray_while_it_is_on()
    {
        var spray = place.Add<BeautySprayItem>("hairdresserskunk", x: 5);
        Assert.Equal("", Lit());
        place.Tap(spray);
        var seen = "";
        for (var i = 0; i < 12; i++)
        {
            // Adds the number of the lamp that is lit every 0.1 seconds. Each stays lit for about
            // two samples, so a run from 1 to 4 reads 1223344; the first lamp may be caught only
            // once.
            seen += Lit();
            place.Run(seconds: 0.1f);
        }
        Assert.Contains("1223344", seen);
        spray = place.Reload(spray);
        // The spray is still on after the reload, with its bubbles and exactly one lamp lit.
        Assert.Equal((true, true, 1), (spray.IsOn, spray.model!.Find("Bubble")!.Active, Lit().Length));
        place.Tap(spray);
        Assert.Equal((false, ""), (spray.model!.Find("Bubble")!.Active, Lit()));

        place.Tap(spray);
        Assert.NotNull(spray.audioPlayer);
        spray.SetLayer(GameConst.LAYER_STORAGE_BOX, TestPlace.BareRoom);
        // In the storage box it must go dark and silent by itself, without a tap.
        Assert.Equal((false, null, ""), (spray.IsOn, spray.audioPlayer, Lit()));

        // Each lamp has two pictures, and it counts as lit when "1" is shown and "0" is hidden.
        // The names of the lit ones are joined, so a dark spray gives an empty string.
        string Lit() => string.Concat(spray.model!.Find("Light")!.GetChildren().Where(lamp => lamp.Find("1")!.Active && !lamp.Find("0")!.Active).Select(lamp => lamp.Name));
    }

    [Fact]
    public void A_waxing_machine_shakes_while_it_is_dragged()
    {
        place.Scene.SetBehaviour<WaxingMachineItem>("block");
        var machine = place.Add("block", x: 3);
        place.Hold(machine, 9, 6);
        // A set keeps equal positions once, so a count of 5 after five samples means that the
        // model was somewhere else each time.
        var places = new HashSet<Vector2>();
        for (var i = 0; i < 5; i++)
        {
            places.Add(machine.model!.LocalPosition.XY);
            place.Run(1);
        }
        Assert.Equal(5, places.Count);
        place.Release();
        place.Run(1);
        // The shaking moves the model inside its item, so it has to end at zero or the machine
        // would be drawn beside its place.
        Assert.Equal(Vector2.Zero, machine.model!.LocalPosition.XY);
    }

    static Vector2 HeadOf(CharacterItem person) => person.head!.transform.GetComponent<Collider>()!.Bounds.Center;
}
