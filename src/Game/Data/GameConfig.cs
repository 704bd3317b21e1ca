namespace Brambletown.Game;

public static class GameConfig
{
    /// <summary>A world that another version has saved begins anew, but for its houses.</summary>
    public const string GAME_VERSION = "1.0";
}
