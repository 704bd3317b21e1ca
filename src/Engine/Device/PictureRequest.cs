using SkiaSharp;

namespace Brambletown.Engine;

/// <summary>A PNG or JPEG from the web, under the rules of <see cref="Web"/>. It is decoded on another thread.</summary>
public sealed class PictureRequest : IRequest
{
    internal const int MostBytes = 4 << 20;

    /// <summary>A file of a few bytes can claim to be of any size.</summary>
    const int LongestSide = 2048;

    static readonly HttpClient web = Web.NewClient(MostBytes);

    readonly Task<Texture?> answer;

    /// <summary>Without an address nothing is asked, and the request has failed at once.</summary>
    public PictureRequest(string? address) : this(address, web) { }

    internal PictureRequest(string? address, HttpClient through) =>
        answer = Web.Get(address, uri => Task.Run(async () => Decode(await through.GetByteArrayAsync(uri))));

    public bool IsDone => answer.IsCompleted;

    /// <summary>Null until it has come, and when it doesn't, is too large or can't be decoded.</summary>
    public Texture? Picture => answer.IsCompletedSuccessfully ? answer.Result : null;

    static Texture? Decode(byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec is not { EncodedFormat: SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg }) return null;
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (width > LongestSide || height > LongestSide) return null;
        var result = codec.GetPixels(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), out var pixels);
        return result == SKCodecResult.Success ? new(width, height, pixels) : null;
    }
}
