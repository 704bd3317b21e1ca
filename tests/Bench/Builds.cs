using System.Diagnostics;

namespace Brambletown.Bench;

/// <summary>How long whoever draws has to wait for their content.</summary>
static class Builds
{
    /// <summary>Seconds until everything is built anew, without the cache.</summary>
    public static double Full() => InNewFolder(Once);

    /// <summary>Seconds to find out that nothing has changed.</summary>
    public static double Empty() => InNewFolder(folder =>
    {
        Once(folder);
        return Once(folder);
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

    static double Once(string folder)
    {
        var began = Stopwatch.GetTimestamp();
        Programs.BuildContent(["content", folder], withCache: false);
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }
}
