using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>Shows a page of the web outside the game. It is called by <see cref="Links.Open"/> alone, with https only.</summary>
public interface ILinkOpener
{
    void Open(Uri address);
}

/// <summary>The other programs of this device, by the ids that their shop gives them.</summary>
public interface IInstalledApps
{
    IEnumerable<string> GetIds();
}

/// <summary>The one way out of the game. Addresses may come from outside, and any kind but https could start a program.</summary>
public static class Links
{
    public static bool CanOpen(string? address) => Web.ParseHttps(address) != null;

    /// <summary>Does nothing without an absolute https address.</summary>
    public static void Open(string? address)
    {
        if (Web.ParseHttps(address) is not { } uri) return;
        try
        {
            Services.Current.LinkOpener.Open(uri);
        }
        catch (Exception failure)
        {
            // Not its message, which may hold the address.
            Log.Warning($"A link could not be opened: {failure.GetType().Name}");
        }
    }
}

sealed class SystemBrowser : ILinkOpener
{
    // The system gets the address as one argument, without a shell, and with its spaces and quotes escaped.
    public void Open(Uri address)
    {
        if (!SDL_OpenURL(address.AbsoluteUri)) Log.Warning("The system has no browser to open a link with.");
    }
}

sealed class NoInstalledApps : IInstalledApps
{
    public IEnumerable<string> GetIds() => [];
}
