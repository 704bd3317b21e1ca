/*
 * Each step goes to the one game that is running: a QuickGame in this process when a place was
 * chosen, else a WindowGame. A start has to come before the steps that need a game, and both quit
 * and kill lead to End, which lets go of the game and turns its logged errors into a failure. Run
 * plays a whole script and quits after it; Do and Quit also serve callers that make up their steps
 * as they go. The sheet and the saves outlast a single game, so a script can start several times
 * and compare.
 */
using System.Globalization;

namespace Brambletown.Playtests;

/// <summary>Plays steps one by one, with a folder of its own for its saves and pictures.</summary>
sealed partial class Play : IDisposable
{
    /// <summary>How long a film lasts unless its step says so, in seconds.</summary>
    const double FilmTime = 2;

    readonly string name, saves;
    readonly Lazy<Display> display = new();
    readonly Sheet sheet = new();
    readonly Photographer photographer;
    IGame? game;

    /// <summary>Where a game without a window begins; null for one with a window.</summary>
    int? quickPlace;

    /// <summary>A game in its window has a clock of its own.</summary>
    bool isFast;

    /// <summary>The last step of a finger: the caption of a picture that has none of its own.</summary>
    string lastDone = "";

    /// <summary>
    /// Files directly in the folder go, but its saves stay: a script whose first start has no words
    /// goes on from those of an earlier run.
    /// </summary>
    public Play(string name)
    {
        (this.name, photographer) = (name, new(sheet));
        Folder = $"artifacts/{name}";
        saves = Path.GetFullPath($"{Folder}/saves");
        Directory.CreateDirectory(Folder);
        foreach (var old in Directory.GetFiles(Folder)) File.Delete(old);
    }

    public string Folder { get; }

    /// <summary>Writes the pictures of "shot" and "film".</summary>
    public void SaveSheet() => sheet.Save(Folder);

