using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// A file of built content, opened. Everything loaded from it stays usable after it has been closed.
/// </summary>
public sealed class Bundle
{
    /// <summary>Held as long as the bundle is open, so that a second opening finds it.</summary>
    Task<BundleContent>? content;

    internal Bundle(string name, Task<BundleContent> content) => (Name, this.content) = (name, content);

    public string Name { get; }

    public bool IsOpen => content != null;

    /// <summary>
    /// Opens a bundle by its name, such as "prefabs/model/bear", while the frames go on. If it is missing or damaged,
    /// the request is done without a result.
    /// </summary>
    public static BundleRequest Open(string name)
    {
        name = name.ToLowerInvariant();
        return new(name, Host.Current.Get<BundleShelf>().Open(name));
    }

    /// <summary>Whether there is such a file at all.</summary>
    public static bool Exists(string name) => Files.Content.Exists(BundleWriter.FileOf(name.ToLowerInvariant()));

    /// <summary>
    /// One thing out of the bundle: a template, a font, an asset of the game's own. Case and ending don't matter.
    /// </summary>
    public AssetRequest Load(string name) => new(content?.Result.Load(name));

    /// <summary>All that the bundle has of one class, such as its sprites, in the order in which they were stored.</summary>
    public T[] GetAll<T>() where T : class => content?.Result.GetAll<T>() ?? [];

    public void Close()
    {
        if (content != null && Host.IsRunning) Host.Current.Get<BundleShelf>().Close(Name, content);
        content = null;
    }

    /// <summary>
    /// Gives back the memory of all that was loaded and that nobody holds any more, a little later and without a halt.
    /// </summary>
    public static void FreeUnused()
    {
        if (Host.Current.Options.KeepsBundles) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>
    /// Frees at once what nobody holds any more, so that what is loaded next takes its place. The game halts for a moment:
    /// only for when something hides that.
    /// </summary>
    public static void MakeRoom()
    {
        if (Host.Current.Options.KeepsBundles) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true);
        GC.WaitForPendingFinalizers();
        Host.Current.Drawing.Painter?.MakeRoom();
    }

    /// <summary>
    /// Does behind a loading screen what would hold up the game soon after it. The pages of all that is shown below a node are
    /// unpacked and put on the graphics card; a small page out of view is left for the frame in which it comes into view, which
    /// has time for it. And what loading has left is collected. Without a window this does nothing.
    /// </summary>
    public static void PrepareToShow(Node shown)
    {
        const int small = 1 << 19;
        if (Host.Current.Drawing is not { Painter: { } painter } drawing) return;
        var pages = new HashSet<Texture>();
        var view = (Drawing.IsOnCanvas(shown) ? drawing.CanvasCamera : drawing.SceneCamera)?.View;
        foreach (var picture in shown.GetComponentsInTree<SpriteRenderer>(withHidden: false))
            Add(picture.Sprite, isInView: view is not { } seen || picture.Bounds.Overlaps(seen));
        foreach (var image in shown.GetComponentsInTree<Image>(withHidden: false)) Add(image.Sprite, isInView: true);
        foreach (var figure in shown.GetComponentsInTree<SkeletalAnimation>(withHidden: false))
            foreach (var part in figure.Data?.parts ?? []) Add(part.sprite, isInView: true);
        if (pages.Count > 0) painter.Load(pages);
        // What has just been made survives, and so isn't looked at again when a few things have become garbage in play.
        GC.Collect(generation: 1, GCCollectionMode.Forced, blocking: true);

        void Add(Sprite? sprite, bool isInView)
        {
            if (sprite == null || !isInView && sprite.Texture.Width * sprite.Texture.Height < small) return;
            if (sprite.Source.Texture is { IsPacked: true } page) pages.Add(page);
        }
    }

    internal static BundleContent? FindOpen(string name) => Host.Current.Get<BundleShelf>().Find(name);
}

/// <summary>
/// The bundles that somebody holds open. One that all have closed is read anew: otherwise a place would keep all pages that
/// earlier ones have unpacked of it, and memory would grow with each place that is visited.
/// </summary>
sealed class BundleShelf
{
    /// <summary>For all engines of the process that ask for it: <see cref="HostOptions.KeepsBundles"/>.</summary>
    static readonly ConcurrentDictionary<(string? Folder, string Name), BundleIndex> kept = [];

    /// <summary>Weak, for requests that are dropped while they are on their way, and so are never closed.</summary>
    readonly Dictionary<string, (WeakReference<Task<BundleContent>> Content, int Holders)> opened = [];

    /// <summary>All that such an engine has opened: closing them doesn't take them off the shelf.</summary>
    readonly List<Task<BundleContent>> staying = [];

    /// <summary>None, if there is no such file.</summary>
    public Task<BundleContent>? Open(string name)
    {
        if (TaskOf(name) is { IsFaulted: false } known)
        {
            CountHolders(name, +1);
            return known;
        }
        var (folder, file) = (Files.Content, BundleWriter.FileOf(name));
        if (!folder.Exists(file)) return null;
        var options = Host.Current.Options;
        var task = Task.Run(() => new BundleContent(name, options.KeepsBundles ? kept.GetOrAdd((options.ContentFolder, name), _ => Read()) : Read()));
        opened[name] = (new(task), 1);
        if (options.KeepsBundles) staying.Add(task);
        return task;

        BundleIndex Read() => new(folder.Read(file) ?? throw new IOException("the file can't be read"));
    }

    public void Close(string name, Task<BundleContent> content)
    {
        if (TaskOf(name) == content && CountHolders(name, -1) == 0 && !Host.Current.Options.KeepsBundles) opened.Remove(name);
    }

    public BundleContent? Find(string name) =>
        TaskOf(name) is { IsCompletedSuccessfully: true } task && opened[name].Holders > 0 ? task.Result : null;

    Task<BundleContent>? TaskOf(string name) => opened.TryGetValue(name, out var known) && known.Content.TryGetTarget(out var task) ? task : null;

    int CountHolders(string name, int more) => CollectionsMarshal.GetValueRefOrNullRef(opened, name).Holders += more;
}
