using System.Numerics;

namespace Brambletown.Engine;

// A group that fades is first painted apart and then laid over the rest: if each of its parts faded by itself, one would
// see through the walls into the house.
sealed partial class Batch
{
    GroupAlpha? fading;
    float fadedTo;

    /// <summary>What follows belongs to a fading group, or to none.</summary>
    public void Fade(GroupAlpha? group, float alpha)
    {
        if (group == fading) return;
        if (fading != null) LayOver();
        (fading, fadedTo, isNewView) = (group, alpha, true);
    }

    void LayOver()
    {
        EndRun();
        run = new() { Look = Look.Plain, Goal = Goal.LayerOntoPicture, View = Matrix3x2.Identity, First = count, FirstTexture = textures.Count };
        sample = new() { Color = ToBytes(new(fadedTo)) };
        var quad = NextQuad();
        quad[0] = sample with { Place = new(-1, -1) };
        quad[1] = sample with { Place = new(1, -1), Across = ushort.MaxValue };
        quad[2] = sample with { Place = new(1, 1), Across = ushort.MaxValue, Down = ushort.MaxValue };
        quad[3] = sample with { Place = new(-1, 1), Down = ushort.MaxValue };
        EndRun();
    }
}

/// <summary>What a draw call paints on.</summary>
enum Goal : byte { Picture, Layer, LayerOntoPicture }
