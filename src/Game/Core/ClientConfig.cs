namespace Brambletown.Game;

public enum PlatformType { Editor, PC, Android, IOS }

/// <summary>Settings of the program itself. Paths need none: the engine keeps content and saves in folders of its own.</summary>
public static class ClientConfig
{
    /// <summary>Screens are laid out as on a tablet, wherever the game runs.</summary>
    public const PlatformType PLATFORM = PlatformType.Android;

    /// <summary>Whether <see cref="Trace"/> speaks. Players never see it; tests and playtests switch it on.</summary>
    public static bool showLog
    {
        get => Host.Current.Get<Switches>().showLog;
        set => Host.Current.Get<Switches>().showLog = value;
    }

    sealed class Switches
    {
        public bool showLog;
    }
}
