using System.Buffers.Binary;

namespace Brambletown.ContentBuilder;

/// <summary>Makes a sound clip from a recipe: a small text that says which voices there are and what they play.</summary>
public static class SoundBuilder
{
    /// <summary>Samples a second, of every sound.</summary>
    public const int Rate = 44100;

    /// <summary>The packed clip that the game loads.</summary>
    /// <param name="path">Of the recipe's file. It says how many sounds that makes.</param>
    /// <param name="recipe">Its text.</param>
    /// <param name="take">Which of the sounds, from 0.</param>
    /// <exception cref="FormatException">The recipe has a mistake.</exception>
    public static byte[] Build(string path, string recipe, int take = 0)
    {
        var (samples, channels) = Play(path, recipe, take);
        return ClipCodec.Encode(samples, channels, Rate);
    }

    /// <summary>The same as a WAV file, for any player: to hear what one writes.</summary>
    /// <exception cref="FormatException">The recipe has a mistake.</exception>
    public static byte[] BuildWav(string path, string recipe, int take = 0)
    {
        const int HeaderBytes = 44;
        var (samples, channels) = Play(path, recipe, take);
        var wav = new byte[HeaderBytes + samples.Length * 2];
        "RIFF    WAVEfmt "u8.CopyTo(wav);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(4), wav.Length - 8);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(22), (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(24), Rate);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(28), Rate * channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(32), (short)(channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(34), 16);
        "data"u8.CopyTo(wav.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(40), samples.Length * 2);
        for (var i = 0; i < samples.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(HeaderBytes + i * 2), samples[i]);
        return wav;
    }

    internal static (short[] Samples, int Channels) Play(string path, string text, int take = 0)
    {
        var recipe = SoundRecipeReader.Read(path, text, take);
        var mix = Mixdown.Mix(recipe, new Score(recipe, path));
        var samples = new short[mix[0].Length * mix.Length];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Round(short.MaxValue * mix[i % mix.Length][i / mix.Length]);
        return (samples, mix.Length);
    }
}
