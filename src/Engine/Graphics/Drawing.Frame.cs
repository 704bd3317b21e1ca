namespace Brambletown.Engine;

// One frame: what the cameras see goes into a batch, and the batch onto the screen.
sealed partial class Drawing
{
    /// <summary>The colour behind everything, seen only while nothing covers the screen.</summary>
    static readonly Color ground = Color.FromBytes(255, 247, 236);

    /// <summary>Outlines reach this far beyond their shape.</summary>
    static readonly Vector2 margin = new(0.1f);

    readonly Changes changes = new();
    Batch batch = new(), last = new();
    bool isForgotten;
    int round;

    /// <summary>The seconds by which waves lap in <see cref="ShaderText"/>. After so many they are where they began, and a float stays fine enough.</summary>
    static float WaveTime => (float)(Clock.GameTime % (20 * Math.PI));

    /// <summary>None without a window.</summary>
    public Painter? Painter { get; private set; }

    /// <summary>Where nobody watches, frames are not painted: only <see cref="TakePicture()"/> is.</summary>
    public bool PaintsOnlyPictures { get; set; }

    /// <summary>How much of the window the last frame has painted anew, from 0 to 1.</summary>
    public float PaintedShare { get; private set; }

    /// <summary>Values that every shader sees.</summary>
    public ValueBlock Globals { get; } = new();

    /// <summary>Lies over everything, screens included, and is drawn in pixels of the window.</summary>
    public Renderer? Curtain { get; set; }

    /// <summary>
    /// Draws into the GL context that is current on this thread from now on. Without this call nothing is drawn, and all
    /// else works as ever.
    /// </summary>
    /// <exception cref="NotSupportedException">The driver is too old.</exception>
    public void Open(Func<string, nint> getProcAddress, bool isGles) => Open(new(getProcAddress, isGles));

    public void Open(Painter painter) => Painter = painter;

    /// <summary>False when the window shows already what there is to see.</summary>
    public bool Draw() => Draw(isWanted: !PaintsOnlyPictures);

    bool Draw(bool isWanted)
    {
        Settle();
        if (Painter == null || !isWanted) return false;
        Painter.FreeTextures();
        (batch, last) = (last, batch);
        var (nearest, inScene, onCanvas) = FindPane();
        Collect(inScene, onCanvas);
        var isStill = !CollectBehind(nearest, inScene, onCanvas);
        // What lies behind the pane may show them, too.
        FindStaleTargets();
        var areasBehind = isStill ? changesBehind.FindNothing() : changesBehind.Find(lastBehind, behind, Size);
        var areas = changes.Find(last, batch, Size, areasBehind, nearest == null ? null : changesBehind.Shift);
        PaintedShare = changes.Surface() / (Size.X * Size.Y);
        PaintStaleTargets();
        var change = new Painter.Change(batch, areas, changes.Shift);
        if (!areas.IsEmpty && nearest == null) Painter.Paint(change, Size, ground, WaveTime);
        else if (!areas.IsEmpty) Painter.Paint(change, new(behind, areasBehind, changesBehind.Shift), Size, ground, WaveTime);
        else if (isForgotten) Painter.Show();
        else return false;
        isForgotten = false;
        return true;
    }

    /// <summary>The window has lost what it showed.</summary>
    public void ShowAgain() => isForgotten = true;

    /// <summary>The pictures of the last frame can't be relied on: some graphics cards lose them while the machine sleeps or shows another user's desktop.</summary>
    public void PaintAgain()
    {
        changes.Forget();
        changesBehind.Forget();
        foreach (var camera in textureCameras) camera.LastTakes?.Changes.Forget();
    }

    /// <summary>What the player sees now. Call it between frames.</summary>
    public Texture? TakePicture()
    {
        if (Draw(isWanted: true)) ShowAgain();
        return Painter?.ReadPicture();
    }

    public void Dispose() => Painter?.Dispose();

    /// <summary>What the next picture is made of.</summary>
    public Batch Collect() => Collect(0, 0);

    /// <summary>The same without so many things of the scene and of the canvas, the farthest.</summary>
    Batch Collect(int fromScene, int fromCanvas)
    {
        round++;
        Begin(batch);
        Collect(batch, Scene[fromScene..], SceneCamera);
        Collect(batch, Canvas[fromCanvas..], CanvasCamera);
        if (Curtain != null)
        {
            batch.View = new(2 / Size.X, 0, 0, -2 / Size.Y, -1, 1);
            (batch.Clip, batch.Alpha) = (null, 1);
            batch.Fade(null, 1);
            Curtain.Draw(batch);
        }
        batch.End();
        return batch;
    }

    void Begin(Batch into)
    {
        into.Clear();
        into.Light = Globals.Has(Shader.SceneLight) ? Globals.GetColor(Shader.SceneLight) : Color.White;
        into.Screen = (SceneCamera?.View ?? default, Size);
    }

    void Collect(Batch into, ReadOnlySpan<Renderer> renderers, Camera? camera)
    {
        if (camera == null) return;
        // Not from the view's edges: their distance isn't quite the same everywhere.
        var scale = Vector2.One / new Vector2(camera.HalfWidth, camera.HalfHeight);
        var shift = -camera.Node.Position.XY * scale;
        into.View = new(scale.X, 0, 0, -scale.Y, shift.X, -shift.Y);
        Collect(into, renderers, camera.View, camera.Node.Depth, camera.Far, null);
    }

    /// <summary>What reaches into a part of the world, as the screen or else a <see cref="TextureCamera"/> sees it.</summary>
    void Collect(Batch into, ReadOnlySpan<Renderer> renderers, Rect view, double nearest, float far, TextureCamera? camera)
    {
        view = new(view.Min - margin, view.Max + margin);
        var farthest = nearest + far;
        foreach (var renderer in renderers)
        {
            if (!renderer.Bounds.Overlaps(view) || renderer.Depth > farthest || renderer.Depth < nearest) continue;
            if (camera?.Sees(renderer) != false && SetLook(into, renderer, isOnScreen: camera == null)) renderer.Draw(into);
        }
    }

    /// <summary>What the groups and masks around the renderer make of it. False when nothing is left to see.</summary>
    bool SetLook(Batch into, Renderer renderer, bool isOnScreen)
    {
        var look = renderer.Group?.LookIn(round) ?? GroupLook.Plain;
        if (look.IsHidden || look.Alpha <= 0 || look.FadedTo <= 0 || look.IsScreenOnly && !isOnScreen) return false;
        if (renderer.IsMasked && !Mask(renderer, ref look)) return false;
        // Only the screen has a layer to paint a fading group on.
        (into.Clip, into.Alpha) = (look.Clip, isOnScreen ? look.Alpha : look.Alpha * look.FadedTo);
        if (isOnScreen) into.Fade(look.Fading, look.FadedTo);
        return true;
    }

    /// <summary>Cuts to the mask that the renderer reaches into; without one it can't be seen.</summary>
    bool Mask(Renderer renderer, ref GroupLook look)
    {
        foreach (var mask in masks)
        {
            if (!mask.Bounds.Overlaps(renderer.Bounds)) continue;
            look.Clip = look.Clip?.Cut(mask.Bounds) ?? mask.Bounds;
            return true;
        }
        return false;
    }
}
