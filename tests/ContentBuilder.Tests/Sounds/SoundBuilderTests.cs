/*
 * Tests the way from the text of a recipe to its sound. SoundRecipeReader parses the text, Score
 * lays out the notes in seconds, and SoundBuilder renders them; tests of timing and of mistakes
 * stop at the Score, while others measure samples. Build turns a test recipe into plain numbers,
 * which Power makes comparable as loudness. HouseSounds lists the recipes in the project's own
 * sounds folder, so a new one there is judged for tone and balance too.
 */
using System.Buffers.Binary;

namespace Brambletown.ContentBuilder.Tests;

public class SoundBuilderTests
{
    const string Tone = "voice tone\n    partials 1\n    fade 1\n";

    [Fact]
    public void A_note_has_its_pitch_and_starts_at_once()
    {
        var samples = Build(Tone + "play tone at 0.5 A4");
        // Counts upward crossings of zero, one per wave: A4 at 440 Hz makes 220 in the half second
        // of 22,050 samples.
        var swings = samples.Take(22050).Zip(samples.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0);
        Assert.InRange(swings, 219, 221);
        // The note is written at 0.5 seconds, yet must be heard within 100 samples: the silence
        // before it is cut.
        Assert.Contains(samples.Take(100), sample => sample > 1000);
    }

