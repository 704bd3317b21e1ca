/*
 * Draws single moments of a skeleton's clip as JPEGs in memory. The constructor cuts the sprites
 * out of their texture pages, Pose sets the bones for a time, and Shoot draws the parts in list
 * order, later ones over earlier ones. KeyOf goes through the same poses without drawing, so that
 * a caller can look up frames it has kept. Calls to Shoot share the cut pictures, so Dispose must
 * wait until the last one has returned.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary>Takes pictures of a skeleton in motion, without a graphics card.</summary>
sealed class FilmCamera : IDisposable
{
    readonly SkeletonData data;
    readonly SkeletalClip clip;
    readonly Dictionary<Sprite, SKImage> pictures = [];

    public FilmCamera(SkeletonData data, SkeletalClip clip)
    {
        (this.data, this.clip) = (data, clip);
        foreach (var part in data.parts)
            if (part.sprite is { } sprite) pictures.TryAdd(sprite, CutOut(sprite));
    }

    public void Dispose()
    {
        foreach (var picture in pictures.Values) picture.Dispose();
    }

    /// <summary>All that the pictures of these moments are made of, as a key of the <see cref="Cache"/>.</summary>
    public string KeyOf(IEnumerable<float> times)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var shown = data.parts.Where(part => part.sprite != null).ToList();
        // A page counts once, however many sprites share it; the rects and bounds below tell which
        // piece a part shows and how large. Width, height and quality are not in the key, so the
        // caller has to add them.
        foreach (var page in shown.Select(part => part.sprite!.Texture).Distinct()) hash.AppendData(page.Pixels);
        foreach (var skeleton in times.Select(Pose))
        {
            foreach (var part in shown)
            {
                hash.AppendData(MemoryMarshal.AsBytes<TextureRect>([part.sprite!.Rect]));
                hash.AppendData(MemoryMarshal.AsBytes<Rect>([part.sprite.Bounds]));
                hash.AppendData(MemoryMarshal.AsBytes<Matrix3x2>([skeleton.PlaceOf(part.bone)]));
                hash.AppendData(BitConverter.GetBytes(skeleton.AlphaOf(part.bone)));
            }
        }
        return ProgramSources.HashOf("ContentBuilder/Films/") + Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>
    /// Each call makes its own state and skeleton and goes straight to the time: no moment depends
    /// on an earlier one, so Films can shoot them in parallel.
    /// </summary>
    Skeleton Pose(float time)
    {
        var state = new AnimationState(data);
        state.SetAnimation(0, clip.name, loop: false)!.TrackTime = time;
        var skeleton = new Skeleton(data);
        skeleton.Pose(state);
        return skeleton;
    }

    /// <summary>A JPEG of that moment. The film is drawn 1024 high, its middle in the middle.</summary>
    public byte[] Shoot(float time, int width, int height, int quality)
    {
        var skeleton = Pose(time);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.White);
        canvas.Translate(width / 2f, height / 2f);
        // The minus turns y upwards. Both scales come from the height, so a wider picture shows
        // more at the sides instead of stretching.
        canvas.Scale(height / Canvas.Height, -height / Canvas.Height);
        foreach (var part in data.parts)
        {
            if (part.sprite is { } sprite) Draw(canvas, sprite, skeleton.PlaceOf(part.bone), skeleton.AlphaOf(part.bone));
        }
        using var image = surface.Snapshot();
        using var jpeg = image.Encode(SKEncodedImageFormat.Jpeg, quality);
        return jpeg.ToArray();
    }

    void Draw(SKCanvas canvas, Sprite sprite, Matrix3x2 place, float alpha)
    {
        if (alpha <= 0) return;
        canvas.Save();
        // Matrix3x2 keeps its shift in the third row, SKMatrix in the third column, so the numbers
        // go in transposed.
        canvas.Concat(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
        // Pictures are kept top row first, the figure's y points up.
        canvas.Scale(1, -1);
        var bounds = sprite.Bounds;
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255)) };
        // The flip above negates y: bounds from -1 to 3 are drawn from -3 to 1.
        canvas.DrawImage(pictures[sprite], new SKRect(bounds.Min.X, -bounds.Max.Y, bounds.Max.X, -bounds.Min.Y),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest), paint);
        canvas.Restore();
    }

    static SKImage CutOut(Sprite sprite)
    {
        var (page, rect) = (sprite.Texture, sprite.Rect);
        var info = new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var whole = SKImage.FromPixelCopy(info, page.Pixels);
        // The rect counts y from the page's bottom, Skia from its top: on a page 100 high, a rect
        // at y 10 with height 30 starts at row 60.
        var top = (int)(page.Height - rect.Y - rect.Height);
        return whole.Subset(new SKRectI((int)rect.X, top, (int)(rect.X + rect.Width), top + (int)rect.Height));
    }
}
