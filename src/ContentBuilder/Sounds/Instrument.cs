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
        foreach (var (ratio, strength) in voice.Partials)
        {
            // What no ear hears would only fold back as a false tone.
            if (ratio * frequency > 0.4 * Rate) continue;
            var fade = Fading(voice, held, voice.Fade / Math.Pow(Math.Max(ratio, 1), voice.Damping));
            for (var i = 0; i < samples.Length; i++) samples[i] += strength * fade(i) * Math.Sin(2 * Math.PI * ratio * turns[i]);
        }
        if (voice.Noise > 0)
        {
            var chance = new Random(seed);
            var fade = Fading(voice, held, voice.NoiseFade > 0 ? voice.NoiseFade : voice.Fade);
            for (var i = 0; i < samples.Length; i++) samples[i] += voice.Noise * fade(i) * (2 * chance.NextDouble() - 1);
        }
        foreach (var sweep in voice.Filters) Sweep(samples, sweep, frequency);
        if (voice.Drive > 0)
            for (var i = 0; i < samples.Length; i++) samples[i] = Math.Tanh(voice.Drive * samples[i]) / Math.Tanh(voice.Drive);
        SoftenEnds(samples, voice.Attack);
        return samples;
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
            var bend = voice.VibratoDepth * Math.Sin(2 * Math.PI * voice.VibratoRate * time);
            if (time < voice.GlideSeconds) bend += voice.GlideFrom * Math.Pow(1 - time / voice.GlideSeconds, 2);
            sum += frequency * (bend == 0 ? 1 : Pitch.Shift(bend)) / Rate;
        }
        return turns;
    }

    /// <summary>
    /// A struck note falls to a thousandth. A held one leaves along a quarter of a cosine, so that where a loop's end
    /// runs into its beginning, the two are as loud as one.
    /// </summary>
    static Func<int, double> Fading(Voice voice, double held, double fade)
    {
        if (!voice.Held)
        {
            var start = voice.Attack * Rate;
            return i => i < start ? 1 : Math.Exp((start - i) * Math.Log(1000) / (fade * Rate));
        }
        return i =>
        {
            var late = ((double)i / Rate - held) / voice.Fade;
            return late < 0 ? 1 : late < 1 ? Math.Cos(Math.PI / 2 * late) : 0;
        };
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
