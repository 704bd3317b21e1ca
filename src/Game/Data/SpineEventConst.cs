namespace Brambletown.Game;

/// <summary>Events that an animator places in a skeletal animation for the game to act on.</summary>
public static class SpineEventConst
{
    public const string REPEAT_START = "repeatstart";
    public const string REPEAT_END = "repeatend";
    public const string SHOUT = "shout";

    /// <summary>Animators write the names in any case; the target is one of the names above.</summary>
    public static bool IsSpineEvent(string eventName, string targetEventName) =>
        string.Equals(eventName.ToLowerInvariant(), targetEventName, StringComparison.Ordinal);
}
