/*
 * Checks that a ribbon dropped on a gift box yields a parcel whose two contents stay inactive
 * through a reload and reappear where it stood once it is tapped.
 */
namespace Brambletown.Game.Tests;

public class PackingBoxTests
{
    [Fact]
    public void A_wrapped_present_stays_hidden_over_a_save_and_comes_out_at_a_tap()
    {
        using var place = new TestPlace();
        place.Add("giftbox", x: 8);
        place.Drop(place.Add("ribbon", x: 3), 8, 1.3f);
        place.Run(seconds: 1f);
        place.Enter(TestPlace.BareRoom);

        var parcel = place.Scene.GetItemById("toyshopparcel")!;
        // Copied into an array, because the contents are still examined after the parcel has gone.
        BaseItem[] contents = [.. parcel.childItems];
        Assert.Equal(2, contents.Length);
        Assert.All(contents, item => Assert.False(item.Node.Active));

        place.Tap(parcel);
        place.Run(seconds: 1f);
        Assert.Null(place.Scene.GetItemById("toyshopparcel"));
        Assert.All(contents, item => Assert.True(item.IsAlive() && item.Node.Active));
        Assert.All(contents, item => Assert.Equal(8, item.GetPosition().X, 0.3f));
    }
}
