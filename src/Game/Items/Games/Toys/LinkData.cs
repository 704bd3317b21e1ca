namespace Brambletown.Game;

/// <summary>For one of a doll's bodies: the doll's box in x, and where head and legs join, counted from the body's 0,0.</summary>
public readonly record struct LinkData(float collSizeX, float collOffsetX, Vector2 linkPointHead, Vector2 linkPointLeg)
{
    /// <summary>By the body's number.</summary>
    public static readonly IReadOnlyList<LinkData> linkDatas =
    [
        default,
        new(0.64f, 0, new(-0.001f, 0.071f), new(-0.002f, -0.006f)),
        new(0.69f, 0, new(-0.054f, 0.011f), new(-0.06f, -0.042f)),
        new(0.55922f, 0, new(-0.002f, 0.058f), new(0.001f, 0.021f)),
        new(0.594317f, 0, new(-0.002f, 0.066f), new(0.001f, 0.01f)),
        new(0.6357651f, -0.007659465f, new(-0.037f, 0.053f), new(-0.045f, -0.011f)),
        new(0.587769f, 0.005112f, new(0.002f, 0.047f), new(0.004f, 0.001f)),
        new(0.677143f, -0.006428f, new(0.036f, 0.098f), new(0.033f, 0.009f)),
        new(0.617409f, -0.036295f, new(-0.068f, 0.004f), new(-0.067f, -0.054f)),
        new(0.621722f, -0.034139f, new(-0.07f, 0.001f), new(-0.067f, -0.068f)),
    ];
}
