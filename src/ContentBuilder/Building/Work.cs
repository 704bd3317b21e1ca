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
    readonly ConcurrentDictionary<Type, bool> types = [];

    internal Work(ContentFiles files, BuildOptions options) => (this.files, this.options) = (files, options);

    /// <summary>How fine pictures are drawn: 100, or more for large screens.</summary>
    public int TexelsPerUnit => options.TexelsPerUnit;

    internal Cache Cache => options.Cache;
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
        bundle.Save(options.Target, new PackedPages(options.Cache).Pack);
        Outputs.Add(new(BundleWriter.FileOf(bundle.Name), [.. bundle.Needs]));
    }

    /// <summary>A plain file among the built content.</summary>
    public void Save(string path, byte[] bytes)
    {
        WriteWhole(Path.Combine(options.Target, path), bytes);
        Outputs.Add(new(path, []));
    }

    /// <summary>
    /// A mistake in the content: name the file, the place in it and the mend. The job may go on and find more; it is done
    /// again until it finds none.
    /// </summary>
    public void Error(string message) => Errors.Add(message);

    /// <summary>Looked at before it is read: if it changes meanwhile, the next build sees that.</summary>
    internal Seen? Note(string path) => Seen.GetOrAdd(path, files.Look);

    /// <summary>The job stores a component of this class: it is done again when the class changes.</summary>
    internal void Note(Type component)
    {
        if (!types.TryAdd(component, true)) return;
        foreach (var start in ProgramSources.Of(component)) Note(ProgramSources.Mark + start);
    }

    /// <summary>A game that is running never finds half a file.</summary>
    internal static void WriteWhole(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = $"{path}.new{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(unfinished, bytes);
        File.Move(unfinished, path, overwrite: true);
    }
}

/// <summary>A built file, and for a bundle those that it needs.</summary>
sealed record Output(string File, string[] Needs);
