using System.Numerics;

namespace Brambletown.Game;

/// <summary>
/// Work on whole pictures in memory, without a window: plain buffers of 4 bytes a pixel, with colours as they are and the bottom
/// row first.
/// </summary>
public static class PlainPictures
{
    /// <summary>Makes a picture of another size from a part of this one, smoothly.</summary>
    /// <param name="picture">All of it.</param>
    /// <param name="width">Its pixels in a row.</param>
    /// <param name="part">What is taken of it; may begin and end within a pixel.</param>
    /// <param name="toWidth">The new picture's pixels in a row.</param>
    /// <param name="toHeight">Its rows.</param>
    public static byte[] Scale(ReadOnlySpan<byte> picture, int width, TextureRect part, int toWidth, int toHeight)
    {
        var (across, up) = (new Filter(part.X, part.Width, toWidth, width), new Filter(part.Y, part.Height, toHeight, picture.Length / 4 / width));
        var rows = new Vector4[up.Count * toWidth];
        for (var y = 0; y < up.Count; y++)
        {
            var row = picture.Slice((up.First + y) * width * 4, width * 4);
            for (var x = 0; x < toWidth; x++)
            {
                var sum = Vector4.Zero;
                var at = across.StartOf(x);
                foreach (var weight in across.WeightsOf(x)) sum += weight * Multiplied(row.Slice(at++ * 4, 4));
                rows[y * toWidth + x] = sum;
            }
        }

        var scaled = new byte[toWidth * toHeight * 4];
        for (var y = 0; y < toHeight; y++)
        {
            for (var x = 0; x < toWidth; x++)
            {
                var sum = Vector4.Zero;
                var at = up.StartOf(y) - up.First;
                foreach (var weight in up.WeightsOf(y)) sum += weight * rows[at++ * toWidth + x];
                Write(sum, scaled.AsSpan((y * toWidth + x) * 4, 4));
            }
        }
        return scaled;
    }

    /// <summary>What can't be seen must not colour its neighbours.</summary>
    static Vector4 Multiplied(ReadOnlySpan<byte> pixel)
    {
        var alpha = pixel[3] / 255f;
        return new(pixel[0] * alpha, pixel[1] * alpha, pixel[2] * alpha, pixel[3]);
    }

    static void Write(Vector4 sum, Span<byte> pixel)
    {
        if (sum.W < 0.5f) return;
        var factor = 255 / sum.W;
        pixel[0] = ToByte(sum.X * factor);
        pixel[1] = ToByte(sum.Y * factor);
        pixel[2] = ToByte(sum.Z * factor);
        pixel[3] = ToByte(sum.W);
    }

    static byte ToByte(float value) => (byte)Math.Clamp(value + 0.5f, 0, 255);

    /// <summary>Which of the old pixels of a line make each of the new ones, and by how much.</summary>
    readonly struct Filter
    {
        readonly int[] starts;
        readonly float[] weights;
        readonly int reach;

        /// <summary>The first pixel that counts, and how many do.</summary>
        public readonly int First, Count;

        public Filter(float from, float length, int count, int size)
        {
            var step = length / count;
            // Smaller: each new pixel is the mean of all that it covers. Larger: it lies between two neighbours.
            var radius = Math.Max(step, 1);
            reach = Math.Min((int)MathF.Ceiling(radius * 2) + 1, size);
            (starts, weights) = (new int[count], new float[count * reach]);
            for (var i = 0; i < count; i++)
            {
                var middle = from + (i + 0.5f) * step;
                var start = starts[i] = Math.Clamp((int)MathF.Floor(middle - radius), 0, size - reach);
                var own = weights.AsSpan(i * reach, reach);
                var sum = 0f;
                for (var j = 0; j < reach; j++) sum += own[j] = Math.Max(0, 1 - Math.Abs(start + j + 0.5f - middle) / radius);
                for (var j = 0; j < reach; j++) own[j] /= sum;
            }
            First = starts[0];
            Count = starts[^1] + reach - First;
        }

        public int StartOf(int pixel) => starts[pixel];

        public ReadOnlySpan<float> WeightsOf(int pixel) => weights.AsSpan(pixel * reach, reach);
    }
}
