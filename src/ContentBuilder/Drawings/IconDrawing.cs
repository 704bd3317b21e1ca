namespace Brambletown.ContentBuilder;

/// <summary><c>icon/icon.svg</c> becomes the picture that the desktop shows for the window.</summary>
sealed class IconDrawing : ContentKind
{
    public override IEnumerable<Job> Plan(ContentFiles files) => files.In("icon", ".svg").Select(path => new Job(path, [path], work =>
    {
        if (new DrawingWork(work, files, [path]).Png() is { } picture) work.Save(Window.IconFile, picture);
        else work.Error($"{path}: there is nothing to see in it");
    }));
}
