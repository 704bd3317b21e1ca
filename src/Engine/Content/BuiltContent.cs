namespace Brambletown.Engine;

/// <summary>Where the built content lies: beside the program, or in the folder that the program was built in.</summary>
public static class BuiltContent
{
    public static string? Folder { get; } = Find(AppContext.BaseDirectory);

    static string? Find(string? from)
    {
        for (; from != null; from = Path.GetDirectoryName(from))
        {
            foreach (var folder in (ReadOnlySpan<string>)["content", "build/content"])
                if (File.Exists(Path.Combine(from, folder, BundleWriter.FileOf(Manifest.BundleName)))) return Path.Combine(from, folder);
        }
        return null;
    }
}
