/*
 * Turns the text of a recipe into a SoundRecipe. Read gathers words into a statement until the
 * next line at the margin, and Take hands them as a queue to the code for the first word; what
 * that code leaves in the queue is an error. Statements count from top to bottom, so a voice has
 * to be described before a part plays it. Notes and chords stay words here, and Score gives them
 * their meaning later. The first mistake ends the reading with a FormatException that names the
 * line.
 */
using System.Globalization;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Reads a recipe. Lines that start at the margin are settings of the whole, voices, chords and parts; indented lines
/// go on with the one above them.
/// </summary>
sealed class SoundRecipeReader
{
    readonly string file;
    readonly int take, takes;
    readonly SoundRecipe recipe = new();
    readonly Dictionary<string, Voice> voices = [];

    /// <summary>
    /// The file's name alone decides how many sounds there are: "sound_drum_1-5.txt" makes 5, a
    /// name without such an end makes 1.
    /// </summary>
    SoundRecipeReader(string file, int take) => (this.file, this.take, takes) = (file, take, SoundFile.NamesOf(file).Length);

    /// <param name="file">For messages, and for the number of sounds that it makes.</param>
    /// <param name="text">The recipe.</param>
    /// <param name="take">Which of the sounds, from 0.</param>
    public static SoundRecipe Read(string file, string text, int take = 0)
    {
        var reader = new SoundRecipeReader(file, take);
        List<RecipeWord> statement = [];
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = reader.Words(line, number);
            // Empty lines and comments have no words, so they don't end a statement, even at the
            // margin. Past this point the line has at least one character, which line[0] needs.
            if (words.Count == 0) continue;
            if (!char.IsWhiteSpace(line[0]))
            {
                reader.Take(statement);
                statement = [];
            }
            else if (statement.Count == 0)
                throw reader.Wrong(words[0], "an indented line goes on with the one above it, but there is none; start it at the margin");
            statement.AddRange(words);
        }
        // A statement is taken only when the next one begins, so the last one is still waiting
        // here.
        reader.Take(statement);
        // Score reads the first note of the first part without looking whether there is one; this
        // check and the one at the end of TakePart see to that.
        if (reader.recipe.Parts.Count == 0)
            throw reader.Wrong(new("", number), "nothing is played; add a line such as 'play NAME C4', NAME being a voice");
        return reader.recipe;
    }

    /// <summary>A comment starts with a "#" that stands before a word; the one in "C#4" is a sharp.</summary>
    List<RecipeWord> Words(string line, int number) =>
        [.. line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .TakeWhile(word => word[0] != '#').Select(word => OfThisTake(new(word, number)))];

    /// <summary>
    /// Works on any word, be it a note, a number or a name, before its meaning is known. With five
    /// sounds, take 2 of "C3/E3/G3/A3/D4" is G3. The take has to lie between 0 and the number of
    /// sounds less one.
    /// </summary>
    RecipeWord OfThisTake(RecipeWord word)
    {
        if (word.Text.Split('/') is not { Length: > 1 } each) return word;
        return each.Length == takes ? word with { Text = each[take] }
            : throw Wrong(word, $"'{word.Text}' is for {each.Length} sounds, but the file makes {takes}: the end of its name says so, such as '_1-{each.Length}'");
    }

    void Take(List<RecipeWord> statement)
    {
        // The first line at the margin finds nothing gathered before it, and neither does the end
        // of an empty text.
        if (statement.Count == 0) return;
        var rest = new Queue<RecipeWord>(statement);
        var head = rest.Dequeue();
        switch (head.Text)
        {
            // The least tempo is above 0 because the length of a beat is 60 divided by it. A
            // setting that is written twice keeps its last value.
            case "tempo": recipe.Tempo = Number(head, rest, 20, 2000); break;
            case "beats": recipe.Beats = (int)Number(head, rest, 1, 16); break;
            case "swing": recipe.Swing = Number(head, rest, 0.3, 0.7); break;
            case "room": recipe.Room = Number(head, rest, 0, 1); break;
            case "volume": recipe.Volume = Number(head, rest, 0, 4); break;
            case "loop": recipe.Loop = true; break;
            case "voice": TakeVoice(head, rest); break;
            case "chords":
                // Several lines of chords join into one row. Clearing the queue keeps the check
                // below from calling them words too many.
                recipe.Chords.AddRange(rest);
                rest.Clear();
                break;
            case "play": TakePart(head, rest); break;
            default:
                throw Wrong(head, $"'{head.Text}' is not known here; a line starts with tempo, beats, swing, room, volume, "
                    + "loop, voice, chords or play");
        }
        if (rest.TryPeek(out var extra)) throw Wrong(extra, $"'{extra.Text}' is one word too many after '{head.Text}'; take it away");
    }

    void TakeVoice(RecipeWord head, Queue<RecipeWord> rest)
    {
        if (!rest.TryDequeue(out var name)) throw Wrong(head, "a voice needs a name");
        var voice = new Voice();
        if (!voices.TryAdd(name.Text, voice)) throw Wrong(name, $"there is a voice '{name.Text}' already; give this one another name");
        while (rest.TryDequeue(out var setting))
        {
            switch (setting.Text)
            {
                case "partials": voice.Partials = Partials(setting, rest); break;
                case "noise":
                    voice.Noise = Number(setting, rest, 0, 10);
                    // The second number may be left out: "noise 1 0.2" sets both, while in "noise
                    // 1 fade 0.5" the next word is no number and NoiseFade is 0.
                    voice.NoiseFade = NextIsNumber(rest) ? Number(setting, rest, 0.001, 30) : 0;
                    break;
                case "attack": voice.Attack = Number(setting, rest, 0, 30); break;
                case "fade": voice.Fade = Number(setting, rest, 0.005, 30); break;
                case "damping": voice.Damping = Number(setting, rest, 0, 3); break;
                case "held": voice.Held = true; break;
                case "glide":
                    voice.GlideFrom = Number(setting, rest, -60, 60);
                    voice.GlideSeconds = Number(setting, rest, 0.001, 30);
                    break;
                case "vibrato":
                    voice.VibratoDepth = Number(setting, rest, 0, 12);
                    voice.VibratoRate = Number(setting, rest, 0.01, 50);
                    break;
                case "drive": voice.Drive = Number(setting, rest, 0, 20); break;
                case "lowpass": voice.Filters.Add(Sweep(FilterKind.Lowpass, setting, rest)); break;
                case "highpass": voice.Filters.Add(Sweep(FilterKind.Highpass, setting, rest)); break;
                case "bandpass": voice.Filters.Add(Sweep(FilterKind.Bandpass, setting, rest)); break;
                default:
                    throw Wrong(setting, $"a voice has no '{setting.Text}'; it can have partials, noise, attack, fade, damping, held, "
                        + "glide, vibrato, drive, lowpass, highpass and bandpass");
            }
        }
        // Checked only now, as partials and noise may stand anywhere among the settings.
        if (voice.Partials.Length == 0 && voice.Noise == 0)
            throw Wrong(name, $"the voice '{name.Text}' is silent; give it partials ('partials 1 2:0.3') or noise ('noise 1')");
    }

    void TakePart(RecipeWord head, Queue<RecipeWord> rest)
    {
        if (!rest.TryDequeue(out var name)) throw Wrong(head, "who plays? Name a voice after 'play'");
        if (!voices.TryGetValue(name.Text, out var voice))
            throw Wrong(name, $"there is no voice '{name.Text}' above this line"
                + (voices.Count > 0 ? $"; there is {string.Join(", ", voices.Keys)}" : $"; begin one with 'voice {name.Text}'"));
        var part = new VoicePart(voice);
        // A setting holds for the whole part wherever it stands: in "C4 volume 0.5 E4" both notes
        // get 0.5.
        while (rest.TryDequeue(out var word))
        {
            switch (word.Text)
            {
                case "at": part.At = Number(word, rest, 0, 600); break;
                case "every": part.Every = Number(word, rest, 0.001, 600); break;
                case "volume": part.Volume = Number(word, rest, 0, 10); break;
                case "pan": part.Pan = Number(word, rest, -1, 1); break;
                case "strum": part.Strum = Number(word, rest, 0, 1); break;
                case "scatter": part.Scatter = (int)Number(word, rest, 1, 10000); break;
                case "from":
                    part.From = rest.TryDequeue(out var note) && Pitch.OfNote(note.Text) is { } frequency
                        ? frequency
                        : throw Wrong(word, "'from' needs the lowest note, such as 'from G3'");
                    break;
                case "...":
                    part.GoesOn = true;
                    if (rest.TryPeek(out var late)) throw Wrong(late, $"'...' goes on to the end of the piece, so '{late.Text}' can't come after it");
                    break;
                // Nothing is checked here, so a misspelt setting becomes a note, and Score
                // complains about it when it looks for the frequency.
                default: part.Notes.Add(word); break;
            }
        }
        // TrueForAll also holds for an empty list, so this catches a part without words as well as
        // one with nothing but bar lines.
        if (part.Notes.TrueForAll(word => word.Text == "|"))
            throw Wrong(name, $"'{name.Text}' has nothing to play; add notes such as 'C4 E4', or 'X' for a voice without pitch");
        recipe.Parts.Add(part);
    }

    (double, double)[] Partials(RecipeWord setting, Queue<RecipeWord> rest)
    {
        List<(double, double)> partials = [];
        // Only looks at the word before taking it: in "partials 1 2:0.3 fade 0.5", "fade" ends the
        // list and stays in the queue for TakeVoice.
        while (rest.TryPeek(out var word) && char.IsAsciiDigit(word.Text[0]))
        {
            rest.Dequeue();
            var (ratio, strength) = word.Text.Split(':') is [var first, var second]
                ? (ParseNumber(first), ParseNumber(second))
                : (ParseNumber(word.Text), 1);
            // "is not" also holds for null, so a word that couldn't be read as a number ends up
            // here too. "2:0.3" gives 2 and 0.3; "3" alone gives 3 and 1.
            if (ratio is not > 0 || strength is not (>= 0 and <= 100))
                throw Wrong(word, $"'{word.Text}' is no partial; write a multiple and its strength, such as '2:0.3'");
            partials.Add((ratio.Value, strength.Value));
        }
        return partials.Count > 0 ? [.. partials] : throw Wrong(setting, "'partials' needs at least one number; 'partials 1' is a pure tone");
    }

    FilterSweep Sweep(FilterKind kind, RecipeWord setting, Queue<RecipeWord> rest)
    {
        var from = FilterPoint(setting, rest);
        // With one number both ends are the same and the filter stands still; "lowpass 8x 800"
        // travels from eight times the note's frequency to 800 Hz.
        return new FilterSweep(kind, from, NextIsNumber(rest) ? FilterPoint(setting, rest) : from);
    }

    FilterPoint FilterPoint(RecipeWord setting, Queue<RecipeWord> rest)
    {
        // The limits hold for the bare number, before a multiple meets its note: "4x" is tested as
        // 4.
        if (rest.TryDequeue(out var word) && ParseNumber(word.Text.TrimEnd('x')) is { } value && value is > 0 and < 20000)
            return new FilterPoint(value, word.Text.EndsWith('x'));
        throw Wrong(setting, $"'{setting.Text}' needs a frequency: Hz ('800') or a multiple of the note's own ('4x')");
    }

    /// <summary>
    /// Takes one word from the queue; both limits are allowed values. The message names the line of
    /// the setting, as the number may be missing altogether.
    /// </summary>
    double Number(RecipeWord setting, Queue<RecipeWord> rest, double least, double most)
    {
        if (rest.TryDequeue(out var word) && ParseNumber(word.Text) is { } value && value >= least && value <= most) return value;
        // When the queue was empty, word is the default with a null Text, and the message leaves
        // out what was found.
        throw Wrong(setting, $"'{setting.Text}' needs a number from {Plain(least)} to {Plain(most)}"
            + (word.Text is null ? "" : $", not '{word.Text}'"));
    }

    /// <summary>
    /// Takes nothing from the queue. An "x" at the end is allowed for the sake of Sweep, whose
    /// second end may be a multiple.
    /// </summary>
    static bool NextIsNumber(Queue<RecipeWord> rest) => rest.TryPeek(out var word) && ParseNumber(word.Text.TrimEnd('x')) is not null;

    /// <summary>
    /// Reads "0.5" alike on every computer, whatever its language. Exponents and thousands
    /// separators are refused, so "1e3" gives null.
    /// </summary>
    static double? ParseNumber(string text) =>
        double.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var value)
            ? value : null;

    static string Plain(double value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// SoundBuilder promises its callers a FormatException for a mistake in the recipe, and Score
    /// words its own in the same form.
    /// </summary>
    FormatException Wrong(RecipeWord word, string message) => new($"{file}, line {word.Line}: {message}");
}
