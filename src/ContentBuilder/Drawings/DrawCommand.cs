/*
 * Draws the given SVG files into PNG files beside them, and tells mistakes on the error stream.
 * Run reads the options, looks for the shared drawings and the font above the program, and then
 * takes the files one by one through DrawingReader and Preview. The result is 2 without a file to
 * draw, 1 if one of them had a mistake, and otherwise 0.
 */
using System.Xml;
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary><c>./draw FILE.svg [--guides] [--scale 2] [--around NAME]</c>: a picture beside the drawing, quick enough for many rounds.</summary>
static class DrawCommand
{
    public static int Run(string[] arguments)
    {
        var files = arguments.Where(a => a.EndsWith(".svg")).ToList();
        var at = Array.IndexOf(arguments, "--scale");
        // A scale that is missing, unreadable, or outside the range above 0 up to 8 quietly
        // becomes 1.
        var scale = at >= 0 && at + 1 < arguments.Length && float.TryParse(arguments[at + 1], out var wanted) && wanted is > 0 and <= 8 ? wanted : 1;
        var around = Array.IndexOf(arguments, "--around") is var name and >= 0 && name + 1 < arguments.Length ? arguments[name + 1] : null;
        if (files.Count == 0)
        {
            Console.Error.WriteLine("usage: ./draw FILE.svg [--guides] [--scale 2] [--around NAME]");
            return 2;
        }
        var content = FindContent();
        // Not every machine has a font that can be found.
        using var letters = content == null ? null : SKTypeface.FromFile(Path.Combine(content, "font", "myfont.ttf"));
        var known = content != null
            ? Directory.EnumerateFiles(content, "*.svg", SearchOption.AllDirectories).ToDictionaryByName()
            : [];
        var failed = false;
        // The |= calls Draw even after a failure, so one bad file doesn't keep the others from
        // being drawn.
        foreach (var file in files) failed |= !Draw(file);
        return failed ? 1 : 0;

        bool Draw(string file)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            // The given file goes before a shared one of the same name, also for the files drawn
            // after it.
            known[name] = file;
            var library = new DrawingLibrary(known, file => file);
            var fine = true;
            try
            {
                var drawing = new DrawingReader(library, name, (element, message) =>
                {
                    // A mistake in the content spoils the result but not the picture, which is
                    // still written from what could be read.
                    fine = false;
                    Console.Error.WriteLine($"{file}:{element.Line()}: {message}");
                }).Read();
                if (new Preview(library, scale, arguments.Contains("--guides")) { Around = around, Letters = letters }.Draw(drawing) is { } picture)
                    File.WriteAllBytes(Path.ChangeExtension(file, ".png"), picture);
                else Console.Error.WriteLine($"{file}: there is nothing to see in it");
            }
            catch (Exception wrong) when (wrong is XmlException or IOException)
            {
                Console.Error.WriteLine($"{file}: {wrong.Message}");
                return false;
            }
            return fine;
        }
    }

    /// <summary>The shared drawings, from wherever somebody draws: above the program.</summary>
    static string? FindContent()
    {
        // Climbs until a folder holds "content"; above the root GetDirectoryName gives null, which
        // ends the search.
        var folder = AppContext.BaseDirectory;
        while (folder != null && !Directory.Exists(Path.Combine(folder, "content"))) folder = Path.GetDirectoryName(folder);
        return folder == null ? null : Path.Combine(folder, "content");
    }

    static Dictionary<string, string> ToDictionaryByName(this IEnumerable<string> files)
    {
        // Of two files with the same name the first one found stays; ToDictionary would throw
        // here.
        var byName = new Dictionary<string, string>();
        foreach (var file in files) byName.TryAdd(Path.GetFileNameWithoutExtension(file), file);
        return byName;
    }
}
