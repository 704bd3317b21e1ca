namespace Brambletown.ContentBuilder;

/// <summary>
/// All that people are drawn with, in the bundle "prefabs/model/characterresmodel": the looks of <c>people/*.json</c> in the
/// game's named sets, beside what <c>people/characterresmodel.svg</c> draws by itself.
/// </summary>
sealed class PeopleDrawings : ContentKind
{
    const string Model = "people/characterresmodel.svg";

    public override int Version => 1;

    public override IEnumerable<Job> Plan(ContentFiles files)
    {
        if (files.Has(Model)) yield return new("people", [.. files.In("people", ".svg"), .. files.In("people", ".json")], work => Build(work, files));
    }

    static void Build(Work work, ContentFiles files)
    {
        var template = new DrawingWork(work, files, [Model]).Templates(Model).First().Template;
        var library = DrawingWork.LibraryOf(work, files);
        var looks = new Looks(work, files, library);
        var sheet = new SpriteSheet();
        var wanted = looks.Sprites().ToList();
        var painter = new Painter(library, work.TexelsPerUnit / (float)Painter.PixelsPerUnit);
        foreach (var (one, picture) in wanted.Zip(wanted.AsParallel().AsOrdered().Select(one => painter.Paint(one.Painting))))
            sheet.Add(one.Painting, one.IsCentered ? picture with { TopLeft = -new Vector2(picture.Width, picture.Height) / 2 / picture.Density } : picture);
        sheet.Lay("people");
        foreach (var set in wanted.GroupBy(one => one.Set))
        {
            var node = template.Find(set.Key) ?? new Node(set.Key, template);
            node.AddComponent<SpriteAssets>(assets => assets.data = new() { Name = set.Key, sprites = [.. set.Select(one => sheet.Find(one.Painting))] });
        }
        var bundle = new BundleWriter("prefabs/model/" + template.Name);
        bundle.Add(template.Name + ".prefab", template);
        work.Save(bundle);
    }
}
