namespace Brambletown.Playtests;

/// <summary>The running game, as a script plays it.</summary>
interface IGame : IDisposable
{
    /// <summary>The warnings and errors that it has logged.</summary>
    IReadOnlyCollection<string> Complaints { get; }

    /// <summary>Plays commands of <see cref="PlayedHands"/> side by side, to their end.</summary>
    void Do(IReadOnlyList<string> commands);

    void Wait(double seconds);

    /// <summary>What a microphone hears from now on, each time from its beginning: see <see cref="Tones"/>.</summary>
    void Speak(float[] words);

    /// <summary>The latest second that was played, or half of it.</summary>
    float[] Listen(float seconds);

    /// <summary>As a power cut would.</summary>
    void Kill();

    /// <summary>As the player does it: the game has time to save, and must end by itself.</summary>
    void Quit();
}
