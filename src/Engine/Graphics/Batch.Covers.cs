using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

// In a full room things lie over each other five times, and a driver without a graphics card would work out all of it. So what
// nothing shines through is painted first, the nearest thing before all others, and what lies behind it is left out.
sealed partial class Batch
{
    readonly List<Covering> covers = [];
    readonly List<Run> coverRuns = [];
    readonly List<Texture> coverTextures = [];
    Vertex[] coverVertices = new Vertex[1024];

    /// <summary>The solid parts of sprites, the nearest first. Each knows in <see cref="Vertex.Level"/> which shape it belongs to.</summary>
    public ReadOnlySpan<Run> CoverRuns => CollectionsMarshal.AsSpan(coverRuns);

    public ReadOnlySpan<Texture> CoverTextures => CollectionsMarshal.AsSpan(coverTextures);
    public ReadOnlySpan<Vertex> CoverVertices => coverVertices.AsSpan(0, covers.Count * 4);

    /// <summary>X is how much nearer each shape lies than the one before, of 2 in all. With a Y above 0 it is for the covers, which lie so many shapes before their own.</summary>
    public Vector2 Layers => new(2f / (count / 4 + 2), 0);

    /// <summary>After a sprite was drawn whole.</summary>
    void Cover(in Matrix3x2 place, Rect shape, Sprite sprite)
    {
        if (run.Look != Look.Plain || run.Goal != Goal.Picture || run.Clip != null || sample.Color >> 24 != byte.MaxValue) return;
        var texel = (shape.Max - shape.Min) / new Vector2(sprite.Rect.Width, sprite.Rect.Height);
        foreach (var part in sprite.SolidParts)
        {
            var corner = shape.Min + texel * new Vector2(part.X, part.Y);
            var cover = new Covering { Texture = textures[run.FirstTexture + sample.Slot], View = run.View, Shape = count / 4 - 1 };
            Corners(cover.Corners, place, new(corner, corner + texel * new Vector2(part.Width, part.Height)),
                part with { X = sprite.Rect.X + part.X, Y = sprite.Rect.Y + part.Y });
            covers.Add(cover);
        }
    }

    void EndCovers()
    {
        if (coverVertices.Length < covers.Count * 4) Array.Resize(ref coverVertices, Math.Max(covers.Count * 4, coverVertices.Length * 2));
        var all = CollectionsMarshal.AsSpan(covers);
        var next = new Run();
        for (var i = 0; i < all.Length; i++)
        {
            ref var cover = ref all[^(i + 1)];
            var slot = coverTextures.IndexOf(cover.Texture, next.FirstTexture) - next.FirstTexture;
            if (i == 0 || cover.View != next.View || slot < 0 && next.Textures == MostTextures)
            {
                if (i > 0) coverRuns.Add(next);
                next = new() { Look = Look.Plain, View = cover.View, First = i * 4, FirstTexture = coverTextures.Count };
                slot = -1;
            }
            if (slot < 0)
            {
                slot = next.Textures++;
                coverTextures.Add(cover.Texture);
            }
            next.Count += 4;
            for (var corner = 0; corner < 4; corner++) coverVertices[i * 4 + corner] = cover.Corners[corner] with { Slot = (ushort)slot, Level = cover.Shape };
        }
        if (all.Length > 0) coverRuns.Add(next);
    }

    void ClearCovers()
    {
        covers.Clear();
        coverRuns.Clear();
        coverTextures.Clear();
    }

    struct Covering
    {
        public Texture Texture;
        public Matrix3x2 View;
        public int Shape;
        public FourCorners Corners;
    }

    [InlineArray(4)]
    struct FourCorners
    {
        Vertex first;
    }
}
