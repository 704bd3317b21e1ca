/*
 * Drops things into tubs, a bath and a fryer and checks how they float, sit or fry. Something
 * dropped belongs to the vat at once, but bobs only after it has landed, so the tests let time run
 * before they measure. Bobbing samples the height over a whole bob and moves the game on while
 * doing so. Raw adds up the time for which the fryer burns it.
 */
namespace Brambletown.Game.Tests;

public sealed class VatTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_duck_splashes_in_bobs_once_it_has_landed_and_leaves_no_node_behind()
    {
        var (tub, duck) = (place.Add<MovableWaterVatItem>("ducktub", x: 8), place.Add("ducklingcap", x: 3));
        place.Drop(duck, 8, 2.6f);
        Assert.Equal((tub, false), (duck.parentItem, tub.IsFloatDataExist(duck)));
        Assert.Equal(1, place.TimesHeard("sound_fall_into_water_1"));
        place.Run(seconds: 2);
        var heights = Bobbing(duck);
        Assert.Equal(0.08, heights.Max() - heights.Min(), tolerance: 0.005);

        // The node between duck and tub must be fetched while the duck floats, as it is gone once
        // the duck has left.
        var floatNode = duck.Node.Parent!;
        place.Drop(duck, 3, 1);
        place.Run(2);
        Assert.Equal((true, false, false), (duck.IsAlive(), floatNode.IsAlive(), tub.IsFloatDataExist(duck)));
    }

    [Fact]
    public void Saved_at_its_lowest_again_and_again_a_duck_does_not_sink()
    {
        place.Add("ducktub", x: 8);
        var duck = place.Add("ducklingcap", x: 3);
        place.Drop(duck, 8, 2.6f);
        place.Run(seconds: 2);
        var highest = Bobbing(duck).Max();
        // If a visit took the saved height for the middle of the bob, the duck would settle lower
        // each time; three visits let that add up beyond the tolerance.
        for (var visit = 0; visit < 3; visit++)
        {
            place.Enter(TestPlace.BareRoom);
            place.Run(seconds: 1.5f);
        }
        Assert.Equal(highest, Bobbing(place.Scene.GetItemById("ducklingcap")!).Max(), tolerance: 0.005);
    }

    [Fact]
    public void Whoever_sits_in_a_bath_sits_there_at_the_next_visit()
    {
        var (bath, bather) = (place.Add("petshopbath", x: 8), place.Add("character7", x: 3));
        place.Drop(bather, 8, 1.4f);
        place.Run(seconds: 2);
        Assert.Equal((bath, BaseItem.AttachType.Sit), (bather.parentItem, bather.attachType));
        var height = bather.GetPosition().Y;
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1.5f);
        Assert.Equal(height, place.Scene.GetItemById("character7")!.GetPosition().Y, tolerance: 0.1f);
    }

    [Fact]
    public void The_fryer_sizzles_until_it_is_empty_and_fries_what_can_burn()
    {
        var fryer = place.Add("chipfryer", x: 8);
        place.Scene.SetBehaviour<Raw>("fries");
        place.Scene.SetBehaviour<Raw>("ducklingcap");
        var (chips, duck) = (place.Add<Raw>("fries", x: 3), place.Add<Raw>("ducklingcap", x: 5));
        (chips.itemData.canBurn, duck.itemData.canBurn) = (true, false);
        Assert.False(Sizzles());
        place.Drop(chips, 7.7f, 2.6f);
        place.Drop(duck, 8.3f, 2.6f);
        // Time may already have burnt the chips during the second drop, so the count restarts here
        // and two seconds give 2.
        chips.burnt = 0;
        place.Run(seconds: 2);
        Assert.Equal(2, chips.burnt, tolerance: 0.05);
        Assert.Equal((fryer, 0), (duck.parentItem, duck.burnt));
        chips.RemoveSelf();
        // The duck cannot burn, but it still keeps the fryer sizzling: the sound depends on there
        // being contents, not on their kind.
        Assert.True(Sizzles());
        duck.RemoveSelf();
        Assert.False(Sizzles());

        bool Sizzles() => fryer.audioPlayer?.source is { IsPlaying: true, Clip.Name: "sound_grilling" };
    }

    /// <summary>Its heights during a whole bob.</summary>
    List<float> Bobbing(BaseItem item) =>
    [
        .. Enumerable.Range(0, 64).Select(_ =>
        {
            // Each of the 64 samples moves the game on by 0.1 seconds, so one call costs 6.4
            // seconds of play.
            place.Run(seconds: 0.1f);
            return item.GetPosition().Y;
        }),
    ];

    sealed class Raw : BaseItem
    {
        public float burnt;

        public override void Burn(float time) => burnt += time;
    }
}
