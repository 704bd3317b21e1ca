using System.Diagnostics;

namespace Brambletown.Game.Tests;

/// <summary>These tests as a program of their own, for what can only be done to a whole process.</summary>
static class OtherProcess
{
    /// <param name="job">What it shall do.</param>
    /// <param name="folder">The player's.</param>
    /// <param name="environment">Each as NAME=value.</param>
    public static Process Start(string job, string folder, params string[] environment)
    {
        string[] program = ["dotnet", typeof(OtherProcess).Assembly.Location, job, folder];
        // Whoever runs the tests may have been told to ignore signals, and would hand that down.
        string[] command = OperatingSystem.IsLinux() ? ["env", "--default-signal", .. environment, .. program] : program;
        return Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true })!;
    }

    static void Main(string[] args)
    {
        if (args[0] == nameof(CrashTests.SaveForEver)) CrashTests.SaveForEver(args[1]);
        else SuddenEndTests.PlayInWindow(args[1]);
    }
}
