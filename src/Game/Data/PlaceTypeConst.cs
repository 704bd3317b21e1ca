namespace Brambletown.Game;

/// <summary>What may be put on what: an item has one of these and lists those that it takes. <c>NULL</c> in such a list takes all but <c>NULL</c>.</summary>
public static class PlaceTypeConst
{
    public const int
        NULL = 0, NORMAL = 1, TOPS = 3, SHOES = 4, PANTS = 5, FLOWER_POT = 6, WALL = 7, BABY_CLOTHING = 8,
        CHILD_CLOTHING = 9, BREAD_MAKER = 10, TOWEL_1 = 11, TOWEL_2 = 12, DUSTER = 13, EXTINGUISHER = 14,
        KICHEN_WARE_A = 15, KICHEN_WARE_B = 16, PLASTICINE = 17, KEY = 18, TOOL_1 = 19, GO_PRO = 20, SKI = 21,
        SUBMARINE = 22, SKATEBOARD = 23, TAG_A = 24, ARROW = 25, TEST_TUBE_1 = 26, GAME_DISC_1 = 27, CD_PANEL = 28,
        CD_1 = 29, CAR = 30, CAR_READER = 31, MOBILE_PHONE = 32;

    // These four stand only in lists of what an item takes.
    public const int CHARACTER = 1024;
    public const int GROUND = 6666;
    /// <summary>Everything but people.</summary>
    public const int PLACE_TYPE_A = 7777;
    public const int ALL = 8888;
}
