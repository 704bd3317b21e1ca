namespace Brambletown.Engine;

/// <summary>
/// A short film: pictures as JPEG, sound as plain 16-bit samples, in an ordinary MP4 file. So it needs no codec that a
/// player's machine might lack.
/// </summary>
public sealed class Film
{
    public required int Width { get; init; }
    public required int Height { get; init; }
    public required float FramesPerSecond { get; init; }

    /// <summary>One JPEG after the other.</summary>
    public required IReadOnlyList<ReadOnlyMemory<byte>> Frames { get; init; }

    /// <summary>Samples a second; 0 for a silent film.</summary>
    public int SoundRate { get; init; }
    public int SoundChannels { get; init; } = 1;

    /// <summary>Little-endian, the channels taking turns.</summary>
    public ReadOnlyMemory<byte> Sound { get; init; }

    public float Length => Frames.Count / FramesPerSecond;

    public byte[] Save() => FilmWriter.Write(this);

    /// <exception cref="InvalidDataException">It is no film of this kind, or damaged.</exception>
    public static Film Open(byte[] file) => FilmReader.Read(file);
}
