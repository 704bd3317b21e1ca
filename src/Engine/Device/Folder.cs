using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// A folder with all below it, and nothing beside it. What goes wrong is logged and answered, never thrown. Without
/// a place on the disk it lasts as long as the engine runs.
/// </summary>
public sealed partial class Folder
{
    readonly string? root;
    readonly bool isReadOnly;
    readonly Dictionary<string, byte[]> memory = [];

    internal Folder(string? root, bool isReadOnly = false) => (this.root, this.isReadOnly) = (root, isReadOnly);

    public bool Exists(string name) => IsInside(name) && (root == null ? memory.ContainsKey(name) : File.Exists(PathOf(name)));

    /// <summary>The whole file, or null when there is none.</summary>
    public byte[]? Read(string name)
    {
        if (!Exists(name)) return null;
        if (root == null) return memory[name];
        byte[]? content = null;
        Try(name, "read", path => content = File.ReadAllBytes(path));
        return content;
    }

    /// <summary>
    /// Replaces the whole file. Once this has answered true it lies on the disk, also through a power cut; until
    /// then the old file is untouched.
    /// </summary>
    public bool Write(string name, byte[] content)
    {
        if (!MayChange(name)) return false;
        if (root == null)
        {
            memory[name] = content;
            return true;
        }
        return Try(name, "written", path =>
        {
            var folder = Path.GetDirectoryName(path)!;
            Directory.CreateDirectory(folder);
            var unfinished = path + ".new";
            using (var file = File.Create(unfinished))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(unfinished, path, overwrite: true);
            KeepNames(folder);
        });
    }

    public bool Delete(string name) => MayChange(name) && (root == null ? memory.Remove(name) : Try(name, "deleted", File.Delete));

    /// <summary>A file that can't be understood makes room for a new one, but is kept: somebody may still save it.</summary>
    public void SetAside(string name)
    {
        if (!Exists(name) || !MayChange(name)) return;
        var aside = name + ".damaged";
        for (var i = 2; Exists(aside); i++) aside = $"{name}.damaged{i}";
        Log.Warning($"{name} is damaged. It is kept as {aside}.");
        if (root != null) Try(name, "moved", path => File.Move(path, PathOf(aside)));
        else if (memory.Remove(name, out var content)) memory[aside] = content;
    }

    string PathOf(string name) => Path.Combine(root!, name);

    bool MayChange(string name)
    {
        if (isReadOnly) Log.Error($"{name} belongs to the program and can't be changed.");
        return !isReadOnly && IsInside(name);
    }

    static bool IsInside(string name)
    {
        var inside = name.IndexOfAny([':', '\0']) < 0
            && Array.TrueForAll(name.Split('/', '\\'), static part => part is not ("" or "." or ".."));
        if (!inside) Log.Error($"'{name}' is no name of a file below this folder.");
        return inside;
    }

    bool Try(string name, string what, Action<string> action)
    {
        try
        {
            action(PathOf(name));
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be {what}: {failure.Message}");
            return false;
        }
    }

    /// <summary>Unix keeps a file's new name on the disk only when asked to; .NET has no word for that.</summary>
    static void KeepNames(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        var handle = OpenFile(folder, 0);
        if (handle < 0) return;
        _ = Synchronise(handle);
        _ = CloseFile(handle);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int OpenFile(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Synchronise(int handle);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int CloseFile(int handle);
}

/// <summary>The two places where files lie. Names are relative, with "/" between folders.</summary>
public static class Files
{
    /// <summary>What came with the program.</summary>
    public static Folder Content => Host.Current.Get<Folders>().Content;

    /// <summary>What belongs to the player.</summary>
    public static Folder Player => Host.Current.Get<Folders>().Player;

    sealed class Folders
    {
        public Folder Content { get; } = new(Host.Current.Options.ContentFolder, isReadOnly: true);
        public Folder Player { get; } = new(Host.Current.Options.PlayerFolder);
    }
}
