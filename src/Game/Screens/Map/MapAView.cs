/*
 * Gives MapBaseView the data of one map, from which the base sets up its houses and the way to the
 * other map, and adds a hint after the base has loaded.
 */
namespace Brambletown.Game;

/// <summary>The island.</summary>
public sealed class MapAView(SceneController clr) : MapBaseView(clr, Type)
{
    public const string Type = GameConst.A_MAP_KEY;

    /// <summary>
    /// The digits after BtnScene are the place's id: the base parses them, and ContainerSceneId
    /// compares them with the prefix, so 101 doesn't match BtnScene1101.
    /// </summary>
    static readonly string[] paths = ["Block1/BtnScene1101", "Block1/BtnScene1120"];

    protected override float FirstScrollX => 0;

    protected override float SunMoveX => 1200;

    protected override (string Type, string Button, float End) Other => (MapView.Type, "BtnLastMap", 0);

    protected override IReadOnlyList<string> BtnScenePaths => paths;

    /// <summary>
    /// These must equal the node names, without "Block1/", or the house joins no group.
    /// </summary>
    protected override MapViewBtnAnimGroup[] BtnAnimGroups { get; } =
        [new([BTN_SCENE + "1101", BTN_SCENE + "1120"], timer: 0, interval: 3)];

    protected override IReadOnlyList<(string Block, int From, int To)> Roads => [("Block1", 101, 108)];

    protected override IReadOnlyList<(string Car, int Road, int Point)> Cars => [("Boat1", 101, 1), ("Boat1", 105, 1)];

    /// <summary>Does this place lie on the island?</summary>
    public static bool ContainerSceneId(int sceneId) => Array.Exists(paths, path => path.EndsWith(BTN_SCENE + sceneId));

    protected override void OnLoaded()
    {
        base.OnLoaded();
        // Whoever has never gone back is shown the way.
        if (SaveManager.Instance.GetBool(SaveManager.TOUCH_CHANGE_MAP_BTN)) return;
        // GoToOtherMap saves the flag, which ends this hint for later loads.
        GetChild("Top/Mask").SetObjectActive(true);
        GetChild("Top/BtnChangeMap")?.AddComponent<ZoomInOutObject>(pulse => (pulse.speed, pulse.range) = (0.5f, 0.3f));
    }
}
