namespace Brambletown.TestKit;

/// <summary>Makes sounds whose pitch is known, and measures what has become of them. All are one channel of samples.</summary>
public static class Tones
{
    public const int Rate = 44100;

    /// <summary>A pure tone, which begins and ends softly.</summary>
    public static float[] Hum(float pitch, float seconds, float strength = 0.5f)
    {
        var hum = new float[(int)(seconds * Rate)];
        for (var i = 0; i < hum.Length; i++)
            hum[i] = strength * MathF.Sin((float)(i * (double)pitch / Rate % 1) * MathF.Tau) * MathF.Min(1, MathF.Min(i, hum.Length - 1 - i) / 200f);
        return hum;
    }

    /// <summary>The strongest tone from 50 to 2000 a second, or 0 in silence.</summary>
    public static float PitchOf(ReadOnlySpan<float> sound)
    {
        if (LoudnessOf(sound) < 0.001f) return 0;
        // Where the sound was cut, there would be all tones.
        var soft = new double[sound.Length];
        for (var i = 0; i < soft.Length; i++) soft[i] = sound[i] * (1 - Math.Cos(Math.Tau * i / soft.Length));
        var (strongest, power) = (0f, 0.0);
        for (var pitch = 50f; pitch < 2000; pitch *= 1.003f)
            if (PowerAt(pitch, soft) is var there && there > power) (strongest, power) = (pitch, there);
        return strongest;
    }

    /// <summary>The mean strength: a pure tone has 0.7 of its highest one.</summary>
    public static float LoudnessOf(ReadOnlySpan<float> sound)
    {
        var power = 0.0;
        foreach (var sample in sound) power += sample * sample;
        return (float)Math.Sqrt(power / Math.Max(1, sound.Length));
    }

    /// <summary>From one sample to the next. A click is steeper than the tone that it interrupts.</summary>
    public static float SteepestStep(ReadOnlySpan<float> sound)
    {
        var steepest = 0f;
        for (var i = 1; i < sound.Length; i++) steepest = MathF.Max(steepest, MathF.Abs(sound[i] - sound[i - 1]));
        return steepest;
    }

    /// <summary>Turns the sound against that tone: whatever else is in it cancels itself out.</summary>
    static double PowerAt(float pitch, double[] sound)
    {
        var (turn, last, before) = (2 * Math.Cos(Math.Tau * pitch / Rate), 0.0, 0.0);
        foreach (var sample in sound) (last, before) = (sample + turn * last - before, last);
        return last * last + before * before - turn * last * before;
    }
}
