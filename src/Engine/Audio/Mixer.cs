namespace Brambletown.Engine;

/// <summary>Adds up all voices. What would be too loud together is turned down, not cut off.</summary>
sealed class Mixer
{
    /// <summary>Frames a second, two samples each.</summary>
    public const int Rate = 44100;

    const float Loudest = 0.95f;
    /// <summary>After a loud moment the rest comes back within half a second.</summary>
    const float Recovery = 0.9999f;

    // Replaced, never changed: the mixer's thread may be walking over it.
    volatile Voice[] voices = [];
    float peak;

    public void Add(Voice voice) => voices = [.. voices.Where(static v => !v.IsOver), voice];

    /// <summary>Fills the next stretch of sound, left and right taking turns.</summary>
    public void Mix(Span<float> sound)
    {
        sound.Clear();
        foreach (var voice in voices) voice.AddTo(sound);
        for (var i = 0; i < sound.Length; i += 2)
        {
            peak = MathF.Max(peak * Recovery, MathF.Max(MathF.Abs(sound[i]), MathF.Abs(sound[i + 1])));
            if (peak <= Loudest) continue;
            sound[i] *= Loudest / peak;
            sound[i + 1] *= Loudest / peak;
        }
    }
}
