namespace Brambletown.Playtests;

// The steps "speak" and "expect tone".
sealed partial class Play
{
    /// <summary>How long a tone may take to come, how much of it is measured, and how far it may be off.</summary>
    const double Patience = 3, Measured = 0.3, Tolerance = 0.03;

    /// <summary>Only for scripts with such a step: what is played in a window comes to a megabyte in three seconds.</summary>
    bool hasSound;

    static bool IsSound(Step step) => step.Command == "speak" || IsTone(step) || step.Command == "fails" && IsSound(Step.Read(step.Line, step.Rest));

    static bool IsTone(Step step) => step.Command == "expect" && step.Rest.StartsWith("tone ");

    void Speak(string[] words)
    {
        if (words is not [var pitch, var length] || Seconds(pitch) is not { } height || Seconds(length) is not { } seconds)
            throw new PlaytestException("It needs a pitch and seconds, as 'speak 220 2'.");
        Running.Speak(Tones.Hum((float)height, (float)seconds));
    }

    void ExpectTone(string[] words)
    {
        for (var waited = 0.0; ; waited += 0.1)
        {
            var heard = Tones.PitchOf(Running.Listen((float)Measured));
            if (words is [_, "none"] && heard == 0 || words is [_, "any"] && heard > 0) return;
            if (Seconds(words[^1]) is { } wanted && Math.Abs(heard - wanted) <= Tolerance * wanted) return;
            if (waited >= Patience) throw new PlaytestException(heard == 0 ? "Nothing is heard." : $"The strongest tone is {heard:0}.");
            Running.Wait(0.1);
        }
    }
}
