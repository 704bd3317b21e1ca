using Brambletown.Game;

// "--playtest FOLDER" lets another program play, with saves of its own and without the opening film. Behind it, "--film"
// shows that all the same, and "--demo" opens a few toys instead of the game.
var playtest = args is ["--playtest", var folder, ..] ? folder : null;
try
{
    using var window = new Window("Brambletown");
    var options = new HostOptions
    {
        ContentFolder = BuiltContent.Folder,
        ShowsFilms = playtest == null || args is [.., "--film"],
        PlayerFolder = playtest ?? Window.PlayerFolder("Brambletown"),
    };
    window.Run(options, () =>
    {
        var things = Thing.InPlace;
        if (args is [.., "--demo"]) things = DemoScene.Open().Things;
        else Launch.Start();
        if (playtest != null) _ = new Playtest(window, things);
    });
    return 0;
}
catch (DeviceException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
