/*
 * Checks the table of decorations in the game's config, and that its rows work as things in a
 * house. Offered parses the table into a model of its own, Decorations narrows it to rows whose
 * item has a diyType, and Make loads a row's models and creates the thing in a TestPlace. The
 * tests that go through all decorations remove each thing before they make the next, so that none
 * takes another's place.
 */
namespace Brambletown.Game.Tests;

/// <summary>What the packs of decorations offer.</summary>
public sealed class PackTests
{
    [Fact]
    public void An_entry_is_once_in_its_tab_and_only_rollers_paint()
    {
        using var place = new TestPlace();
        // Complaints are gathered and asserted once at the end, so a single run names every bad
        // row instead of stopping at the first.
        var problems = new List<string>();
        foreach (var (tab, rows) in Offered())
        {
            problems.AddRange(rows.CountBy(row => row.itemId).Where(row => row.Value > 1).Select(row => $"{row.Key} is {row.Value} times in {tab}"));
            // The two conditions must agree, so it complains both ways: about a paint outside the
            // G tabs and about anything else inside them. A sofa in G1 gives false != true and is
            // reported.
            problems.AddRange(rows.Where(row => row.itemId.StartsWith("wallpaperchanger", StringComparison.Ordinal) != (tab[0] == 'G')).Select(row => $"{row.itemId} doesn't belong into {tab}"));
            problems.AddRange(rows.Where(row => !SaveManager.houseDIYPackageOrder.Contains(row.packageId)).Select(row => $"{row.itemId} is in no pack"));
            // Decorations that come with others could be moved by themselves.
            problems.AddRange(rows.SelectMany(row => row.childs).Where(child => SceneModel.Instance.GetItemData(child.itemId)!.diyType != 0).Select(child => $"{child.itemId} is a decoration and comes with another one"));
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void The_first_pack_alone_fills_every_tab()
    {
        using var place = new TestPlace();
        var all = Offered();
        // The count guards the loop below, which would pass without a word over a tab that is
        // missing from the table.
        Assert.Equal(33, all.Count);
        foreach (var (tab, rows) in all)
        {
            // The least number depends on the tab: with 11 things of pack 0, C4 fails, while a tab
            // that isn't named here needs only 6.
            var least = tab switch { "A1" or "B1" or "E1" or "E4" => 3, "C3" or "C4" or "D5" or "F3" or "F5" => 12, "G3" => 30, _ => 6 };
            var count = rows.Count(row => row.packageId == 0);
            Assert.True(count >= least, $"there are only {count} things in {tab}");
        }
    }

    /// <summary>As a tap on each entry does it.</summary>
    [Fact]
    public void Every_decoration_finds_its_place_in_a_house()
    {
        using var place = new TestPlace(TestPlace.BareHouse);
        var problems = new List<string>();
        foreach (var row in Decorations())
        {
            var item = Make(place, row);
            var data = item.itemData;
            // Only a thing of type WALL_FRONT may do without diyUDColl.
            if (item.diyUDColl == null && data.diyType != ItemData.DIY_TYPE.WALL_FRONT) problems.Add($"{row.itemId} needs a box: DIYUD");
            if (data is { diyFlip: true, lieType: not 0, childKeepDir: false }) problems.Add($"who lies in {row.itemId} lies beside it once it is turned: childKeepDir");
            // Both ends of the range of heights are tried, since a place found at the lowest says
            // nothing about the highest.
            foreach (var y in new[] { data.diyTransWorldMinY, data.diyTransWorldMaxY })
            {
                item.SetPosition(9, y);
                item.CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: true, needMoveAnim: false, checkNum: 100, checkDif: 0.02f);
                if (!item.isDIYPlaceSuccess) problems.Add($"{row.itemId} finds no place at {y}");
            }
            // The thing has to go, or it would take up room that the next one is tested in.
            place.Scene.RemoveItem(item, removeRelationship: true);
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>Also what is a fixture in town, or is worked with a finger there.</summary>
    [Fact]
    public void Every_decoration_follows_a_finger()
    {
        using var place = new TestPlace(TestPlace.BareHouse);
        // The box is opened first, as things are moved like this while decorating. The wait lets
        // it finish opening.
        place.Tap(place.Scene.houseDIYBox!.btnOpen);
        place.Run(0.6f);
        var problems = new List<string>();
        foreach (var row in Decorations())
        {
            var item = Make(place, row);
            item.SetPosition(9, item.itemData.diyTransWorldMinY);
            item.CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: true, needMoveAnim: false, checkNum: 100, checkDif: 0.02f);
            place.Run(frames: 2);
            // The start is read after the thing has found its place and two frames have run,
            // because the search may have moved it away from x = 9.
            var from = item.GetPosition().XY;
            place.Drop(item, from.X - 3, from.Y);
            place.Run(1.1f);
            // It was pulled 3 to the left and must have come more than 2 of that, which leaves
            // some room for settling into a place. From 9 it has to end at 7 or less.
            if (item.GetPosition().X > from.X - 2) problems.Add($"{row.itemId} stays behind");
            if (item.isDrag || !item.isDIYPlaceSuccess || !item.IsStatic()) problems.Add($"{row.itemId} finds no place");
            place.Scene.RemoveItem(item, removeRelationship: true);
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void What_floats_in_an_aquarium_goes_up_and_down_with_it()
    {
        using var place = new TestPlace(TestPlace.BareHouse);
        var aquarium = Make(place, Decorations().First(row => row.itemId == "pack0aquarium"));
        aquarium.SetPosition(9, 0.2f);
        aquarium.CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: true, needMoveAnim: false, checkNum: 100, checkDif: 0.02f);
        aquarium.IsDIYModel(false, false);
        var ball = place.Add("ball", x: 3);
        // The ball is dropped on the middle of the aquarium's platform, which is what makes the
        // aquarium its parent.
        var top = aquarium.GetPlatform().GetComponent<Collider>()!.Bounds;
        place.Drop(ball, top.Center.X, top.Center.Y);
        place.Run(3f);
        Assert.Same(aquarium, ball.parentItem);
        // The distance from floatY to the aquarium is what has to last. If the aquarium rises by
        // 2, floatY must rise by 2 as well.
        var depth = aquarium.GetPosition().Y - ball.floatY;
        place.Tap(place.Scene.houseDIYBox!.btnOpen);
        place.Run(0.6f);
        place.Drop(aquarium, 5, 3);
        place.Run(1f);
        // Without a real rise the comparison of the depths would hold even if floatY never
        // changed.
        Assert.True(aquarium.GetPosition().Y > 1);
        Assert.Equal(depth, aquarium.GetPosition().Y - ball.floatY, 3);
        // The ball itself only has to be near floatY, within 0.2, while floatY is compared to
        // three decimals.
        Assert.Equal(ball.floatY, ball.GetPosition().Y, 0.2f);
    }

    /// <summary>In town it can't be carried off then.</summary>
    [Fact]
    public void A_squeezebox_can_be_moved_with_what_is_on_it()
    {
        using var place = new TestPlace(TestPlace.BareHouse);
        place.Tap(place.Scene.houseDIYBox!.btnOpen);
        place.Run(0.6f);
        var stool = Make(place, Decorations().First(row => row.itemId == "pack0squeezestool"));
        // The ball is attached by a direct call, and the result is asserted because the move below
        // would prove nothing with an empty stool.
        Assert.True(stool.AttachItem(place.Add("ball", x: 3), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1));
        stool.SetPosition(9, 0.2f);
        place.Run(frames: 2);
        place.Drop(stool, 5, 1);
        // The stool started at 9 and was dropped at 5, so staying behind fails, while a shift of
        // up to 1 is allowed.
        Assert.InRange(stool.GetPosition().X, 4, 6);
    }

    /// <summary>In town its hangers, its candles or its lid are things of their own, and drawn there with it.</summary>
    [Theory]
    [InlineData("pack0wardrobe", "pack0costumehanger", 1)]
    [InlineData("pack0laundryrail", "pack0laundryscarecrowhanger", 3)]
    [InlineData("pack0laundryscarecrow", "pack0laundryscarecrowhanger", 1)]
    [InlineData("firestationtruck", "firestationshutter", 1)]
    [InlineData("pack1costumerail", "pack1costumehanger", 5)]
    [InlineData("librarycandelabra", "librarycandle", 3)]
    [InlineData("cafeteapot", "cafedormouse", 1)]
    [InlineData("pack3shower", "pack3beachhook", 1)]
    [InlineData("pack3beachchair", "pack3beachhook", 1)]
    [InlineData("pack3watchtower", "pack3beachhook", 1)]
    [InlineData("pack0hoteltoilet", "pack0hoteltank", 1)]
    public void What_belongs_to_a_thing_comes_with_it(string id, string part, int count)
    {
        using var place = new TestPlace(TestPlace.BareHouse);
        // All tabs are searched and not just Decorations, so the diyType of the row plays no part.
        // An id that is no longer offered makes First throw.
        var item = Make(place, Offered().Values.SelectMany(tab => tab).First(row => row.itemId == id));
        // Only direct children count, and other parts may be there as well.
        Assert.Equal(count, item.childItems.Count(child => child.itemData.id == part));
    }

    /// <summary>
    /// The item data comes from SceneModel.Instance, and the callers create their TestPlace before
    /// they ask. An id without item data throws here rather than being left out.
    /// </summary>
    static IEnumerable<HouseDIYData> Decorations() =>
        Offered().Values.SelectMany(tab => tab).Where(row => SceneModel.Instance.GetItemData(row.itemId)!.diyType != 0);

    /// <summary>
    /// Creates the thing at (9, 5) once its models are there. Callers move it to where they need
    /// it.
    /// </summary>
    static BaseItem Make(TestPlace place, HouseDIYData row)
    {
        AddModels(row);
        var models = place.Scene.LoadAllModel();
        while (!models.IsDone) place.Run(frames: 1);
        return place.Scene.CreateHouseDIYItem(row, null, new(9, 5))!;

        // Children can have children, so the models are asked for down the whole tree. It ends at
        // rows whose childs are empty.
        void AddModels(HouseDIYData row)
        {
            place.Scene.AddModelLoader(row.itemId);
            row.childs.ForEach(AddModels);
        }
    }

    /// <summary>As in the tables: the test's place has a list of its own.</summary>
    static Dictionary<string, List<HouseDIYData>> Offered()
    {
        var table = (BytesAsset)Bundle.Open("prefabs/config/gameconfig").Result!.Load(HouseDIYData.Table.TableName).Result!;
        var model = new SceneModel();
        // The bytes are copied before SwitchMark gets them, so the loaded asset stays as it is for
        // the next call. Parsing into a new model leaves the lists of SceneModel.Instance alone.
        model.ParseHouseDIYConfig(new(Tables.SwitchMark([.. table.Bytes])));
        return model.houseDIYConfig;
    }
}
