/*
 * Follows SceneModel.SaveArchiveData for one open place, from the things standing there to the
 * records in the model's lists. A record ends up with the place (mapsData), with a person's
 * storage box (sbData) or in a container (archiveContainerData). The tests build things through
 * the Things helper, save them as place 3 and compare the index names list by list, so order
 * counts as well. All of them work on the shared SceneModel.Instance, and the helper is disposed
 * of after each test.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

/// <summary>What of an open place is saved, and in which list.</summary>
public sealed class TakingOverTests : IDisposable
{
    const int Kitchen = 3;

    static readonly ItemData toy = new() { id = "item_toy" }, crane = new() { id = "crane", type = 211 };

    readonly Things things = new();

    static SceneModel Model => SceneModel.Instance;

    public void Dispose() => things.Dispose();

    BaseItem Add(string index, ItemData? row = null, int mapId = Kitchen, int layer = 0) =>
        things.Add(row ?? toy, new() { index = index, mapId = mapId, layer = layer });

    static void Save(params BaseItem[] items) => Model.SaveArchiveData(Kitchen, items, cameraX: 4);

    static string Names(IEnumerable<ItemArchiveData>? list) => string.Join(' ', list?.Select(data => data.index) ?? ["none"]);

    [Fact]
    public void Each_thing_goes_where_it_belongs()
    {
        var (cup, hat, load, eaten) = (Add("cup"), Add("hat"), Add("load", mapId: 111), Add("eaten"));
        var ida = things.AddPerson();
        // The hat is handed over separately in Save, and only this link makes it go to Ida's list
        // instead of the kitchen's.
        ida.AttachItem(hat, DepthType.Front, AttachType.PutHead, true, 0);
        eaten.IsDestroy = true;
        Save(cup, ida, hat, Add("crane", crane), load, eaten);

        Assert.Equal("cup crane", Names(Model.mapsData[Kitchen]));
        Assert.Equal("ida hat", Names(Model.sbData[7]));
        // The load's mapId 111 leads to container 10. The crane itself stays in the kitchen's
        // list.
        Assert.Equal("load", Names(Model.archiveContainerData[10].archiveData));
        Assert.Equal(4, Model.mapBasicData[Kitchen]);
    }

    [Fact]
    public void What_goes_on_with_the_thing_does_not_change_what_was_saved()
    {
        var cup = Add("cup", mapId: 0);
        cup.SetPosition(1, 2);
        Save(cup);
        cup.archiveData.dirX = -1;
        cup.SetPosition(5, 6);
        // The list must hold values of its own: had it kept the cup's live record, dirX would be
        // -1 here.
        Assert.Equal((1, 2, 0), (Model.mapsData[Kitchen][0].x, Model.mapsData[Kitchen][0].y, Model.mapsData[Kitchen][0].dirX));
    }

    [Fact]
    public void An_emptied_place_stays_empty()
    {
        Save(Add("cup"));
        // Saving without things replaces the kitchen's list with an empty one. That must not be
        // taken for an empty scene when the place is loaded again.
        Save();
        Model.InitData();
        Model.LoadArchiveData(Kitchen);
        Assert.False(Model.isEmptyScene);
        Assert.Empty(Model.itemArchiveData);
    }

    [Fact]
    public void What_lies_in_the_drawer_without_an_owner_stays_with_the_place()
    {
        Save(Add("lost", layer: GameConst.LAYER_STORAGE_BOX));
        Assert.Equal("lost", Names(Model.mapsData[Kitchen]));
        // The log says that the storage box ID is configured wrongly. The thing is kept all the
        // same.
        Assert.Contains(things.Logged, line => line.Message.Contains("收纳盒ID配置错误"));
    }

    [Fact]
    public void A_thing_that_fails_or_has_vanished_is_saved_as_it_was_found()
    {
        var (broken, vanished, cup) = (things.Add<BrokenItem>(toy, new() { index = "broken", x = 3 }), Add("vanished"), Add("cup"));
        // The node goes while the item object is still handed to Save, so there is nothing left to
        // take a position from.
        vanished.Node.DestroyNow();
        Save(broken, vanished, cup);
        Assert.Equal("broken vanished cup", Names(Model.mapsData[Kitchen]));
        Assert.Equal(3, Model.mapsData[Kitchen][0].x);
        Assert.Contains(things.Logged, line => line.Message.Contains("broken"));
        Assert.Contains(things.Logged, line => line.Message.StartsWith("地图 3 item_toy 对象丢失"));
    }

    [Fact]
    public void What_could_not_be_built_stays_where_it_was_with_its_links()
    {
        var (hat, vase) = (new ItemArchiveData { index = "hat", itemData = toy }, new ItemArchiveData { index = "vase", itemData = toy });
        var ida = things.AddPerson();
        // Ida has links to two things, but only the hat will be marked as unbuilt. "eaten" and
        // "gone" are loaded and then neither saved nor marked, so they count as used up.
        ida.archiveData.frontNodes = [new("hat", AttachType.PutHead), new("eaten", AttachType.LeftHandTake)];
        Model.sbData[7] = [ida.archiveData, hat, new() { index = "eaten", itemData = toy }];
        Model.mapsData[Kitchen] = [vase, new() { index = "gone", itemData = toy }];
        Model.LoadArchiveData(Kitchen);
        Model.unbuiltArchiveData.UnionWith([hat, vase]);

        // The second round shows that records carried over are neither lost nor doubled by saving
        // again.
        for (var times = 0; times < 2; times++) Save(ida, Add("cup"));

        Assert.Equal("vase cup", Names(Model.mapsData[Kitchen]));
        Assert.Equal("hat ida", Names(Model.sbData[7]));
        Assert.Equal("hat", Assert.Single(Model.sbData[7][1].frontNodes!).index);
    }

    /// <summary>Somebody has carried it in. What is in it was saved in another place, and nobody has built it here.</summary>
    [Fact]
    public void A_container_that_came_later_keeps_what_was_in_it()
    {
        Model.archiveContainerData[10].archiveData.Add(new() { index = "old", itemData = toy });
        var arrived = Add("crane", crane);
        Save(arrived, Add("new", mapId: 111));
        // "new" was there at the first save and is missing now, so it goes. "old" was never built
        // here, so its absence from the things says nothing about it.
        Save(arrived);
        Assert.Equal("old", Names(Model.archiveContainerData[10].archiveData));
    }

    sealed class BrokenItem : BaseItem
    {
        public override void PackData(System.Text.Json.Nodes.JsonObject json) => throw new InvalidOperationException("broken");
    }
}
