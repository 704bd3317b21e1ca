using Brambletown.Game;

namespace Brambletown.TestKit;

/// <summary>
/// A world as it is after months of play, without a place to play in: things in every place, some standing on others, and
/// people with a look of their own in the drawers.
/// </summary>
public static class SampleWorld
{
    const int FirstPlace = 1, Drawers = 50;

    /// <summary>Puts it into the game's memory in place of the world that is there.</summary>
    /// <param name="places">How many have been visited.</param>
    /// <param name="items">All things and people together.</param>
    /// <param name="state">A number that every one of them keeps.</param>
    public static void Make(int places, int items, int state = 1)
    {
        KnowItems();
        var model = SceneModel.Instance;
        model.mapsData.Clear();
        model.sbData.Clear();
        for (var place = 0; place < places; place++)
        {
            model.mapsData[FirstPlace + place] = [];
            model.mapBasicData[FirstPlace + place] = place * 0.25f;
        }
        for (var drawer = 1; drawer <= Drawers; drawer++) model.sbData[drawer] = [];
        for (var i = 0; i < items; i++)
        {
            var place = FirstPlace + i % places;
            if (i % 40 == 39) model.sbData[1 + i / 40 % Drawers].Add(NewPerson(i, place, state));
            else AddThing(model.mapsData[place], i, place, state);
        }
    }

    /// <summary>Its two kinds of things, for a game that runs without its tables.</summary>
    public static void KnowItems()
    {
        var table = new TableStream();
        ItemData.Table.Write(table, [new ItemData { id = "item_toy" }, new ItemData { id = "character001", scriptType = ItemScriptTypeConst.CHARACTER, sbId = 1 }]);
        SceneModel.Instance.ParseItemConfig(new(table.ToArray()));
    }

    static void AddThing(List<ItemArchiveData> list, int i, int place, int state)
    {
        var data = New("item_toy", i, place, state);
        if (i % 3 == 0 && list.Count > 0) (list[^1].aheadNodes ??= []).Add(new(data.index, BaseItem.AttachType.Place));
        list.Add(data);
    }

    static ItemArchiveData NewPerson(int i, int place, int state)
    {
        var data = New("character001", i, place, state);
        (data.headId, data.hairId, data.bodyId, data.topsId, data.pantsId, data.shoesId) = (1 + i % 5, i % 60, 2, i % 200, i % 90, i % 40);
        (data.browId, data.eyeId, data.noseId, data.mouthId) = (i % 9, i % 11, i % 7, i % 13);
        data.hairColor = data.bodyColor = data.browColor = data.eyeColor = Color.FromBytes((byte)(1 + i % 250), 120, 90);
        (data.mapX, data.mapY) = (data.x, data.y);
        return data;
    }

    static ItemArchiveData New(string id, int i, int place, int state) => new()
    {
        itemData = SceneModel.Instance.GetItemData(id),
        index = $"d5k2v8q1zr{i}xy",
        mapId = place,
        x = i * 0.37f % 54,
        y = i * 0.11f % 8,
        dirX = i % 4 == 0 ? -1 : 1,
        state = state,
    };
}
