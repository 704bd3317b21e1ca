/*
 * Checks how loose doll parts join into a doll, are swapped on it and come off again. A test puts
 * something at x 5, drops further parts on that spot with DropOnTheSpot, and compares the doll in
 * the scene with the parts that still lie loose. Doll and LooseParts search the scene at each
 * read, so they follow joins, collapses and reloads without being refreshed.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class DollTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    AssembleDollItem? Doll => (AssembleDollItem?)place.Scene.GetItemByScriptType(ItemScriptTypeConst.ASSEMBLE_DOLL);

    string[] LooseParts => [.. place.Scene.GetItemsByScriptType(ItemScriptTypeConst.ASSEMBLE_DOLL_PART).Select(part => part.itemData.id).Order()];

    void DropOnTheSpot(string id)
    {
        place.Drop(place.Add(id, x: 9), 5, 1.1f);
        place.Run(seconds: 1);
    }

    void TapTwice(BaseItem item)
    {
        place.Tap(item);
        place.Tap(item);
    }

    [Theory]
    [InlineData("toyshopdragonbody", "toyshoppiratehead", true)]
    [InlineData("toyshoppiratelegs", "toyshopdragonbody", true)]
    [InlineData("toyshoppiratelegs", "toyshoppiratehead", false)]
    [InlineData("toyshoppiratebody", "toyshopdragonbody", false)]
    public void Only_a_body_and_another_kind_of_part_make_a_doll(string lying, string dropped, bool joins)
    {
        place.Add(lying, x: 5);
        DropOnTheSpot(dropped);
        // A join uses up both loose parts, so none is left; a refusal leaves the two of them
        // lying.
        Assert.Equal((joins, joins ? 0 : 2), (Doll != null, LooseParts.Length));
    }

    [Fact]
    public void A_doll_sheds_the_part_that_is_replaced_stands_on_its_feet_after_loading_and_falls_into_its_own_parts()
    {
        place.Add("toyshopdragonbody", x: 5);
        DropOnTheSpot("toyshoppiratehead");
        var withoutLegs = Doll!.GetHeight();
        DropOnTheSpot("toyshoprobotlegs");
        DropOnTheSpot("toyshopprincesshead");
        Assert.Equal(["toyshoppiratehead"], LooseParts);
        var height = Doll.GetHeight();
        // The legs and the new head both went on after withoutLegs was read, so the range covers
        // the two changes together.
        Assert.InRange(height - withoutLegs, 0.2f, 0.4f);

        place.Enter(TestPlace.BareRoom);
        Assert.Equal("4,toyshopdragonbody|1,toyshopprincesshead,0|6,toyshoprobotlegs,0", Doll.archiveData.stringParam);
        Assert.Equal(height, Doll.GetHeight());
        // The doll's own position must coincide with the lower edge of the leg sprite, or it would
        // hover or sink after loading.
        Assert.Equal(Doll.GetPosition().Y, Doll.model!.Find("Leg/1")!.GetComponent<SpriteRenderer>()!.Bounds.Min.Y, tolerance: 0.01f);
        TapTwice(Doll);
        Assert.Null(Doll);
        // Three of these come from the doll itself; the pirate head is the one shed earlier.
        Assert.Equal(["toyshopdragonbody", "toyshoppiratehead", "toyshopprincesshead", "toyshoprobotlegs"], LooseParts);
    }

    [Fact]
    public void The_heads_that_it_has_shed_lie_side_by_side()
    {
        place.Add("toyshoprobotdoll", x: 5);
        foreach (var id in (string[])["toyshoppiratehead", "toyshopprincesshead", "toyshopdragonhead"]) DropOnTheSpot(id);
        var heads = place.Scene.GetItemsByScriptType(ItemScriptTypeConst.ASSEMBLE_DOLL_PART);
        // Three dropped heads and the one the doll came with make four, and one of them is worn.
        Assert.Equal(3, heads.Count);
        Assert.All(heads, head => Assert.InRange(Sight.ReachOf(head), 0.3f, 1));
    }

    [Fact]
    public void Nothing_is_lost_when_a_part_that_should_come_off_cannot_be_made()
    {
        var doll = place.Add<AssembleDollItem>("toyshoprobotdoll", x: 5);
        doll.UpdatePart(BodyPartEnum.Leg, new(3, "nosuchlegs", 0));
        TapTwice(doll);
        Assert.Empty(LooseParts);
        DropOnTheSpot("toyshopdragonlegs");
        Assert.Equal(["toyshopdragonlegs"], LooseParts);
        // The unknown legs stay on and the dragon legs stay loose; two error sounds is the total
        // over the taps and the drop.
        Assert.Equal(("nosuchlegs", 2), (Doll![BodyPartEnum.Leg].ItemId, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void What_a_doll_carries_outlives_it()
    {
        var doll = place.Add("toyshoprobotdoll", x: 5);
        Assert.True(doll.AttachItem(place.Add("pear", x: 5, y: 3), DepthType.Front, AttachType.Place, updatePosition: false, attachTypeIndex: -1));
        TapTwice(doll);
        Assert.Null(Doll);
        Assert.NotNull(place.Scene.GetItemById("pear"));
    }
}
