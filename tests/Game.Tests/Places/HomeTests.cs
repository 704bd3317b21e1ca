/*
 * Lets things go at points of the home, place 1, and checks what takes them, how high they come to
 * rest and what is drawn before what. xUnit makes a new instance for each test case, so the field
 * holds a fresh home each time and Dispose ends it. Within a test the steps share that home, and
 * an earlier Take can change what a later one meets.
 */
namespace Brambletown.Game.Tests;

/// <summary>Played as a child would. Points are those of the drawing, in pixels from its top left.</summary>
public sealed class HomeTests : IDisposable
{
    readonly TestPlace place = new(1);

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("ball", 1980, 560, "bookshelf", 588)]
    [InlineData("ball", 1980, 640, "bookshelf", 692)]
    [InlineData("ball", 2060, 780, null, 830)]
    [InlineData("jam", 2300, 792, "sofa", 800)]
    [InlineData("teddy", 2540, 876, null, 892)]
    [InlineData("teddy", 262, 400, "upperbunk", 438)]
    [InlineData("teddy", 944, 690, "cot", 710)]
    [InlineData("bunny", 4600, 860, "chair", 877)]
    [InlineData("jam", 4872, 700, "table", 830)]
    [InlineData("cup", 3766, 300, "fridgetop", 428)]
    [InlineData("crown", 5104, 600, "coathook", null)]
    [InlineData("cheese", 1300, 800, "frogtent", 868)]
    [InlineData("character24", 1300, 830, null, null)]
    [InlineData("drawingcat", 700, 300, "picturewall", 300)]
    [InlineData("drawingcat", 1690, 600, null, 994)]
    [InlineData("cup", 4020, 600, "sink", 660)]
    public void What_is_let_go_somewhere_stands_there(string id, float x, float y, string? on, int? foot)
    {
        // Mum would take whatever is let go beside her on the sofa.
        place.Scene.GetItemById("character7")!.RemoveSelf();
        var thing = place.Take(id, x, y);
        Assert.Equal(on, thing.parentItem?.itemData.id);
        // Turns units from below into pixels from above: a ball at a height of 4.36 units has its
        // foot at 1024 - 436 = 588. The tolerance is a fifth of a pixel, and a row without a foot
        // leaves the height open.
        if (foot is { } height) Assert.Equal(height, 1024 - thing.GetPosition().Y * 100, 0.2f);
    }

    [Fact]
    public void What_is_held_to_the_portrait_doesnt_vanish_in_the_nook_behind_it()
    {
        Assert.Equal("sofa", place.Take("cup", 2400, 330).parentItem?.itemData.id);
        // Only the portrait is moved between two equal drops of the cup, so it alone decides
        // between the sofa and the nook.
        place.Take("portrait", 700, 300);
        Assert.Equal("mousenook", place.Take("cup", 2400, 330).parentItem?.itemData.id);
    }

    [Fact]
    public void What_somebody_is_given_doesnt_vanish_behind_them()
    {
        var (baby, block) = (place.Scene.GetItemById("baby1")!, place.Take("blockblue", 1306, 880));
        Assert.Null(block.parentItem);
        // A smaller depth is nearer to the viewer.
        Assert.True(block.Node.Depth < baby.Node.Depth);
        baby.RemoveSelf();
        Assert.Equal("frogtent", place.Take("blockblue", 1306, 860).parentItem?.itemData.id);
    }

    [Fact]
    public void Mum_takes_a_cup_also_beside_the_cushion_on_her_sofa()
    {
        var (cup, mum) = (place.Add("cup", x: 21), place.Scene.GetItemById("character7")!);
        CameraManager.Instance.SetPositionX(24);
        place.Run(1);
        var hand = ItemTouchPoint.SlotOf(mum, ItemComponentTrigger.Type.RightHand)!.Bounds.Center;
        // Drop holds a thing by its foot, so half the cup's height is taken off to bring its
        // middle to the hand.
        place.Drop(cup, hand.X, hand.Y - cup.coll!.Bounds.Size.Y / 2);
        place.Run(1f);
        Assert.Same(mum, cup.parentItem);
    }

    [Fact]
    public void Toys_are_seen_before_somebody_at_the_edge_of_the_floor()
    {
        var child = place.Take("character24", 3300, 1020);
        // That is held.
        place.Take("teddy", 3300, 940);
        foreach (var id in (string[])["bunny", "blockblue"])
        {
            var toy = place.Take(id, 3300, 940);
            Assert.True(toy.parentItem == null && toy.Node.Depth < child.Node.Depth, id);
        }
    }

    [Fact]
    public void Fish_swim_where_they_like_and_toys_float()
    {
        var (fish, ball) = (place.Take("goldfish", 3540, 700), place.Take("ball", 3460, 500));
        Assert.True(fish.inWater && ball.inWater);
        // Neither stays where it was let go: the ball sinks from (1024 - 500) / 100 = 5.24 units,
        // and the fish rises from 3.24.
        Assert.InRange(ball.GetPosition().Y, 4, 4.5f);
        Assert.InRange(fish.GetPosition().Y, 3.4f, 3.9f);
    }

    [Fact]
    public void The_bin_eats_what_it_likes_and_hides_nothing_else()
    {
        var (carrot, teddy) = (place.Take("carrot", 5058, 780), place.Take("teddy", 5058, 780));
        Assert.False(carrot.IsAlive());
        // Heard once for two things, so the teddy wasn't eaten.
        Assert.Equal(1, place.TimesHeard("sound_eat"));
        Assert.True(teddy.Node.Depth < place.Scene.GetItemById("bin")!.Node.Depth);
    }

    [Fact]
    public void Wool_is_what_a_caterpillar_needs()
    {
        place.Take("caterpillar", 2640, 955);
        var butterfly = Assert.Single(place.Scene.GetItemsById("butterfly"));
        // The wool is used up, and the butterfly takes the caterpillar's place.
        Assert.Null(place.Scene.GetItemById("knitting"));
        Assert.Equal(960, 1024 - butterfly.GetPosition().Y * 100, 0.2f);
    }

    [Fact]
    public void Two_sleep_in_the_bunk_bed_one_in_the_cot_and_one_sits_beside_them()
    {
        (string Who, float X, float Y, string On)[] evening =
            [("character24", 300, 430, "upperbunk"), ("character23", 262, 700, "bunkbed"), ("baby1", 944, 690, "cot"), ("character7", 1066, 866, "rockingsheep")];
        // Nobody is removed in between, so each has to find room beside those already in bed.
        foreach (var (who, x, y, on) in evening) Assert.Equal((who, on), (who, place.Take(who, x, y).parentItem?.itemData.id));
    }
}
