namespace Brambletown.Game;

/// <summary>What a brush does to each pixel that it touches. Make it a struct: then painting has no calls in it.</summary>
public interface IPaint
{
    /// <param name="pixel">Its 3 or 4 bytes.</param>
    /// <param name="dx">How far it lies from the middle of the brush.</param>
    /// <param name="dy">The same upward.</param>
    void Touch(Span<byte> pixel, int dx, int dy);
}

public sealed partial class PaintedPicture
{
    /// <summary>Presses a round brush onto it. What lies outside of the picture is left out. The rows go from the bottom up.</summary>
    public void Disc<T>(int x, int y, int radius, T paint) where T : struct, IPaint
    {
        var (bottom, top) = (Math.Max(1 - radius, -y), Math.Min(radius, Height - y));
        if (bottom >= top) return;
        for (var dy = bottom; dy < top; dy++)
        {
            // As wide as it may be with dx * dx + dy * dy < radius * radius.
            var reach = (int)MathF.Ceiling(MathF.Sqrt(radius * radius - dy * dy)) - 1;
            var (left, right) = (Math.Max(-reach, -x), Math.Min(reach, Width - 1 - x));
            for (var (dx, at) = (left, IndexOf(x + left, y + dy)); dx <= right; dx++, at += Channels)
                paint.Touch(Pixels.AsSpan(at, Channels), dx, dy);
        }
        Changed(y + bottom, top - bottom);
    }

    /// <summary>Draws such a brush along a line, and presses it down on every so many-th pixel.</summary>
    public void Line<T>(Vector2 from, Vector2 to, int spacing, int radius, T paint) where T : struct, IPaint
    {
        foreach (var (x, y) in new Stamps(from, to, spacing)) Disc(x, y, radius, paint);
    }
}

/// <summary>
/// The pixels between two points at which a brush is pressed down: of each <c>spacing + 1</c> on the way the last one. So the
/// ends are left out mostly.
/// </summary>
/// <param name="isStepped">The way goes up or sideways, never both at once, and is longer.</param>
public struct Stamps(Vector2 from, Vector2 to, int spacing, bool isStepped = false)
{
    int x = (int)from.X, y = (int)from.Y, passed;
    int error = Math.Abs((int)to.X - (int)from.X) - Math.Abs((int)to.Y - (int)from.Y);
    bool isOver;

    public (int X, int Y) Current { get; private set; }

    public readonly Stamps GetEnumerator() => this;

    public bool MoveNext()
    {
        var (endX, endY) = ((int)to.X, (int)to.Y);
        var (width, height) = (Math.Abs(endX - (int)from.X), Math.Abs(endY - (int)from.Y));
        while (!isOver)
        {
            Current = (x, y);
            isOver = x == endX && y == endY;
            var (isAcross, isUp) = (2 * error > -height, 2 * error < width);
            if (isStepped) isUp = !isAcross;
            if (isAcross) (x, error) = (x + Math.Sign(endX - (int)from.X), error - height);
            if (isUp) (y, error) = (y + Math.Sign(endY - (int)from.Y), error + width);
            if (++passed <= spacing) continue;
            passed = 0;
            return true;
        }
        return false;
    }
}
