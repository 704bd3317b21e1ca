namespace Brambletown.Playtests;

/// <summary>The running game, as a script plays it.</summary>
interface IGame : IDisposable
{
    /// <summary>The warnings and errors that it has logged.</summary>
    IReadOnlyCollection<string> Complaints { get; }

    /// <summary>Plays commands of <see cref="PlayedHands"/> side by side, to their end.</summary>
    void Do(IReadOnlyList<string> commands);

    void Wait(double seconds);

    /// <summary>As a power cut would.</summary>
    void Kill();

    /// <summary>As the player does it: the game has time to save, and must end by itself.</summary>
    void Quit();
}
