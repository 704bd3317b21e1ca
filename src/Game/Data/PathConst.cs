namespace Brambletown.Game;

/// <summary>Where the content bundles lie.</summary>
public static class PathConst
{
    public const string ASSETS = "assets/";
    public const string EFFECT = "assets/effect/";
    public const string MODEL = "prefabs/model/";
    public const string SPRITES = "assets/sprite/";
    public const string MAPITEM = "assets/sprite/mapitem/";

    /// <summary>In the names of pages that hold what hardly anybody in the town wears.</summary>
    public const string RARE_PAGE = " rare";

    public static string GetAssetsResPath(string name) => ASSETS + name;

    public static string GetEffectResPath(string name) => EFFECT + name;
}
