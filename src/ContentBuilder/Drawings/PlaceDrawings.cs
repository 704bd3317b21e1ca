namespace Brambletown.ContentBuilder;

/// <summary>
/// The places: <c>places/map3.svg</c> becomes the template "Map3" in "prefabs/map/map3", with its backdrop beside it.
/// </summary>
sealed class PlaceDrawings : ContentKind
{
    public override int Version => 1;

    public override IEnumerable<Job> Plan(ContentFiles files) => files.In("places", ".svg")
        .Select(path => new Job(path, [path], work =>
        {
            foreach (var (_, template) in new DrawingWork(work, files, [path]).Templates(path))
            {
                var bundle = new BundleWriter("prefabs/map/" + template.Name);
                bundle.Add(template.Name + ".prefab", template);
                work.Save(bundle);
            }
        }));
}
