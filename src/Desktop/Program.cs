try
{
    using var window = new Window("Brambletown");
    window.Run(new() { ContentFolder = BuiltContent.Folder, PlayerFolder = Window.PlayerFolder("Brambletown") }, static () => { });
    return 0;
}
catch (DeviceException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
