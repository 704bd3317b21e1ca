using System.Numerics;

namespace Brambletown.Engine;

/// <summary>
/// Draws what it sees of the scene into a texture, for a mirror or a viewfinder. It looks from its node toward larger z and
/// turns with it. It draws only while that texture is in view, and only when what it sees has changed. It doesn't see the
/// live picture of any such camera: two that saw each other's would never rest. <see cref="TakePicture"/> does, but for its own.
/// </summary>
public sealed class TextureCamera : Component
{
    /// <summary>Half of the height that it sees, in world units.</summary>
    [Setting] public float HalfHeight { get; set; } = 1;

    /// <summary>The width that it sees by the height; 0 means that of the target.</summary>
    [Setting] public float Aspect { get; set; }

    /// <summary>Nothing deeper than this is drawn, counted from the camera.</summary>
    [Setting] public float Far { get; set; } = 400;

    /// <summary>Left and right change places.</summary>
    [Setting] public bool IsMirrored { get; set; }

    /// <summary>It sees only what is nearer than this node, and is clear elsewhere. None means all.</summary>
    [Setting] public Node? Before { get; set; }

    /// <summary>Renderers on these layers are left out.</summary>
    public Layers LeftOut { get; set; }

    /// <summary>What it draws into. That keeps its last picture while the camera is hidden, and afterwards.</summary>
    public Texture? Target
    {
        get;
        set
        {
            field?.IsLive = false;
            field = value;
            field?.IsLive = true;
            LastTakes = value == null ? null : new();
        }
    }

    public float HalfWidth => HalfHeight * (Aspect > 0 ? Aspect : Target == null ? 1 : (float)Target.Width / Target.Height);

    /// <summary>How far it is turned, in degrees, as one sees it: in a mirrored hand that isn't <see cref="Node.Rotation"/>.</summary>
    public float Angle
    {
        get
        {
            var up = Vector2.TransformNormal(Vector2.UnitY, Node.ToWorld);
            return float.RadiansToDegrees(MathF.Atan2(-up.X, up.Y));
        }
    }

    internal Takes? LastTakes { get; private set; }

    /// <summary>What it draws now is for <see cref="TakePicture"/>.</summary>
    internal bool TakesPicture { get; set; }

    /// <summary>From the square of -1 to 1 to the world. It stands on its head, as a texture has its top row first.</summary>
    internal Matrix3x2 ToWorld =>
        Matrix3x2.CreateScale(IsMirrored ? -HalfWidth : HalfWidth, -HalfHeight)
        * Matrix3x2.CreateRotation(float.DegreesToRadians(Angle)) * Matrix3x2.CreateTranslation(Node.Position.XY);

    /// <summary>
    /// A copy of what it sees now, also while it is hidden or out of view; without a window it is empty. It waits for the
    /// driver: not for every frame.
    /// </summary>
    public Texture? TakePicture() => Target == null ? null : Host.Current.Drawing.TakePicture(this);

    /// <summary>What still shows its last picture keeps it.</summary>
    public override void OnDestroyed() => Target = null;

    internal override void Enter() => Host.Current.Drawing.Add(this);

    internal override void Exit() => Host.Current.Drawing.Remove(this);

    internal bool Sees(Renderer renderer) =>
        (renderer.LivePicture == null || TakesPicture && renderer.LivePicture != Target) && !LeftOut.Has(renderer.Node.Layer) && (Before == null || renderer.Depth < Before.Depth);

    /// <summary>What it has drawn last and what it sees now, to be compared.</summary>
    internal sealed class Takes
    {
        public readonly Changes Changes = new();
        public Batch Last = new(), Now = new();
    }
}
