using Brambletown.Game;

const string Title = "Brambletown";

// "--playtest FOLDER" lets another program play, with saves of its own and without the opening film. Behind it, "--film"
// shows that all the same, and "--fast" waits for no frame's time.
var playtest = args is ["--playtest", var folder, ..] ? folder : null;
using var connections = playtest == null ? null : new ConnectionWatch();
try
{
    using var window = new Window(Title) { FrameTime = args is ["--playtest", .., "--fast"] ? Playtest.LongFrame : null };
    var sounds = new List<string>();
    var options = new HostOptions
    {
        ContentFolder = BuiltContent.Folder,
        Heard = playtest == null ? null : sounds.Add,
        ShowsFilms = playtest == null || args is [.., "--film"],
        PlayerFolder = playtest ?? Window.PlayerFolder(Title),
    };
    window.Run(options, () =>
    {
        ClientConfig.showLog = playtest != null;
        Launch.Start(problem => Tell(problem, window));
        if (playtest != null) _ = new Playtest(window, sounds);
    });
    return 0;
}
catch (DeviceException problem)
{
    Tell(problem.Message);
    return 1;
}

void Tell(string problem, Window? over = null)
{
    // Nobody is there to close the box while another program plays.
    if (playtest == null) Window.ShowProblem(Title, problem, over);
    else Console.Error.WriteLine(problem);
}
