using System.IO.Compression;
using System.Text;

namespace Brambletown.Game;

/// <summary>gzip, and gzip as Base64 text. Bytes that are no whole gzip stream are an <see cref="InvalidDataException"/>.</summary>
public static class Compressor
{
    public static byte[] Compress(string text) => Compress(Encoding.UTF8.GetBytes(text));

    public static byte[] Compress(byte[] bytes)
    {
        var compressed = new MemoryStream();
        using (var gzip = new GZipStream(compressed, CompressionLevel.Optimal)) gzip.Write(bytes);
        return compressed.ToArray();
    }

    public static string CompressToString(byte[] bytes) => Convert.ToBase64String(Compress(bytes));

    public static string UnCompress(byte[] compressed) => Encoding.UTF8.GetString(Decompress(compressed));

    public static byte[] UncompressToBytes(string compressed) => Decompress(Convert.FromBase64String(compressed));

    static byte[] Decompress(byte[] compressed)
    {
        using var gzip = new GZipStream(new MemoryStream(compressed), CompressionMode.Decompress);
        var bytes = new MemoryStream();
        gzip.CopyTo(bytes);
        return bytes.ToArray();
    }
}