    public void Run(IReadOnlyList<Step> steps)
    {
        hasSound = steps.Any(IsSound);
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            try
            {
                // The loop counts one step itself, so only the others are added here. Moves of
                // fingers 1, 2 and 1 are played as two together, then one.
                if (step.Command == "move") i += MoveTogether(steps.Skip(i)) - 1;
                else Do(step);
            }
            catch (PlaytestException problem)
            {
                if (game is QuickGame) game.Do([$"picture {Folder}/failed.png"]);
                // If the step was a quit, End has already let go of the game, so Complaints is
                // empty here and the errors aren't told twice.
                throw new PlaytestException($"{name}:{step.Line}: {step}: {problem.Message}\n{Complaints}".TrimEnd());
            }
        }
        // Does nothing if the script has quit already. Errors that come up here name no step, as
        // they are thrown outside the try.
        Quit();
    }

    string Complaints => game == null ? "" : string.Join('\n', game.Complaints);

    /// <summary>Moves that follow one another are one: several fingers travel side by side. The same finger goes one way after the other.</summary>
    int MoveTogether(IEnumerable<Step> steps)
    {
        var fingers = new HashSet<string>();
        // Add returns false for a finger that is already in the set, which ends the batch before
        // its second move. The first step is a move by Run's check, so at least one is taken.
        var moves = steps.TakeWhile(step => step.Command == "move" && fingers.Add(step.Rest.Split(' ')[0])).ToList();
        Running.Do([.. moves.Select(step => step.ToString())]);
        return moves.Count;
    }

    public void Do(Step step)
    {
        var words = step.Rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (step.Command)
        {
            case "start":
                Start(words);
                break;
            case "wait":
                Running.Wait(Seconds(step.Rest) ?? throw new PlaytestException("How many seconds?"));
                break;
            case "speak":
                Speak(words);
                break;
            // Any other "expect" falls through to the default and is judged inside the game.
            case "expect" when IsTone(step):
                ExpectTone(words);
                break;
            case "picture":
                Running.Do([$"picture {FileFor(step, "png")}"]);
                break;
            case "things":
                Running.Do([$"things {FileFor(step, "json")}"]);
                break;
            case "watch":
                photographer.Watch(words);
                break;
            case "shot":
                photographer.Shoot(Quick, step.Rest == "" ? lastDone : step.Rest);
                break;
            case "film":
                // A first word that is no number belongs to the caption: "film 3 lamp swings"
                // lasts three seconds, "film lamp swings" lasts FilmTime, and "film 3" takes its
                // caption from lastDone.
                var seconds = Seconds(words.FirstOrDefault());
                photographer.Film(Quick, seconds ?? FilmTime, string.Join(' ', words.Skip(seconds == null ? 0 : 1).DefaultIfEmpty(lastDone)));
                break;
            case "fails":
                if (!Fails(Step.Read(step.Line, step.Rest))) throw new PlaytestException("It doesn't fail.");
                break;
            case "kill":
                Running.Kill();
                // No Quit here, so the game isn't asked to save, but its errors still count.
                End();
                break;
            case "quit":
                Quit();
                break;
            default:
                PlayInGame(step);
                break;
        }
    }

    /// <summary>
    /// Other exceptions than PlaytestException pass through, so a crash doesn't count as the
    /// failure that a script expects.
    /// </summary>
    bool Fails(Step step)
    {
        try
        {
            Do(step);
            return false;
        }
        catch (PlaytestException)
        {
            return true;
        }
    }

    void PlayInGame(Step step)
    {
        var isFinger = step.Command is "tap" or "press" or "release" or "drag" or "carry" or "drop";
        if (isFinger) lastDone = step.ToString();
        // Noted before the finger acts, so that whatever it brings out counts as new in the next
        // picture.
        if (isFinger && game is QuickGame) photographer.NoteItems();
        Running.Do([step.ToString()]);
        if (step.Command is "add" or "enter" or "view" && game is QuickGame quick)
        {
            // What such a step put there is the setting and not a result, so its items become
            // known and its sounds are forgotten.
            photographer.NoteItems();
            quick.Heard.Clear();
        }
    }

    void Start(string[] how)
    {
        if (game != null) throw new PlaytestException("It runs already.");
        // Without words the last place stays, so "start" after a quit or kill reopens the same
        // kind of game on the same saves. Unknown words throw here, before any saves are deleted.
        quickPlace = how switch
        {
            [] => quickPlace,
            ["fresh" or "fast" or "film"] => null,
            ["room"] => TestPlace.BareRoom,
            ["house"] => TestPlace.BareHouse,
            ["place", var number] when int.TryParse(number, out var mapId) => mapId,
            ["place", var number, "packs", .. var packs] when int.TryParse(number, out var mapId) && packs.All(pack => int.TryParse(pack, out _)) => mapId,
            _ => throw new PlaytestException("After 'start' comes 'fresh', 'fast', 'film', 'room', 'house', 'place NUMBER', 'place NUMBER packs NUMBERS' "
                + "or nothing."),
        };
        if (how.Length > 0 && Directory.Exists(saves)) Directory.Delete(saves, recursive: true);
        // A film is seen once; a clock of its own stays for the next start.
        if (how.Length > 0) isFast = how is ["fast"];
        var option = isFast ? "fast" : how is ["film"] ? "film" : null;
        // The display is lazy, and only this branch for a window asks for it: a QuickGame never
        // starts a virtual desktop.
        game = quickPlace is { } place ? new QuickGame(saves, place, hasSound) : new WindowGame(saves, display.Value, option, hasSound);
        if (how is ["place", _, "packs", .. var chosen]) SaveManager.Instance.SaveSelectDIYIds(quickPlace!.Value, [.. chosen.Select(int.Parse)]);
        if (quickPlace != null) PlayInGame(new(0, "enter", $"{quickPlace}"));
    }

    IGame Running => game ?? throw new PlaytestException("Nothing runs yet: 'start' comes first.");

    QuickGame Quick => Running as QuickGame ?? throw new PlaytestException("A sheet is made after 'start room' or 'start place NUMBER'.");

    /// <summary>
    /// The invariant culture reads "0.5" alike on every machine. A missing word gives null, like
    /// one that is no number.
    /// </summary>
    static double? Seconds(string? word) => double.TryParse(word, CultureInfo.InvariantCulture, out var seconds) ? seconds : null;

    string FileFor(Step step, string ending)
    {
        // A name with a folder in it differs from its last part and is refused, which keeps the
        // files in Folder.
        if (step.Rest == "" || step.Rest != Path.GetFileName(step.Rest)) throw new PlaytestException("It needs a name for a file.");
        return Path.GetFullPath($"{Folder}/{step.Rest}.{ending}");
    }

    public void Quit()
    {
        game?.Quit();
        End();
    }

    /// <summary>A healthy program says nothing of errors, so they fail the playtest even though it played on.</summary>
    void End()
    {
        // Read before the game is let go, since Complaints is empty without one. That also makes
        // End harmless when nothing runs.
        var lines = Complaints.Split('\n');
        game?.Dispose();
        // Cleared before anything is thrown, so that a later Quit finds nothing to do and a new
        // start is possible.
        game = null;
        foreach (var warning in lines.Where(line => line.StartsWith("Warning:")).Distinct()) Console.Error.WriteLine(warning);
        var errors = lines.Where(line => line.StartsWith("Error:")).Distinct().ToList();
        if (errors.Count > 0) throw new PlaytestException(string.Join('\n', errors));
    }

    public void Dispose()
    {
        game?.Dispose();
        // Asking for the value would start a display just to end it.
        if (display.IsValueCreated) display.Value.Dispose();
    }
}
