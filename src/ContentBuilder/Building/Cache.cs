using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Brambletown.ContentBuilder;

/// <summary>
/// What was built before, outside the checkout and shared by all checkouts of a user. An entry is named by the hash of
/// all that it was made of, so builds of differing sources never meet in one. It is written aside and renamed, and one
/// that is damaged or can't be read is only missing.
/// </summary>
/// <param name="folder">None for a cache that keeps nothing.</param>
/// <param name="limit">The bytes that it may take on the disk.</param>
public sealed class Cache(string? folder, long limit = 2L << 30)
{
    /// <summary>The environment variable with another folder for the cache, or "off".</summary>
    public const string Setting = "BRAMBLETOWN_CACHE";

    const string Ending = ".entry";
    const int DiskBlock = 4096;

    int made;
    bool hasGrown;

    /// <summary>How often <see cref="Remember"/> had to make something anew.</summary>
    public int Made => made;

    public static Cache OfUser()
    {
        var set = Environment.GetEnvironmentVariable(Setting);
        return new(set == "off" ? null : set is { Length: > 0 } ? set : UserFolder() is { } own ? Path.Combine(own, "Brambletown") : null);
    }

    static string? UserFolder()
    {
        if (OperatingSystem.IsWindows()) return Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);
        if (Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } set) return set;
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return home == "" ? null : Path.Combine(home, OperatingSystem.IsMacOS() ? "Library/Caches" : ".cache");
    }

    /// <summary>The name of an entry that is made of these things, by the libraries that this program runs on.</summary>
    internal static string KeyOf(IEnumerable<string> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in parts.Prepend(ProgramSources.Libraries)) hash.AppendData(Encoding.UTF8.GetBytes(part + '\0'));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>What <paramref name="make"/> gave when it was last asked under this key, in any checkout.</summary>
    internal T Remember<T>(string key, Func<T> make, Action<BinaryWriter, T> write, Func<BinaryReader, T> read)
    {
        using (var kept = Read(key))
            if (kept != null) return read(kept);
        var value = make();
        Interlocked.Increment(ref made);
        Write(key, to => write(to, value));
        return value;
    }

    internal BinaryReader? Read(string key)
    {
        if (folder == null || !File.Exists(PathOf(key))) return null;
        byte[] bytes = [];
        IfPossible(() =>
        {
            bytes = File.ReadAllBytes(PathOf(key));
            // Trim goes by this time.
            File.SetLastWriteTimeUtc(PathOf(key), DateTime.UtcNow);
        });
        var length = bytes.Length - SHA256.HashSizeInBytes;
        if (length < 0 || !SHA256.HashData(bytes.AsSpan(0, length)).AsSpan().SequenceEqual(bytes.AsSpan(length))) return null;
        return new(new DeflateStream(new MemoryStream(bytes, 0, length), CompressionMode.Decompress));
    }

    /// <param name="isPacked">It is compressed already.</param>
    internal void Write(string key, Action<BinaryWriter> write, bool isPacked = false) => IfPossible(() =>
    {
        var bytes = new MemoryStream();
        using (var to = new BinaryWriter(new DeflateStream(bytes, isPacked ? CompressionLevel.NoCompression : CompressionLevel.Fastest, leaveOpen: true)))
            write(to);
        bytes.Write(SHA256.HashData(bytes.GetBuffer().AsSpan(0, (int)bytes.Length)));
        var aside = PathOf($"{key[..2]}_{Guid.NewGuid():N}");
        Directory.CreateDirectory(Path.GetDirectoryName(aside)!);
        File.WriteAllBytes(aside, bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
        hasGrown = true;
        File.Move(aside, PathOf(key), overwrite: true);
    });

    internal List<string> KeysThatBegin(string start)
    {
        List<string> keys = [];
        IfPossible(() => keys.AddRange(Directory.EnumerateFiles(Path.GetDirectoryName(PathOf(start))!, start + "*" + Ending)
            .Select(path => Path.GetFileName(path)[..^Ending.Length])));
        return keys;
    }

    /// <summary>Over its limit, it loses the entries that nobody has asked for the longest.</summary>
    internal void Trim() => IfPossible(() =>
    {
        if (!hasGrown) return;
        var entries = new DirectoryInfo(Entries).EnumerateFiles("*" + Ending, SearchOption.AllDirectories).ToList();
        var size = 0L;
        // One that another build has just deleted has no length.
        foreach (var entry in entries.Where(entry => entry.Exists).OrderByDescending(entry => entry.LastWriteTimeUtc))
        {
            size += (entry.Length + DiskBlock - 1) / DiskBlock * DiskBlock;
            if (size > limit) entry.Delete();
        }
    });

    string Entries => Path.Combine(folder!, "built");

    string PathOf(string key) => Path.Combine(Entries, key[..2], key + Ending);

    /// <summary>A full disk or a folder that can't be written makes the build slower, and nothing else.</summary>
    void IfPossible(Action use)
    {
        if (folder == null) return;
        try
        {
            use();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
        }
    }
}
