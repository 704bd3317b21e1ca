namespace Brambletown.ContentBuilder;

/// <summary>A note with everything decided: when, how long, how high, how strong.</summary>
readonly record struct Note(double Start, double Length, double Frequency, double Strength, Part Part);

/// <summary>Turns the words of the parts into notes in time.</summary>
sealed class Score
{
    readonly SoundRecipe recipe;
    readonly string file;
    readonly List<int[][]> chords = [];

    // The same every time: a recipe that wasn't touched builds to the same bytes.
    readonly Random chance = new(1);

    public List<Note> Notes { get; } = [];

    /// <summary>Seconds that are written, without what rings on after them.</summary>
    public double Length { get; }

    public Score(SoundRecipe recipe, string file)
    {
        this.recipe = recipe;
        this.file = file;
        foreach (var bar in Bars(recipe.Chords)) chords.Add([.. bar.Select(Chord)]);
        Length = Math.Max(chords.Count * recipe.Bar, recipe.Parts.Max(WrittenLength));
        foreach (var part in recipe.Parts)
        {
            if (part.Scatter > 0) AddScattered(part);
            else AddInTime(part);
        }
    }

    static bool GoesOn(Part part) => part.Notes[^1].Text == "...";

    static bool HasBars(Part part) => part.Notes.Exists(word => word.Text == "|");

    /// <summary>What stands between the lines. An empty place is no bar, so a bar line may end a row and start the next.</summary>
    static List<List<Word>> Bars(List<Word> words)
    {
        List<List<Word>> bars = [[]];
        foreach (var word in words)
        {
            if (word.Text == "...") break;
            if (word.Text != "|") bars[^1].Add(word);
            else if (bars[^1].Count > 0) bars.Add([]);
        }
        if (bars[^1].Count == 0) bars.RemoveAt(bars.Count - 1);
        return bars;
    }

    double Every(Part part) => part.Every > 0 ? part.Every : recipe.Beat;

    double WrittenLength(Part part)
    {
        if (part.Scatter > 0) return 0;
        var bars = Bars(part.Notes);
        return part.At + (HasBars(part) ? bars.Count * recipe.Bar : bars[0].Count * Every(part));
    }

    void AddInTime(Part part)
    {
        var steps = Steps(part).ToList();
        for (var i = 0; i < steps.Count; i++)
        {
            var (word, start, end, accent) = steps[i];
            if (word.Text is "." or "-") continue;
            for (var next = i + 1; next < steps.Count && steps[next].Word.Text == "-"; next++) end = steps[next].End;
            Add(part, word, start, end - start, accent);
        }
    }

    IEnumerable<(Word Word, double Start, double End, double Accent)> Steps(Part part)
    {
        var bars = Bars(part.Notes);
        var barLength = HasBars(part) ? recipe.Bar : bars[0].Count * Every(part);
        for (var bar = 0; bar < bars.Count || GoesOn(part) && part.At + (bar + 0.5) * barLength < Length; bar++)
        {
            var words = bars[bar % bars.Count];
            var start = part.At + bar * barLength;
            for (var i = 0; i < words.Count; i++)
                yield return (words[i], start + Place(part, i, words.Count) * barLength,
                    start + Place(part, i + 1, words.Count) * barLength, Accent(part, i, words.Count));
        }
    }

    void AddScattered(Part part)
    {
        for (var i = 0; i < part.Scatter; i++)
        {
            var word = part.Notes[chance.Next(part.Notes.Count)];
            // Each in its own slice of the time, or chance would leave holes.
            Add(part, word, part.At + (i + chance.NextDouble()) / part.Scatter * (Length - part.At), Every(part), 0.3 + 0.7 * chance.NextDouble());
        }
    }

    /// <summary>Where in its bar a step falls, 0 to 1, the second half of each beat moved by the swing.</summary>
    double Place(Part part, int step, int steps)
    {
        var place = (double)step / steps;
        if (!HasBars(part)) return place;
        var beat = Math.Floor(place * recipe.Beats + 1e-9);
        var within = Math.Max(0, place * recipe.Beats - beat);
        within = within < 0.5 ? within * 2 * recipe.Swing : recipe.Swing + (within - 0.5) * 2 * (1 - recipe.Swing);
        return (beat + within) / recipe.Beats;
    }

    /// <summary>As hands do: the first beat is firm, what falls between beats is lighter, and no two are quite alike.</summary>
    double Accent(Part part, int step, int steps)
    {
        if (!HasBars(part)) return 1;
        var onBeat = step * recipe.Beats % steps == 0;
        return (step == 0 ? 1 : onBeat ? 0.9 : 0.78) * (0.94 + 0.06 * chance.NextDouble());
    }

    void Add(Part part, Word word, double start, double length, double strength)
    {
        var together = word.Text.Split('+');
        for (var i = 0; i < together.Length; i++)
        {
            // Written small, played softly.
            var name = together[i];
            var soft = name is not ("" or "root" or "fifth") && char.IsAsciiLetterLower(name[0]);
            var frequency = Frequency(part, word, soft ? char.ToUpperInvariant(name[0]) + name[1..] : name, start);
            Notes.Add(new Note(start + i * part.Strum, length, frequency, strength * (soft ? 0.55 : 1), part));
        }
    }

    double Frequency(Part part, Word word, string name, double start)
    {
        if (name == "X") return Pitch.MiddleC;
        if (Pitch.OfNote(name) is { } frequency) return frequency;
        var isTone = name.Length == 1 && name[0] is >= '1' and <= '9';
        if (!isTone && name is not ("root" or "fifth"))
            throw Wrong(word, $"\"{name}\" is no note; write C4, F#3 or Bb5, X for a voice without pitch, 1 to 9, root or fifth for a tone of the chord, . for a rest, - to hold on");
        if (chords.Count == 0) throw Wrong(word, $"\"{name}\" is a tone of the chord, but there are no chords; add a line such as \"chords | C | F | G | C |\"");
        var chord = ChordAt(start);
        if (!isTone) return Pitch.AtOrAbove(part.From, chord[name == "root" ? 0 : 2]);
        var upwards = chord.Select(step => Pitch.AtOrAbove(part.From, step)).Order().ToArray();
        var tone = name[0] - '1';
        return upwards[tone % upwards.Length] * Math.Pow(2, tone / upwards.Length);
    }

    int[] ChordAt(double time)
    {
        var bars = time / recipe.Bar + 1e-6;
        var bar = chords[(int)bars % chords.Count];
        return bar[(int)((bars - Math.Floor(bars)) * bar.Length)];
    }

    int[] Chord(Word word) => Pitch.OfChord(word.Text)
        ?? throw Wrong(word, $"\"{word.Text}\" is no chord; write a note such as C, F# or Bb, alone or as in {Pitch.ChordKinds}");

    RecipeException Wrong(Word word, string message) => new(file, word.Line, message);
}
