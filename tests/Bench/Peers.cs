using System.Diagnostics;
using System.Globalization;

namespace Brambletown.Bench;

/// <summary>The same swarm, drawn by the engine and by two libraries that many small games are made with.</summary>
static class Peers
{
    /// <summary>The argument with which the bench starts itself, as not every library survives a second window in one process.</summary>
    public const string Draw = "--draw";

    const string Own = "we", MonoGame = "MonoGame", Raylib = "raylib";

    /// <summary>The engine's time to the finished picture, as a part of the faster one's.</summary>
    public static Figure Measure(bool isGrouped)
    {
        var (own, monoGame, raylib) = (InOtherProcess(Own, isGrouped), InOtherProcess(MonoGame, isGrouped), InOtherProcess(Raylib, isGrouped));
        return new(own.Value / Math.Min(monoGame.Value, raylib.Value), $"to the finished picture: {own.Remark}; {monoGame.Remark}; {raylib.Remark}");
    }

    /// <summary>What the other process does. Its last line is the answer.</summary>
    public static void DrawHere(string who, bool isGrouped)
    {
        // The peers get the driver's own thread too.
        Painter.PrepareDriver();
        var frames = who switch
        {
            MonoGame => MonoGamePeer.Measure(isGrouped),
            Raylib => RaylibPeer.Measure(isGrouped),
            _ => Sprites.Measure(isGrouped, toPicture: true),
        };
        Console.WriteLine(FormattableString.Invariant($"{frames.Typical}|{who} {frames}"));
    }

    static Figure InOtherProcess(string who, bool isGrouped)
    {
        using var program = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Draw, who, $"{isGrouped}"]) { RedirectStandardOutput = true })!;
        var answer = program.StandardOutput.ReadToEnd().Trim().Split('\n')[^1].Split('|');
        program.WaitForExit();
        return answer is [var time, var remark]
            ? new(double.Parse(time, CultureInfo.InvariantCulture), remark)
            : throw new InvalidOperationException($"The swarm wasn't drawn ({who}).");
    }
}
