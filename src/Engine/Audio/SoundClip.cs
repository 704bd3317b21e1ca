namespace Brambletown.Engine;

/// <summary>A sound or a piece of music out of the built content.</summary>
public sealed class SoundClip
{
    internal SoundClip(string name, PackedClip packed) => (Name, Packed) = (name, packed);

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length => Packed.Frames / (float)Packed.Rate;

    internal PackedClip Packed { get; }

    /// <summary>Reads a clip by its name, such as "sound_btn_1". There may be none: then silence is all right.</summary>
    public static SoundClip? Load(string name)
    {
        if (Host.Current.Options.ContentFolder is not { } content || name != Path.GetFileName(name)) return null;
        var file = Path.Combine(content, "Audio", name + ".clip");
        if (!File.Exists(file)) return null;
        try
        {
            return new(name, ClipCodec.Open(File.ReadAllBytes(file)));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"{file} can't be played: {failure.Message}");
            return null;
        }
    }
}
