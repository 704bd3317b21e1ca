/*
 * Checks the items that carry something from one place to another: the hoists worked by a lever,
 * and the seat that takes its rider along. A lever or a settled rider sets off a change of place,
 * which RunUntilChange waits for and changes records. The tests then enter the other place, or the
 * same one again, and check what has arrived there.
 */
namespace Brambletown.Game.Tests;

public class CraneTests : TwoRooms
{
    [Theory]
    [InlineData("cablecarhoist", "skischoolhoist", 38, 1)]
    [InlineData("skischoolhoist", "cablecarhoist", 41, -1)]
    public void The_lever_sends_the_luggage_to_the_other_hoist(string from, string to, int target, int direction)
    {
        Open(target);
        var crane = SetUp<CraneItem>(from, to, from + "lever");
        // Place of the bread relative to the hoist, compared again after the journey to show that
        // the load isn't shifted.
        var spot = Find("bread").GetLocalPosition().XY;
        Assert.Equal(new(-0.5f, 1.4f), spot);
        Find(from + "lever").QuicklyTouch(null);
        Assert.False(place.Scene.canTouch);
        // The hoist is already moving, so the lever refuses this touch.
        Find(from + "lever").QuicklyTouch(null);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        Assert.Equal(2, RunUntilChange(), 0.05f);
        Assert.Equal(target, changes[0].Parameters);
        Assert.Equal(0.8f * direction, crane.model!.LocalPosition.Y, 0.02f);
        place.Run(1f);
        Arrive();

        crane = Find<CraneItem>(to);
        // The other hoist starts on the opposite side: when one leaves upwards, towards 1, the
        // other comes in from -1 and settles at 0.
        Assert.Equal(-direction, crane.model!.LocalPosition.Y, 0.05f);
        place.Run(2.6f);
        Assert.True(crane.CanPlayAnim());
        Assert.Equal(0, crane.model.LocalPosition.Y);
        Assert.True(Vector2.Distance(spot, Find("bread").GetLocalPosition().XY) < 0.01f);

        // What is unloaded here isn't missed there. Once it is gone the empty hoist is filled again.
        var luggage = crane.childItems.ToArray();
        crane.ReleaseAllAttachItems();
        place.Enter(Here);
        Assert.Empty(Find(from).childItems);
        place.Enter(target);
        // Looks each piece up again by its index, since entering the place has made new instances
        // of the luggage.
        foreach (var item in luggage) place.Scene.GetItem(item.archiveData.index)!.RemoveSelf();
        place.Enter(Here);
        Assert.Equal(2, Find(from).childItems.Count);
        Assert.All(Find(from).childItems, static item => Assert.True(item.itemData.canDestroy, "it would never come again"));
        AssertNothingLogged();
    }

    [Fact]
    public void The_lever_stays_when_the_other_place_is_barred()
    {
        // With the target barred, the touch must have no lasting effect: touch isn't locked and
        // the lever is back in, or still in, State1.
        Bar(38);
        SetUp<CraneItem>("cablecarhoist", "skischoolhoist", "cablecarhoistlever");
        var lever = Find<ControlItemStateBItem>("cablecarhoistlever");
        lever.QuicklyTouch(null);
        Assert.True(place.Scene.canTouch);
        Assert.Equal(ControlItemStateBItem.State.State1, lever.state);
        Assert.Equal(1, place.TimesHeard("sound_error"));
    }

    [Fact]
    public void The_transfer_seat_changes_the_place_once_its_rider_has_settled_and_sets_them_down_later()
    {
        // The behaviour has to be set before the table is added, as it decides what the item is
        // made as.
        place.Scene.SetBehaviour<SceneTransferAItem>("tablelong");
        var rider = PutOn(place.Add("tablelong", x: 9), "ida", up: 1.8f);
        Assert.False(place.Scene.canTouch);
        // The change must not come at once; by then the rider has to be at rest.
        Assert.True(RunUntilChange() > 0.1f);
        Assert.Equal(BaseItem.MoveAnimType.Static, rider.moveAnimType);
        Assert.Equal(4, changes[0].Parameters);
        // Cleared so that the last check sees only changes made after coming back: the seat sets
        // its rider down and doesn't send them off again.
        changes.Clear();
        place.Enter(Here);
        place.Run(2f);
        Assert.Null(Find("ida").parentItem);
        Assert.Empty(changes);
    }
}
