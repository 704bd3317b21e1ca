using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Brambletown.Engine;

// A driver without a graphics card works out the corners of all that it is given, whether they can be seen or not. So each area
// is given only the shapes that reach into it.
sealed unsafe partial class Painter
{
    /// <summary>Two triangles a shape.</summary>
    const int CornersOfShape = 6;

    /// <summary>With more texels than that to a pixel, a shape is painted from a smaller version of its texture.</summary>
    const float MostTexels = 2;

    /// <summary>In pixels. For less, a draw call of its own isn't worth while: for each, Mesa notes 33 KB of settings.</summary>
    const float LeastCopied = 32768;

    // Long enough for a full place with many areas, so that they hardly ever grow in mid-play.
    readonly List<Part> parts = new(1024);
    readonly List<Piece> pieces = new(1024);
    uint[] order = new uint[CornersOfShape * 8192];
    int ordered;

    /// <summary>The pieces of a draw call of the batch.</summary>
    readonly record struct Part(int First, int Count);

    /// <summary>Where the corners of shapes that are painted in one go stand in the order. Without a source there may be any textures, of any size.</summary>
    readonly record struct Piece(int First, int Count, Source? Source);

    /// <summary>The texture in one slot, and no smaller version of it. It is copied, or else turned.</summary>
    readonly record struct Source(int Slot, bool IsCopied);

    void BeginOrder()
    {
        parts.Clear();
        pieces.Clear();
        ordered = 0;
    }

    /// <summary>Chooses the shapes of the batch for an area, given in pixels. There is a part for each of its runs, and then for those of the covers.</summary>
    void Choose(Batch batch, int sentBefore, Rect area, Vector2 size, bool withCovers)
    {
        // For covers it would first have to make the program of turned shapes anew, and the game would stand still meanwhile.
        var findsTurned = isSoftware && !withCovers;
        Choose(batch.Runs, batch.Vertices, batch.Textures, sentBefore, area, size, findsTurned);
        if (withCovers) Choose(batch.CoverRuns, batch.CoverVertices, batch.CoverTextures, sentBefore + batch.Vertices.Length, area, size, findsTurned);
    }

    /// <summary>
    /// Once for all areas, before the first is painted. The driver takes so long a list only when it has done all that it was
    /// told before.
    /// </summary>
    ReadOnlySpan<Part> SendOrder()
    {
        fixed (uint* from = order)
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(ordered * sizeof(uint)), from, BufferUsageARB.StreamDraw);
        return CollectionsMarshal.AsSpan(parts);
    }

    /// <param name="runs">Draw calls.</param>
    /// <param name="vertices">Their corners, four a shape.</param>
    /// <param name="textures">Theirs, too.</param>
    /// <param name="sentBefore">So many corners lie before these on the graphics card.</param>
    /// <param name="area">In pixels.</param>
    /// <param name="size">That of the picture.</param>
    /// <param name="findsTurned">Large turned shapes are painted by a program of their own.</param>
    void Choose(ReadOnlySpan<Batch.Run> runs, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Texture> textures, int sentBefore, Rect area, Vector2 size, bool findsTurned)
    {
        foreach (ref readonly var run in runs)
        {
            var (firstPiece, seen) = (pieces.Count, run.ToWorld(area, size));
            var (first, source, surface) = (ordered, (Source?)null, 0f);
            for (var at = run.First; at < run.First + run.Count; at += 4)
            {
                var (a, b, c, d) = (vertices[at].Place, vertices[at + 1].Place, vertices[at + 2].Place, vertices[at + 3].Place);
                var (min, max) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
                if (!seen.Overlaps(new(min, max))) continue;
                var next = run is { Look: Look.Plain, Goal: not Goal.LayerOntoPicture }
                    ? SourceOf(vertices.Slice(at, 4), textures[run.FirstTexture + vertices[at].Slot], run.View, size, findsTurned) : null;
                if (next != source)
                {
                    AddPiece(firstPiece, first, surface < LeastCopied ? null : source);
                    (first, source, surface) = (ordered, next, 0);
                }
                var pixels = (Vector2.Min(max, seen.Max) - Vector2.Max(min, seen.Min)) * new Vector2(run.View.M11, run.View.M22) * size / 2;
                surface += MathF.Abs(pixels.X * pixels.Y);
                if (ordered == order.Length) Array.Resize(ref order, 2 * order.Length);
                var corner = (uint)(sentBefore + at);
                var shape = order.AsSpan(ordered, CornersOfShape);
                (shape[0], shape[1], shape[2], shape[3], shape[4], shape[5]) = (corner, corner + 1, corner + 2, corner + 2, corner + 3, corner);
                ordered += CornersOfShape;
            }
            AddPiece(firstPiece, first, surface < LeastCopied ? null : source);
            parts.Add(new(firstPiece, pieces.Count - firstPiece));
        }
    }

    /// <summary>Whatever has been ordered since then. What has no source goes on with the last piece, if that has none either.</summary>
    void AddPiece(int firstOfRun, int first, Source? source)
    {
        if (first == ordered) return;
        if (source == null && pieces.Count > firstOfRun && pieces[^1].Source == null) pieces[^1] = pieces[^1] with { Count = ordered - pieces[^1].First };
        else pieces.Add(new(first, ordered - first, source));
    }

    static Source? SourceOf(ReadOnlySpan<Vertex> shape, Texture texture, in Matrix3x2 view, Vector2 size, bool findsTurned) =>
        IsCopy(shape, texture, view, size) ? new(shape[0].Slot, IsCopied: true)
        : findsTurned && IsTurned(shape, texture, view, size) ? new(shape[0].Slot, IsCopied: false)
        : null;

    /// <summary>Whether it is a part of its texture that stands aslant, and not from a smaller version.</summary>
    static bool IsTurned(ReadOnlySpan<Vertex> shape, Texture texture, in Matrix3x2 view, Vector2 size)
    {
        if (shape[1].Place.Y == shape[0].Place.Y || shape[1].Down != shape[0].Down || shape[3].Across != shape[0].Across) return false;
        var pixels = new Vector2(view.M11, view.M22) * size / 2;
        var (across, up) = ((shape[1].Place - shape[0].Place) * pixels, (shape[3].Place - shape[0].Place) * pixels);
        var most = MostTexels * MathF.Abs(across.X * up.Y - across.Y * up.X);
        return Math.Abs(shape[1].Across - shape[0].Across) * texture.Width * up.Length() < most * ushort.MaxValue
            && Math.Abs(shape[3].Down - shape[0].Down) * texture.Height * across.Length() < most * ushort.MaxValue;
    }

    /// <summary>Whether it is an upright copy of a part of its texture, without a colour, and not from a smaller version.</summary>
    static bool IsCopy(ReadOnlySpan<Vertex> shape, Texture texture, in Matrix3x2 view, Vector2 size)
    {
        foreach (var corner in shape)
            if (corner.Color != uint.MaxValue) return false;
        var (across, up) = (shape[1].Place - shape[0].Place, shape[3].Place - shape[0].Place);
        if (across.Y != 0 || up.X != 0) return false;
        var texels = new Vector2(Math.Abs(shape[1].Across - shape[0].Across) * texture.Width, Math.Abs(shape[3].Down - shape[0].Down) * texture.Height) / ushort.MaxValue;
        var most = MostTexels / 2 * size;
        return texels.X <= MathF.Abs(across.X * view.M11 * most.X) && texels.Y <= MathF.Abs(up.Y * view.M22 * most.Y);
    }
}
