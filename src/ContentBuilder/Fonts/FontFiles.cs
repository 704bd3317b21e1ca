/*
 * Wraps each font of the font folder in a bundle of its own, after a check that it can be used.
 */
namespace Brambletown.ContentBuilder;

/// <summary>"font/NAME.ttf" becomes the bundle "assets/font/NAME" with the font in it.</summary>
sealed class FontFiles : ContentKind
{
    public override IEnumerable<string> Code => [.. base.Code, "Engine/Widgets/Font."];

    public override IEnumerable<Job> Plan(ContentFiles files) =>
        files.In("font", ".ttf").Select(path => new Job(path, [path], work => Build(path, work)));

    static void Build(string path, Work work)
    {
        var name = Path.GetFileName(path);
        var font = new Font(work.ReadBytes(path)) { Name = Path.GetFileNameWithoutExtension(name) };
        // Being able to write an "A" is the whole test; a font that fails it is reported and no
        // bundle is saved.
        if (!font.CanWrite("A"))
        {
            work.Error($"{path}: this is no font, or one without letters; docs/font.md tells how to make it");
            return;
        }
        var bundle = new BundleWriter("assets/font/" + font.Name);
        // The bundle's name has no extension but the entry's has: "a.ttf" lies in "assets/font/a".
        bundle.Add(name, font);
        work.Save(bundle);
    }
}
