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

    readonly List<Part> parts = [];
    uint[] order = new uint[CornersOfShape * 1024];
    int ordered;

    /// <summary>Where the corners of a draw call stand in the order.</summary>
    readonly record struct Part(int First, int Count);

    /// <summary>Chooses the shapes of the batch for an area, given in pixels. There is a part for each of its runs, and then for those of the covers.</summary>
    ReadOnlySpan<Part> SendOrder(Batch batch, Rect area, Vector2 size, bool withCovers)
    {
        parts.Clear();
        ordered = 0;
        Choose(batch.Runs, batch.Vertices, 0, area, size);
        if (withCovers) Choose(batch.CoverRuns, batch.CoverVertices, batch.Vertices.Length, area, size);
        fixed (uint* from = order)
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(ordered * sizeof(uint)), from, BufferUsageARB.StreamDraw);
        return CollectionsMarshal.AsSpan(parts);
    }

    /// <param name="runs">Draw calls.</param>
    /// <param name="vertices">Their corners, four a shape.</param>
    /// <param name="sentBefore">So many corners lie before these on the graphics card.</param>
    void Choose(ReadOnlySpan<Batch.Run> runs, ReadOnlySpan<Vertex> vertices, int sentBefore, Rect area, Vector2 size)
    {
        var needed = ordered + vertices.Length / 4 * CornersOfShape;
        if (needed > order.Length) Array.Resize(ref order, (int)BitOperations.RoundUpToPowerOf2((uint)needed));
        foreach (ref readonly var run in runs)
        {
            var (first, seen) = (ordered, run.ToWorld(area, size));
            for (var at = run.First; at < run.First + run.Count; at += 4)
            {
                var (a, b, c, d) = (vertices[at].Place, vertices[at + 1].Place, vertices[at + 2].Place, vertices[at + 3].Place);
                var (min, max) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
                if (!seen.Overlaps(new(min, max))) continue;
                var corner = (uint)(sentBefore + at);
                var shape = order.AsSpan(ordered, CornersOfShape);
                (shape[0], shape[1], shape[2], shape[3], shape[4], shape[5]) = (corner, corner + 1, corner + 2, corner + 2, corner + 3, corner);
                ordered += CornersOfShape;
            }
            parts.Add(new(first, ordered - first));
        }
    }
}
