/*
 * Checks a hairdresser's hood that gives the person in its seat the style chosen with the arrows.
 * The first tests use one item with display, hood and button together; the last one splits the
 * work between a hood, a seat and a display, which also has colours. AddMachine adds the hood with
 * its seat attached, and Seat puts somebody on it. A run goes through the values of State, and the
 * tests stop it between them to see when the hair changes and when the person can be touched
 * again.
 */
using State = Brambletown.Game.HairHoodItem.State;

namespace Brambletown.Game.Tests;

public sealed class HairMachineTests : IDisposable
{
    const string GrownUp = "character1", Child = "character813";

    readonly TestPlace place = new();

    public HairMachineTests() => place.LoadPartsOfPeople();

    public void Dispose() => place.Dispose();

    [Fact]
    public void The_arrows_go_round_and_never_show_a_bald_head()
    {
        // The saved state is the index of the style to begin with. Index 0 is the bald head, so
        // the machine must show the last style instead.
        SceneModel.Instance.GetItemData("hairdresserhen")!.state = 0;
        var (machine, _) = AddMachine<HairMachineItem>();
        var group = GameConst.HAIR_IDS[1];
        Assert.Equal(group.Length - 1, machine.hairIndex);
        // Both arrows pass over 0: with 20 styles, right goes from 19 to 1 and left from 1 back to
        // 19.
        Tap(machine, "Display/RightBtn");
        Assert.Equal(1, machine.hairIndex);
        Tap(machine, "Display/LeftBtn");
        Assert.Equal(group.Length - 1, machine.hairIndex);

        var head = Part(machine, "Display/Head");
        var height = head.LocalPosition.Y;
        machine.SetHair(Array.IndexOf(group, 150));
        // This style makes the head sit 0.19 higher on the display than the one before it.
        Assert.Equal(height + 0.19f, head.LocalPosition.Y, 0.001f);
        machine = place.Reload(machine);
        Assert.Equal(150, group[machine.hairIndex]);
        Assert.NotNull(Part(machine, "Display/Head/BackHair/Sprite").GetComponent<SpriteRenderer>()!.Sprite);
    }

    [Theory]
    [InlineData(GrownUp, 0)]
    [InlineData(Child, 0.5f)]
    public void The_hood_comes_down_to_whoever_sits_there_and_leaves_new_hair(string who, float lower)
    {
        var (machine, seat) = AddMachine<HairMachineItem>();
        var person = Seat(who, seat);
        // The wanted style is noted before the run. The arrow tapped after the confirm must not
        // change what the person gets.
        var (hood, hair, wanted) = (Part(machine, "HeadCover"), person.GetHairId(), GameConst.HAIR_IDS[1][machine.hairIndex]);
        var up = hood.LocalPosition.Y;
        Tap(machine, "HeadCover/ConfirmBtn");
        Tap(machine, "Display/RightBtn");
        place.Run(seconds: 1.5f);
        // The hood is down, but the old hair is still there and the person can't be picked up.
        Assert.Equal((State.StayDown1, hair, false), (machine.state, person.GetHairId(), person.coll!.Enabled));
        // The hood stops at 2.42 for a grown-up and half a unit lower, at 1.92, for a child.
        Assert.Equal(2.42f - lower, hood.LocalPosition.Y, 0.001f);
        place.Run(seconds: 0.6f);
        // The hair changes while the hood still covers it, and the person can be touched again
        // before the hood has gone up.
        Assert.Equal((State.StayDown2, wanted, true), (machine.state, person.GetHairId(), person.coll.Enabled));
        place.Run(seconds: 2.5f);
        Assert.Equal((State.Static, up, 1), (machine.state, hood.LocalPosition.Y, place.TimesHeard(AudioConst.HAIR_CHANGE)));
    }

