/*
 * Turns the word lists of colours.txt into arrays of colour ramps, held by a Palettes object that
 * the current Host hands out. The properties look up their array by list name at each access and
 * return the stored objects themselves, so a percent set on a ramp is seen by whoever reads that
 * palette later. Palettes expands all lists in its constructor, so one malformed word makes every
 * palette unavailable, not just its own.
 */
using System.Globalization;

namespace Brambletown.Game;

/// <summary>The colours of people, from colours.txt. Everybody shares them, with the place that a player gave each on its ramp.</summary>
public static class ColorConst
{
    public static GradientColorData[] BROW_COLORS => Palette("brow");
    public static GradientColorData[] EYE_COLORS => Palette("eye");
    public static GradientColorData[] NOSE_COLORS => Palette("nose");
    public static GradientColorData[] MOUTH_COLORS => Palette("mouth");
    public static GradientColorData[] FEATURE_COLORS => Palette("feature");
    public static GradientColorData[] BODY_COLORS => Palette("body");
    public static GradientColorData[] HAIR_COLORS => Palette("hair");

    // What a look made by chance may get; its hair may have any colour.
    public static GradientColorData[] EYE_RANDOM_COLORS => Palette("eye random");
    public static GradientColorData[] NOSE_RANDOM_COLORS => Palette("nose random");
    public static GradientColorData[] MOUTH_RANDOM_COLORS => Palette("mouth random");
    public static GradientColorData[] FEATURE_RANDOM_COLORS => Palette("feature random");
    public static GradientColorData[] BODY_RANDOM_COLORS => Palette("body random");

    public static void SetColorPercent(GradientColorData[] configs, float val)
    {
        foreach (var color in configs) color.percent = val;
    }

    /// <summary>Hair keeps its places.</summary>
    public static void ResetColorPercent(float val)
    {
        SetColorPercent(BODY_COLORS, val);
        SetColorPercent(BROW_COLORS, val);
        SetColorPercent(EYE_COLORS, val);
        SetColorPercent(NOSE_COLORS, val);
        SetColorPercent(MOUTH_COLORS, val);
        SetColorPercent(FEATURE_COLORS, val);
    }

    static GradientColorData[] Palette(string name) => Host.Current.Get<Palettes>().byName[name];

    sealed class Palettes
    {
        readonly Dictionary<string, List<string>> lists = WordLists.Read("colours.txt");
        public readonly Dictionary<string, GradientColorData[]> byName;

        /// <summary>
        /// ToArray keeps the ramps: a lazy sequence would parse new ones at each enumeration and
        /// lose their percent.
        /// </summary>
        Palettes() => byName = lists.Keys.ToDictionary(name => name, name => Read(name).ToArray());

        /// <summary>
        /// A word without # names another list, whose ramps take its place. Each mention makes new
        /// ramps, so palettes don't share a percent. Lists must not name each other in a circle, or
        /// the recursion wouldn't end.
        /// </summary>
        IEnumerable<GradientColorData> Read(string name) =>
            lists[name].SelectMany(word => word.StartsWith('#') ? [Ramp(word)] : Read(word));

        /// <summary>Start and middle, as in #FCEEE3/#FFDEC2.</summary>
        static GradientColorData Ramp(string word) =>
            new(Byte(word, 1), Byte(word, 3), Byte(word, 5), Byte(word, 9), Byte(word, 11), Byte(word, 13));

        /// <summary>
        /// Reads two hex digits; 7 and 8 are skipped as the "/#" between the colours. In the
        /// example above, FC at 1 gives 252 and C2 at 13 gives 194.
        /// </summary>
        static byte Byte(string word, int at) => byte.Parse(word.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    }
}
