// "--playtest FOLDER" lets another program play, with saves of its own.
var playtest = args is ["--playtest", var folder] ? folder : null;
try
{
    using var window = new Window("Brambletown");
    var options = new HostOptions
    {
        ContentFolder = BuiltContent.Folder,
        PlayerFolder = playtest ?? Window.PlayerFolder("Brambletown"),
    };
    window.Run(options, () =>
    {
        var scene = DemoScene.Open();
        if (playtest != null) _ = new Playtest(window, () => scene.Things);
    });
    return 0;
}
catch (DeviceException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
