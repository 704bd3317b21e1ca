namespace Brambletown.Game;

/// <summary>The way to call an outside service: whatever it throws, the game goes on.</summary>
static class ServiceCall
{
    /// <summary>Where that can't be found out, nobody is kept waiting for a network.</summary>
    public static bool IsOnline => Ask("The network", static () => Engine.Services.Current.Network.IsReachable, otherwise: true);

    /// <summary>False if it has thrown.</summary>
    public static bool Try(string service, Action call) => Ask(service, () =>
    {
        call();
        return true;
    }, otherwise: false);

    /// <summary>Some questions are asked in every frame, so the same failure is logged only once.</summary>
    public static T Ask<T>(string service, Func<T> question, T otherwise)
    {
        try
        {
            return question();
        }
        catch (Exception failure)
        {
            var message = $"{service} failed: {failure.GetType().Name}: {WithoutKeys(failure.Message)}";
            if (Host.Current.Get<Logged>().messages.Add(message)) Log.Error(message);
            return otherwise;
        }
    }

    /// <summary>For the log: a service's message may quote the id or key that it was given.</summary>
    public static string WithoutKeys(string? message)
    {
        string[] keys =
        [
            PluginsConst.AD_APP_ID, PluginsConst.AD_APP_KEY, PluginsConst.AD_INTERSTITIAL_ID, PluginsConst.CRASH_APP_ID, PluginsConst.PLAY_TIME_CLIENT_ID,
        ];
        // The longest first, as one may be a part of another.
        return keys.Where(key => key != "").OrderByDescending(key => key.Length).Aggregate(message ?? "", (text, key) => text.Replace(key, "***"));
    }

    sealed class Logged
    {
        public readonly HashSet<string> messages = [];
    }
}
