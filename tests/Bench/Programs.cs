using System.Diagnostics;

namespace Brambletown.Bench;

/// <summary>The other programs of the same build, which are measured from outside.</summary>
static class Programs
{
    public static string FolderOf(string project) => AppContext.BaseDirectory.Replace("tests/Bench/bin", $"src/{project}/bin");

    public static void BuildContent(string[] arguments, bool withCache)
    {
        var start = new ProcessStartInfo(Path.Combine(FolderOf("ContentBuilder"), "Brambletown.ContentBuilder"), arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (!withCache) start.Environment["BRAMBLETOWN_CACHE"] = "off";
        using var program = Process.Start(start)!;
        var problems = program.StandardError.ReadToEndAsync();
        program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        if (program.ExitCode != 0) throw new InvalidOperationException(problems.Result);
    }
}
