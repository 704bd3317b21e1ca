namespace Brambletown.Engine;

/// <summary>What the player can record with.</summary>
public static class Microphone
{
    /// <summary>Recording isn't built yet, so there is none, as on many desktops.</summary>
    public static IReadOnlyList<string> Names => [];
}
