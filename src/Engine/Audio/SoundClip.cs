namespace Brambletown.Engine;

/// <summary>A sound or a piece of music out of the built content. Its file is read when it is first needed.</summary>
public sealed class SoundClip
{
    readonly Lazy<PackedClip?> packed;

    internal SoundClip(string name, Func<PackedClip?>? read = null) => (Name, packed) = (name, new(read ?? (() => Read(name))));

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length => Packed is { } clip ? clip.Frames / (float)clip.Rate : 0;

    internal PackedClip? Packed => packed.Value;

    /// <summary>Reads a clip by its name, such as "sound_btn_1". There may be none: then silence is all right.</summary>
    public static SoundClip? Load(string name)
    {
        var clip = new SoundClip(name);
        return clip.Packed == null ? null : clip;
    }

    static PackedClip? Read(string name)
    {
        if (Files.Content.Read($"Audio/{name}.clip") is not { } bytes) return null;
        try
        {
            return ClipCodec.Open(bytes);
        }
        catch (InvalidDataException failure)
        {
            Log.Warning($"The sound {name} can't be played: {failure.Message}");
            return null;
        }
    }
}
