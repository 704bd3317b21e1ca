namespace Brambletown.ContentBuilder;

/// <summary>The chords of a piece, and which tone of theirs a word means at a moment.</summary>
sealed class Harmony(List<int[][]> bars, double barLength)
{
    public const string Words = "1 to 9, root or fifth";

    /// <summary>Seconds; the chords start over after that.</summary>
    public double Length => bars.Count * barLength;

    public static bool IsTone(string word) => word is ['1' or '2' or '3' or '4' or '5' or '6' or '7' or '8' or '9'] or "root" or "fifth";

    /// <summary>
    /// "root" and "fifth" are the lowest ones from the floor up; "1" is the lowest tone of the chord there, whichever
    /// it is, "2" the next one, and so on: so an accompaniment stays where it is while the chords move.
    /// </summary>
    public double Tone(string word, double time, double floor)
    {
        var chord = ChordAt(time);
        if (!char.IsAsciiDigit(word[0])) return Pitch.AtOrAbove(floor, chord[word == "root" ? 0 : 2]);
        var upwards = chord.Select(step => Pitch.AtOrAbove(floor, step)).Order().ToArray();
        var tone = word[0] - '1';
        return upwards[tone % upwards.Length] * Math.Pow(2, tone / upwards.Length);
    }

    int[] ChordAt(double time)
    {
        var place = time / barLength + 1e-6;
        var bar = bars[(int)place % bars.Count];
        return bar[(int)((place - Math.Floor(place)) * bar.Length)];
    }
}
