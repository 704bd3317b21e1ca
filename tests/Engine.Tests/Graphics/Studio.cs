namespace Brambletown.Engine.Tests;

/// <summary>A scene that is really drawn: 2 x 1 units around 0,0, on 200 x 100 pixels.</summary>
sealed class Studio : IDisposable
{
    public const int Width = 200, Height = 100;

    readonly HiddenScreen screen;

    public Studio(bool isGles = false, bool isSoftware = true)
    {
        screen = new(Width, Height, isGles);
        Stage = new();
        Stage.Host.Drawing.Open(new Painter(HiddenScreen.GetProcAddress, isGles, isSoftware));
        Stage.Host.Drawing.Resize(Width, Height);
        new Node("camera") { Position = new(0, 0, -170) }.AddComponent<Camera>().HalfHeight = 0.5f;
    }

    public TestStage Stage { get; }

    /// <summary>Those of all sprites that are added from now on.</summary>
    public TextureRect[] SolidParts { get; set; } = [];

    /// <summary>A square in the middle, in one colour or with a page stretched over it.</summary>
    public SpriteRenderer Add(Color color, double z, float size = 1, Texture? page = null)
    {
        page ??= Texture.White;
        var renderer = new Node("thing") { Position = new(0, 0, z) }.AddComponent<SpriteRenderer>();
        renderer.Sprite = new(page, texelsPerUnit: page.Width / size) { SolidParts = SolidParts };
        renderer.Color = color;
        return renderer;
    }

    public Color At(float x, float y) => PixelOf(Stage.Host.Drawing.TakePicture()!, x, y);

    /// <summary>Are these the colours at these places?</summary>
    public void Shows(params (float X, float Y, Color Color)[] expected)
    {
        var picture = Stage.Host.Drawing.TakePicture()!;
        foreach (var (x, y, color) in expected)
        {
            var (seen, wanted) = (PixelOf(picture, x, y), color);
            var difference = Math.Max(Math.Abs(seen.R - wanted.R), Math.Max(Math.Abs(seen.G - wanted.G), Math.Abs(seen.B - wanted.B)));
            Assert.True(difference < 0.01f, $"At {x}, {y} there is {seen}, not {wanted}.");
        }
    }

    public void Dispose()
    {
        Stage.Dispose();
        screen.Dispose();
    }

    static Color PixelOf(Texture picture, float x, float y) => picture.GetPixel((int)((x + 1) * Height), (int)((y + 0.5f) * Height));
}
