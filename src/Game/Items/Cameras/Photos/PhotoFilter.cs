/*
 * Recolours a photo pixel by pixel and keeps its size. Through reads the bytes in threes and hands
 * each colour to Apply, with a slope from 0 to 1 that matters to Colorful alone. The given photo
 * stays as it was, since the new colours go into an array of their own; with Null the same photo
 * comes back.
 */
namespace Brambletown.Game;

/// <summary>What a coloured glass before the lens makes of a photo.</summary>
public enum PhotoFilter { Null, Sun, Colorful, Inverse, BlackEdge, Grey }

public static class PhotoFilters
{
    public static Photo Through(this Photo photo, PhotoFilter filter)
    {
        if (filter == PhotoFilter.Null) return photo;
        // The two colours of "Colorful" meet on a slope that depends on the screen.
        var slopeHeight = MathF.Floor(0.2f * Device.ScreenSize.Y);
        var slopeWidth = MathF.Floor(0.2f * Device.ScreenSize.Y * photo.Width / photo.Height);
        var pixels = new byte[photo.Pixels.Length];
        for (var i = 0; i < pixels.Length; i += 3)
        {
            var (y, x) = Math.DivRem(i / 3, photo.Width);
            // On a 100 by 100 photo and a screen 500 high, both slope sizes are 100, so pixel (0,
            // 0) gets (0 - 0 + 100) / 200 = 0.5. A very narrow photo can have a slopeWidth of 0,
            // which must not divide.
            var slope = slopeWidth > 0 ? Math.Clamp((x - y + slopeHeight) / (2 * slopeWidth), 0, 1) : 0;
            var colour = Color.FromBytes(photo.Pixels[i], photo.Pixels[i + 1], photo.Pixels[i + 2]);
            (pixels[i], pixels[i + 1], pixels[i + 2], _) = Apply(filter, colour, slope).ToBytes();
        }
        return photo with { Pixels = pixels };
    }

    static Color Apply(PhotoFilter filter, Color colour, float slope)
    {
        const float warmth = 0.74f;
        var mean = (colour.R + colour.G + colour.B) / 3;
        var sun = 1.24f * mean;
        return filter switch
        {
            PhotoFilter.Sun => new(sun, warmth * sun, 0.5f * sun),
            PhotoFilter.Colorful => new(colour.R + warmth * slope, colour.G + warmth * (1 - slope), colour.B + warmth * (1 - slope)),
            PhotoFilter.Inverse => new(1 - colour.R, 1 - colour.G, 1 - colour.B),
            PhotoFilter.BlackEdge => mean < 0.1f ? Color.Black : mean < 0.3f ? new(0.3f, 0.3f, 0.3f) : Color.White,
            _ => new(mean, mean, mean),
        };
    }
}
