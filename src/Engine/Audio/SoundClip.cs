namespace Brambletown.Engine;

/// <summary>
/// A sound or a piece of music: out of the built content, whose file is read when it is first needed, recorded by a
/// <see cref="Microphone"/>, or made of samples.
/// </summary>
public sealed class SoundClip
{
    readonly Lazy<IClipSamples?> samples;

    internal SoundClip(string name, Func<IClipSamples?>? read = null) => (Name, samples) = (name, new(read ?? (() => ReadFile(name))));

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length => Samples is { } clip ? clip.Frames / (float)clip.Rate : 0;

    /// <summary>Frames, one sample for each channel.</summary>
    public int Frames => Samples?.Frames ?? 0;

    public int Channels => Samples?.Channels ?? 1;

    /// <summary>Frames a second.</summary>
    public int Rate => Samples?.Rate ?? Mixer.Rate;

    internal IClipSamples? Samples => samples.Value;

    /// <summary>Reads a clip by its name, such as "sound_btn_1". There may be none: then silence is all right.</summary>
    public static SoundClip? Load(string name)
    {
        var clip = new SoundClip(name);
        return clip.Samples == null ? null : clip;
    }

    /// <summary>A clip of one channel. Its samples go from -1 to 1; what is louder is cut off.</summary>
    public static SoundClip Make(string name, ReadOnlySpan<float> samples, int rate)
    {
        var plain = new short[samples.Length];
        for (var i = 0; i < plain.Length; i++) plain[i] = (short)(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        var made = new PlainSamples(plain, rate);
        return new(name, () => made);
    }

    /// <summary>Gives samples from -1 to 1, channels taking turns, and returns how many there were.</summary>
    /// <param name="target">Filled as far as the clip goes.</param>
    /// <param name="from">The first frame.</param>
    public int Read(Span<float> target, int from = 0)
    {
        if (Samples is not { } clip) return 0;
        Span<short> block = stackalloc short[ClipCodec.BlockFrames * clip.Channels];
        var read = 0;
        while (from < clip.Frames && read < target.Length)
        {
            var (at, skip) = Math.DivRem(from, ClipCodec.BlockFrames);
            var part = block[..(clip.DecodeBlock(at, block) * clip.Channels)][(skip * clip.Channels)..];
            foreach (var sample in part[..Math.Min(part.Length, target.Length - read)]) target[read++] = sample / (float)short.MaxValue;
            from = (at + 1) * ClipCodec.BlockFrames;
        }
        return read;
    }

    static PackedClip? ReadFile(string name)
    {
        if (Files.Content.Read($"Audio/{name}.clip") is not { } bytes) return null;
        try
        {
            return ClipCodec.Open(bytes);
        }
        catch (InvalidDataException failure)
        {
            Log.Warning($"The sound {name} can't be played: {failure.Message}");
            return null;
        }
    }
}
