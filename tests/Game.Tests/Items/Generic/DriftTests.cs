/*
 * Things that fly, float or travel by themselves are watched over simulated time here. Most tests
 * place an item, move it or let it run, and then compare positions; Watch samples a value over
 * some seconds, and Reload gives back the item as it is after loading. An item's own position and
 * that of its model are kept apart: the one says where it belongs, the other carries the small
 * movements around that spot.
 */
namespace Brambletown.Game.Tests;

public sealed class DriftTests : MovingThingTests
{
    /// <summary>
    /// The first spot is allowed and kept. The second is too low and rises from 1.4 to 2, and the
    /// third is brought in from the side and from above, to 0.5 and 8.5.
    /// </summary>
    [Theory]
    [InlineData(8, 5, 8, 5)]
    [InlineData(8, 1.4f, 8, 2)]
    [InlineData(0.2f, 9.2f, 0.5f, 8.5f)]
    public void The_butterfly_stays_in_the_air_or_drifts_back_to_where_it_belongs(float x, float y, float endX, float endY)
    {
        var butterfly = place.Add("butterfly", x: 5, y: 3);
        place.Drop(butterfly, x, y);
        place.Run(seconds: 1);
        // The reload comes between the two seconds of drifting, so the end point must also be
        // reached by a butterfly that was just loaded.
        butterfly = Reload(butterfly);
        place.Run(seconds: 1);
        Assert.Null(butterfly.parentItem);
        Assert.Equal(0, Vector2.Distance(new(endX, endY), butterfly.GetPosition().XY), 0.05f);
        // The bobbing is read from the model, as it must not move the item itself, whose position
        // was compared above.
        var bob = Watch(2.2f, () => butterfly.model!.LocalPosition.Y);
        Assert.Equal(0.08f, bob.Max() - bob.Min(), 0.005f);
    }

    [Theory]
    [InlineData("butterfly")]
    [InlineData("petshopbee")]
    [InlineData("bicycleshoprocket")]
    public void What_a_finger_held_above_the_view_as_the_game_ended_comes_back_into_it(string id)
    {
        var flyer = place.Add(id, x: 5, y: 3);
        place.Tap(flyer);
        place.Run(1f);
        place.Hold(flyer, 8, 12);
        // It is reloaded with the finger still holding it at height 12, so no release has brought
        // it down before the save.
        flyer = Reload(flyer);
        place.Run(2f);
        Assert.InRange(flyer.GetPosition().Y, 0, 9.5f);
    }

    [Theory]
    [InlineData("butterfly", ItemComponentTrigger.Type.LeftHand)]
    [InlineData("shoeshopwingedshoe", ItemComponentTrigger.Type.LeftLeg)]
    public void What_flies_stays_on_a_child_who_is_lower_than_it_belongs(string id, ItemComponentTrigger.Type part)
    {
        var (child, flyer) = (place.Add("character23", x: 8, y: 0.5f), place.Add(id, x: 5, y: 3));
        var slot = child.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == part);
        place.Give(flyer, slot.Node);
        place.Run(seconds: 1);
        Assert.Same(child, flyer.parentItem);
        // The butterfly would rise to 2 if it were free, so a height of at most 1.8 shows that the
        // slot holds it.
        Assert.InRange(flyer.GetPosition().Y, 0, 1.8f);
    }

    /// <summary>It was a caterpillar in a jumper, and there is none until it is gone.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bin_takes_a_butterfly_that_was_made_and_no_other(bool isMade)
    {
        var (butterfly, bin) = (place.Add("butterfly", x: 5, y: 3), place.Add("binfrogstanding", x: 9));
        // This enters the butterfly among the bin's products, which is all that tells the two
        // cases apart.
        if (isMade) bin.AddCreateItem(butterfly);
        var mouth = ItemTouchPoint.MiddleOf(bin);
        place.Drop(butterfly, mouth.X, mouth.Y + 0.5f);
        place.Run(seconds: 1);
        Assert.Equal(isMade, butterfly.isDestroy && place.Scene.GetItemById("butterfly") == null);
    }

    [Fact]
    public void Every_duckling_gets_its_turn_and_none_floats_away()
    {
        var ducklings = PartOf(place.Add("fountainducklings", x: 5), "FloatItems").GetChildren();
        var rest = ducklings.Select(duckling => duckling.LocalPosition.Y).ToArray();
        var furthest = new float[rest.Length];
        for (var step = 0; step < 900; step++)
        {
            place.Run(6);
            for (var i = 0; i < rest.Length; i++) furthest[i] = MathF.Max(furthest[i], MathF.Abs(ducklings[i].LocalPosition.Y - rest[i]));
        }
        // The greatest way of each duckling has to be close to 0.08. A smaller one would mean it
        // never had its turn, a larger one that small errors had added up over the 900 samples,
        // which span an hour and a half.
        Assert.All(furthest, way => Assert.Equal(0.08f, way, 0.002f));
    }

    [Fact]
    public void The_carpet_carries_a_toy_up_and_down_and_has_it_after_loading()
    {
        var carpet = place.Add("magicshopcarpet", x: 5);
        var cup = place.Add("cup", x: 10);
        place.Drop(cup, 5, 2.8f);
        var heights = Watch(13, () => cup.GetPosition().Y);
        // The cup is measured rather than the carpet, so the full rise of 1.8 shows that it is
        // carried along.
        Assert.Equal(1.8f, heights.Max() - heights.Min(), 0.03f);
        place.Run(seconds: 2);

        carpet = Reload(carpet);
        Assert.Equal(PartOf(carpet, "Back").Position.Y, Assert.Single(carpet.childItems).GetPosition().Y, 0.08f);
    }

    [Fact]
    public void A_pigeon_crosses_to_the_end_and_comes_again_from_the_other_side()
    {
        var pigeon = PartOf(place.Add("fountainpigeons", x: 5), "Items/Pigeon");
        var way = Watch(20, () => pigeon.LocalPosition.X);
        // Neighbouring samples are paired and those where X falls are kept. Just one such step may
        // occur, the jump from 34 back to -25, so the pigeon flies one way only and never turns
        // round.
        Assert.Equal([(34f, -25f)], way.Zip(way.Skip(1)).Where(step => step.Second < step.First));
        Assert.InRange(pigeon.LocalPosition.Y, 5.8f, 7.4f);
    }

    [Fact]
    public void The_tin_ducks_keep_their_distance_and_go_on_where_they_were_and_a_missing_one_is_told()
    {
        var booth = place.Add("circusduckbooth", x: 5);
        for (var i = 0; i < 3; i++)
            booth.AttachItem(place.Add("circustinduck", x: 5, y: 2.8f), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        // Sorting makes the places comparable after a reload, whatever order the children come in.
        float[] Places() => [.. booth.childItems.Select(duck => duck.model!.LocalPosition.X).Order()];
        booth = Reload(booth);
        place.Run(seconds: 2);
        var before = Places();
        Assert.Equal(0.96f, before[2] - before[1], 0.001f);
        // The booth tells in the log that its number of children is wrong, and still sets the
        // three in motion.
        Assert.Single(place.Logged, line => line.Message.Contains("子物体数量不对！"));

        booth = Reload(booth);
        place.Run(1);
        // The second that runs after the reload moves the ducks a little, hence the wide
        // tolerance; starting over from their first places would show as a larger gap.
        Assert.All(before.Zip(Places()), duck => Assert.Equal(duck.First, duck.Second, 0.15f));
        place.Logged.Clear();
    }
}
