namespace Brambletown.ContentBuilder;

/// <summary>A sound or a piece of music as somebody wrote it down. docs/sounds.md explains the words.</summary>
sealed class SoundRecipe
{
    /// <summary>Beats a minute. At 60, a time in beats is a time in seconds.</summary>
    public double Tempo = 60;
    public int Beats = 4;

    /// <summary>Where the half of a beat falls: 0.5 is straight, 0.6 strolls.</summary>
    public double Swing = 0.5;

    /// <summary>How much of a small room is heard, 0 to 1.</summary>
    public double Room;

    /// <summary>Against the loudness that all sounds share.</summary>
    public double Volume = 1;
    public bool Loop;

    public List<RecipeWord> Chords = [];
    public List<VoicePart> Parts = [];

    public double Beat => 60 / Tempo;
    public double Bar => Beats * Beat;
}

/// <summary>One word of a recipe, and the line to name when it is wrong.</summary>
readonly record struct RecipeWord(string Text, int Line);

/// <summary>Who plays what: a voice, how it plays, and its notes, still as words.</summary>
sealed class VoicePart(Voice voice)
{
    public readonly Voice Voice = voice;
    public readonly List<RecipeWord> Notes = [];

    /// <summary>Its bars start over until the piece ends.</summary>
    public bool GoesOn;

    /// <summary>Seconds until the first note.</summary>
    public double At;

    /// <summary>Seconds from note to note where there are no bars; 0 is a beat.</summary>
    public double Every;
    public double Volume = 1;

    /// <summary>-1 is left, 1 is right.</summary>
    public double Pan;

    /// <summary>Seconds from string to string when several notes sound together.</summary>
    public double Strum;

    /// <summary>The frequency above which the tones of the chords are looked for.</summary>
    public double From = Pitch.MiddleC;

    /// <summary>So many notes at random moments, not one after another; 0 for none.</summary>
    public int Scatter;
}

/// <summary>What an instrument is made of.</summary>
sealed class Voice
{
    /// <summary>The tones of a note: multiples of its frequency, each with its strength.</summary>
    public (double Ratio, double Strength)[] Partials = [];
    public double Noise;
    public double NoiseFade;
    public double Attack = 0.002;

    /// <summary>Seconds until a struck note has fallen to a thousandth.</summary>
    public double Fade = 0.4;

    /// <summary>How much sooner the high partials fade: 0 like glass, 1 like wood.</summary>
    public double Damping = 0.7;

    /// <summary>Blown or bowed instead of struck: full strength until the note's written end.</summary>
    public bool Held;
    public double GlideFrom, GlideSeconds;
    public double VibratoDepth, VibratoRate;
    public double Drive;
    public readonly List<FilterSweep> Filters = [];
}

enum FilterKind { Lowpass, Highpass, Bandpass }

/// <summary>A filter that travels while the note sounds. Each end is in Hz, or a multiple of the note's frequency.</summary>
readonly record struct FilterSweep(FilterKind Kind, FilterPoint From, FilterPoint To);

readonly record struct FilterPoint(double Value, bool IsMultiple)
{
    public double For(double frequency) => IsMultiple ? Value * frequency : Value;
}
