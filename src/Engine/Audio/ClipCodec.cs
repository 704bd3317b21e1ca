using System.Buffers.Binary;

namespace Brambletown.Engine;

/// <summary>
/// Packs 16-bit sound to a quarter of its size. Each sample is guessed from the two before it, and only the error
/// of the guess is kept, in 4 bits, measured with a step that grows and shrinks with the errors.
/// </summary>
/// <remarks>
/// A clip is "clip", a checksum of all that follows, version, channels, rate and length, then blocks of
/// <see cref="BlockFrames"/> frames. A block says where each channel stands, so that it can be decoded alone.
/// </remarks>
public static class ClipCodec
{
    /// <summary>Frames in every block but the last. A frame is one sample of each channel.</summary>
    public const int BlockFrames = 1024;

    internal const int HeaderBytes = 18;
    internal const int StateBytes = 6;
    const uint Magic = 0x70696c63; // "clip"
    const byte Version = 1;

    /// <summary>Packs samples whose channels take turns (left, right, left, ...).</summary>
    public static byte[] Encode(ReadOnlySpan<short> samples, int channels, int rate)
    {
        if (channels is not (1 or 2)) throw new ArgumentOutOfRangeException(nameof(channels));
        var frames = samples.Length / channels;
        var bytes = new byte[SizeOf(frames, channels)];
        var (states, firstErrors) = (new SampleGuess[channels], new long[channels]);
        var blocks = (frames + BlockFrames - 1) / BlockFrames;
        // At the end the first one is tried again: a loop goes on from there, and would click if it began from silence.
        for (var turn = 0; turn <= blocks && blocks > 0; turn++)
        {
            var block = turn % blocks;
            var start = block * BlockFrames;
            var count = Math.Min(BlockFrames, frames - start);
            var size = ChannelBytes(count);
            for (var channel = 0; channel < channels; channel++)
            {
                var target = bytes.AsSpan(HeaderBytes + block * channels * ChannelBytes(BlockFrames) + channel * size, size);
                var leastError = turn == blocks ? firstErrors[channel] : long.MaxValue;
                var error = EncodeChannel(samples[(start * channels + channel)..], channels, count, ref states[channel], target, leastError);
                if (turn == 0) firstErrors[channel] = error;
            }
        }

        BinaryPrimitives.WriteUInt32LittleEndian(bytes, Magic);
        bytes[8] = Version;
        bytes[9] = (byte)channels;
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(10), rate);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(14), frames);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(4), Checksum(bytes));
        return bytes;
    }

    /// <summary>Checks a packed clip and makes it ready to be decoded.</summary>
    /// <exception cref="InvalidDataException">These bytes are no clip, or a damaged one.</exception>
    public static PackedClip Open(byte[] bytes)
    {
        if (bytes.Length < HeaderBytes || BinaryPrimitives.ReadUInt32LittleEndian(bytes) != Magic)
            throw new InvalidDataException("This is no sound clip.");
        if (bytes[8] != Version)
            throw new InvalidDataException($"This sound clip has version {bytes[8]}, not {Version}. Build the content again.");
        int channels = bytes[9];
        var rate = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(10));
        var frames = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(14));
        if (channels is not (1 or 2) || rate <= 0 || frames < 0 || SizeOf(frames, channels) != bytes.Length
            || BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(4)) != Checksum(bytes))
            throw new InvalidDataException("This sound clip is damaged. Build the content again.");
        return new PackedClip(bytes, channels, rate, frames);
    }

    internal static int ChannelBytes(int frames) => StateBytes + (frames + 1) / 2;

    static long SizeOf(int frames, int channels)
    {
        var last = frames % BlockFrames;
        long blocks = (long)(frames / BlockFrames) * ChannelBytes(BlockFrames) + (last > 0 ? ChannelBytes(last) : 0);
        return HeaderBytes + blocks * channels;
    }

    static uint Checksum(ReadOnlySpan<byte> clip)
    {
        var sum = 2166136261;
        foreach (var value in clip[8..]) sum = (sum ^ value) * 16777619;
        return sum;
    }

    /// <summary>
    /// Tries every way of guessing on this block, each with the step as it is and with a wide one for a clip that
    /// starts at full strength, and keeps what comes nearest. The target stays as it is if nothing comes nearer than
    /// <paramref name="leastError"/>. Returns how near it is then.
    /// </summary>
    static long EncodeChannel(ReadOnlySpan<short> samples, int stride, int count, ref SampleGuess state, Span<byte> target, long leastError)
    {
        Span<byte> attempt = stackalloc byte[ChannelBytes(BlockFrames)];
        attempt = attempt[..target.Length];
        var start = state;
        for (var turn = 0; turn < 2 * SampleGuess.Ways; turn++)
        {
            var guess = start with { Way = turn % SampleGuess.Ways };
            if (turn >= SampleGuess.Ways) guess.WidenStep();
            guess.Write(attempt);
            attempt[StateBytes..].Clear();
            long error = 0;
            for (var i = 0; i < count && error < leastError; i++)
            {
                int sample = samples[i * stride];
                var code = guess.CodeFor(sample);
                attempt[StateBytes + i / 2] |= (byte)(code << (i % 2 * 4));
                long miss = guess.Next(code) - sample;
                error += miss * miss;
            }
            if (error >= leastError) continue;
            leastError = error;
            state = guess;
            attempt.CopyTo(target);
        }
        return leastError;
    }
}

