using System.Numerics;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// Collects what renderers draw, in their order, and makes as few draw calls of it as possible: a new one starts only
/// with another program, another window to look through, or when the textures don't fit any more.
/// Call <see cref="Begin(Renderer, Texture?)"/> or <see cref="BeginSprite"/>, then add shapes.
/// </summary>
sealed partial class Batch
{
    /// <summary>How many pictures one draw call can choose from: what every device can do.</summary>
    public const int MostTextures = 16;

    static int lastRunNumber;

    readonly List<Run> runs = [];
    readonly List<Texture> textures = [];
    Vertex[] vertices = new Vertex[4 * 1024];
    int count;

    Run run;
    int runNumber = NewRunNumber();
    Matrix3x2 view;
    Rect? clip;
    bool isNewView;
    Vertex sample;
    Vector4 tone;
    Vector2 perTexel, shift;

    /// <summary>The light that lies on everything with a lit shader.</summary>
    public Color Light { get; set; } = Color.White;

    /// <summary>From the world to the screen, which runs from -1 to 1.</summary>
    public Matrix3x2 View
    {
        get => view;
        set => (view, isNewView) = (value, true);
    }

    /// <summary>The part of the world that the next renderers may draw on.</summary>
    public Rect? Clip
    {
        get => clip;
        set
        {
            if (clip == null && value == null || clip == value) return;
            (clip, isNewView) = (value, true);
        }
    }

    public float Alpha { get; set; } = 1;

