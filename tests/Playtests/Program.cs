// Plays a script, or shows things or a place, and leaves pictures in artifacts/.
using System.ComponentModel;
using Brambletown.Playtests;

// Failures that a user can act on become one line and exit code 1, such as a Win32Exception when
// Xvfb isn't installed. Any other exception keeps its stack trace.
try
{
    // The order matters: "everywhere-2-of-4" would also pass as the name of a script, so its case
    // comes first. "--thing" without an ID matches nothing above the default and ends with 2.
    switch (args)
    {
        case ["--thing", var first, ..]:
            Run($"thing-{first}", play => new Tour(play).OfThings(args[1..]));
            return 0;
        case ["--place", var number]:
            Run($"place-{number}", play => new Tour(play).OfPlace(number));
            return 0;
        case [var name] when Everywhere.Parse(name) is { } part:
            Run(name, play => new Everywhere(play).Visit(part.Share, part.Shares));
            return 0;
        case [var name] when !name.StartsWith('-'):
            var script = Script.Read(name);
            Run(script.Name, play => play.Run(script.Steps));
            return 0;
        default:
            Console.Error.WriteLine($"playtest --thing ID... | --place NUMBER | FILE.txt | SCRIPT, one of: {string.Join(", ", Script.Names)}");
            return 2;
    }
}
catch (Exception problem) when (problem is PlaytestException or Win32Exception or IOException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}

// The exception of a failed step passes through the finally to the catch above, so the sheet is
// written and listed before the message appears.
static void Run(string name, Action<Play> steps)
{
    using var play = new Play(name);
    try
    {
        steps(play);
        Console.WriteLine($"{name}: played");
    }
    finally
    {
        // What led up to a failure is worth a look too.
        play.SaveSheet();
        var pictures = Directory.GetFiles(play.Folder, "*.png").Select(Path.GetFileName).Order().ToList();
        if (pictures.Count > 0) Console.WriteLine($"See {Path.GetFullPath(play.Folder)}/: {string.Join(' ', pictures)}");
    }
}
