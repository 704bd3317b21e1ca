namespace Brambletown.Game;

/// <summary>The log for what is wrong with the content: silent unless <see cref="ClientConfig.showLog"/> is on.</summary>
public static class Trace
{
    /// <param name="message">What to say.</param>
    /// <param name="context">The thing that it is about.</param>
    public static void Log(object message, object? context = null)
    {
        if (ClientConfig.showLog) Engine.Log.Info(Line(message, context));
    }

    public static void LogWarning(object message, object? context = null)
    {
        if (ClientConfig.showLog) Engine.Log.Warning(Line(message, context));
    }

    public static void LogError(object message, object? context = null)
    {
        if (ClientConfig.showLog) Engine.Log.Error(Line(message, context));
    }

    static string Line(object message, object? context) => context == null ? $"{message}" : $"{message} ({context})";
}