    public ReadOnlySpan<Run> Runs => CollectionsMarshal.AsSpan(runs);
    public ReadOnlySpan<Texture> Textures => CollectionsMarshal.AsSpan(textures);
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, count);

    public ReadOnlySpan<Texture> TexturesOf(in Run run) => Textures.Slice(run.FirstTexture, run.Textures);

    public bool Uses(Texture texture) => textures.Contains(texture);

    /// <summary>Sets what the following shapes look like. Without a texture they take the material's.</summary>
    public void Begin(Renderer renderer, Texture? texture) => Begin(renderer, texture, renderer.Material);

    /// <summary>The same for a sprite. Its rectangle is given as it is on its page, also where it is drawn from an excerpt.</summary>
    public void BeginSprite(Renderer renderer, Sprite sprite, Material? material)
    {
        // A pattern repeats itself and not its page, and a blur takes in none of its neighbours.
        var source = material?.Shader.Look is Look.Paper or Look.Blurred ? new(sprite.CutOut, -new Vector2(sprite.Rect.X, sprite.Rect.Y)) : sprite.Source;
        Begin(renderer, source.Texture, material);
        shift = source.Shift;
        if (run.Look is not (Look.Fill or Look.WaterFill) || source.Texture == sprite.Texture) return;
        sample.FillTop = ToShort(ushort.MaxValue - (fillTop * sprite.Texture.Height + shift.Y) * perTexel.Y);
    }

    /// <summary>The same with another of the renderer's materials.</summary>
    public void Begin(Renderer renderer, Texture? texture, Material? material)
    {
        material ??= Material.Default;
        var (shader, values) = (material.Shader, new Values(renderer.Values, material.Values));
        texture ??= material.MainTexture ?? (shader.Look == Look.Paper ? Texture.Clear : Texture.White);
        sample = default;
        if (shader.Look == Look.Masked) BeginMasked(texture, values.Texture(shader.MaskName));
        else if (shader.Look == Look.Paper) BeginPaper(renderer, texture, values);
        else if (shader.Look == Look.Blurred) BeginBlurred(texture);
        else
        {
            if (shader.Look != run.Look || isNewView) StartRun(shader.Look);
            sample.Slot = SlotOf(texture);
        }
        shift = default;
        shutter = shader.HasStrips ? (Math.Max((int)values.Number("_ColumnCount", 1), 1), values.Number("_Fill", 0)) : default;
        pie = shader.IsPie ? new(values.Number("_CenterX", 0.5f), values.Number("_CenterY", 0.5f), Math.Clamp(values.Number("_Angle", Pie.Whole), 0, Pie.Whole)) : Pie.None;
        tone = shader.IsLit ? new(Light.R, Light.G, Light.B, Alpha) : new(1, 1, 1, Alpha);
        if (shader.Look != Look.Plain) ReadValues(shader.Look, values);
        perTexel = new(ushort.MaxValue / (float)texture.Width, ushort.MaxValue / (float)texture.Height);
    }

    /// <summary>
    /// A sprite as it was drawn. A turned one takes along the free texels around it, or its edges would be jagged; an
    /// upright one doesn't, or what stands side by side would show a seam.
    /// </summary>
    public void Picture(in Matrix3x2 place, Rect shape, Sprite sprite, Color color)
    {
        var texels = sprite.Rect;
        if (shutter.Gone > 0)
        {
            Strips(place, shape, texels, color);
            return;
        }
        if (pie.Angle < Pie.Whole)
        {
            Slice(place, shape, sprite, color);
            return;
        }
        if (sprite.HasRoom && (place.M12 != 0 || place.M21 != 0))
        {
            var edge = shape.Size / new Vector2(texels.Width, texels.Height);
            Quad(place, new(shape.Min - edge, shape.Max + edge), new(texels.X - 1, texels.Y - 1, texels.Width + 2, texels.Height + 2), color);
        }
        else Quad(place, shape, texels, color);
        Cover(place, shape, sprite);
    }

    /// <summary>A part of the texture, stretched over a rectangle. One that runs from right to left is mirrored.</summary>
    public void Quad(in Matrix3x2 place, Rect shape, TextureRect texels, Color color)
    {
        sample.Color = Pack(color);
        var quad = NextQuad();
        Corners(quad, place, shape, texels);
        if (run.Look == Look.Outline) Surround(quad);
    }

    void Corners(Span<Vertex> quad, in Matrix3x2 place, Rect shape, TextureRect texels)
    {
        var (right, up) = (new Vector2(place.M11, place.M12), new Vector2(place.M21, place.M22));
        var corner = place.Translation + right * shape.Min.X + up * shape.Min.Y;
        right *= shape.Max.X - shape.Min.X;
        up *= shape.Max.Y - shape.Min.Y;
        texels = texels with { X = texels.X + shift.X, Y = texels.Y + shift.Y };
        var left = ToShort(texels.X * perTexel.X);
        var end = ToShort((texels.X + texels.Width) * perTexel.X);
        var bottom = ToShort(ushort.MaxValue - texels.Y * perTexel.Y);
        var top = ToShort(ushort.MaxValue - (texels.Y + texels.Height) * perTexel.Y);
        quad[0] = sample with { Place = corner, Across = left, Down = bottom };
        quad[1] = sample with { Place = corner + right, Across = end, Down = bottom };
        quad[2] = sample with { Place = corner + right + up, Across = end, Down = top };
        quad[3] = sample with { Place = corner + up, Across = left, Down = top };
    }

    /// <summary>A plain band between two edges, whose colour blends from the one to the other.</summary>
    public void Band((Vector2 From, Vector2 To) edge, Color color, (Vector2 From, Vector2 To) otherEdge, Color otherColor)
    {
        var quad = NextQuad();
        sample.Color = Pack(color);
        (quad[0], quad[1]) = (sample with { Place = edge.From }, sample with { Place = edge.To });
        sample.Color = Pack(otherColor);
        (quad[2], quad[3]) = (sample with { Place = otherEdge.To }, sample with { Place = otherEdge.From });
    }

    /// <summary>
    /// Any shape, three corners a triangle. Texture points run from 0,0 (bottom left) to 1,1.
    /// </summary>
    public void Triangles(in Matrix3x2 place, ReadOnlySpan<Vector2> points, ReadOnlySpan<Vector2> texturePoints,
        ReadOnlySpan<ushort> corners, Color color)
    {
        sample.Color = Pack(color);
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            // A quad with two equal corners: so everything is drawn by the one list of corners that never changes.
            var quad = NextQuad();
            for (var corner = 0; corner < 3; corner++)
            {
                var point = corners[i + corner];
                quad[corner] = sample with
                {
                    Place = Vector2.Transform(points[point], place),
                    Across = ToShort(texturePoints[point].X * ushort.MaxValue),
                    Down = ToShort((1 - texturePoints[point].Y) * ushort.MaxValue),
                };
            }
            quad[3] = quad[2];
            if (run.Look == Look.Outline) Surround(quad);
        }
    }

    public void Clear()
    {
        runs.Clear();
        textures.Clear();
        count = 0;
        ClearCovers();
        run = default;
        runNumber = NewRunNumber();
    }

    void StartRun(Look look)
    {
        EndRun();
        runNumber = NewRunNumber();
        isNewView = false;
        run = new()
        {
            Look = look,
            Goal = fading == null ? Goal.Picture : Goal.Layer,
            View = view,
            Clip = clip,
            First = count,
            FirstTexture = textures.Count,
        };
    }

    /// <summary>To be called after the last shape.</summary>
    public void End()
    {
        Fade(null, 1);
        EndRun();
        EndCovers();
    }

    void EndRun()
    {
        if (count == run.First) return;
        (run.Count, run.Textures) = (count - run.First, textures.Count - run.FirstTexture);
        runs.Add(run);
        run.First = count;
    }

    // Textures note it, and they may outlive the engine that numbered them.
    static int NewRunNumber() => ++lastRunNumber;

    ushort SlotOf(Texture texture)
    {
        if (texture.Run == runNumber) return texture.Slot;
        if (textures.Count - run.FirstTexture == MostTextures) StartRun(run.Look);
        texture.Run = runNumber;
        texture.Slot = (ushort)(textures.Count - run.FirstTexture);
        textures.Add(texture);
        return texture.Slot;
    }

    Span<Vertex> NextQuad()
    {
        if (count + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        count += 4;
        return vertices.AsSpan(count - 4, 4);
    }

    /// <summary>Colours are kept as they were written and cut to their range only here.</summary>
    uint Pack(Color color)
    {
        var c = Vector4.Clamp(new(color.R, color.G, color.B, color.A), Vector4.Zero, Vector4.One) * tone;
        return ToBytes(new(c.X * c.W, c.Y * c.W, c.Z * c.W, c.W));
    }

    public static uint ToBytes(Vector4 color)
    {
        color = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | (uint)color.W << 24;
    }

    static ushort ToShort(float value) => (ushort)(int)(Math.Clamp(value, 0, ushort.MaxValue) + 0.5f);

    /// <summary>One draw call.</summary>
    public struct Run
    {
        public Look Look;
        public Goal Goal;
        public Matrix3x2 View;
        public Paper Paper;
        public Rect? Clip;
        public int First, Count, FirstTexture, Textures;

        /// <summary>Apart from its shapes, their textures and the view.</summary>
        public readonly bool IsLike(in Run other) => (Look, Goal) == (other.Look, other.Goal) && Clip == other.Clip && Paper == other.Paper;

        /// <summary>The pixels of the window that a part of the world touches.</summary>
        public readonly Rect ToPixels(Rect world, Vector2 window)
        {
            // An edge between two pixels stays there, however it was rounded.
            var (seen, inexact) = (world.Through(View), new Vector2(0.01f));
            var (min, max) = ((seen.Min + Vector2.One) / 2 * window + inexact, (seen.Max + Vector2.One) / 2 * window - inexact);
            return new Rect(new(MathF.Floor(min.X), MathF.Floor(min.Y)), new(MathF.Ceiling(max.X), MathF.Ceiling(max.Y)))
                .Cut(new(Vector2.Zero, window));
        }

        /// <summary>The part of the world that is seen in an area of the window, and a pixel more all around.</summary>
        public readonly Rect ToWorld(Rect pixels, Vector2 window)
        {
            Matrix3x2.Invert(View, out var back);
            return new Rect((pixels.Min - Vector2.One) / window * 2 - Vector2.One, (pixels.Max + Vector2.One) / window * 2 - Vector2.One).Through(back);
        }
    }
}
