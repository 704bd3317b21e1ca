using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// A corner of what is drawn. It carries everything that differs between renderers, so that they can share a draw
/// call.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
struct Vertex
{
    /// <summary>In world units.</summary>
    public Vector2 Place;

    /// <summary>Across and down the texture, 0 to 65535.</summary>
    public ushort Across, Down;

    /// <summary>Four bytes, multiplied with alpha.</summary>
    public uint Color;

    /// <summary>The water's colour.</summary>
    public uint Tint;

    /// <summary>World y of the water.</summary>
    public float Level;

    /// <summary>How far down the texture a liquid begins, 0 to 65535.</summary>
    public ushort FillTop;

    /// <summary>Which of the draw call's textures.</summary>
    public ushort Slot;

    /// <summary>The same apart from the number of its texture, which depends on all others.</summary>
    public readonly bool LooksLike(in Vertex other) =>
        Place == other.Place && (Across, Down, Color, Tint, Level, FillTop) == (other.Across, other.Down, other.Color, other.Tint, other.Level, other.FillTop);
}
