namespace Brambletown.Engine;

/// <summary>The letters that labels are written with.</summary>
public sealed class Font(byte[] file) : Asset
{
    internal byte[] File { get; } = file;

    /// <summary>What labels without a font of their own are written with.</summary>
    public static Font? Default
    {
        get => Host.Current.Widgets.DefaultFont;
        set => Host.Current.Widgets.DefaultFont = value;
    }
}
