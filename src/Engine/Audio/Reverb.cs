using System.Runtime.CompilerServices;

namespace Brambletown.Engine;

/// <summary>A room: echoes that lose their brightness as they go round, then blurred into one tail.</summary>
sealed class Reverb
{
    readonly Echo[] echoes;
    readonly Blur[] blurs;

    /// <param name="ear">The two ears hear rooms of slightly different size.</param>
    /// <param name="size">1 is small and warm, and rings for a second; the larger, the longer.</param>
    public Reverb(int ear, double size = 1)
    {
        echoes = [.. new[] { 1103, 1201, 1289, 1399 }.Select(length => new Echo((int)(length * size) + 29 * ear))];
        blurs = [.. new[] { 547, 433, 229 }.Select(length => new Blur((int)(length * size) + 29 * ear))];
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public double Next(double value)
    {
        var sum = 0.0;
        foreach (var echo in echoes) sum += echo.Next(value);
        foreach (var blur in blurs) sum = blur.Next(sum);
        return sum / echoes.Length;
    }

    sealed class Echo(int length)
    {
        readonly double[] past = new double[length];
        int at;
        double dull;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public double Next(double value)
        {
            var old = past[at];
            dull += 0.45 * (old - dull);
            past[at] = value + 0.8 * dull;
            if (++at == past.Length) at = 0;
            return old;
        }
    }

    sealed class Blur(int length)
    {
        readonly double[] past = new double[length];
        int at;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public double Next(double value)
        {
            var old = past[at];
            var fresh = value + 0.5 * old;
            past[at] = fresh;
            if (++at == past.Length) at = 0;
            return old - 0.5 * fresh;
        }
    }
}
