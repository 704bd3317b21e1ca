using System.Diagnostics;

namespace Brambletown.Bench;

/// <summary>The other programs of the same build, which are measured from outside.</summary>
static class Programs
{
    public static string FolderOf(string project) => AppContext.BaseDirectory.Replace("tests/Bench/bin", $"src/{project}/bin");

    /// <param name="cache">Its folder; none for the user's own.</param>
    /// <param name="cores">On so many of them, or on all.</param>
    public static void BuildContent(string[] arguments, string? cache = null, int? cores = null)
    {
        var start = new ProcessStartInfo(Path.Combine(FolderOf("ContentBuilder"), "Brambletown.ContentBuilder"), arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (cache != null) start.Environment["BRAMBLETOWN_CACHE"] = cache;
        using var program = Process.Start(start)!;
        // Its first thread hands this on to all others.
        if (cores != null && (OperatingSystem.IsLinux() || OperatingSystem.IsWindows())) program.ProcessorAffinity = (1 << cores.Value) - 1;
        var problems = program.StandardError.ReadToEndAsync();
        program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        if (program.ExitCode != 0) throw new InvalidOperationException(problems.Result);
    }
}
