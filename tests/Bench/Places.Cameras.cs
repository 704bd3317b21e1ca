/*
 * Measures what live pictures cost in a crowded room, and how long a photo takes. NewPhotoRoom
 * sets up the room for all four measurements. Two of them let CarryPast drag somebody through the
 * view of the snails, one frame a call, and CheckLivePictures then proves by the shared frame
 * counter that pictures were painted meanwhile.
 */
using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

// Five hundred things that rest, and four snails on whose houses one sees what is behind them.
sealed partial class Places
{
    const int LivePictures = 4, StillThings = 500;

    /// <summary>
    /// Ten kinds for 500 things make fifty of each.
    /// </summary>
    static readonly string[] still = ["cup", "ball", "mugcat", "apple", "stoolwood", "tabledesk", "crate", "shelflow", "platesun", "bread"];

    public static double CamerasPainted()
    {
        using var room = NewPhotoRoom();
        var painted = room.CountPaintedFrames(200);
        room.CheckLivePictures();
        return painted;
    }

    /// <summary>Milliseconds of a step.</summary>
    public static double CamerasBusy()
    {
        using var room = NewPhotoRoom();
        var frames = Frames.Measure(room.CarryPast(), room.WaitForPicture);
        room.CheckLivePictures();
        return frames.Typical;
    }

    public static double CamerasGarbage()
    {
        using var room = NewPhotoRoom();
        // Made before measuring starts, so that adding and pressing the person isn't counted.
        var carry = room.CarryPast();
        var bytes = Frames.MeasureGarbage(_ => carry());
        room.CheckLivePictures();
        return bytes;
    }

    public static double TakePhoto()
    {
        using var room = NewPhotoRoom();
        var camera = room.place.Add<CameraFItem>("photographercamera", x: 9);
        var times = new List<double>();
        for (var i = 0; i < 30; i++)
        {
            // Earlier work is finished before the clock starts, so that only the photo is timed.
            room.place.Run(frames: 2);
            room.WaitForPicture();
            var start = Stopwatch.GetTimestamp();
            camera.TakePhoto();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Single wants exactly one photo in the scene, which is why it is removed before the
            // next round.
            if (room.place.Scene.GetAllItem().OfType<SnapshotItem>().Single() is not { texture: not null } photo) throw new InvalidOperationException("There is no photo.");
            photo.RemoveSelf();
        }
        return Frames.Median(times);
    }

    static Places NewPhotoRoom()
    {
        var room = new Places(TestPlace.BareRoom);
        for (var i = 0; i < StillThings; i++) room.Add(still[i % still.Length]);
        for (var i = 0; i < LivePictures; i++) room.place.Add("photographersnail", x: 2 + 4 * i, y: 0.3f);
        room.Settle(TestPlace.BareRoom);
        return room;
    }

    /// <summary>Takes somebody by the hand; each call is a frame in which they go on, to and fro before all four.</summary>
    Action CarryPast()
    {
        var person = place.Add("character7", x: 8, y: 1.6f);
        place.Press(person.model!);
        place.Run(frames: 1);
        return () =>
        {
            // The sine takes x from 2 to 14, exactly from the first snail to the last, and back in
            // about 188 frames.
            place.Move(new Vector2(8 + 6 * MathF.Sin(frame++ / 30f), 4));
            place.Run(frames: 1);
        };
    }

    void CheckLivePictures()
    {
        // One picture for each snail, and one more for each carried step: after 200 steps from
        // zero, at least 204.
        if (place.Host.Drawing.TargetsPainted < LivePictures + frame) throw new InvalidOperationException("The cameras haven't seen what there is.");
    }
}
