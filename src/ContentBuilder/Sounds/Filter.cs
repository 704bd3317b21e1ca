/*
 * Filters a sound sample by sample: Tune works out the factors for a frequency, and Next uses them
 * and carries band and low over to the next sample. Tune must come first, as with factors of 0 a
 * lowpass stays silent.
 */
namespace Brambletown.ContentBuilder;

/// <summary>A gentle filter of two poles that may be tuned while it runs.</summary>
sealed class Filter(FilterKind kind)
{
    const double Width = 1.25;
    double a1, a2, a3, band, low;

    public void Tune(double frequency)
    {
        // The upper limit stays below half the rate, where the tangent would grow without bound.
        // Band and low are left alone, so a sweep runs on without a break.
        var g = Math.Tan(Math.PI * Math.Clamp(frequency, 10, 0.45 * SoundBuilder.Rate) / SoundBuilder.Rate);
        a1 = 1 / (1 + g * (g + Width));
        a2 = g * a1;
        a3 = g * a2;
    }

    public double Next(double value)
    {
        var rest = value - low;
        var bandNow = a1 * band + a2 * rest;
        var lowNow = low + a2 * band + a3 * rest;
        band = 2 * bandNow - band;
        low = 2 * lowNow - low;
        return kind switch
        {
            FilterKind.Lowpass => lowNow,
            FilterKind.Highpass => value - Width * bandNow - lowNow,
            _ => Width * bandNow,
        };
    }
}
