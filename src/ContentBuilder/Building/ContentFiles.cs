using System.Collections.Concurrent;
using System.IO.Enumeration;
using System.Security.Cryptography;

namespace Brambletown.ContentBuilder;

/// <summary>What there is to build from. Paths are relative to the content folders, which lie upon each other, with slashes.</summary>
public sealed class ContentFiles
{
    readonly SortedDictionary<string, (string Folder, FileStamp Stamp)> stamps = new(StringComparer.Ordinal);
    readonly ConcurrentDictionary<string, Seen?> seen = [];

    public ContentFiles(IEnumerable<string> folders)
    {
        foreach (var folder in folders) Add(folder);
    }

    void Add(string folder)
    {
        var files = new FileSystemEnumerable<(string Path, FileStamp Stamp)>(folder,
            (ref FileSystemEntry entry) => (entry.ToFullPath(), new(entry.Length, entry.LastWriteTimeUtc.Ticks)),
            new() { RecurseSubdirectories = true })
        {
            ShouldIncludePredicate = (ref FileSystemEntry entry) => !entry.IsDirectory,
        };
        foreach (var (path, stamp) in files) stamps[Path.GetRelativePath(folder, path).Replace('\\', '/')] = (folder, stamp);
    }

    /// <summary>All files below a folder that end so, in a fixed order: "items", ".svg".</summary>
    public IEnumerable<string> In(string folder, string ending) =>
        All(ending).Where(path => path.StartsWith(folder + "/", StringComparison.Ordinal));

    public IEnumerable<string> All(string ending) => stamps.Keys.Where(path => path.EndsWith(ending, StringComparison.Ordinal));

    public bool Has(string path) => stamps.ContainsKey(path);

    /// <summary>Where it lies on the disk; a missing one would lie nowhere.</summary>
    public string PathOf(string path) => stamps.TryGetValue(path, out var file) ? Path.Combine(file.Folder, path) : path;

    /// <summary>None, if there is no such file.</summary>
    internal FileStamp? StampOf(string path) => stamps.TryGetValue(path, out var file) ? file.Stamp : null;

    /// <summary>A file with its hash, or some of the <see cref="ProgramSources"/>; none if there is no such file.</summary>
    internal Seen? Look(string path) => seen.GetOrAdd(path, _ =>
        path.StartsWith(ProgramSources.Mark, StringComparison.Ordinal) ? new(default, ProgramSources.HashOf(path[ProgramSources.Mark.Length..]))
        : StampOf(path) is { } stamp ? new(stamp, Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(PathOf(path)))))
        : null);

    internal bool HasChangedSinceListed(string path) => StampOf(path) is { } stamp
        && !(new FileInfo(PathOf(path)) is { Exists: true } now && stamp == new FileStamp(now.Length, now.LastWriteTimeUtc.Ticks));
}

/// <summary>By these a file is known as unchanged without reading it.</summary>
readonly record struct FileStamp(long Length, long Time);
