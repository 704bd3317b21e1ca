namespace Brambletown.Game;

public static class GameConfig
{
    /// <summary>A world saved by another version is not read: it is cleared at the start.</summary>
    public const string GAME_VERSION = "1.0";
}
