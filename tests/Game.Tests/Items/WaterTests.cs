/*
 * Drops things into pools, baths and a puddle and checks whether they float, sink or stand, and
 * what they look and sound like. Most tests give an item two seconds to settle before they judge
 * it; Watch then records its height in every frame, so that bobbing and lying still can be told
 * apart. The last test is about shaders alone.
 */
namespace Brambletown.Game.Tests;

public sealed class WaterTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_thing_floats_and_bobs_and_is_dry_when_it_is_taken_out()
    {
        var (pool, block) = (place.Add("barepool", x: 10), place.Add("block", x: 3));
        place.Drop(block, 10, 5);
        place.Run(2f);

        Assert.Same(pool, block.parentItem);
        Assert.True(block.inWater);
        Assert.Equal(1, place.TimesHeard("sound_fall_into_water_1"));
        // Falling into water replaces the usual sound of putting something down, which is heard
        // only once the block is back on land.
        Assert.Equal(0, place.TimesHeard("sound_put_down"));
        var (lowest, highest) = Watch(block, seconds: 7);
        // A whole number as the last argument means decimal places, not a tolerance. The block
        // bobs by 0.1 around 2.6, from 2.5 to 2.7.
        Assert.Equal(2.6f - 0.1f, lowest, 2);
        Assert.Equal(2.6f + 0.1f, highest, 2);

        place.Drop(block, 4, 5);
        place.Run(2f);
        Assert.False(block.inWater);
        Assert.Equal(1, place.TimesHeard("sound_put_down"));
        Assert.Equal(BaseItem.ShaderType.Default, block.curShaderType);
    }

    /// <summary>What is flat would vanish behind the front of a bath whose water is low.</summary>
    [Theory]
    [InlineData("babyshopbath")]
    [InlineData("dragonscavetub")]
    [InlineData("hotspringpool")]
    [InlineData("petshopbath")]
    [InlineData("planetariumsea")]
    [InlineData("waterfallpool")]
    public void A_spoon_that_swims_is_seen(string id)
    {
        const float enough = 0.1f;
        var (bath, spoon) = (place.Add(id, x: 10), place.Add("spoon", x: 3));
        // Let go at the upper edge of the bath, whose height differs from one to the next.
        place.Drop(spoon, 10, ItemTouchPoint.BoundsOf(bath).Max.Y);
        place.Run(2f);
        Assert.Same(bath, spoon.parentItem);
        var seen = 0f;
        for (var i = 0; i < 7; i++)
        {
            // A bobbing spoon may be hidden for a moment, so the best of seven looks, half a
            // second apart, counts.
            seen = MathF.Max(seen, Eyes.See(spoon).Share);
            place.Run(0.5f);
        }
        Assert.True(seen > enough, $"{seen}");
    }

    [Fact]
    public void A_heavy_thing_sinks_and_lies_still()
    {
        var (_, block) = (place.Add("barepool", x: 10), place.Add("leadblock", x: 3));
        place.Drop(block, 10, 5);
        place.Run(2f);
        var (lowest, highest) = Watch(block, seconds: 3);
        Assert.Equal(1.9f, lowest, 3);
        // Equal without any tolerance: a sunken thing must not bob at all.
        Assert.Equal(lowest, highest);
    }

    [Fact]
    public void In_a_puddle_it_stands_on_the_bottom()
    {
        var (puddle, block) = (place.Add("barepuddle", x: 10), place.Add("block", x: 3));
        place.Drop(block, 10, 5);
        place.Run(2f);
        Assert.Same(puddle, block.parentItem);
        Assert.Equal(3, block.GetPosition().Y, 3);
        // The water reaches 0.3 above the point on which the block stands, too little to lift it.
        Assert.Equal(3.3f, block.waterHeight, 3);
    }

    [Fact]
    public void A_grey_thing_gets_its_own_look_back()
    {
        var block = place.Add("block", x: 3);
        var before = Shaders();
        block.ChangeShader(BaseItem.ShaderType.Grey, false, Color.White);
        Assert.All(Shaders(), shader => Assert.Equal("Sprites/Gray", shader));
        block.ChangeShader(BaseItem.ShaderType.Default, false, Color.White);
        // The names were copied into a list before the change, so this compares with the true
        // first state, renderer by renderer.
        Assert.Equal(before, Shaders());

        List<string?> Shaders() => [.. block.renders.Select(renderer => renderer.Material?.Shader.Name)];
    }

    (float Lowest, float Highest) Watch(BaseItem item, int seconds)
    {
        var heights = new List<float>();
        // Sixty frames make a second.
        for (var i = 0; i < seconds * 60; i++)
        {
            place.Run(1);
            heights.Add(item.GetPosition().Y);
        }
        return (heights.Min(), heights.Max());
    }
}
