using System.Globalization;

namespace Brambletown.ContentBuilder;

/// <summary>
/// How a skeleton moves, as a text beside the drawing:
/// <code>
/// wag 1.2                       an animation and its length in seconds
///   Tail turn 0:-10 0.6:14 1.2:-10    a bone, what changes, and time:value
///   Head y linear 0:0 1.2:20          "linear" or "step" instead of smooth
///   event 0.6 swish 1                 the game hears of this moment
/// </code>
/// Places are in the drawing's pixels, but y up; turns in degrees, counter-clockwise; width, height and alpha are
/// factors. Text after "#" is for people.
/// </summary>
static class KeyFrames
{
    static readonly Dictionary<string, BoneChannel> channels = new()
    {
        ["x"] = BoneChannel.X,
        ["y"] = BoneChannel.Y,
        ["turn"] = BoneChannel.Rotation,
        ["width"] = BoneChannel.ScaleX,
        ["height"] = BoneChannel.ScaleY,
        ["alpha"] = BoneChannel.Alpha,
    };

    public static void Read(string text, SkeletonData skeleton, float unit, Action<int, string> error)
    {
        var number = 0;
        SkeletalClip? clip = null;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                if (!char.IsWhiteSpace(line[0])) skeleton.animations.Add(clip = new() { name = words[0], length = Number(words, 1, "how many seconds it takes") });
                else if (clip == null) throw new FormatException("an animation begins at the edge of the line, with its name and its length");
                else if (words[0] == "event") clip.events.Add(Event(words));
                else clip.tracks.Add(Track(words, skeleton, unit));
            }
            catch (FormatException wrong)
            {
                error(number, wrong.Message);
            }
        }
    }

    static KeyedEvent Event(string[] words) => new()
    {
        time = Number(words, 1, "a time"),
        name = words.ElementAtOrDefault(2) ?? "",
        number = words.Length > 3 ? (int)Number(words, 3, "a number") : 0,
    };

    static BoneTrack Track(string[] words, SkeletonData skeleton, float unit)
    {
        var bone = skeleton.bones.FindIndex(b => b.name == words[0]);
        if (bone < 0) throw new FormatException($"there is no group '{words[0]}', but {string.Join(", ", skeleton.bones.Select(b => b.name))}");
        if (words.Length < 3 || !channels.TryGetValue(words[1], out var channel))
            throw new FormatException($"after the group comes what changes ({string.Join(", ", channels.Keys)}) and then time:value");
        var track = new BoneTrack { bone = bone, channel = channel };
        var keys = words.Skip(2);
        if (Enum.TryParse<KeyCurve>(words[2], ignoreCase: true, out var curve) && !words[2].Contains(':')) (track.curve, keys) = (curve, keys.Skip(1));
        var pairs = keys.Select(key => key.Split(':')).Select(pair => (Time: Number(pair, 0, "a time"), Value: Number(pair, 1, "a value"))).ToList();
        for (var i = 1; i < pairs.Count; i++)
            if (pairs[i].Time <= pairs[i - 1].Time) throw new FormatException("the times must grow");
        var factor = channel is BoneChannel.X or BoneChannel.Y ? unit : 1;
        (track.times, track.values) = ([.. pairs.Select(p => p.Time)], [.. pairs.Select(p => p.Value * factor)]);
        return track;
    }

    static float Number(string[] words, int at, string what) =>
        at < words.Length && float.TryParse(words[at], CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"{what} is missing{(at < words.Length ? $", '{words[at]}' is none" : "")}");
}
