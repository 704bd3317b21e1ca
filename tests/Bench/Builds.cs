using System.Diagnostics;

namespace Brambletown.Bench;

/// <summary>How long whoever draws or plays for the first time has to wait for the content.</summary>
static class Builds
{
    /// <summary>Seconds until the whole town is built with an empty cache, on two cores.</summary>
    public static double Full() => InNewFolder(folder => Once(["content", Path.Combine(folder, "built")], Path.Combine(folder, "cache")));

    /// <summary>Seconds to find out that nothing has changed.</summary>
    public static double Empty() => InNewFolder(folder =>
    {
        string[] arguments = ["content", folder];
        Once(arguments, cache: null);
        return Once(arguments, cache: null);
    });

    static double InNewFolder(Func<string, double> measure)
    {
        var folder = Directory.CreateTempSubdirectory("bench");
        try
        {
            return measure(folder.FullName);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static double Once(string[] arguments, string? cache)
    {
        var began = Stopwatch.GetTimestamp();
        Programs.BuildContent(arguments, cache, cores: 2);
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }
}
