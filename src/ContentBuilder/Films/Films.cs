/*
 * Builds a film from each drawing in the film folder. Build takes the skeleton and its clip from
 * the drawing's template, plays the sound recipe beside it, and lets a FilmCamera shoot the frames
 * for each size. Frames come from the cache if neither the scenes nor the size and quality have
 * changed; the sound is made anew each time and is the same in all sizes.
 */
using System.Runtime.InteropServices;

namespace Brambletown.ContentBuilder;

/// <summary>
/// The opening film: <c>film/intro.svg</c> is a skeleton whose animation "intro" is the whole film, and
/// <c>film/intro.txt</c> its sound. It is made in three sizes, for large and small screens.
/// </summary>
sealed class Films : ContentKind
{
    const int FramesPerSecond = 25;

    public override IEnumerable<string> Code => [.. base.Code, "Engine/Animation/", "Engine/Film/", "Engine/Widgets/Canvas."];

    static readonly (string Name, int Width, int Height, int Quality)[] sizes =
        [("ToluH.mp4", 1280, 720, 84), ("ToluM.mp4", 960, 540, 82), ("ToluL.mp4", 640, 360, 80)];

    public override IEnumerable<Job> Plan(ContentFiles files) =>
        from path in files.In("film", ".svg")
        select new Job(path, [path], work => Build(work, files, path));

    static void Build(Work work, ContentFiles files, string path)
    {
        var drawing = new DrawingWork(work, files, [path], areScreens: true).Templates(path).Single().Template;
        if (drawing.GetComponentInTree<SkeletalAnimation>()?.Data is not { } skeleton || skeleton.Find("intro") is not { } clip)
        {
            work.Error($"{path}: a film is a group with data-skeleton, whose key frames have an animation 'intro'");
            return;
        }
        var recipe = Path.ChangeExtension(path, ".txt");
        // A film without a recipe is silent: no samples, one channel, and below a sound rate of 0.
        var (samples, channels) = work.Has(recipe) ? SoundBuilder.Play(recipe, work.ReadText(recipe)) : ([], 1);
        using var camera = new FilmCamera(skeleton, clip);
        // A last part shorter than a frame is dropped: 2.5 seconds give 62 frames, at 0, 0.04 and
        // so on up to 2.44.
        var times = Enumerable.Range(0, (int)(clip.length * FramesPerSecond)).Select(i => i / (float)FramesPerSecond).ToList();
        var scenes = camera.KeyOf(times);
        foreach (var (name, width, height, quality) in sizes)
        {
            // AsOrdered keeps the frames in the order of their times though they are shot in
            // parallel. The reader takes one frame per time, which works because the times are
            // part of what the key is made from.
            var frames = work.Cache.Remember(Cache.KeyOf([scenes, $"{width} {height} {quality}"]),
                () => times.AsParallel().AsOrdered().Select(time => (ReadOnlyMemory<byte>)camera.Shoot(time, width, height, quality)).ToList(),
                WriteFrames, from => times.ConvertAll(_ => (ReadOnlyMemory<byte>)from.ReadBytes(from.ReadInt32())));
            work.Save(name, new Film
            {
                Width = width,
                Height = height,
                FramesPerSecond = FramesPerSecond,
                Frames = frames,
                SoundRate = samples.Length == 0 ? 0 : SoundBuilder.Rate,
                SoundChannels = channels,
                Sound = MemoryMarshal.AsBytes<short>(samples).ToArray(),
            }.Save());
        }
    }

    /// <summary>
    /// JPEGs differ in size, so each is preceded by its length; the reader in Build relies on this
    /// layout.
    /// </summary>
    static void WriteFrames(BinaryWriter to, List<ReadOnlyMemory<byte>> frames)
    {
        foreach (var frame in frames)
        {
            to.Write(frame.Length);
            to.Write(frame.Span);
        }
    }
}
