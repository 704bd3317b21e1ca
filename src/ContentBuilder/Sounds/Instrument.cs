using System.Numerics;

namespace Brambletown.ContentBuilder;

/// <summary>Plays one note of a voice into samples.</summary>
static class Instrument
{
    const int Rate = SoundBuilder.Rate;

    public static double[] Play(Voice voice, double frequency, double length, int seed)
    {
        var held = voice.Held ? length : 0;
        var samples = new double[(int)(((voice.Held ? held : voice.Attack) + voice.Fade) * Rate) + 1];
        var turns = Turns(voice, frequency, samples.Length);
        var fading = new double[samples.Length];
        foreach (var (ratio, strength) in voice.Partials)
        {
            // What no ear hears would only fold back as a false tone.
            if (ratio * frequency > 0.4 * Rate) continue;
            Fade(fading, voice, held, strength, voice.Fade / Math.Pow(Math.Max(ratio, 1), voice.Damping));
            AddTone(samples, turns, 2 * Math.PI * ratio, fading);
        }
        if (voice.Noise > 0)
        {
            var chance = new Random(seed);
            Fade(fading, voice, held, voice.Noise, voice.NoiseFade > 0 ? voice.NoiseFade : voice.Fade);
            for (var i = 0; i < samples.Length; i++) samples[i] += fading[i] * (2 * chance.NextDouble() - 1);
        }
        foreach (var sweep in voice.Filters) Sweep(samples, sweep, frequency);
        if (voice.Drive > 0)
        {
            var most = Math.Tanh(voice.Drive);
            for (var i = 0; i < samples.Length; i++) samples[i] = Math.Tanh(voice.Drive * samples[i]) / most;
        }
        SoftenEnds(samples, voice.Attack);
        return samples;
    }

    /// <summary>A sine, worked out for as many samples at once as the processor can: notes are mostly made of these.</summary>
    static void AddTone(double[] samples, double[] turns, double angle, double[] strength)
    {
        var i = 0;
        for (; i <= samples.Length - Vector<double>.Count; i += Vector<double>.Count)
            (new Vector<double>(samples, i) + new Vector<double>(strength, i) * Vector.Sin(angle * new Vector<double>(turns, i))).CopyTo(samples, i);
        for (; i < samples.Length; i++) samples[i] += strength[i] * Math.Sin(angle * turns[i]);
    }

    /// <summary>How many times the note has swung at each sample, slides and trembling included.</summary>
    static double[] Turns(Voice voice, double frequency, int count)
    {
        var turns = new double[count];
        var sum = 0.0;
        for (var i = 0; i < count; i++)
        {
            turns[i] = sum;
            var time = (double)i / Rate;
            var bend = voice.VibratoDepth == 0 ? 0 : voice.VibratoDepth * Math.Sin(2 * Math.PI * voice.VibratoRate * time);
            if (time < voice.GlideSeconds) bend += voice.GlideFrom * Math.Pow(1 - time / voice.GlideSeconds, 2);
            sum += frequency * (bend == 0 ? 1 : Pitch.Shift(bend)) / Rate;
        }
        return turns;
    }

    /// <summary>
    /// How strong it is at each sample. A struck note falls to a thousandth. A held one leaves along a quarter of a cosine, so
    /// that where a loop's end runs into its beginning, the two are as loud as one.
    /// </summary>
    static void Fade(double[] fading, Voice voice, double held, double strength, double fade)
    {
        if (voice.Held)
        {
            for (var i = 0; i < fading.Length; i++)
            {
                var late = ((double)i / Rate - held) / voice.Fade;
                fading[i] = late < 0 ? strength : late < 1 ? strength * Math.Cos(Math.PI / 2 * late) : 0;
            }
            return;
        }
        var start = voice.Attack * Rate;
        var steps = Vector.CreateSequence(0.0, 1.0);
        var fall = -Math.Log(1000) / (fade * Rate);
        for (var i = 0; i < fading.Length; i += Vector<double>.Count)
        {
            var late = Vector.Max(new Vector<double>(i - start) + steps, Vector<double>.Zero);
            var now = strength * Vector.Exp(late * fall);
            if (i <= fading.Length - Vector<double>.Count) now.CopyTo(fading, i);
            else for (var rest = i; rest < fading.Length; rest++) fading[rest] = now[rest - i];
        }
    }

    static void Sweep(double[] samples, FilterSweep sweep, double frequency)
    {
        var filter = new Filter(sweep.Kind);
        double from = sweep.From.For(frequency), to = sweep.To.For(frequency);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % 32 == 0) filter.Tune(from * Math.Pow(to / from, (double)i / samples.Length));
            samples[i] = filter.Next(samples[i]);
        }
    }

    static void SoftenEnds(double[] samples, double attack)
    {
        var rise = Math.Min(samples.Length, (int)(attack * Rate));
        for (var i = 0; i < rise; i++) samples[i] *= Math.Sin(Math.PI / 2 * i / rise);
        var end = Math.Min(samples.Length, Rate / 100);
        for (var i = 0; i < end; i++) samples[^(i + 1)] *= (double)i / end;
    }
}
