namespace Brambletown.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>One line a message, to wherever the running engine was told to write.</summary>
public static class Log
{
    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>
    /// A component has failed. It is called again next frame, so the same failure of the same node is logged only once.
    /// </summary>
    public static void Failure(object source, Exception failure)
    {
        var where = failure.StackTrace?.Split('\n')[0].Trim();
        var message = $"{source} failed: {failure.GetType().Name}: {failure.Message} {where}";
        if (!Host.IsRunning || Host.Current.Get<Told>().Failures.Add(message)) Error(message);
    }

    static void Write(LogLevel level, string message)
    {
        // What exceptions say may have several lines.
        message = message.ReplaceLineEndings(" ");
        if (Host.IsRunning && Host.Current.Options.Log is { } log) log(level, message);
        else if (level != LogLevel.Info) Print($"{level}: {message}");
    }

    static void Print(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal is closed. The last save has to go on all the same.
        }
    }

    sealed class Told
    {
        public HashSet<string> Failures { get; } = [];
    }
}
