namespace Brambletown.Engine;

/// <summary>The only place that chance comes from.</summary>
public static class Chance
{
    static Random Source => Host.Current.Chance;

    /// <summary>Evenly between the two, both included; the first may be the larger one.</summary>
    public static float Range(float from, float to) => from + (to - from) * (Source.Next(1 << 24) / (float)((1 << 24) - 1));

    /// <summary>A whole number from the first up to, but not including, the second; the first when there is none.</summary>
    public static int Range(int from, int to) => from == to ? from : from < to ? Source.Next(from, to) : Source.Next(to + 1, from + 1);

    public static T Pick<T>(IReadOnlyList<T> from) => from[Source.Next(from.Count)];
}
