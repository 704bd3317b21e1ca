using System.Globalization;
using System.Text.RegularExpressions;

namespace Brambletown.ContentBuilder;

/// <summary>From the names of notes and chords to frequencies.</summary>
static partial class Pitch
{
    public const double MiddleC = 261.6255653;

    static readonly Dictionary<string, int[]> chordKinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["6"] = [0, 4, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m6"] = [0, 3, 7, 9],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["sus4"] = [0, 5, 7],
        ["dim"] = [0, 3, 6],
    };

    public static string ChordKinds => string.Join(", ", chordKinds.Keys.Where(kind => kind != "").Select(kind => "C" + kind));

    public static double Shift(double semitones) => Math.Pow(2, semitones / 12);

    /// <summary>"C4" is middle C, "F#3" and "bb5" are what they say. Null for anything else.</summary>
    public static double? OfNote(string name)
    {
        var match = NotePattern().Match(name);
        if (!match.Success) return null;
        var octave = int.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture);
        return MiddleC * Shift(Semitone(match.Groups[1].Value) + 12 * (octave - 4));
    }

    /// <summary>The semitones of a chord such as "Am7", its root first, counted from C. Null for anything else.</summary>
    public static int[]? OfChord(string name)
    {
        var match = ChordPattern().Match(name);
        if (!match.Success || !chordKinds.TryGetValue(match.Groups[2].Value, out var kind)) return null;
        var root = Semitone(match.Groups[1].Value);
        return [.. kind.Select(step => root + step)];
    }

    /// <summary>The lowest note of this name (semitones from C) that is not below the floor.</summary>
    public static double AtOrAbove(double floor, int semitone)
    {
        var octaves = Math.Log2(floor / (MiddleC * Shift(semitone)));
        return MiddleC * Shift(semitone + 12 * Math.Ceiling(octaves - 0.001));
    }

    static int Semitone(string name)
    {
        var natural = "C D EF G A B".IndexOf(char.ToUpperInvariant(name[0]));
        return name.Length == 1 ? natural : name[1] == '#' ? natural + 1 : natural - 1;
    }

    [GeneratedRegex("^([A-Ga-g][#b]?)([0-9])$")]
    private static partial Regex NotePattern();

    [GeneratedRegex("^([A-G][#b]?)(.*)$")]
    private static partial Regex ChordPattern();
}
