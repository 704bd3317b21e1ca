namespace Brambletown.Game;

/// <summary>Three small numbers in one: 14 bits, 9 bits and 9 bits, the first the lowest.</summary>
public static class StateEncoder
{
    public static int Encode(int valueA, int valueB, int valueC) => valueA & 0x3FFF | (valueB & 0x1FF) << 14 | valueC << 23;

    public static (int ValueA, int ValueB, int ValueC) Decode(int state) => (state & 0x3FFF, state >> 14 & 0x1FF, state >>> 23);
}
