using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

static class Voices
{
    /// <summary>
    /// Milliseconds of the slowest step while a take of ten seconds is recorded, changed and begins to be heard, over every effect and
    /// every voice. Each is measured at its first take: nobody waits for a second one.
    /// </summary>
    public static Figure EndOfTake()
    {
        using var place = new TestPlace();
        place.OpenEars();
        place.Say([.. Tones.Hum(130, seconds: 5), .. Tones.Hum(350, seconds: 6)]);
        var (slowest, which) = (0.0, "");
        foreach (var effect in new[] { "", "1", "2", "3" }) Measure("musichouserecorder", effect, button: null);
        foreach (var voice in new[] { "0", "1", "2", "3" }) Measure("televisionstudiovoicechanger", voice, "Microphone");
        return new(slowest, $"the step in which a take of ten seconds ends; the slowest is {which}");

        void Measure(string id, string parameter, string? button)
        {
            SceneModel.Instance.GetItemData(id)!.scriptParams = parameter;
            var item = place.Add<VoiceItem>(id, x: 5);
            place.Tap(button == null ? item.Node : item.model!.Find(button)!);
            place.Run(frames: 2);
            if (!item.isRecord) throw new InvalidOperationException($"{id} doesn't listen.");
            while (item.isRecord)
            {
                var start = Stopwatch.GetTimestamp();
                place.Run(frames: 1);
                var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                if (time > slowest) (slowest, which) = (time, $"{id} \"{parameter}\"");
            }
            place.Scene.RemoveItem(item, removeRelationship: true);
            place.Run(frames: 2);
        }
    }
}
