namespace Brambletown.Game;

/// <summary>The town.</summary>
public sealed class MapView(SceneController clr) : MapBaseView(clr, Type)
{
    public const string Type = "";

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

    protected override float FirstScrollX => 0.6919f;

    protected override float SunMoveX => 22000;

    protected override (string Type, string Button, float End) Other => (MapAView.Type, "BtnNextMap", 1);

    protected override IReadOnlyList<string> BtnScenePaths => paths;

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

    protected override void InitBlock()
    {
        AddBtnDIY("1", 10001);
        AddBtnDIY("2", 10002, 10003);
        AddBtnDIY("3", 10005);
        AddBtnDIY("4", 10004);
        AddBtnDIY("5", 10007, 10008, 10009);
        AddBtnDIY("6", 10010, 10011);
        AddBtnDIY("7", 10006, 10012);
        AddBtnDIY("8", 10013, 10014);
        foreach (var id in (string[])["1", "2"]) AddDIYPoint("Block6", id);
        foreach (var id in (string[])["3", "4", "5", "6", "7", "8"]) AddDIYPoint("Block7", id);
        InitDIYBtns();
    }

    static IEnumerable<string> In(string block, params int[] places) => places.Select(id => $"{block}/{BTN_SCENE}{id}");

    static MapViewBtnAnimGroup Together(float timer, params int[] places) => Together(timer, [.. Places(places)]);

    static MapViewBtnAnimGroup Together(float timer, List<string> btnNames) => new(btnNames, timer);

    static IEnumerable<string> Places(params int[] ids) => ids.Select(id => BTN_SCENE + id);

    static IEnumerable<string> Sites(params int[] ids) => ids.Select(id => DIY_POINT_NAME + id);
}