    /// <summary>
    /// The three reasons to refuse: an empty seat, a list of groups with nothing in it, and a group
    /// that doesn't exist.
    /// </summary>
    [Theory]
    [InlineData(null, "2")]
    [InlineData(GrownUp, "")]
    [InlineData(GrownUp, "9")]
    public void With_nobody_there_or_no_styles_it_only_nods(string? who, string group)
    {
        SceneModel.Instance.GetItemData("hairdresserhen")!.scriptParams = group;
        var (machine, seat) = AddMachine<HairMachineItem>();
        if (who != null) Seat(who, seat);
        var (hood, up) = (Part(machine, "HeadCover"), Part(machine, "HeadCover").LocalPosition.Y);
        // With no styles to go through, the arrow must simply do nothing.
        Tap(machine, "Display/LeftBtn");
        Tap(machine, "HeadCover/ConfirmBtn");
        Assert.Equal((State.Error, 1), (machine.state, place.TimesHeard(AudioConst.ERROR)));
        place.Run(seconds: 0.15f);
        // The nod takes the hood down a little, and within 0.55 seconds it is back exactly where
        // it was.
        Assert.InRange(hood.LocalPosition.Y, up - 0.2f, up - 0.05f);
        place.Run(seconds: 0.4f);
        Assert.Equal((State.Static, up), (machine.state, hood.LocalPosition.Y));
    }

    [Fact]
    public void Whoever_is_carried_off_in_time_keeps_their_hair()
    {
        var (machine, seat) = AddMachine<HairMachineItem>();
        var person = Seat(GrownUp, seat);
        var hair = person.GetHairId();
        Tap(machine, "HeadCover/ConfirmBtn");
        // The person leaves before the hood has reached them. The run still ends, and their
        // collider must not be left switched off.
        person.ReleaseFromParent();
        place.Run(seconds: 5);
        Assert.Equal((State.Static, hair, true), (machine.state, person.GetHairId(), person.coll!.Enabled));
    }

    [Fact]
    public void In_three_parts_it_also_dyes_but_grown_ups_only()
    {
        // The classes have to be bound before the items are added, since AddMachine asks for the
        // hood under the same id as the machine in one part.
        place.Scene.SetBehaviour<HairMachineBBItem>("hairdresserhen");
        place.Scene.SetBehaviour<HairMachineChairItem>("hairdressereggcup");
        place.Scene.SetBehaviour<HairMachineBAItem>("barehairdisplay");
        var (hood, seat) = AddMachine<HairMachineBBItem>();
        var child = Seat(Child, seat);
        // Here the hood itself is tapped, as it has no button of its own. It refuses the child.
        place.Tap(hood);
        Assert.Equal(State.Error, hood.state);
        child.ReleaseFromParent();

        var display = place.Add<HairMachineBAItem>("barehairdisplay", x: 14);
        display.ResetState();
        var person = place.Add<CharacterItem>(GrownUp, x: 18);
        // A colour that is easy to tell apart, so the check below shows that the display took it
        // from whoever sat down.
        person.SetHairColor(Color.FromBytes(200, 40, 40));
        // Nothing attaches the display to the hood or the seat. They still have to find each
        // other, first for the hair colour and later for the style.
        seat.AttachItem(person, DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: false, attachTypeIndex: -1);
        Assert.Equal(person.GetHairColor(), display.hairColor);

        Tap(display, "Display/LeftBtn");
        Tap(display, "Display/LeftBtn");
        Tap(display, "Display/Color2Btn");
        Assert.Equal(12, display.GetHairId());
        // Gives the nod of the refusal time to end before the hood is tapped again.
        place.Run(seconds: 1);
        place.Tap(hood);
        place.Run(seconds: 2.2f);
        // Style and colour arrive together, both from the display: style 12 after two taps to the
        // left, and the colour of the second button.
        Assert.Equal((State.StayDown2, 12, Color.FromBytes(100, 106, 116)), (hood.state, person.GetHairId(), person.GetHairColor()));
        Assert.Equal(1, display.GetSavedData().state);
    }

    static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    (T Machine, BaseItem Seat) AddMachine<T>() where T : BaseItem
    {
        var (machine, seat) = (place.Add<T>("hairdresserhen", x: 8), place.Add("hairdressereggcup", x: 6.8f));
        machine.AttachItem(seat, DepthType.Behind, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        return (machine, seat);
    }

    CharacterItem Seat(string id, BaseItem seat)
    {
        var person = place.Add<CharacterItem>(id, x: 18);
        seat.AttachItem(person, DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        return person;
    }

    void Tap(BaseItem item, string path) => place.Tap(Part(item, path));
}