/// <summary>A checked clip. It never changes, so any number of voices and threads may decode it at once.</summary>
public sealed class PackedClip : IClipSamples
{
    readonly byte[] bytes;

    internal PackedClip(byte[] bytes, int channels, int rate, int frames)
    {
        this.bytes = bytes;
        Channels = channels;
        Rate = rate;
        Frames = frames;
    }

    public int Channels { get; }

    /// <summary>Frames a second.</summary>
    public int Rate { get; }

    /// <summary>The whole length.</summary>
    public int Frames { get; }

    public int Blocks => (Frames + ClipCodec.BlockFrames - 1) / ClipCodec.BlockFrames;

    /// <summary>
    /// Decodes the block that starts at frame <paramref name="block"/> x <see cref="ClipCodec.BlockFrames"/>, channels
    /// taking turns, and returns its frames. Allocates nothing; the target has to hold a whole block.
    /// </summary>
    public int DecodeBlock(int block, Span<short> target)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(block);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(block, Blocks);
        var count = Math.Min(ClipCodec.BlockFrames, Frames - block * ClipCodec.BlockFrames);
        var size = ClipCodec.ChannelBytes(count);
        var start = ClipCodec.HeaderBytes + block * Channels * ClipCodec.ChannelBytes(ClipCodec.BlockFrames);
        for (var channel = 0; channel < Channels; channel++)
        {
            var source = bytes.AsSpan(start + channel * size, size);
            var guess = SampleGuess.Read(source);
            var codes = source[ClipCodec.StateBytes..];
            for (var i = 0; i < count; i++)
                target[i * Channels + channel] = (short)guess.Next(codes[i / 2] >> (i % 2 * 4) & 15);
        }
        return count;
    }

    /// <summary>The whole clip at once, for short ones.</summary>
    public short[] DecodeAll()
    {
        var samples = new short[Frames * Channels];
        for (var block = 0; block < Blocks; block++)
            DecodeBlock(block, samples.AsSpan(block * ClipCodec.BlockFrames * Channels));
        return samples;
    }
}

/// <summary>What both sides know after each sample: the same guess at the next one, and the same step.</summary>
struct SampleGuess
{
    public const int Ways = 4;

    // How much of the last sample and of the one before makes the guess, in 256ths: from "as it was" for noise
    // to "straight on" for deep, pure tones.
    static readonly (int Last, int Before)[] ways = [(240, 0), (400, -180), (470, -222), (508, -253)];
    static readonly int[] steps = MakeSteps();

    public int Way;
    int last, before, step;

    /// <summary>Each step is a tenth larger than the one below: 4 to 32,767.</summary>
    static int[] MakeSteps()
    {
        var result = new int[96];
        for (int i = 0, fine = 4 << 12; i < result.Length; i++, fine += fine / 10)
            result[i] = Math.Min(fine >> 12, short.MaxValue);
        return result;
    }

    readonly int Guess => (ways[Way].Last * last + ways[Way].Before * before) >> 8;

    /// <summary>The code that brings <see cref="Next"/> nearest to the sample.</summary>
    public readonly int CodeFor(int sample)
    {
        var miss = sample - Guess;
        var size = Math.Min(7, Math.Abs(miss) * 4 / steps[step]);
        return miss < 0 ? size | 8 : size;
    }

    public int Next(int code)
    {
        var size = code & 7;
        var miss = (2 * size + 1) * steps[step] >> 3;
        var sample = Math.Clamp(Guess + (code < 8 ? miss : -miss), short.MinValue, short.MaxValue);
        before = last;
        last = sample;
        step = Math.Clamp(step + (size < 4 ? -1 : 2 * size - 6), 0, steps.Length - 1);
        return sample;
    }

    public void WidenStep() => step = Math.Max(step, 60);

    public readonly void Write(Span<byte> target)
    {
        BinaryPrimitives.WriteInt16LittleEndian(target, (short)last);
        BinaryPrimitives.WriteInt16LittleEndian(target[2..], (short)before);
        target[4] = (byte)step;
        target[5] = (byte)Way;
    }

    public static SampleGuess Read(ReadOnlySpan<byte> source) => new()
    {
        last = BinaryPrimitives.ReadInt16LittleEndian(source),
        before = BinaryPrimitives.ReadInt16LittleEndian(source[2..]),
        step = Math.Min(source[4], steps.Length - 1),
        Way = source[5] % Ways,
    };
}