    [Fact]
    public void The_end_of_a_loop_runs_into_its_beginning()
    {
        var samples = Build("loop\nroom 0.3\nvoice air\n    noise 1\n    held\n    attack 0.2\n    fade 0.2\n    lowpass 200\nplay air every 1.5 X");
        Assert.Equal(1.5 * SoundBuilder.Rate, samples.Length);
        // The note rises over 0.2 seconds, so the first tenth of a second would be far too soft if
        // the tail from the end didn't overlap it.
        Assert.InRange(Power(samples[..4410]) / Power(samples), 0.3, 3);
        var largestStep = samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).Max();
        Assert.True(Math.Abs(samples[0] - samples[^1]) <= largestStep, "it clicks where the loop joins");
    }

    [Fact]
    public void Every_sound_is_as_loud_as_the_others_whatever_its_voices_say()
    {
        var soft = Build(Tone + "play tone volume 0.01 C5");
        var strong = Build(Tone + "play tone volume 5 C5");
        var half = Build("volume 0.5\n" + Tone + "play tone C5");
        Assert.Equal(1, Power(soft) / Power(strong), 0.01);
        // Half the volume is half the height of the wave, and power goes with its square: 0.5 *
        // 0.5 = 0.25.
        Assert.Equal(0.25, Power(half) / Power(strong), 0.01);
    }

    /// <summary>
    /// At tempo 120 a beat is 0.5 seconds and a bar of four beats 2. The signs in a bar share it
    /// evenly; a dash lengthens the note before it, even across the bar line, and a dot is a rest.
    /// Swing 0.6 leaves notes of a whole beat alone, but splits a beat of two notes into 0.3 and
    /// 0.2. Numbers count the notes of the chord upwards from the given one: for F from G3 these
    /// are A3, C4, F4 and A4, so 4 is A4.
    /// </summary>
    [Theory]
    [InlineData("play tone | C4 - G4 . |", "0+1=C4 1+0.5=G4")]
    [InlineData("play tone | C4 D4 E4 | - G4 |", "0+0.67=C4 0.67+0.67=D4 1.33+1.67=E4 3+1=G4")]
    [InlineData("swing 0.6\nplay tone | C4 D4 E4 F4 |", "0+0.5=C4 0.5+0.5=D4 1+0.5=E4 1.5+0.5=F4")]
    [InlineData("swing 0.6\nbeats 2\nplay tone | C4 D4 E4 F4 |", "0+0.3=C4 0.3+0.2=D4 0.5+0.3=E4 0.8+0.2=F4")]
    [InlineData("play tone every 0.1 C4+E4 g4", "0+0.1=C4 0+0.1=E4 0.1+0.1=G4")]
    [InlineData("chords | C F | Am |\nplay tone from G3 | 1 4 | ...", "0+1=G3 1+1=A4 2+1=A3 3+1=A4")]
    [InlineData("chords | C F | Am |\nplay tone from E2 | root fifth | ...", "0+1=C3 1+1=C3 2+1=A2 3+1=E2")]
    public void Notes_fall_where_they_are_written(string music, string expected)
    {
        var recipe = SoundRecipeReader.Read("tune.txt", "tempo 120\n" + Tone + music);
        var notes = new Score(recipe, "tune.txt").Notes.Select(note => FormattableString.Invariant($"{note.Start:0.##}+{note.Length:0.##}={Name(note.Frequency)}"));
        Assert.Equal(expected, string.Join(' ', notes));
    }

    /// <summary>
    /// Reading and scoring run in one lambda, since either step may find the mistake. In the last
    /// row two X every 0.5 seconds make a loop of 1 second, so a note at 3 lies beyond it.
    /// </summary>
    [Theory]
    [InlineData("", 1, "nothing is played")]
    [InlineData("temp 90", 1, "'temp' is not known here; a line starts with tempo,")]
    [InlineData("tempo fast", 1, "needs a number from 20 to 2000, not 'fast'")]
    [InlineData("tempo 90 100", 1, "'100' is one word too many")]
    [InlineData("    fade 1", 1, "start it at the margin")]
    [InlineData("voice a\n    fade 1", 1, "the voice 'a' is silent")]
    [InlineData("voice a\n    partials 1\n    fad 1", 3, "a voice has no 'fad'; it can have")]
    [InlineData("voice a\n    partials 1 2:loud", 2, "'2:loud' is no partial")]
    [InlineData("voice a\n    noise 1\n    lowpass", 3, "'lowpass' needs a frequency")]
    [InlineData("voice a\n    noise 1\n\nplay b X", 4, "there is no voice 'b' above this line; there is a")]
    [InlineData("voice a\n    noise 1\nplay a |", 3, "'a' has nothing to play")]
    [InlineData("voice a\n    noise 1\nplay a\n    C4\n    H4", 5, "'H4' is no note; write C4")]
    [InlineData("voice a\n    noise 1\nplay a | 1 2", 3, "there are no chords")]
    [InlineData("chords | C | Hm\nvoice a\n    noise 1\nplay a C4", 1, "'Hm' is no chord")]
    [InlineData("voice a\n    noise 1\nplay a | X | ... | X", 3, "can't come after it")]
    [InlineData("voice a\n    noise 1\nplay a scatter 5 X", 3, "needs to know how long the sound is")]
    [InlineData("loop\nvoice a\n    noise 1\nplay a every 0.5 X X\nplay a at 3 X", 5, "the loop is over after 1 seconds")]
    public void A_mistake_is_named_with_its_line_and_how_to_mend_it(string text, int line, string message)
    {
        var wrong = Assert.Throws<FormatException>(() => new Score(SoundRecipeReader.Read("tune.txt", text), "tune.txt"));
        Assert.StartsWith($"tune.txt, line {line}: ", wrong.Message);
        Assert.Contains(message, wrong.Message);
    }

    [Fact]
    public void One_recipe_can_make_a_sound_for_each_key()
    {
        const string file = "sound_key_1-3.txt";
        Assert.Equal(["sound_key_1", "sound_key_2", "sound_key_3"], SoundFile.NamesOf(file));
        // take counts from 0, so 2 picks the third choice, E4; G4 offers no choice and is the same
        // in all three sounds.
        var highest = new Score(SoundRecipeReader.Read(file, Tone + "play tone C4/D4/E4 G4", take: 2), file).Notes;
        Assert.Equal(["E4", "G4"], highest.Select(note => Name(note.Frequency)));
        var wrong = Assert.Throws<FormatException>(() => SoundRecipeReader.Read(file, Tone + "play tone C4/D4"));
        Assert.Contains("line 4: 'C4/D4' is for 2 sounds, but the file makes 3", wrong.Message);
    }

    /// <summary>Nobody hears a shrill sound a thousand times gladly.</summary>
    [Fact]
    public void The_sounds_of_the_house_are_warm()
    {
        Assert.All(HouseSounds, sound =>
        {
            var samples = ClipCodec.Open(SoundBuilder.Build(sound.File, File.ReadAllText(sound.File), sound.Take)).DecodeAll().Select(sample => (double)sample).ToArray();
            // How steep a wave is against how high it is gives the frequency around which it lies.
            var steepness = Math.Sqrt(Power(samples.Zip(samples.Skip(1), (a, b) => b - a).ToArray()) / Power(samples));
            // A sine of 1,000 Hz at 44,100 samples a second has a steepness of about 0.142, which
            // this formula turns back into about 1,000.
            Assert.True(steepness * SoundBuilder.Rate / (2 * Math.PI) < 3000, "it is shrill; give the noise a lower lowpass");
        });
    }

    /// <summary>The numbers of a recipe don't show how little of a noise is left behind its filter.</summary>
    [Fact]
    public void Whoever_plays_is_heard()
    {
        Assert.All(HouseSounds, sound =>
        {
            var notes = new Score(SoundRecipeReader.Read(sound.File, File.ReadAllText(sound.File), sound.Take), sound.File).Notes;
            // The strongest note stands for its part and is rendered alone, so that louder parts
            // can't hide it.
            var parts = notes.GroupBy(note => note.Part).Select(part => (part.Key, Loudness: Loudness(part.MaxBy(note => note.Strength)))).ToList();
            var softest = parts.MinBy(part => part.Loudness);
            Assert.True(softest.Loudness > 0.05 * parts.Max(part => part.Loudness),
                $"{Path.GetFileName(sound.File)}, line {softest.Key.Notes[0].Line}: nobody hears this; give it more volume");
        });

        static double Loudness(Note note)
        {
            var samples = Instrument.Play(note.Part.Voice, note.Frequency, note.Length, seed: 0);
            // Takes the loudest tenth of a second, so a long fade doesn't count against a note. It
            // sums rather than averages, so a click shorter than that tenth counts for less.
            return note.Strength * note.Part.Volume * Math.Sqrt(samples.Chunk(SoundBuilder.Rate / 10).Max(part => part.Sum(sample => sample * sample)));
        }
    }

    /// <summary>A speaker steps from one to the next: none may startle, and none may click where it starts over.</summary>
    [Fact]
    public void The_tunes_are_equally_loud_and_go_round()
    {
        var folder = Path.Combine(ProjectContent.Folder, "music");
        Assert.All(Directory.GetFiles(folder, "*.txt"), file =>
        {
            var samples = Build(File.ReadAllText(file));
            // A root mean square of 1,000 gives 60 here, so 57 to 63 allows from about 708 to
            // 1,413.
            Assert.InRange(10 * Math.Log10(Power(samples)), 57, 63);
            var steps = samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).ToArray();
            Assert.True(Math.Abs(samples[0] - samples[^1]) <= steps.Max() / 2, "it clicks where the loop joins");
        });
    }

    /// <summary>
    /// The position of a name in NamesOf is its take: a file for keys 1 to 3 yields takes 0, 1 and
    /// 2.
    /// </summary>
    static IEnumerable<(string File, int Take)> HouseSounds =>
        Directory.GetFiles(Path.Combine(ProjectContent.Folder, "sounds"), "*.txt").SelectMany(file => SoundFile.NamesOf(file).Select((_, take) => (file, take)));

    static double[] Build(string recipe)
    {
        var wav = SoundBuilder.BuildWav("test.txt", recipe);
        // Skips the 44 bytes of the WAV header as 22 numbers of 16 bits.
        return [.. Enumerable.Range(22, wav.Length / 2 - 22).Select(i => (double)BinaryPrimitives.ReadInt16LittleEndian(wav.AsSpan(2 * i)))];
    }

    static double Power(double[] samples) => samples.Average(sample => sample * sample);

    static string Name(double frequency)
    {
        // Middle C is number 48, and 48 / 12 gives its octave, 4. A4 lies 9 higher at 57: 57 % 12
        // = 9 picks the pair of letters at 18, which is A.
        var semitones = (int)Math.Round(12 * Math.Log2(frequency / Pitch.MiddleC)) + 48;
        return "C C#D D#E F F#G G#A A#B ".Substring(semitones % 12 * 2, 2).Trim() + semitones / 12;
    }
}
