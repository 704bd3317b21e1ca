namespace Brambletown.Game;

/// <summary>A colour that a player can shift: a ramp from one colour to another, and the place on it.</summary>
public sealed class GradientColorData
{
    public Color startColor;
    public Color endColor;

    /// <summary>0 is the start of the ramp, 1 its end.</summary>
    public float percent = 0.5f;

    /// <summary>The ramp that starts with the first colour and has the second one in its middle.</summary>
    public GradientColorData(byte startRed, byte startGreen, byte startBlue, byte middleRed, byte middleGreen, byte middleBlue)
    {
        startColor = Color.FromBytes(startRed, startGreen, startBlue);
        endColor = Color.FromBytes(End(startRed, middleRed), End(startGreen, middleGreen), End(startBlue, middleBlue));
    }

    public GradientColorData(Color color) => startColor = endColor = color;

    public Color CalculateColor()
    {
        var start = startColor.ToBytes();
        var end = endColor.ToBytes();
        return Color.FromBytes(Between(start.R, end.R), Between(start.G, end.G), Between(start.B, end.B));
    }

    /// <summary>Moves to a place picked by chance and stays there.</summary>
    public Color GetRandomColor()
    {
        percent = Chance.Range(0f, 1f);
        return CalculateColor();
    }

    static byte End(byte start, byte middle) => (byte)Math.Clamp(2 * middle - start, 0, 255);

    byte Between(byte start, byte end) => (byte)(start + (int)MathF.Floor(percent * (end - start)));
}
