/*
 * Each sample goes to four echoes side by side, and their sum runs through three blurs in a row.
 * All of them remember what came before, so an instance serves one channel and needs its samples
 * in order.
 */
namespace Brambletown.ContentBuilder;

/// <summary>A small, warm room: echoes that lose their brightness as they go round, then blurred into one tail.</summary>
sealed class Reverb
{
    readonly Echo[] echoes;
    readonly Blur[] blurs;

    /// <summary>The two ears hear rooms of slightly different size.</summary>
    public Reverb(int ear)
    {
        echoes = [.. new[] { 1103, 1201, 1289, 1399 }.Select(length => new Echo(length + 29 * ear))];
        blurs = [.. new[] { 547, 433, 229 }.Select(length => new Blur(length + 29 * ear))];
    }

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

        public double Next(double value)
        {
            var old = past[at];
            dull += 0.45 * (old - dull);
            // Only 0.8 of the dulled echo goes round again, so the tail dies away; from 1 upwards
            // it would not.
            past[at] = value + 0.8 * dull;
            if (++at == past.Length) at = 0;
            return old;
        }
    }

    sealed class Blur(int length)
    {
        readonly double[] past = new double[length];
        int at;

        public double Next(double value)
        {
            var old = past[at];
            var fresh = value + 0.5 * old;
            // A lone 1 comes out as -0.5 at once and 0.75 one length later: spread in time, but
            // with all pitches as strong as before.
            past[at] = fresh;
            if (++at == past.Length) at = 0;
            return old - 0.5 * fresh;
        }
    }
}
