namespace Brambletown.Engine;

// Cameras and masks, and the size of the area that is drawn on.
sealed partial class Drawing
{
    readonly List<Camera> cameras = [];
    readonly List<SpriteMask> masks = [];

    /// <summary>In pixels. Without a window it is as large as the window usually is.</summary>
    public Vector2 Size { get; private set; } = new(1280, 720);

    public Camera? SceneCamera => FindCamera(onCanvas: false);

    public Camera? CanvasCamera => FindCamera(onCanvas: true);

    public void Resize(int width, int height) => Size = new(Math.Max(width, 1), Math.Max(height, 1));

    public void Add(Camera camera) => cameras.Add(camera);

    public void Remove(Camera camera) => cameras.Remove(camera);

    public void Add(SpriteMask mask) => masks.Add(mask);

    public void Remove(SpriteMask mask) => masks.Remove(mask);

    Camera? FindCamera(bool onCanvas)
    {
        foreach (var camera in cameras)
            if (IsOnCanvas(camera.Node) == onCanvas) return camera;
        return null;
    }
}
