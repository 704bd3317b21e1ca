using System.IO.Hashing;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Pages of pictures as they are packed into a bundle, in the <see cref="Cache"/>. A folder's drawings share a few pages, and who
/// edits one of them changes one page: the others needn't be packed again, which takes longer than all else.
/// </summary>
sealed class PackedPages(Cache cache)
{
    /// <summary>In bytes. What is smaller is packed before it is found.</summary>
    const int Smallest = 1 << 18;

    static readonly string source = ProgramSources.HashOf(typeof(BundleFile));

    public byte[] Pack(byte[] block)
    {
        if (block.Length < Smallest) return BundleFile.Pack(block);
        var key = Cache.KeyOf([source, $"{block.Length} {Convert.ToHexString(XxHash128.Hash(block))}"]);
        using (var kept = cache.Read(key))
            if (kept != null) return kept.ReadBytes(kept.ReadInt32());
        var packed = BundleFile.Pack(block);
        if (packed != block) cache.Write(key, isPacked: true, write: to =>
        {
            to.Write(packed.Length);
            to.Write(packed);
        });
        return packed;
    }
}
