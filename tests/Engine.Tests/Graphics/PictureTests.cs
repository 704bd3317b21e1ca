namespace Brambletown.Engine.Tests;

/// <summary>What comes out on the screen, on a real GL driver. The screen is 100 pixels high and shows 1 unit.</summary>
public sealed class PictureTests : IDisposable
{
    readonly HiddenScreen screen;
    readonly TestStage stage = new();

    public PictureTests()
    {
        screen = new(200, 100);
        stage.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        stage.Host.Drawing.Resize(200, 100);
        var camera = new Node("camera").AddComponent<Camera>();
        camera.Node.Position = new(0, 0, -170);
        camera.HalfHeight = 0.5f;
    }

    public void Dispose()
    {
        stage.Dispose();
        screen.Dispose();
    }

    [Fact]
    public void Near_things_cover_far_ones()
    {
        Add(Color.FromBytes(255, 0, 0), z: 1);
        Add(Color.FromBytes(0, 0, 255), z: 0).Node.LocalScale = new(0.5f, 0.5f, 1);
        var picture = stage.Host.Drawing.TakePicture()!;
        Assert.Equal((0, 0, 255), At(picture, 100, 50));
        Assert.Equal((255, 0, 0), At(picture, 65, 50));
    }

    SpriteRenderer Add(Color color, double z)
    {
        var renderer = new Node("thing").AddComponent<SpriteRenderer>();
        renderer.Sprite = new(Texture.White, texelsPerUnit: 1);
        renderer.Color = color;
        renderer.Node.Position = new(0, 0, z);
        return renderer;
    }

    static (byte, byte, byte) At(Texture picture, int x, int y)
    {
        var (r, g, b, _) = picture.GetPixel(x, y).ToBytes();
        return (r, g, b);
    }
}
