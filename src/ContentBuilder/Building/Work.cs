using System.Collections.Concurrent;

namespace Brambletown.ContentBuilder;

/// <summary>
/// A job while it is being done: it reads its files and saves what it makes through this, so that the builder knows when
/// to do it again. Several threads may use it.
/// </summary>
public sealed class Work
{
    readonly ContentFiles files;
    readonly BuildOptions options;

    internal Work(ContentFiles files, BuildOptions options) => (this.files, this.options) = (files, options);

    /// <summary>How fine pictures are drawn: 100, or more for large screens.</summary>
    public int TexelsPerUnit => options.TexelsPerUnit;

    internal ConcurrentDictionary<string, Seen?> Seen { get; } = [];
    internal ConcurrentBag<Output> Outputs { get; } = [];
    internal ConcurrentBag<string> Errors { get; } = [];

    /// <summary>Is there such a file? Should that change, the job is done again.</summary>
    public bool Has(string path) => Note(path) != null;

    public string ReadText(string path) => File.ReadAllText(PathOf(path));

    public byte[] ReadBytes(string path) => File.ReadAllBytes(PathOf(path));

    /// <summary>Where the file lies on the disk, for somebody who reads it himself.</summary>
    public string PathOf(string path)
    {
        Note(path);
        return files.PathOf(path);
    }

    public void Save(BundleWriter bundle)
    {
        bundle.Save(options.Target);
        Outputs.Add(new(BundleWriter.FileOf(bundle.Name), [.. bundle.Needs]));
    }

    /// <summary>A plain file among the built content.</summary>
    public void Save(string path, byte[] bytes)
    {
        var full = Path.Combine(options.Target, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, bytes);
        Outputs.Add(new(path, []));
    }

    /// <summary>
    /// A mistake in the content: name the file, the place in it and the mend. The job may go on and find more; it is done
    /// again until it finds none.
    /// </summary>
    public void Error(string message) => Errors.Add(message);

    /// <summary>Looked at before it is read: if it changes meanwhile, the next build sees that.</summary>
    internal Seen? Note(string path) => Seen.GetOrAdd(path, static (path, files) => ContentBuilder.Seen.Look(files, path), files);
}

/// <summary>A built file, and for a bundle those that it needs.</summary>
sealed record Output(string File, string[] Needs);
