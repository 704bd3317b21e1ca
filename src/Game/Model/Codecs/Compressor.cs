using System.IO.Compression;
using System.Text;

namespace Brambletown.Game;

/// <summary>gzip, and gzip as Base64 text. Bytes that are no whole gzip stream are an <see cref="InvalidDataException"/>.</summary>
public static class Compressor
{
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

    public static byte[] Uncompress(byte[] compressed)
    {
        using var gzip = new GZipStream(new MemoryStream(compressed), CompressionMode.Decompress);
        var bytes = new MemoryStream();
        gzip.CopyTo(bytes);
        return bytes.ToArray();
    }
}
