// Plays a script on the real program in its real window, and leaves pictures in artifacts/SCRIPT.
using System.ComponentModel;
using Brambletown.Playtests;

if (args is not [var name])
{
    Console.Error.WriteLine($"playtest SCRIPT, one of: {string.Join(", ", Script.Names)}");
    return 2;
}
try
{
    var script = Script.Read(name);
    using var display = new Display();
    using var play = new Play(script, display);
    play.Run();
    Console.WriteLine($"{script.Name}: played, see {play.Folder}");
    return 0;
}
catch (Exception problem) when (problem is PlaytestException or Win32Exception or IOException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
