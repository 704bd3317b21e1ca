/*
 * Runs the content builder from the command line: "draw" and "listen" as first word go to their
 * own commands, anything else is a build. The arguments are checked before the engine's host is
 * started, and the exit code is 0 only if the build reports no errors.
 */
using System.Diagnostics;
using System.Globalization;
using Brambletown.ContentBuilder;

// Set before any work starts, so that threads started later also read and write numbers alike on
// every machine.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
if (args is ["draw", .. var drawings]) return DrawCommand.Run(drawings);
if (args is ["listen", .. var sounds]) return ListenCommand.Run(sounds);

var folders = args.Where(arg => !arg.StartsWith('-')).ToList();
// What is left after taking away the folders and the two known options is an unknown option.
if (folders.Count < 2 || args.Except(folders).Except(["--all", "--large"]).Any())
{
    Console.Error.WriteLine("content: error: say FROM and TO, the folder with the content (or several) and the one to build it in; --all builds also what hasn't changed, without the cache, --large for large screens");
    return 1;
}

if (folders[..^1].Find(folder => !Directory.Exists(folder)) is { } missing)
{
    Console.Error.WriteLine($"content: error: there is no folder {missing}");
    return 1;
}

// Templates are made of the engine's own nodes and components.
using var engine = new Host();
var watch = Stopwatch.StartNew();
var progress = new ProgressLine();
var cache = args.Contains("--all") ? new Cache(folder: null) : Cache.OfUser();
// The last folder is the target, the first the main source: A B C builds A, with B as a further
// source, into C.
var errors = Builder.Build(
    new(folders[0], folders[^1])
    {
        MoreSources = folders[1..^1],
        All = args.Contains("--all"),
        TexelsPerUnit = args.Contains("--large") ? 200 : 100,
        Cache = cache,
        Progress = progress.Show,
    },
    Builder.AllKinds);
progress.End(watch.Elapsed, cache.Made);
foreach (var error in errors) Console.Error.WriteLine($"content: error: {error}");
return errors.Count == 0 ? 0 : 1;
