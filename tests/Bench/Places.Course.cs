using Brambletown.Game;

namespace Brambletown.Bench;

// The stadium's obstacle course, running, with ten people where they stay: a fall is a drop, which makes garbage like any other.
sealed partial class Places
{
    const int Stadium = 71;

    /// <summary>Several strokes of every obstacle.</summary>
    const int CourseFrames = 1200;

    /// <summary>Two ride the jelly, four stand just out of reach on the platforms of the others, and four on the track.</summary>
    static readonly (string? Platform, float X)[] CourseSpots =
    [
        ("s83passgamemachinee1", 0), ("s83passgamemachinee1", 0), ("stadiumbeam", 1.9f), ("stadiumbeam", 2.1f), ("s83mask10", 0.1f), ("s83mask10", -0.1f),
        (null, 34), (null, 37), (null, 43), (null, 46),
    ];

    /// <summary>Milliseconds of a step.</summary>
    public static double CourseBusy()
    {
        using var course = NewCourse();
        return course.MeasureSteps();
    }

    public static double CourseGarbage()
    {
        using var course = NewCourse();
        return Frames.MeasureGarbage(_ => course.place.Run(frames: 1), CourseFrames);
    }

    static Places NewCourse()
    {
        var course = new Places(Stadium);
        var scene = course.place.Scene;
        var runners = Array.ConvertAll(CourseSpots, spot =>
        {
            var platform = spot.Platform == null ? null : scene.GetItemById(spot.Platform)!;
            var from = platform?.GetPlatform().GetComponent<Collider>()!.Bounds.Center ?? new(0, 0.5f);
            from.X = spot.X + (platform?.GetPosition().X ?? 0);
            var runner = course.place.Add("stadiumrunner", from.X, from.Y);
            runner.DropDown(from);
            return runner;
        });
        scene.GetAllItem().OfType<ChangeStateBtnItem>().Single().SetState(StateEnum.Open);
        CameraManager.Instance.SetPositionX(scene.GetItemById("s83mask10")!.GetPosition().X);
        course.RunUnpainted(seconds: 20);
        return runners.Select(runner => runner.parentItem?.itemData.id).SequenceEqual(CourseSpots.Select(spot => spot.Platform))
            ? course : throw new InvalidOperationException("Somebody has fallen off the course.");
    }
}
