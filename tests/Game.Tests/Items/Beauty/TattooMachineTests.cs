/*
 * Tests a machine that steps through the tattoos with two arrow buttons and, on confirming, gives
 * the one shown to whoever sits on its attached seat. Its preview has two heads, Body1 and Body2,
 * and follows the person who sat down last. curIndex points into GameConst.TATTOO_IDS, where the
 * first entry stands for no tattoo.
 */
namespace Brambletown.Game.Tests;

public sealed class TattooMachineTests : IDisposable
{
    readonly TestPlace place = new();
    TattooMachineItem machine;
    readonly BaseItem seat;

    public TattooMachineTests()
    {
        place.LoadPartsOfPeople();
        (machine, seat) = (place.Add<TattooMachineItem>("dressingroomsaturn", x: 8), place.Add("dressingroomstar", x: 6));
        machine.AttachItem(seat, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
    }

    public void Dispose() => place.Dispose();

    [Fact]
    public void The_tattoos_go_round_with_none_among_them_and_whoever_sits_there_gets_the_one_that_is_seen()
    {
        // Nobody sits there yet, so confirming gives an error and neither of the two success
        // sounds.
        Tap("BtnConfirm");
        Assert.Equal((1, 0, 0), (place.TimesHeard(AudioConst.ERROR), place.TimesHeard(AudioConst.EXPLODE), place.TimesHeard("sound_plush")));

        var person = Seat("character1");
        Tap("BtnConfirm");
        Assert.Equal((GameConst.TATTOO_IDS[1], true), (person.GetTattooId(), IsShown("Body1")));
        // The machine starts at 1, so one step left reaches 0, and confirming there takes the
        // tattoo off. The next step left wraps to the last entry, and one to the right returns to
        // 0.
        Tap("BtnLeft");
        Tap("BtnConfirm");
        Assert.Equal((0, false), (person.GetTattooId(), IsShown("Body1")));
        Tap("BtnLeft");
        Assert.Equal(GameConst.TATTOO_IDS.Length - 1, machine.curIndex);
        Tap("BtnRight");
        Assert.Equal(0, machine.curIndex);
        Tap("BtnRight");
        Tap("BtnRight");
        machine = place.Reload(machine);
        Assert.Equal((2, true), (machine.curIndex, IsShown("Body1")));
    }

    [Fact]
    public void The_head_is_as_old_as_whoever_came_last()
    {
        var child = Seat("character813");
        Assert.Equal((false, true, true), (Icon("Body1").Active, Icon("Body2").Active, IsShown("Body2")));
        child.ReleaseFromParent();
        // Getting up does not switch the head; only the next person does.
        Assert.True(Icon("Body2").Active);
        Seat("character1");
        Assert.Equal((true, false), (Icon("Body1").Active, Icon("Body2").Active));
    }

    Node Icon(string path) => machine.model!.Find("Icon/" + path)!;

    /// <summary>
    /// With no tattoo chosen the sprite is null, although the node itself is still there.
    /// </summary>
    bool IsShown(string body) => Icon(body + "/Face/Tattoo/Sprite").GetComponent<SpriteRenderer>()!.Sprite != null;

    CharacterItem Seat(string id)
    {
        var person = place.Add<CharacterItem>(id, x: 16);
        seat.AttachItem(person, DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        return person;
    }

    void Tap(string button) => place.Tap(machine.model!.Find(button)!);
}
