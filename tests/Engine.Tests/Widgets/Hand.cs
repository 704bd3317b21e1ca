/*
 * Plays the fingers for the widget tests, on a stage with a canvas. Press, Move and Release each
 * change one finger and then run a frame, so the handlers have been called by the time they
 * return.
 */
namespace Brambletown.Engine.Tests;

/// <summary>A canvas with the fingers on it. Places are canvas units from the middle of the screen.</summary>
sealed class Hand : IDisposable
{
    readonly TestStage stage = new();

    public Hand() => Layer = Canvas.SetUp().Node.Find("UILayer")!;

    public Node Layer { get; }
    public Host Host => stage.Host;
    public List<(LogLevel Level, string Message)> Logged => stage.Logged;

    public Image Add(string name, float x, float y, float width, float height, Node? under = null)
    {
        var image = new Node(name, under ?? Layer) { LocalPosition = new(x, y, 0) }.AddComponent<Image>();
        image.Box.Size = new(width, height);
        return image;
    }

    /// <summary>
    /// 1024 canvas units are 720 pixels, counted from the middle at 640, 360. So 100 units are 70.3
    /// pixels.
    /// </summary>
    public static Vector2 Pixel(float x, float y) => new Vector2(640, 360) + new Vector2(x, y) * 720 / 1024;

    public void Press(float x, float y, int finger = 0)
    {
        stage.Press(At(x, y), finger);
        Run();
    }

    public void Move(float x, float y, int finger = 0)
    {
        stage.Move(At(x, y), finger);
        Run();
    }

    public void Release(float x, float y, int finger = 0)
    {
        // Lifting a finger takes no place, so it is moved there first, within the same frame.
        stage.Move(At(x, y), finger);
        stage.Release(finger);
        Run();
    }

    public void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    public void Run(int frames = 1) => stage.Run(frames);

    static Spot At(float x, float y) => Spot.Screen(Pixel(x, y).X, Pixel(x, y).Y);

    public void Dispose() => stage.Dispose();
}
