namespace Brambletown.Engine;

/// <summary>
/// The samples of a clip, in blocks of <see cref="ClipCodec.BlockFrames"/> frames. The mixer's thread reads them, and others
/// may do so at the same time.
/// </summary>
interface IClipSamples
{
    int Channels { get; }

    /// <summary>Frames a second.</summary>
    int Rate { get; }

    /// <summary>The whole length.</summary>
    int Frames { get; }

    int Blocks => (Frames + ClipCodec.BlockFrames - 1) / ClipCodec.BlockFrames;

    /// <summary>Gives a whole block, channels taking turns, and returns its frames: fewer in the last one.</summary>
    int DecodeBlock(int block, Span<short> target);
}

/// <summary>One channel of samples as they are.</summary>
sealed class PlainSamples(short[] samples, int rate) : IClipSamples
{
    public int Channels => 1;

    public int Rate => rate;

    /// <summary>A recording grows: what comes after this isn't there yet.</summary>
    public int Frames { get; set; } = samples.Length;

    public int DecodeBlock(int block, Span<short> target)
    {
        var start = block * ClipCodec.BlockFrames;
        var part = samples.AsSpan(start, Math.Min(ClipCodec.BlockFrames, Frames - start));
        part.CopyTo(target);
        return part.Length;
    }
}
