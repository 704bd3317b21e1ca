/*
 * Measures painting on a large board under a press that is held. NewStudio builds the scene, taps
 * the lever and a brush, and presses on the board; from then on SprayOn moves the press between
 * two points, so each step draws a stroke. SprayPoint depends on the shared frame counter, which
 * SprayOn raises before it moves. Print starts from the same painted board.
 */
using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

// Painting on the art studio's big boards.
sealed partial class Places
{
    /// <summary>Milliseconds of a step in which the widest spray moves 100 pixels of the board.</summary>
    public static Figure Spray()
    {
        using var studio = NewStudio();
        var frames = Frames.Measure(studio.SprayOn, studio.WaitForPicture);
        var pictures = Frames.Measure(() =>
        {
            studio.SprayOn();
            Driver.Finish();
        });
        return new(frames.Typical, $"the widest spray moves 100 pixels; {pictures} with the picture");
    }

    public static double SprayGarbage()
    {
        using var studio = NewStudio();
        return Frames.MeasureGarbage(_ => studio.SprayOn());
    }

    /// <summary>Milliseconds of the step in which the board is printed, the median of many prints.</summary>
    public static Figure Print()
    {
        using var studio = NewStudio();
        var place = studio.place;
        // NewStudio leaves its press on the board standing, so it has to end before the button is
        // pressed.
        place.Release();
        var button = place.Add("artstudioprinter", x: 15).Node.Find("Model/BtnCreate")!;
        var times = Enumerable.Range(0, 40).Select(_ =>
        {
            place.Press(button);
            place.Run(frames: 2);
            place.Release();
            var start = Stopwatch.GetTimestamp();
            place.Run(frames: 1);
            var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Single throws unless exactly one print is there, so each round clears its own away
            // before the next.
            place.Scene.RemoveItem(place.Scene.GetAllItem().OfType<PrintImageDataItem>().Single(), removeRelationship: true);
            return time;
        }).ToList();
        return new(Frames.Median(times), FormattableString.Invariant($"a print; the slowest took {times.Max():0.#}"));
    }

    static Places NewStudio()
    {
        var studio = new Places(TestPlace.BareRoom);
        foreach (var id in new[] { "s95paintboard1", "s95paintboard2", "s95paintboardatool1", "artstudiosizelever" }) studio.place.Add(id, x: 9, y: 2.1f);
        studio.place.Enter(TestPlace.BareRoom);
        studio.place.Scene.GetItemById("artstudiosizelever")!.SetPositionX(15);
        studio.place.Tap(studio.place.Scene.GetItemById("artstudiosizelever")!.model!.Find("2")!);
        studio.place.Tap(studio.place.Scene.GetItemById("s95paintboardatool1")!.model!.Find("BrushIcon/3")!);
        studio.place.Press(studio.SprayPoint);
        studio.SprayOn();
        return studio;
    }

    Vector2 SprayPoint
    {
        get
        {
            var board = (PaintBoardBItem)place.Scene.GetItemById("s95paintboard1")!;
            // 100 pixels of the texture as a length in the scene: a boardWidth of 800 and a
            // texWidth of 400 give 100 * 800 / 400 / 100 = 2, so the points lie 1 to the left and
            // 1 to the right of the board's position.
            var way = 100f * board.boardWidth / board.texWidth / 100;
            return board.GetPosition().XY + new Vector2(frame % 2 == 0 ? -way / 2 : way / 2, 0);
        }
    }

    void SprayOn()
    {
        frame++;
        place.Move(SprayPoint);
        place.Run(frames: 1);
    }
}
