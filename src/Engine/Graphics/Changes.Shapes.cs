using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

// Which shapes are not as they were. What comes into view or leaves it shifts all others in the lists, and gives them other
// numbers for their textures: so the lists are read side by side, shape by shape.
sealed partial class Changes
{
    /// <summary>So many shapes ahead it is looked for one with which both lists go on alike.</summary>
    const int Farthest = 64;

    /// <summary>False when so much has changed that it isn't worth going on.</summary>
    bool Compare(Batch last, Batch now)
    {
        var (gone, come) = (new Shape(last, 0, 0), new Shape(now, 0, 0));
        while (gone.Exists || come.Exists)
        {
            if (CountSame(gone, come) is > 0 and var same)
            {
                (gone, come) = (gone.After(same), come.After(same));
                continue;
            }
            var (fewer, more) = AreAlike(gone, come) ? (0, 0) : CountChanged(gone, come);
            if (fewer + more == 0) (gone, come) = (gone.After(1), come.After(1));
            for (; fewer > 0; fewer--, gone = gone.After(1))
                if (!Add(gone, Shift)) return false;
            for (; more > 0; more--, come = come.After(1))
                if (!Add(come, default)) return false;
        }
        return true;
    }

    /// <summary>So many are the same to the last byte, and in one draw call. Most are, in most frames.</summary>
    int CountSame(in Shape last, in Shape now)
    {
        if (!last.Exists || !now.Exists) return 0;
        ref readonly var before = ref last.Run;
        ref readonly var after = ref now.Run;
        if (!AreAlike(before, after, out var by) || by != Vector2.Zero || !last.Batch.TexturesOf(before).SequenceEqual(now.Batch.TexturesOf(after))) return 0;
        return MemoryMarshal.AsBytes(last.RestOfRun).CommonPrefixLength(MemoryMarshal.AsBytes(now.RestOfRun)) / (4 * Unsafe.SizeOf<Vertex>());
    }

    /// <summary>How many have gone and how many have come before both lists go on alike.</summary>
    (int Gone, int Come) CountChanged(Shape gone, Shape come)
    {
        if (!gone.Exists) return (0, 1);
        if (!come.Exists) return (1, 0);
        // Mostly the one has become the other, above all where there are as many as before.
        if (Shift == default && gone.Left == come.Left) return (1, 1);
        var (laterGone, laterCome) = (gone, come);
        for (var ahead = 1; ahead <= Farthest; ahead++)
        {
            (laterGone, laterCome) = (laterGone.After(1), laterCome.After(1));
            if (AreAlike(laterGone, laterCome)) return (ahead, ahead);
            if (AreAlike(laterGone, come)) return (ahead, 0);
            if (AreAlike(gone, laterCome)) return (0, ahead);
        }
        return (1, 1);
    }

    bool AreAlike(in Shape last, in Shape now)
    {
        if (!last.Exists || !now.Exists) return false;
        // While the view stands, this tells nearly all apart, and it is quick.
        if (Shift == default && last.Corners[0].Place != now.Corners[0].Place) return false;
        if (!AreAlike(last.Run, now.Run, out var by)) return false;
        for (var i = 0; i < 4; i++)
        {
            var (before, after) = (last.Corners[i], now.Corners[i]);
            before.Place += by;
            if (by != Vector2.Zero && IsNear(before.Place, after.Place, now.Run.View)) before.Place = after.Place;
            if (!before.LooksLike(after)) return false;
        }
        return last.Textures.SequenceEqual(now.Textures);
    }

    /// <summary>A layer lies over the whole window, and what is on it is compared by itself.</summary>
    bool AreAlike(in Batch.Run last, in Batch.Run now, out Vector2 by)
    {
        by = default;
        return last.IsLike(now) && (now.Goal == Goal.LayerOntoPicture || HaveMovedAlong(last, now, out by));
    }

    /// <summary>What looks different though nobody has touched it: waves, a texture that somebody has painted on, or a camera that sees something new.</summary>
    bool AddRestless(Batch now)
    {
        for (var i = 0; i < now.Runs.Length; i++)
        {
            ref readonly var run = ref now.Runs[i];
            var hasWaves = run.Look is Look.Water or Look.WaterFill;
            if (!hasWaves && !HasPainted(now.TexturesOf(run))) continue;
            for (var shape = new Shape(now, run.First / 4, i); shape.Exists && shape.RunNumber == i; shape = shape.After(1))
                if ((hasWaves || HasPainted(shape.Textures)) && !Add(shape, default)) return false;
        }
        return true;
    }

    static bool HasPainted(ReadOnlySpan<Texture> textures)
    {
        foreach (var texture in textures)
            if (texture is not { IsStale: false, Outdated.To: 0 }) return true;
        return false;
    }

    /// <param name="shape">It has changed.</param>
    /// <param name="shift">The picture that shows it is moved so far.</param>
    bool Add(in Shape shape, Vector2 shift)
    {
        ref readonly var run = ref shape.Run;
        var area = run.ToPixels(BoundsOf(shape.Corners), size);
        if (run.Clip is { } clip) area = area.Cut(run.ToPixels(clip, size));
        area = new Rect(area.Min + shift, area.Max + shift).Cut(new(Vector2.Zero, size));
        if (Surface(area) == 0) return true;
        Add(area);
        return Surface() < Most * size.X * size.Y;
    }

    static Rect BoundsOf(ReadOnlySpan<Vertex> corners)
    {
        var bounds = new Rect(corners[0].Place, corners[0].Place);
        foreach (var corner in corners) bounds = bounds.Join(new(corner.Place, corner.Place));
        return bounds;
    }

    /// <summary>Four corners of a batch.</summary>
    readonly record struct Shape(Batch Batch, int Number, int RunNumber)
    {
        public bool Exists => Number * 4 < Batch.Vertices.Length;

        public ref readonly Batch.Run Run => ref Batch.Runs[RunNumber];

        /// <summary>It and all that come after it.</summary>
        public int Left => Batch.Vertices.Length / 4 - Number;

        /// <summary>Its corners, and those of all that come after it in its draw call.</summary>
        public ReadOnlySpan<Vertex> RestOfRun => Batch.Vertices[(Number * 4)..(Run.First + Run.Count)];

        public ReadOnlySpan<Vertex> Corners => Batch.Vertices.Slice(Number * 4, 4);

        /// <summary>What it is painted with.</summary>
        public ReadOnlySpan<Texture> Textures => Run.Look is Look.Masked or Look.Paper or Look.SpreadingPaper || Run.Textures == 0
            ? Batch.TexturesOf(Run)
            : Batch.Textures.Slice(Run.FirstTexture + Corners[0].Slot, 1);

        public Shape After(int count)
        {
            var (number, run) = (Number + count, RunNumber);
            while (run + 1 < Batch.Runs.Length && number * 4 >= Batch.Runs[run + 1].First) run++;
            return this with { Number = number, RunNumber = run };
        }
    }
}
