using System.Globalization;

namespace Brambletown.Playtests;

/// <summary>Goes through a script step by step, with a folder of its own for its saves and pictures.</summary>
sealed class Play : IDisposable
{
    readonly Script script;
    readonly Display display;
    readonly string saves;
    Game? game;

    public Play(Script script, Display display)
    {
        (this.script, this.display) = (script, display);
        Folder = $"artifacts/{script.Name}";
        saves = Path.GetFullPath($"{Folder}/saves");
        Directory.CreateDirectory(Folder);
        foreach (var old in Directory.GetFiles(Folder)) File.Delete(old);
    }

    public string Folder { get; }

    public void Run()
    {
        for (var i = 0; i < script.Steps.Count; i++)
        {
            var step = script.Steps[i];
            try
            {
                if (step.Command == "move") i += MoveTogether(i) - 1;
                else Do(step);
            }
            catch (PlaytestException problem)
            {
                throw new PlaytestException($"{script.Name}:{step.Line}: {step}: {problem.Message}\n{Complaints}".TrimEnd());
            }
        }
        if (game != null) Quit();
    }

    string Complaints => game == null ? "" : string.Join('\n', game.Complaints);

    /// <summary>Moves that follow one another are one: several fingers travel side by side.</summary>
    int MoveTogether(int first)
    {
        var moves = script.Steps.Skip(first).TakeWhile(step => step.Command == "move").ToList();
        Running.Do([.. moves.Select(step => step.ToString())]);
        return moves.Count;
    }

    void Do(Step step)
    {
        switch (step.Command)
        {
            case "start":
                if (game != null) throw new PlaytestException("It runs already.");
                if (step.Rest != "" && Directory.Exists(saves)) Directory.Delete(saves, recursive: true);
                game = new(saves, display, step.Rest);
                break;
            case "wait":
                if (!double.TryParse(step.Rest, CultureInfo.InvariantCulture, out var seconds)) throw new PlaytestException("How many seconds?");
                Running.Wait(seconds);
                break;
            case "picture":
                Running.Do([$"picture {FileFor(step, "png")}"]);
                break;
            case "things":
                Running.Do([$"things {FileFor(step, "json")}"]);
                break;
            case "kill":
                Running.Kill();
                End();
                break;
            case "quit":
                Quit();
                break;
            default:
                Running.Do([step.ToString()]);
                break;
        }
    }

    Game Running => game ?? throw new PlaytestException("Nothing runs yet: 'start' or 'start fresh' comes first.");

    string FileFor(Step step, string ending)
    {
        if (step.Rest == "" || step.Rest != Path.GetFileName(step.Rest)) throw new PlaytestException("It needs a name for a file.");
        return Path.GetFullPath($"{Folder}/{step.Rest}.{ending}");
    }

    void Quit()
    {
        Running.Quit();
        End();
    }

    /// <summary>A healthy program says nothing of errors, so they fail the playtest even though it played on.</summary>
    void End()
    {
        var errors = Complaints.Split('\n').Where(line => line.StartsWith("Error:")).ToList();
        game?.Dispose();
        game = null;
        if (errors.Count > 0) throw new PlaytestException(string.Join('\n', errors));
    }

    public void Dispose() => game?.Dispose();
}
