/*
 * Fetches pictures through FakeWeb, which answers a PictureRequest with given bytes, and checks
 * the texture that comes out. Whatever is refused or can't be decoded ends as a finished request
 * whose Picture is null.
 */
using SkiaSharp;

namespace Brambletown.Engine.Tests;

public class PictureRequestTests
{
    const string Address = "https://example.org/icon.png";

    [Fact]
    public void A_picture_comes_the_right_way_up()
    {
        var picture = Fetch(Address, Png(64, 32))!;
        Assert.Equal((64, 32), (picture.Width, picture.Height));
        // Texture rows count from the bottom, so the top left of a picture 32 high is (0, 31).
        Assert.Equal((new Color(1, 0, 0, 1), Color.Clear), (picture.GetPixel(0, 31), picture.GetPixel(0, 0)));
    }

    [Fact]
    public void What_is_unsafe_too_large_or_damaged_is_a_failed_download()
    {
        var sound = Png(64, 32);
        Assert.Null(Fetch("http://example.org/icon.png", sound));
        Assert.Null(Fetch("file:///icon.png", sound));
        // The picture at the front is sound; the zeros after it push the file over the limit.
        Assert.Null(Fetch(Address, [.. sound, .. new byte[PictureRequest.MostBytes]]));
        // A tiny file, refused for its width of 2049 alone.
        Assert.Null(Fetch(Address, Png(2049, 1)));
        Assert.Null(Fetch(Address, sound[..(sound.Length / 2)]));
        Assert.Null(Fetch(Address, "<html>"u8.ToArray()));
    }

    static Texture? Fetch(string address, byte[] file)
    {
        var request = FakeWeb.Picture(address, file);
        // The request finishes on its own time, so wait for up to 30 seconds before reading the
        // result.
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, 30_000));
        return request.Picture;
    }

    /// <summary>Red at its top left.</summary>
    static byte[] Png(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Transparent);
        bitmap.SetPixel(0, 0, SKColors.Red);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
