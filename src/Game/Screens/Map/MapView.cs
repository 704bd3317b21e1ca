/*
 * Describes one particular map to the base class, which does the loading, scrolling and animating.
 * While loading, the base calls InitBlock once its buttons and the house panel are set up; houses
 * and building sites are registered there, and InitDIYBtns then joins them. The rooms of those
 * houses are absent from the paths, since they are created along with their house. Animation
 * groups know an ordinary place by its own name, but such a room by the name of the site it stands
 * on.
 */
namespace Brambletown.Game;

/// <summary>The town.</summary>
public sealed class MapView(SceneController clr) : MapBaseView(clr, Type)
{
    /// <summary>
    /// Also ends the key under which the scroll position is saved, so another value would lose what
    /// players have stored.
    /// </summary>
    public const string Type = GameConst.MAIN_MAP_KEY;

    static readonly string[] paths =
    [
        .. In("Block1", 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 21, 22, 23, 24, 28, 33, 34, 35, 37, 77, 78, 82),
        .. In("Block3", 25, 26, 27, 36, 50, 51, 61, 75, 76),
        .. In("Block4", 38, 39, 40, 41, 42, 43, 44, 45, 46, 47, 48, 49, 52, 53, 54),
        .. In("Block5", 55, 56, 57, 58, 59, 60, 63, 64, 65, 66, 67, 68, 69, 70, 71, 79, 80, 81),
        .. In("Block6", 72, 73, 74, 87, 88, 89, 90, 91, 93, 94, 95, 1107),
        .. In("Block7", 1111, 1112, 96, 1102, 1103, 1104, 1121, 1122, 1123),
        .. In("Block8", 83, 1108, 1109, 1105, 1110, 1113, 1114, 1115, 1116, 1145, 1146, 1147, 1148, 1149),
        .. In("Block9", 1153, 1138, 1127, 1128, 1134, 1131, 1132, 1135, 1136, 1137, 1139, 1141),
    ];

    /// <summary>
    /// Used only if the place last left has no button here and no saved position from 0 to 1 can be
    /// read.
    /// </summary>
    protected override float FirstScrollX => 0.6919f;

    /// <summary>
    /// Multiplied by the scroll position less 0.5, so it gives -11000 to 11000 before MoveSun
    /// clamps it to the window.
    /// </summary>
    protected override float SunMoveX => 22000;

    protected override (string Type, string Button, float End) Other => (MapAView.Type, "BtnNextMap", 1);

    protected override IReadOnlyList<string> BtnScenePaths => paths;

    /// <summary>
    /// Built once and kept, because each group holds its own timer, index and buttons. The order of
    /// names is the order of zooming; a start of 0.35 is half the default interval of 0.7, so those
    /// groups alternate with the ones that start at 0.
    /// </summary>
    protected override MapViewBtnAnimGroup[] BtnAnimGroups { get; } =
    [
        Together(0, 3, 1, 2, 12, 15, 11, 10, 19),
        Together(0, 73, 72, 74, 80, 63, 65, 70, 69, 71, 81),
        Together(0.35f, 59, 60, 79),
        Together(0, 58, 56, 57, 55, 68, 66, 67),
        Together(0.35f, 6, 5, 4),
        Together(0.35f, 37, 9, 8, 7, 28, 13, 14, 78, 82, 77),
        Together(0, 33, 34, 18, 16, 17, 35, 24, 23, 22, 21),
        Together(0.35f, 61, 75, 76, 36, 26, 25, 27),
        Together(0, 50, 51, 52, 38, 39),
        Together(0.35f, 45, 46, 44, 47, 43, 42),
        Together(0, 53, 54, 49, 48, 40, 41),
        Together(0.35f, [.. Sites(1, 2), .. Places(93, 94, 91)]),
        Together(0.35f, [.. Places(1121, 1122, 1123), .. Sites(5, 6), .. Places(1102), .. Sites(3, 4), .. Places(1111, 1112, 96), .. Sites(7, 8), .. Places(1104, 1103)]),
        Together(0.35f, 95, 1107, 87, 88, 89, 90),
        Together(0.35f, 83, 1108, 1109),
        Together(0.35f, 1105, 1110, 1145, 1149, 1148, 1146, 1115, 1116, 1147, 1114, 1113),
        Together(0.35f, 1153, 1138, 1127, 1128, 1134, 1131, 1132, 1135, 1136, 1137, 1139, 1141),
    ];

