namespace Brambletown.Engine;

/// <summary>
/// Looks at the scene from its node, toward larger z. One that hangs below the node "Canvas" sees the canvas, any
/// other one all the rest.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Half of the height that it sees, in world units.</summary>
    [Setting] public float HalfHeight { get; set; } = 5.12f;

    /// <summary>Nothing deeper than this is drawn, counted from the camera: 0.1 draws nothing.</summary>
    [Setting] public float Far { get; set; } = 400;

    public float HalfWidth => HalfHeight * Host.Current.Drawing.Size.X / Host.Current.Drawing.Size.Y;

    /// <summary>The camera that sees the scene, if there is one.</summary>
    public static Camera? Main => Host.Current.Drawing.SceneCamera;

    /// <summary>What it sees, in world units.</summary>
    public Rect View => Rect.Around(Node.Position.XY, new(2 * HalfWidth, 2 * HalfHeight));

    /// <summary>From a point of the screen, in pixels from the bottom left, to the world. Its depth is the camera's.</summary>
    public Vector3 ScreenToWorld(Vector2 screen)
    {
        var (view, size) = (View, Host.Current.Drawing.Size);
        return new(view.Min + screen / size * view.Size, Node.Depth);
    }

    public Vector2 WorldToScreen(Vector3 world)
    {
        var (view, size) = (View, Host.Current.Drawing.Size);
        return (world.XY - view.Min) / view.Size * size;
    }

    internal override void Enter() => Host.Current.Drawing.Add(this);

    internal override void Exit() => Host.Current.Drawing.Remove(this);
}
