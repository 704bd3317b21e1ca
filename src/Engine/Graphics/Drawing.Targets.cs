using System.Numerics;

namespace Brambletown.Engine;

// Cameras that draw into textures. They are painted before the screen, which shows those textures.
sealed partial class Drawing
{
    readonly List<TextureCamera> textureCameras = [];

    /// <summary>How often a camera's target has been painted.</summary>
    public int TargetsPainted { get; private set; }

    public void Add(TextureCamera camera)
    {
        textureCameras.Add(camera);
        camera.LastTakes?.Changes.Forget();
    }

    public void Remove(TextureCamera camera) => textureCameras.Remove(camera);

    public Texture TakePicture(TextureCamera camera)
    {
        var target = camera.Target!;
        if (Painter == null) return new(target.Width, target.Height);
        Settle();
        round++;
        camera.TakesPicture = true;
        Collect(camera);
        camera.TakesPicture = false;
        // The mirrors and screens that it sees may not have been in view until now.
        foreach (var other in textureCameras)
        {
            if (other == camera || other.Target is not { } shown || !camera.LastTakes!.Now.Uses(shown)) continue;
            Collect(other);
            Paint(other);
        }
        Paint(camera);
        // This has taken painted textures to the graphics card, and nobody else can tell any more that they have changed.
        PaintAgain();
        return new(target.Width, target.Height, Painter.Read(target));
    }

    /// <summary>Marks the targets that the screen shows and whose cameras see something new.</summary>
    void FindStaleTargets()
    {
        foreach (var camera in textureCameras)
        {
            if (camera is not { Target: { } target, LastTakes: { } takes }) continue;
            if (Shows(target))
            {
                Collect(camera);
                target.IsStale = !takes.Changes.Find(takes.Last, takes.Now, new(target.Width, target.Height)).IsEmpty;
            }
            else takes.Changes.Forget();
        }
    }

    void PaintStaleTargets()
    {
        foreach (var camera in textureCameras)
            if (camera.Target is { IsStale: true }) Paint(camera);
    }

    void Paint(TextureCamera camera)
    {
        Painter!.Paint(camera.LastTakes!.Now, camera.Target!, WaveTime);
        camera.Target!.IsStale = false;
        TargetsPainted++;
    }

    void Collect(TextureCamera camera)
    {
        var takes = camera.LastTakes!;
        (takes.Now, takes.Last) = (takes.Last, takes.Now);
        Begin(takes.Now);
        var toWorld = camera.ToWorld;
        if (Matrix3x2.Invert(toWorld, out var view))
        {
            takes.Now.View = view;
            var seen = new Rect(-Vector2.One, Vector2.One).Through(toWorld);
            Collect(takes.Now, Scene, seen, camera.Node.Depth, camera.Far, camera);
        }
        takes.Now.End();
    }
}
