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

    /// <summary>The whole file, or null when it is missing or can't be opened.</summary>
    public byte[]? Read(string name) => TryRead(name, out var content) ? content : null;

    /// <summary>
    /// False if the file can't be opened, as when another program holds it: it may be sound all the same. A missing one is no
    /// failure, and has no content.
    /// </summary>
    public bool TryRead(string name, out byte[]? content)
    {
        content = null;
        if (!IsInside(name)) return false;
        if (root == null)
        {
            content = memory.GetValueOrDefault(name);
            return true;
        }
        byte[]? read = null;
        var isOpened = Try(name, "read", path =>
        {
            if (!IsMissing(path)) read = File.ReadAllBytes(path);
        });
        content = read;
        return isOpened;
    }

    /// <summary>When it was last written; long ago if it is missing.</summary>
    public DateTime WrittenAt(string name) => root != null && Exists(name) ? File.GetLastWriteTimeUtc(PathOf(name)) : DateTime.MinValue;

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
            try
            {
                using (var file = File.Create(unfinished))
                {
                    file.Write(content);
                    file.Flush(flushToDisk: true);
                }
                File.Move(unfinished, path, overwrite: true);
            }
            catch
            {
                // On a full disk it would keep the last of the room.
                File.Delete(unfinished);
                throw;
            }
            KeepNames(folder);
        });
    }

    public bool Delete(string name) => MayChange(name) && (root == null ? memory.Remove(name) : Try(name, "deleted", File.Delete));

    /// <summary>A file that can't be understood makes room for a new one, but is kept: somebody may still save it.</summary>
    public void SetAside(string name)
    {
        if (!Exists(name) || !MayChange(name)) return;
        var aside = FreeName(name + ".damaged");
        Log.Warning($"{name} is damaged. It is kept as {aside}.");
        if (root != null) Try(name, "moved", path => File.Move(path, PathOf(aside)));
        else if (memory.Remove(name, out var content)) memory[aside] = content;
    }

    /// <summary>Keeps what is in a file under another name as well. False if there is something to keep, and that has failed.</summary>
    public bool KeepCopy(string name) => TryRead(name, out var content) && (content == null || Write(FreeName(name + ".old"), content));

    string FreeName(string wanted)
    {
        var name = wanted;
        for (var i = 2; Exists(name); i++) name = wanted + i;
        return name;
    }

    /// <summary><see cref="File.Exists"/> would say so also of a file in a folder that may not be looked into; this throws then.</summary>
    static bool IsMissing(string path) => (int)new FileInfo(path).Attributes == -1;

    string PathOf(string name) => Path.Combine(root!, name);

    bool MayChange(string name)
    {
        if (isReadOnly) Log.Error($"{name} belongs to the program and can't be changed.");
        return !isReadOnly && !isSealed && IsInside(name);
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

    internal sealed class Folders : IDisposable
    {
        public Folder Content { get; } = new(Host.Current.Options.ContentFolder, isReadOnly: true);
        public Folder Player { get; } = new(Host.Current.Options.PlayerFolder);

        public void Dispose() => Player.Unlock();
    }
}