    protected override IReadOnlyList<(string Block, int From, int To)> Roads =>
    [
        ("Block1", 3, 36), ("Block2", 501, 504), ("Block3", 101, 108), ("Block5", 201, 220), ("Block3", 509, 512), ("Block6", 301, 320),
        ("Block7", 401, 402), ("Block7", 405, 410), ("Block8", 601, 608), ("Block9", 701, 704),
    ];

    /// <summary>
    /// Each road here lies within a range of Roads: 511, for example, in 509 to 512 of Block3.
    /// </summary>
    protected override IReadOnlyList<(string Car, int Road, int Point)> Cars =>
    [
        ("Car1", 6, 1), ("Car2", 5, 1), ("Car4", 12, 1), ("Car7", 7, 1), ("Car3", 13, 6), ("Car5", 16, 1), ("Car6", 24, 1), ("Car4", 18, 1),
        ("Car3", 20, 1), ("Car5", 27, 1), ("Car2", 28, 1), ("Car4", 34, 1), ("Car6", 101, 1), ("Car3", 105, 1), ("Car7", 107, 1),
        ("Car8", 201, 1), ("Car9", 204, 1), ("Car10", 206, 1), ("Car11", 203, 1), ("Car8", 219, 1), ("Car10", 216, 1), ("Boat1", 501, 1),
        ("Boat2", 503, 1), ("Boat1", 511, 1), ("Car3", 301, 1), ("Car7", 307, 1), ("Car5", 313, 1), ("Car2", 317, 1),
        ("Car6", 320, 1), ("Car1", 401, 1), ("Car5", 406, 1), ("Car8", 409, 1), ("Car9", 408, 1), ("Car3", 605, 1), ("Car5", 601, 1),
        ("Car2", 607, 1), ("Car11", 701, 1), ("Car10", 703, 1),
    ];

    protected override void InitBlock()
    {
        AddBtnDIY("1", 10001);
        // ContainerOf maps these two rooms to 120; regrouping rooms here means changing it as
        // well, or deleting one house would also name the container of another.
        AddBtnDIY("2", 10002, 10003);
        AddBtnDIY("3", 10005);
        AddBtnDIY("4", 10004);
        AddBtnDIY("5", 10007, 10008, 10009);
        AddBtnDIY("6", 10010, 10011);
        AddBtnDIY("7", 10006, 10012);
        AddBtnDIY("8", 10013, 10014);
        // Site 1 has to come first: SeenAt takes the first in the list for houses that stand
        // nowhere.
        foreach (var id in (string[])["1", "2"]) AddDIYPoint("Block6", id);
        foreach (var id in (string[])["3", "4", "5", "6", "7", "8"]) AddDIYPoint("Block7", id);
        InitDIYBtns();
    }

    static IEnumerable<string> In(string block, params int[] places) => places.Select(id => $"{block}/{BTN_SCENE}{id}");

    /// <summary>
    /// The spread yields strings, so this calls the overload below, not itself.
    /// </summary>
    static MapViewBtnAnimGroup Together(float timer, params int[] places) => Together(timer, [.. Places(places)]);

    static MapViewBtnAnimGroup Together(float timer, List<string> btnNames) => new(btnNames, timer);

    static IEnumerable<string> Places(params int[] ids) => ids.Select(id => BTN_SCENE + id);

    static IEnumerable<string> Sites(params int[] ids) => ids.Select(id => DIY_POINT_NAME + id);
}
