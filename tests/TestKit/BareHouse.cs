using Brambletown.Game;

namespace Brambletown.TestKit;

/// <summary>What its box of decorations offers: one of each kind, and a toy.</summary>
public static class BareHouse
{
    static readonly (string TabName, string ItemId)[] offered =
    [
        ("A1", "bareseat"), ("A1", "bareplinth"), ("A1", "ball"), ("A1", "barerug"), ("A1", "decorsofa"),
        ("A2", "barependant"), ("A2", "barepicture"), ("A2", "baredrape"), ("G1", "wallpaperchangerblue"),
    ];

    /// <summary>Makes it a place that can be entered.</summary>
    public static void Open(SceneModel model)
    {
        model.mapConfig[TestPlace.BareHouse] = new(TestPlace.BareHouse, sbId: 0, basicLight: 1, sunLight: 0, cameraX: 0, isDIY: true);
        SaveManager.Instance.SaveSelectDIYIds(TestPlace.BareHouse, [0]);
    }

    /// <summary>Empties the town's drawers and packs: they take longer to load than a test.</summary>
    public static void LeaveOutTown(SceneModel model)
    {
        model.storageBoxConfig.Clear();
        // A list of its own, as all tests share the one from the tables.
        model.houseDIYConfig = offered.Select((row, i) => new HouseDIYData { index = (short)(i + 1), tabName = row.TabName, itemId = row.ItemId })
            .GroupBy(row => row.tabName).ToDictionary(tab => tab.Key, tab => tab.ToList());
    }
}
