namespace Brambletown.ContentBuilder;

/// <summary>Every recipe below "sounds/" and "music/" becomes the clip of its name, or several.</summary>
sealed class Sounds : ContentKind
{
    public override IEnumerable<string> Code => ["ContentBuilder/Sounds/", "Engine/Audio/ClipCodec", "Engine/Audio/Reverb"];

    public override IEnumerable<Job> Plan(ContentFiles files) =>
        from path in files.In("sounds", ".txt").Concat(files.In("music", ".txt"))
        select new Job(path, [path], work =>
        {
            foreach (var (take, name) in SoundFile.NamesOf(path).Index())
                work.Save($"Audio/{name}.clip", SoundBuilder.Build(path, work.ReadText(path), take));
        });
}
