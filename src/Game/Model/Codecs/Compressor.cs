using System.IO.Compression;
using System.Text;

namespace Brambletown.Game;

/// <summary>gzip, and gzip as Base64 text. Bytes that are no whole gzip stream are an <see cref="InvalidDataException"/>.</summary>
public static class Compressor
{
    /// <summary>No world comes near it, and a small file can hold more than the memory does.</summary>
    const int MostBytes = 256 << 20;

    public static byte[] Compress(string text) => Compress(Encoding.UTF8.GetBytes(text));

    public static byte[] Compress(byte[] bytes, CompressionLevel level = CompressionLevel.Optimal)
    {
        var compressed = new MemoryStream();
        using (var gzip = new GZipStream(compressed, level)) gzip.Write(bytes);
        return compressed.ToArray();
    }

    public static string CompressToString(byte[] bytes) => Convert.ToBase64String(Compress(bytes));

    public static string UnCompress(byte[] compressed) => Encoding.UTF8.GetString(Uncompress(compressed));

    public static byte[] UncompressToBytes(string compressed) => Uncompress(Convert.FromBase64String(compressed));

    /// <summary>
    /// The same into a buffer that it has to fill exactly. False for any other text, of which no more than that is unpacked.
    /// </summary>
    public static bool TryUncompress(string compressed, Span<byte> to)
    {
        try
        {
            using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(compressed)), CompressionMode.Decompress);
            return gzip.ReadAtLeast(to, to.Length, throwOnEndOfStream: false) == to.Length && gzip.ReadByte() < 0;
        }
        catch (Exception failure) when (failure is FormatException or InvalidDataException)
        {
            return false;
        }
    }

    public static byte[] Uncompress(byte[] compressed)
    {
        using var gzip = new GZipStream(new MemoryStream(compressed), CompressionMode.Decompress);
        var bytes = new MemoryStream();
        Span<byte> part = new byte[1 << 16];
        for (int count; (count = gzip.Read(part)) > 0;)
        {
            if (bytes.Length + count > MostBytes) throw new InvalidDataException($"There are more than {MostBytes} bytes in it");
            bytes.Write(part[..count]);
        }
        return bytes.ToArray();
    }
}
