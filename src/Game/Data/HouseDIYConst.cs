namespace Brambletown.Game;

/// <summary>Names of the nodes that take decorations.</summary>
public static class HouseDIYConst
{
    public const string PA_GROUND = "Ground";
    public const string PA_ITEM_GROUND = "ItemGround";
    public const string PA_ITEM_WALL = "ItemWall";
    public const string PA_ITEM_WALL_FRONT = "ItemWallFront";
    public const string PA_ITEM_FLOOR = "ItemFloor";
    /// <summary>Asked after the wall, for decorations that may also hang at the side.</summary>
    public const string PA_ITEM_SIDE_WALL = "ItemSideWall";
}
