/*
 * Tests the wallpaper shader on a wall that fills the window, on both kinds of OpenGL. The
 * settings are changed step by step on one material, so each check builds on those before it.
 */
namespace Brambletown.Engine.Tests;

public sealed class WallpaperLookTests
{
    static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1), green = new(0, 1, 0);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_repeats_a_sprite_without_its_page_and_a_second_one_spreads_over_it(bool isGles)
    {
        using var studio = new Studio(isGles);
        var drawing = studio.Stage.Host.Drawing;
        studio.Add(Color.White, z: 1, size: 2);
        var wall = new Node("wall").AddComponent<MeshRenderer>();
        wall.Mesh = Mesh.Rectangle(new(new(-1, -0.5f), new(1, 0.5f)));
        var paper = wall.Material = new(Shader.Find("Custom/Wallpaper")!);
        studio.Shows((0, 0, Color.White));

        // Red below blue, in the middle of a green page.
        var page = new Texture(32, 32);
        // Green around the stripes would show if a repeat reached beyond the cut-out.
        for (var i = 0; i < 32 * 32; i++) page.SetPixel(i % 32, i / 32, (i % 32, i / 32) switch { ( >= 8 and < 24, >= 4 and < 20) => i / 32 < 12 ? red : blue, _ => green });
        paper.MainTexture = new Sprite("stripes", page, new(8, 4, 16, 16), default).CutOut;
        paper.SetFloat("_RepeatX", 4);
        paper.SetFloat("_RepeatY", 1.5f);
        // With 1.5 repeats up the wall, y -0.4 is at 0.15 of a stripe pair, 0 at 0.75 and 0.4 at
        // 1.35, so red, blue and red again.
        studio.Shows((0, -0.4f, red), (0.5f, 0, blue), (-0.5f, 0.4f, red));
        paper.SetFloat("_IsBottom2TopMain", 0);
        paper.SetFloat("_ShadowLeft", 0.1f);
        paper.SetColor("_ShadowLeftColor", new(0.5f, 0.5f, 0.5f));
        studio.Shows((0, -0.4f, blue), (0, 0, red), (-0.9f, 0, new(0.5f, 0, 0)));

        paper.SetTexture("_ScanTex", new Sprite("plain", page, new(0, 0, 4, 4), default).CutOut);
        paper.SetVector("_ScanCenter", new(150, 50, 0, 0));
        paper.SetFloat("_ScanRange", 30);
        // The centre is in pixels: 150, 50 is the place 0.5, 0. From there 0.3 is 20 pixels away,
        // within the range of 30, and 0.15 is 35 away.
        studio.Shows((0.5f, 0, green), (0.3f, 0, green), (0.15f, 0, red));
        paper.SetFloat("_ScanRange", 300);
        studio.Shows((-0.7f, 0, green));
        drawing.Draw();
        paper.SetFloat("_ScanRange", 400);
        // The farthest corner is about 158 pixels from the centre, so 300 covered everything
        // already and 400 changes no pixel.
        Assert.False(drawing.Draw());
    }
}
