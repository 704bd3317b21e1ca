namespace Brambletown.Playtests;

/// <summary>
/// Plays without a script: each next step follows from what the game shows. The steps are left in script.txt, as the
/// beginning of a script of one's own.
/// </summary>
abstract class Unscripted(Play play)
{
    protected string Folder => play.Folder;

    protected void Quit() => play.Quit();

    /// <summary>What can't be done is printed, and the play goes on.</summary>
    protected bool Try(params string[] lines)
    {
        try
        {
            Do(lines);
            return true;
        }
        catch (PlaytestException problem)
        {
            Console.Error.WriteLine($"Left out: {problem.Message}");
            return false;
        }
    }

    protected void Do(params string[] lines)
    {
        foreach (var line in lines)
        {
            try
            {
                foreach (var step in Step.Read(0, line).Unroll()) play.Do(step);
            }
            catch (PlaytestException problem)
            {
                throw new PlaytestException($"{line}: {problem.Message}");
            }
            File.AppendAllLines($"{play.Folder}/script.txt", [line]);
        }
    }
}
