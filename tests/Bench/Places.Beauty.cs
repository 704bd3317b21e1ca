using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

// Tools at work on people.
sealed partial class Places
{
    static readonly string[] beautyTools = ["hairdresserdyesky", "hairdressercloud", "dressingroompufffrog"];

    /// <summary>Bytes a frame, while each finger takes its tool to somebody's head, stays there for a second, and goes a little away.</summary>
    public static double BeautyGarbage()
    {
        using var bare = new Places(TestPlace.BareRoom);
        var heads = beautyTools.Select((tool, finger) =>
        {
            var person = bare.place.Add<CharacterItem>("character1", 4 + 4 * finger);
            bare.place.Hold(bare.place.Add(tool, 4 + 4 * finger, 7), 4 + 4 * finger, 7, finger);
            return person.GetHeadPosition().XY;
        }).ToArray();
        return Frames.MeasureGarbage(i =>
        {
            for (var finger = 0; finger < heads.Length; finger++)
                bare.place.Move(heads[finger] + new Vector2(0, i % 100 < 60 ? 0 : 3), finger);
            bare.place.Run(frames: 1);
        }, frames: 400);
    }
}
