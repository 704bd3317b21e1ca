/*
 * Walks up from the test binaries to the folder that holds Brambletown.slnx; without one,
 * Path.Combine throws on null at the root.
 */
namespace Brambletown.ContentBuilder.Tests;

/// <summary>What the game is really made of.</summary>
static class ProjectContent
{
    public static string Folder { get; } = Find();

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Brambletown.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, "content");
    }
}
