namespace Brambletown.Game;

public static class DictConst
{
    /// <summary>Stands in a model's description for a renderer that has no sprite.</summary>
    public const string NONE_SPRITE = "NS";
}
