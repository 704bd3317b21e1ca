namespace Brambletown.Engine;

/// <summary>The machine that the game runs on, as far as a game should know it.</summary>
public static class Device
{
    /// <summary>Width and height of the drawing area, in pixels.</summary>
    public static Vector2 ScreenSize => Host.Current.Drawing.Size;

    /// <summary>Width and height of the whole display.</summary>
    public static Vector2 DisplaySize => Host.Current.Window?.DisplaySize ?? ScreenSize;

    public static SystemLanguage Language => Host.Current.Options.Language;

    /// <summary>Asks for another size of the drawing area. One that fills the display stays as it is.</summary>
    public static void Resize(int width, int height) => Host.Current.Window?.Resize(width, height);

    /// <summary>Ends the program after this frame; the game hears of it first, as when its window is closed.</summary>
    public static void Quit() => Host.Current.HasQuit = true;
}

public sealed partial class Host
{
    /// <summary>None in a test.</summary>
    internal Window? Window { get; set; }

    public bool HasQuit { get; internal set; }
}
