using System.Diagnostics;
using System.Globalization;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>
/// A child taps on a machine until all around it is full. Whatever comes out looks for a place where it is seen and hides nothing, and the
/// frame waits for that.
/// </summary>
static class Landings
{
    /// <summary>The argument with which the bench starts itself: a process compiles its code only once.</summary>
    public const string First = "--first-landings";

    const int Products = 8, Visits = 5;

    /// <summary>In seconds: by then a product lies still.</summary>
    const float Pause = 1.5f;

    /// <summary>Of all makers in town, those among whose products a new one takes the longest.</summary>
    static readonly (int Place, string Maker)[] fullest = [(16, "cinematicketdesk"), (65, "noodlehousesheepdog"), (1123, "buildingsiteheap")];

    /// <summary>Milliseconds that the slowest product takes.</summary>
    public static Figure Measure()
    {
        foreach (var (place, maker) in fullest) Play(place, maker);
        return FindSlowest("once the game has run for a while", Play);
    }

    /// <summary>The same for the first ones after the start of the game.</summary>
    public static Figure MeasureFirst() => FindSlowest("just after the start, with nothing compiled ahead", PlayInOtherProcess);

    /// <summary>What the other process does.</summary>
    public static void MeasureHere(int place, string maker) =>
        Console.WriteLine(string.Join('|', Play(place, maker).Select(static time => time.ToString(CultureInfo.InvariantCulture))));

    /// <summary>Each counts by the median of several visits, as anything may interrupt a single one.</summary>
    static Figure FindSlowest(string when, Func<int, string, double[]> play)
    {
        var (time, maker) = fullest.Select(at =>
        {
            var visits = Enumerable.Range(0, Visits).Select(_ => play(at.Place, at.Maker)).ToList();
            return (Enumerable.Range(0, Products).Max(i => Frames.Median(visits.ConvertAll(visit => visit[i]))), at.Maker);
        }).Max();
        return new(time, $"the longest step until the slowest product of {maker} lies, {when}; without painting its picture");
    }

    static double[] PlayInOtherProcess(int place, string maker)
    {
        using var program = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [First, $"{place}", maker]) { RedirectStandardOutput = true })!;
        var answer = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        return [.. answer.Split('|').Select(time => double.Parse(time, CultureInfo.InvariantCulture))];
    }

    /// <summary>Milliseconds of the longest step for each product, from the tap until it rests.</summary>
    static double[] Play(int mapId, string id)
    {
        using var place = new TestPlace(mapId);
        var maker = place.Scene.GetItemById(id)!;
        CameraManager.Instance.SetPositionX(maker.GetPosition().X);
        place.Run(1f);
        var times = new double[Products];
        foreach (ref var time in times.AsSpan())
        {
            place.Press(ItemTouchPoint.Of(maker)!.Value);
            time = RunAndTime(place, TestStage.ChildsTap);
            place.Release();
            time = Math.Max(time, RunAndTime(place, Pause));
        }
        return maker.archiveData.createIndexs.Count == Products ? times : throw new InvalidOperationException($"{id} hasn't made {Products} products.");
    }

    static double RunAndTime(TestPlace place, float seconds)
    {
        var longest = 0.0;
        for (var time = 0f; time < seconds; time += TestStage.Frame)
        {
            var start = Stopwatch.GetTimestamp();
            place.Run(frames: 1);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }
}
