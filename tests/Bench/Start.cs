using System.Diagnostics;

namespace Brambletown.Bench;

/// <summary>How long a child waits for the title.</summary>
static class Start
{
    const int Runs = 3;

    /// <summary>Seconds from the start of the program until its title can be pressed, without the film.</summary>
    public static double Measure()
    {
        var saves = Directory.CreateTempSubdirectory("bench");
        try
        {
            return Enumerable.Range(0, Runs).Select(_ => Once(saves.FullName)).Order().ElementAt(Runs / 2);
        }
        finally
        {
            saves.Delete(recursive: true);
        }
    }

    static double Once(string saves)
    {
        var path = Path.Combine(Programs.FolderOf("Desktop"), "Brambletown");
        var began = Stopwatch.GetTimestamp();
        using var program = Process.Start(new ProcessStartInfo(path, ["--playtest", saves]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        try
        {
            // Each answer takes a frame. The first one only says that the program listens.
            for (string? answer = null; answer != "done";)
            {
                answer = program.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The program has ended before its title stood.");
                if (answer != "done") program.StandardInput.WriteLine("press 1 BtnStart");
            }
            return Stopwatch.GetElapsedTime(began).TotalSeconds;
        }
        finally
        {
            program.Kill();
            program.WaitForExit();
        }
    }
}
