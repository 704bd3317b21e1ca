namespace Brambletown.Game;

/// <summary>Numbers that items, people and saved worlds agree on, and the catalogue of how people can look.</summary>
public static partial class GameConst
{
    // Where a saved item is (its layer): in the place, far behind it, in the drawer, or inside a thing that travels.
    public const int LAYER_SCENE = 0;
    public const int LAYER_DIST = 1;
    public const int LAYER_STORAGE_BOX = 9;
    public const int LAYER_CRANE_1 = 10;
    public const int LAYER_SUBWAY_1 = 11;

    // Where a platform takes things: anywhere on it, or at one of its three points.
    public const int ATTACH_TYPE_NORMAL = 0;
    public const int ATTACH_TYPE_POINT = 1;
    public const int ATTACH_TYPE_UPPER_POINT = 2;
    public const int ATTACH_TYPE_CENTER_POINT = 3;

    // How an item behaves in water.
    public const int FLOAT_IN_WATER = 0;
    public const int FLOAT_UNDER_WATER = 1;
    public const int FLOAT_STATIC_UNDER_WATER = 2;

    // How somebody lies on a bed.
    public const byte LIE_LEFT = 1;
    public const byte LIE_RIGHT = 2;
    public const byte LIE_CENTER = 3;
    public const byte LIE_CENTER_B = 4;
    public const byte BABY_LIE_LEFT = 1;
    public const byte BABY_LIE_RIGHT = 2;
    public const byte BABY_LIE_CENTER = 3;

    // How a model's name begins when it is built from sprites: the sign stands for the path of the bundle.
    public const string SPRITE_PREFIX = "@";
    public const string MAPITEM_PREFIX = "#";
    /// <summary>Every other model's name ends with this.</summary>
    public const string TEMPLATE_SUFFIX = ".prefab";

    /// <summary>The longest step, in seconds, by which motion is worked out; a slow frame takes several.</summary>
    public const float MAX_FRAME_INTERVAL = 0.03f;

    /// <summary>What a scale shows for one unit of an item's weight.</summary>
    public const float WEIGHT = 13.9f;

    // The two maps of the world.
    public const string MAIN_MAP_KEY = "";
    public const string A_MAP_KEY = "A";

    /// <summary>The places inside things that travel, such as a subway car.</summary>
    public const byte
        MAP_ARCHIVE_CONTAINER_1 = 101, MAP_ARCHIVE_CONTAINER_2 = 102, MAP_ARCHIVE_CONTAINER_3 = 103,
        MAP_ARCHIVE_CONTAINER_4 = 104, MAP_ARCHIVE_CONTAINER_5 = 105, MAP_ARCHIVE_CONTAINER_6 = 106,
        MAP_ARCHIVE_CONTAINER_7 = 107, MAP_ARCHIVE_CONTAINER_8 = 108, MAP_ARCHIVE_CONTAINER_9 = 109,
        MAP_ARCHIVE_CONTAINER_10 = 110, MAP_ARCHIVE_CONTAINER_11 = 111, MAP_ARCHIVE_CONTAINER_12 = 112,
        MAP_ARCHIVE_CONTAINER_13 = 113, MAP_ARCHIVE_CONTAINER_14 = 114, MAP_ARCHIVE_CONTAINER_15 = 115,
        MAP_ARCHIVE_CONTAINER_16 = 116, MAP_ARCHIVE_CONTAINER_17 = 117, MAP_ARCHIVE_CONTAINER_18 = 118,
        MAP_ARCHIVE_CONTAINER_19 = 119, MAP_ARCHIVE_CONTAINER_20 = 120, MAP_ARCHIVE_CONTAINER_21 = 121,
        MAP_ARCHIVE_CONTAINER_22 = 122, MAP_ARCHIVE_CONTAINER_23 = 123, MAP_ARCHIVE_CONTAINER_24 = 124,
        MAP_ARCHIVE_CONTAINER_25 = 125, MAP_ARCHIVE_CONTAINER_26 = 126, MAP_ARCHIVE_CONTAINER_27 = 127,
        MAP_ARCHIVE_CONTAINER_28 = 128, MAP_ARCHIVE_CONTAINER_29 = 129, MAP_ARCHIVE_CONTAINER_30 = 130,
        MAP_ARCHIVE_CONTAINER_31 = 131, MAP_ARCHIVE_CONTAINER_32 = 132, MAP_ARCHIVE_CONTAINER_33 = 133,
        MAP_ARCHIVE_CONTAINER_34 = 134, MAP_ARCHIVE_CONTAINER_35 = 135, MAP_ARCHIVE_CONTAINER_36 = 136,
        MAP_ARCHIVE_CONTAINER_37 = 137, MAP_ARCHIVE_CONTAINER_38 = 138, MAP_ARCHIVE_CONTAINER_39 = 139,
        MAP_ARCHIVE_CONTAINER_40 = 140, MAP_ARCHIVE_CONTAINER_41 = 141, MAP_ARCHIVE_CONTAINER_42 = 142,
        MAP_ARCHIVE_CONTAINER_43 = 143, MAP_ARCHIVE_CONTAINER_44 = 144, MAP_ARCHIVE_CONTAINER_45 = 145,
        MAP_ARCHIVE_CONTAINER_46 = 146, MAP_ARCHIVE_CONTAINER_47 = 147, MAP_ARCHIVE_CONTAINER_48 = 148,
        MAP_ARCHIVE_CONTAINER_49 = 149, MAP_ARCHIVE_CONTAINER_50 = 150;
}
