using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// Makes a recorded voice higher or lower, quicker or slower. First the tempo changes and the pitch stays: the voice is cut into
/// pieces, which overlap more or less than they did, each moved to where it fits best onto the one before. Then all is played
/// faster or slower, as a tape would be.
/// </summary>
public sealed class VoiceProcessor
{
    /// <summary>Of a piece, of the stretch in which its best place is looked for, and of the passage from one to the next, in seconds.</summary>
    const float PieceTime = 0.040f, SeekTime = 0.015f, OverlapTime = 0.008f;

    /// <summary>How much higher, at the same tempo.</summary>
    public float Semitones { get; set; }

    /// <summary>How much quicker, at the same pitch.</summary>
    public float Tempo { get; set; } = 1;

    /// <summary>How much quicker and higher together.</summary>
    public float Rate { get; set; } = 1;

    /// <summary>Gives one channel of new samples. Tempo x rate says how much shorter it is.</summary>
    public float[] Process(ReadOnlySpan<float> voice, int samplesPerSecond)
    {
        var pitch = MathF.Pow(2, Semitones / 12);
        var (tempo, speed) = ((double)Tempo / pitch, (double)Rate * pitch);
        return PlayAt(speed, ChangeTempo(tempo, voice, samplesPerSecond), (int)(voice.Length / (tempo * speed)));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float[] ChangeTempo(double tempo, ReadOnlySpan<float> voice, int samplesPerSecond)
    {
        var (piece, seek) = ((int)(PieceTime * samplesPerSecond), (int)(SeekTime * samplesPerSecond));
        var overlap = (int)(OverlapTime * samplesPerSecond) / Vector<float>.Count * Vector<float>.Count;
        var step = piece - overlap;
        // Silence around it, so that the last piece is as long as the others, and the first one too.
        var source = new float[voice.Length + seek + 2 * piece];
        voice.CopyTo(source.AsSpan(seek));
        var result = new float[(int)(voice.Length / tempo) + piece];
        source.AsSpan(seek, piece).CopyTo(result);
        for (var at = step; at + piece <= result.Length; at += step)
        {
            var from = Math.Min((int)(at * tempo) + seek / 2, source.Length - seek - piece);
            from += FindBestFit(result.AsSpan(at, overlap), source.AsSpan(from, seek + overlap));
            for (var i = 0; i < overlap; i++) result[at + i] += (source[from + i] - result[at + i]) * i / overlap;
            source.AsSpan(from + overlap, step).CopyTo(result.AsSpan(at + overlap));
        }
        return result;
    }

    /// <summary>Where in the source the waves run as they do at the end of what is there.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int FindBestFit(ReadOnlySpan<float> end, ReadOnlySpan<float> source)
    {
        var wanted = MemoryMarshal.Cast<float, Vector<float>>(end);
        var (best, bestFit, power) = (0, double.MinValue, 1e-9);
        for (var i = 0; i < end.Length; i++) power += source[i] * source[i];
        for (var offset = 0; offset < source.Length - end.Length; offset++)
        {
            var there = MemoryMarshal.Cast<float, Vector<float>>(source.Slice(offset, end.Length));
            // Two sums, as each addition waits for the one before.
            var (even, odd) = (Vector<float>.Zero, Vector<float>.Zero);
            var i = 0;
            for (; i < wanted.Length - 1; i += 2)
            {
                even += wanted[i] * there[i];
                odd += wanted[i + 1] * there[i + 1];
            }
            if (i < wanted.Length) even += wanted[i] * there[i];
            var fit = Vector.Sum(even + odd) / Math.Sqrt(power);
            if (fit > bestFit) (best, bestFit) = (offset, fit);
            power += source[offset + end.Length] * source[offset + end.Length] - source[offset] * source[offset];
            power = Math.Max(power, 1e-9);
        }
        return best;
    }

    /// <summary>Between the samples it follows the curve through the four around.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float[] PlayAt(double speed, ReadOnlySpan<float> voice, int length)
    {
        var result = new float[length];
        for (var i = 0; i < length; i++)
        {
            var at = i * speed;
            var whole = (int)at;
            if (whole + 2 >= voice.Length) break;
            var t = (float)(at - whole);
            var (a, b, c, d) = (voice[Math.Max(0, whole - 1)], voice[whole], voice[whole + 1], voice[whole + 2]);
            result[i] = b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        }
        return result;
    }
}
