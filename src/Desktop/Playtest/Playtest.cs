using System.Collections.Concurrent;

/// <summary>
/// Lets another program play: commands come in over standard input, a line each, and each is answered with "done" or
/// with what went wrong. Nobody listens unless the program was started for it.
/// </summary>
sealed class Playtest
{
    /// <summary>In seconds, as on a slow machine: most of the time goes into painting.</summary>
    public const float LongFrame = 1 / 20f;

    readonly PlayedHands hands;
    readonly ConcurrentQueue<string?> heard = new();
    readonly List<IEnumerator<int>> playing = [];

    public Playtest(Window window, List<string> sounds)
    {
        hands = new(sounds);
        window.FrameBegins += Step;
        new Thread(Listen) { IsBackground = true }.Start();
        Console.WriteLine("ready");
    }

    void Listen()
    {
        string? line;
        do heard.Enqueue(line = Console.ReadLine());
        while (line != null);
    }

    /// <summary>All that was begun goes on side by side: several fingers may travel at once.</summary>
    void Step()
    {
        while (heard.TryDequeue(out var line))
        {
            // Whoever played is gone, and nobody else would close the window.
            if (line == null) Device.Quit();
            else Try(() => playing.Add(hands.Begin(new(line))));
        }
        playing.RemoveAll(command =>
        {
            var goesOn = false;
            if (Try(() => goesOn = command.MoveNext()) && !goesOn) Console.WriteLine("done");
            return !goesOn;
        });
    }

    static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception problem) when (problem is FormatException or IOException or UnauthorizedAccessException)
        {
            Console.WriteLine(problem.Message);
            return false;
        }
    }
}
