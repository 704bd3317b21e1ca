/*
 * Checks that sprites cut from a packed texture look as they do when drawn from their whole page.
 * Draw sets up the same three sprites in a studio of its own and returns the picture's bytes, once
 * for each kind of texture, and the two results are compared byte by byte.
 */
namespace Brambletown.Engine.Tests;

public class ExcerptTests
{
    const int Side = 512;

    [Theory]
    [InlineData(Look.Plain, SpriteDrawMode.Simple, 0, 1)]
    [InlineData(Look.Plain, SpriteDrawMode.Simple, 30, 0.2f)]
    [InlineData(Look.Plain, SpriteDrawMode.Tiled, 0, 1)]
    [InlineData(Look.Fill, SpriteDrawMode.Simple, 0, 1)]
    internal void Sprites_look_as_they_do_on_their_page(Look look, SpriteDrawMode mode, float angle, float scale)
    {
        // In noise, neighbouring texels have little in common, so a sprite that is off by one
        // texel would exceed the limit of 8.
        var noise = new byte[Side * Side * 4];
        new Random(1).NextBytes(noise);
        var packed = new Texture(Side, Side, () => new MemoryStream(noise), mipmaps: true);
        var (whole, cut) = (Draw(new(Side, Side, noise)), Draw(packed));
        // Without this the comparison could pass with both textures drawn in the same way.
        Assert.True(packed.IsPacked);
        // Points in a texture have 16 bits, so they are rounded a little differently.
        Assert.InRange(whole.Zip(cut, (a, b) => Math.Abs(a - b)).Max(), 0, 8);

        byte[] Draw(Texture page)
        {
            using var studio = new Studio();
            TextureRect[] rects = [new(9, 11, 41, 37), new(301, 203, 25, 61), new(450, 461, 51, 30)];
            for (var i = 0; i < rects.Length; i++)
            {
                var thing = studio.Add(Color.White, z: 0);
                (thing.Sprite, thing.DrawMode) = (new("", page, rects[i], new(0.5f, 0.5f)) { HasRoom = true }, mode);
                (thing.Node.Position, thing.Node.LocalRotation, thing.Node.LocalScale) = (new((i - 1) * 0.6f, 0, 0), angle, new(scale, scale, 1));
                if (look != Look.Fill) continue;
                thing.Material = new(Shader.Find("Sprites/FillLit")!);
                var values = new ValueBlock();
                // The level is given in shares of the page's height, 11/512 and 37/512 for the
                // first sprite. It must come out the same when the texels are taken from a packed
                // texture.
                values.SetFloat("_StartY", rects[i].Y / Side);
                values.SetFloat("_TotalY", rects[i].Height / Side);
                values.SetFloat("_Fill", 0.4f);
                thing.SetValues(values);
            }
            return studio.Stage.Host.Drawing.TakePicture()!.Pixels;
        }
    }
}
