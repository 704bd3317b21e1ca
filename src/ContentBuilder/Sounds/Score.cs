namespace Brambletown.ContentBuilder;

/// <summary>A note with everything decided: when, how long, how high, how strong.</summary>
readonly record struct Note(double Start, double Length, double Frequency, double Strength, VoicePart Part);

/// <summary>Turns the words of the parts into notes in time.</summary>
sealed class Score
{
    readonly SoundRecipe recipe;
    readonly string file;
    readonly Harmony harmony;

    // The same every time: a recipe that wasn't touched builds to the same bytes.
    readonly Random chance = new(1);

    public List<Note> Notes { get; } = [];

    /// <summary>Seconds that are written, without what rings on after them.</summary>
    public double Length { get; }

    public Score(SoundRecipe recipe, string file)
    {
        this.recipe = recipe;
        this.file = file;
        harmony = new Harmony([.. Bars(recipe.Chords).Select(bar => bar.Select(Chord).ToArray())], recipe.Bar);
        var inTime = recipe.Parts.Where(part => part.Scatter == 0).Select(part => (Part: part, Steps: Steps(part))).ToList();
        if (inTime.Count == 0)
            throw Wrong(recipe.Parts[0].Notes[0], "'scatter' needs to know how long the sound is; write out what another voice plays");
        // A part that starts late adds nothing: in a loop, its end runs into the beginning.
        Length = Math.Max(harmony.Length, inTime.Max(written => written.Steps[^1].End - written.Part.At));
        if (recipe.Loop && recipe.Parts.Find(part => part.At >= Length) is { } late)
            throw Wrong(late.Notes[0], $"the loop is over after {Length:0.##} seconds, before this begins; 'at' doesn't make it longer, but a single note with 'every 16' does");
        foreach (var (part, steps) in inTime) AddInTime(part, steps);
        foreach (var part in recipe.Parts.Where(part => part.Scatter > 0)) AddScattered(part);
    }

    readonly record struct Step(RecipeWord Word, double Start, double End, double Strength);

    /// <summary>What stands between the lines. Nothing is no bar, so a row may end with a line and the next start with one.</summary>
    static List<List<RecipeWord>> Bars(List<RecipeWord> words)
    {
        List<List<RecipeWord>> bars = [[]];
        foreach (var word in words)
        {
            if (word.Text != "|") bars[^1].Add(word);
            else if (bars[^1].Count > 0) bars.Add([]);
        }
        return bars.FindAll(bar => bar.Count > 0);
    }

    /// <summary>The words of a part as they are written, once: in bars, which they share evenly, or one after another.</summary>
    List<Step> Steps(VoicePart part)
    {
        if (!part.Notes.Exists(word => word.Text == "|"))
        {
            var every = part.Every > 0 ? part.Every : recipe.Beat;
            return [.. part.Notes.Select((word, i) => new Step(word, part.At + i * every, part.At + (i + 1) * every, 1))];
        }
        return [.. Bars(part.Notes).SelectMany((words, bar) => words.Select((word, i) =>
            new Step(word, part.At + Moment(bar, i, words.Count), part.At + Moment(bar, i + 1, words.Count), Accent(i, words.Count))))];
    }

    /// <summary>When a step of a bar falls, the second half of each beat moved by the swing.</summary>
    double Moment(int bar, int step, int steps)
    {
        var (beat, rest) = Math.DivRem(step * recipe.Beats, steps);
        var within = 2.0 * rest / steps;
        within = within < 1 ? within * recipe.Swing : recipe.Swing + (within - 1) * (1 - recipe.Swing);
        return bar * recipe.Bar + (beat + within) * recipe.Beat;
    }

    /// <summary>As hands do: the first beat is firm, and what falls between beats is lighter.</summary>
    double Accent(int step, int steps) => step == 0 ? 1 : step * recipe.Beats % steps == 0 ? 0.9 : 0.78;

    void AddInTime(VoicePart part, List<Step> steps)
    {
        var length = steps[^1].End - part.At;
        for (var again = 0.0; again == 0 || part.GoesOn && part.At + again + length / 2 < Length; again += length)
        {
            for (var i = 0; i < steps.Count; i++)
            {
                var (word, start, end, strength) = steps[i];
                if (word.Text is "." or "-") continue;
                for (var next = i + 1; next < steps.Count && steps[next].Word.Text == "-"; next++) end = steps[next].End;
                Add(part, word, start + again, end - start, strength * (0.94 + 0.06 * chance.NextDouble()));
            }
        }
    }

    void AddScattered(VoicePart part)
    {
        for (var i = 0; i < part.Scatter; i++)
        {
            // Each in its own slice of the time, or chance would leave holes.
            var start = part.At + (i + chance.NextDouble()) / part.Scatter * (Length - part.At);
            Add(part, part.Notes[chance.Next(part.Notes.Count)], start, recipe.Beat, 0.3 + 0.7 * chance.NextDouble());
        }
    }

    void Add(VoicePart part, RecipeWord word, double start, double length, double strength)
    {
        foreach (var name in word.Text.Split('+'))
        {
            var isSoft = !Harmony.IsTone(name) && name.Length > 0 && char.IsAsciiLetterLower(name[0]);
            Notes.Add(new Note(start, length, Frequency(part, word, name, start), isSoft ? 0.55 * strength : strength, part));
            start += part.Strum;
        }
    }

    double Frequency(VoicePart part, RecipeWord word, string name, double start)
    {
        if (Harmony.IsTone(name))
        {
            return harmony.Length > 0
                ? harmony.Tone(name, start, part.From)
                : throw Wrong(word, $"'{name}' is a tone of the chord, but there are no chords; add a line such as 'chords | C | F | G | C |'");
        }
        return name is "X" or "x" ? Pitch.MiddleC : Pitch.OfNote(name) ?? throw Wrong(word,
            $"'{name}' is no note; write C4, F#3 or Bb5 (c4 is softer), X for a voice without pitch, "
            + $"{Harmony.Words} for a tone of the chord, . to rest, - to hold on");
    }

    int[] Chord(RecipeWord word) => Pitch.OfChord(word.Text)
        ?? throw Wrong(word, $"'{word.Text}' is no chord; write a note such as C, F# or Bb, alone or as in {Pitch.ChordKinds}");

    FormatException Wrong(RecipeWord word, string message) => new($"{file}, line {word.Line}: {message}");
}
