namespace Brambletown.Engine;

/// <summary>A choice of layers to look at. A single layer's number will do where one is wanted.</summary>
public readonly record struct Layers
{
    public const int Count = 32;

    readonly uint bits;

    Layers(uint bits) => this.bits = bits;

    public static Layers All => new(uint.MaxValue);

    public static Layers Of(params ReadOnlySpan<int> layers)
    {
        var bits = 0u;
        foreach (var layer in layers)
        {
            ArgumentOutOfRangeException.ThrowIfNegative(layer);
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(layer, Count);
            bits |= 1u << layer;
        }
        return new(bits);
    }

    public static implicit operator Layers(int layer) => Of(layer);

    public bool Has(int layer) => (bits & 1u << layer) != 0;
}
