namespace Brambletown.ContentBuilder;

/// <summary>Brings all notes of a recipe together: places them, adds the room, trims, and sets the loudness.</summary>
static class Mixdown
{
    const int Rate = SoundBuilder.Rate;

    /// <summary>What the loudest tenth of a second of every sound comes to, as a share of full strength: -20 dB.</summary>
    const double Loudness = 0.1;

    /// <summary>A sound that would need more than this to be as loud as the others stays softer: it would startle.</summary>
    const double HighestPeak = 0.7;

    /// <summary>Samples of one channel after the other's: [0] is left or the only one.</summary>
    public static double[][] Mix(SoundRecipe recipe, Score score)
    {
        var channels = Place(recipe, score);
        for (var ear = 0; ear < channels.Length; ear++) channels[ear] = Finish(channels[ear], recipe, ear);
        if (!recipe.Loop) channels = Trim(channels);
        var gain = recipe.Volume * Loudness / Math.Max(1e-9, Math.Sqrt(channels.Average(LoudestPower)));
        gain = Math.Min(gain, HighestPeak / Math.Max(1e-9, channels.Max(samples => samples.Max(Math.Abs))));
        foreach (var samples in channels)
            for (var i = 0; i < samples.Length; i++) samples[i] *= gain;
        return channels;
    }

    /// <summary>Sets each note in its place. In a loop, what rings on after the end is heard at the beginning.</summary>
    static double[][] Place(SoundRecipe recipe, Score score)
    {
        Dictionary<(Voice, double, double, int), double[]> played = [];
        List<(Note Note, int Start, double[] Samples)> clips = [];
        foreach (var note in score.Notes)
        {
            // Four noises take turns; one alone would rattle like a machine.
            var seed = note.Part.Voice.Noise > 0 ? clips.Count % 4 : 0;
            var key = (note.Part.Voice, note.Frequency, note.Part.Voice.Held ? Math.Round(note.Length, 4) : 0, seed);
            if (!played.TryGetValue(key, out var samples))
                played[key] = samples = Instrument.Play(note.Part.Voice, note.Frequency, note.Length, seed);
            clips.Add((note, (int)Math.Round(note.Start * Rate), samples));
        }

        var isStereo = recipe.Parts.Exists(part => part.Pan != 0);
        var roomTail = recipe.Room > 0 ? Rate : 0;
        var length = recipe.Loop ? (int)Math.Round(score.Length * Rate) : clips.Max(clip => clip.Start + clip.Samples.Length) + roomTail;
        var channels = new double[isStereo ? 2 : 1][];
        for (var ear = 0; ear < channels.Length; ear++)
        {
            var mix = channels[ear] = new double[length];
            foreach (var (note, start, samples) in clips)
            {
                var side = (ear == 0 ? 1 - note.Part.Pan : 1 + note.Part.Pan) / 2;
                var strength = note.Strength * note.Part.Volume * (isStereo ? Math.Sqrt(2 * side) : 1);
                for (int i = 0, at = start % length; i < samples.Length; i++)
                {
                    mix[at] += strength * samples[i];
                    if (++at == length) at = 0;
                }
            }
        }
        return channels;
    }

    /// <summary>
    /// Adds the room and takes away what is too deep to hear. A loop's last seconds are played into the room first, so
    /// that its beginning follows its end.
    /// </summary>
    static double[] Finish(double[] dry, SoundRecipe recipe, int ear)
    {
        var result = new double[dry.Length];
        var room = new Reverb(ear);
        var rumble = new Filter(FilterKind.Highpass);
        rumble.Tune(30);
        for (var i = recipe.Loop ? -2 * Rate : 0; i < dry.Length; i++)
        {
            var value = dry[i >= 0 ? i : dry.Length - 1 + (i + 1) % dry.Length];
            if (recipe.Room > 0) value += recipe.Room * room.Next(value);
            value = rumble.Next(value);
            if (i >= 0) result[i] = value;
        }
        return result;
    }

    /// <summary>Cuts what is too quiet to hear from both ends, so that a tap is heard when it happens.</summary>
    static double[][] Trim(double[][] channels)
    {
        var quiet = 0.001 * channels.Max(samples => samples.Max(Math.Abs));
        var (first, last) = (0, channels[0].Length - 1);
        while (first < last && IsQuiet(first)) first++;
        while (last > first && IsQuiet(last)) last--;
        var fade = Math.Min(Rate / 50, last - first + 1);
        return [.. channels.Select(samples =>
        {
            var part = samples[first..(last + 1)];
            for (var i = 0; i < fade; i++) part[^(i + 1)] *= (double)i / fade;
            return part;
        })];

        bool IsQuiet(int i) => Array.TrueForAll(channels, samples => Math.Abs(samples[i]) <= quiet);
    }

    /// <summary>
    /// The mean power of the loudest tenth of a second, bright tones counted more as the ear does. What is shorter
    /// counts as if silence followed: a short tap has to be stronger to seem as loud.
    /// </summary>
    static double LoudestPower(double[] samples)
    {
        const int Tenth = Rate / 10;
        var bright = new Filter(FilterKind.Highpass);
        bright.Tune(1500);
        var power = new double[samples.Length];
        double sum = 0, most = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var heard = samples[i] + 0.6 * bright.Next(samples[i]);
            power[i] = heard * heard;
            sum += power[i] - (i >= Tenth ? power[i - Tenth] : 0);
            most = Math.Max(most, sum);
        }
        return most / Tenth;
    }
}
