using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Brambletown.Playtests;

/// <summary>The real program in its real window. It never gets longer for an answer than a slow machine needs.</summary>
sealed class WindowGame : IGame
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    readonly Process process;
    readonly string spoken, heard;
    readonly BlockingCollection<string> answers = [];
    readonly ConcurrentQueue<string> complaints = new();

    public WindowGame(string saves, Display display, string? option, bool hasSound)
    {
        (spoken, heard) = ($"{saves}.spoken", $"{saves}.heard");
        // The program of the same build as this one.
        var program = Path.Combine(AppContext.BaseDirectory.Replace("tests/Playtests/bin", "src/Desktop/bin"), "Brambletown");
        var start = new ProcessStartInfo(program, ["--playtest", saves, .. option == null ? Array.Empty<string>() : [$"--{option}"]])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                // Without profiling: most runs are over before it pays.
                ["DOTNET_TieredPGO"] = "0",
                ["SDL_AUDIO_DRIVER"] = hasSound ? "disk" : "dummy",
                ["SDL_AUDIO_DISK_INPUT_FILE"] = spoken,
                ["SDL_AUDIO_DISK_OUTPUT_FILE"] = heard,
            },
        };
        if (hasSound) Speak([]);
        if (display.Name != null) start.Environment["DISPLAY"] = display.Name;
        process = Process.Start(start)!;
        process.OutputDataReceived += (_, line) =>
        {
            if (line.Data != null) answers.Add(line.Data);
            else answers.CompleteAdding();
        };
        process.ErrorDataReceived += (_, line) =>
        {
            if (line.Data != null) complaints.Enqueue(line.Data);
        };
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        try
        {
            Expect("ready");
        }
        catch (PlaytestException problem)
        {
            Dispose();
            throw new PlaytestException($"{problem.Message}\n{string.Join('\n', complaints)}");
        }
    }

    public IReadOnlyCollection<string> Complaints => complaints;

    public void Do(IReadOnlyList<string> commands)
    {
        foreach (var command in commands) process.StandardInput.WriteLine(command);
        process.StandardInput.Flush();
        foreach (var _ in commands) Expect("done");
    }

    /// <summary>The sound system reads that file for a microphone, in the format that the game asks for.</summary>
    public void Speak(float[] words) =>
        File.WriteAllBytes(spoken, MemoryMarshal.AsBytes<short>([.. words.Select(sample => (short)(sample * short.MaxValue))]));

    public float[] Listen(float seconds)
    {
        using var file = new FileStream(heard, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        // It writes both channels, and may be in the middle of a frame.
        const int frame = 2 * sizeof(float);
        var bytes = new byte[Math.Min(file.Length / frame, (long)(seconds * Tones.Rate)) * frame];
        file.Position = file.Length / frame * frame - bytes.Length;
        file.ReadExactly(bytes);
        return [.. MemoryMarshal.Cast<byte, float>(bytes).ToArray().Where(static (_, at) => at % 2 == 0)];
    }

    /// <summary>On the game's own clock.</summary>
    public void Wait(double seconds) => Do([string.Create(CultureInfo.InvariantCulture, $"wait {seconds}")]);

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Quit()
    {
        process.StandardInput.Close();
        if (!process.WaitForExit(patience)) throw new PlaytestException("The program doesn't end.");
        // Once more without a limit: only then has everything been read that it wrote.
        process.WaitForExit();
        if (process.ExitCode != 0) throw Ended();
    }

    void Expect(string wanted)
    {
        if (!answers.TryTake(out var answer, patience)) throw answers.IsCompleted ? Ended() : new PlaytestException("The program doesn't answer.");
        if (answer != wanted) throw new PlaytestException(answer);
    }

    PlaytestException Ended()
    {
        process.WaitForExit();
        return new($"The program has ended with exit code {process.ExitCode}.");
    }

    public void Dispose()
    {
        if (!process.HasExited) Kill();
        process.Dispose();
        File.Delete(spoken);
        File.Delete(heard);
    }
}
