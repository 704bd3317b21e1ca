using System.Runtime.CompilerServices;

namespace Brambletown.Engine;

/// <summary>
/// What can be worked into a recording of one channel once it is over. Each gives new samples, with room for what rings on.
/// A player waits for them, so they are compiled well from the first call on.
/// </summary>
public static class SoundFilters
{
    /// <summary>The size of a cave, and how much of it is heard.</summary>
    const double CaveSize = 2.6, CaveShare = 0.7;

    /// <summary>Both ends of a recording are cut out of the middle of a sound: within this time they come and go, in seconds.</summary>
    const float Fade = 0.01f;

    /// <summary>It is said again and again, each time half as loud.</summary>
    /// <param name="delay">Samples from one time to the next.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Echo(ReadOnlySpan<float> sound, int delay)
    {
        const int times = 6;
        var echo = new float[sound.Length + times * delay];
        sound.CopyTo(echo);
        for (var i = delay; i < echo.Length; i++) echo[i] += echo[i - delay] / 2;
        return echo;
    }

    /// <summary>As out of a toy that is far too loud for its loudspeaker, but no louder than before.</summary>
    /// <param name="level">0 changes nothing, at 1 all is equally loud.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Distort(ReadOnlySpan<float> sound, float level)
    {
        var peak = 1e-6f;
        foreach (var sample in sound) peak = MathF.Max(peak, MathF.Abs(sample));
        var harshness = 2 * level / (1 - MathF.Min(level, 0.99f)) / peak;
        var harsh = new float[sound.Length];
        double power = 0, harshPower = 1e-12;
        for (var i = 0; i < harsh.Length; i++)
        {
            harsh[i] = sound[i] / (1 + harshness * MathF.Abs(sound[i]));
            power += sound[i] * sound[i];
            harshPower += harsh[i] * harsh[i];
        }
        var gain = (float)Math.Sqrt(power / harshPower);
        for (var i = 0; i < harsh.Length; i++) harsh[i] *= gain;
        return harsh;
    }

    /// <summary>As it would sound in a cave.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Cave(ReadOnlySpan<float> sound, int rate)
    {
        var cave = new Reverb(ear: 0, CaveSize);
        var result = new float[sound.Length + 2 * rate];
        for (var i = 0; i < result.Length; i++)
        {
            var dry = i < sound.Length ? sound[i] : 0;
            result[i] = (float)(dry + CaveShare * cave.Next(dry));
        }
        return result;
    }

    /// <summary>Makes a recording fit to be played: it begins and ends without a click, and nothing is louder than 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Finish(Span<float> sound, int rate)
    {
        var peak = 1f;
        foreach (var sample in sound) peak = MathF.Max(peak, MathF.Abs(sample));
        var fade = Math.Max(1, Math.Min((int)(Fade * rate), sound.Length / 2));
        for (var i = 0; i < sound.Length; i++)
            sound[i] *= MathF.Min(1, MathF.Min(i, sound.Length - 1 - i) / (float)fade) / peak;
    }
}
