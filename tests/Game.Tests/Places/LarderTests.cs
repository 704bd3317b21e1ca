namespace Brambletown.Game.Tests;

/// <summary>However much is eaten or thrown away, it is there again at the next visit, and never more than there was.</summary>
public sealed class LarderTests
{
    /// <summary>Where it would be hidden it steps aside.</summary>
    const float Aside = 0.6f;

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void What_was_used_up_is_back_where_it_was_drawn(int mapId)
    {
        using var place = new TestPlace(mapId);
        // What somebody has brought along or a machine has made needn't be the same again.
        var drawn = Food(place).FindAll(static food => SceneModel.Instance.drawnThings.Contains(food.archiveData.index))
            .ConvertAll(static food => (food.archiveData.index, food.itemData.id, At: food.Where()));
        EatAll(Food(place));
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);

        foreach (var (index, id, at) in drawn)
        {
            var food = place.Scene.GetItem(index);
            Assert.True(food?.itemData.id == id && food.StrayedFrom(at).Length() < Aside, $"{id} was at {at} and is at {food?.Where()}");
        }
        Assert.DoesNotContain(place.Logged, static line => line.Level >= LogLevel.Warning);
    }

    /// <summary>A baker's boards and boxes, and the shelves of a supermarket. What was carried away isn't made again until it is eaten.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(13)]
    public void Nothing_piles_up_elsewhere(int mapId)
    {
        const int home = 1;
        using var place = new TestPlace(home);
        var (town, made) = (SceneModel.Instance, 0);
        for (var visit = 0; visit < 20; visit++)
        {
            place.Enter(mapId);
            var food = Food(place);
            EatAll(food.Where((_, number) => number % 3 == visit % 3));
            var taken = food.Where(static food => !food.isDestroy).Select(static food => food.archiveData.index).ToHashSet();
            food.ForEach(static food => food.ReleaseFromParent());
            place.Enter(TestPlace.BareRoom);
            var carried = town.mapsData[mapId].FindAll(data => taken.Contains(data.index));
            town.mapsData[mapId].RemoveAll(carried.Contains);
            foreach (var data in carried) data.mapId = home;
            town.mapsData[home].AddRange(carried);
            if (visit == 14) made = town.world.Records.Count();
        }
        Assert.Equal(made, town.world.Records.Count());
    }

    /// <summary>And cups, books and whatever else a bin takes, but for what people wear.</summary>
    static List<BaseItem> Food(TestPlace place) => place.Scene.GetAllItem().FindAll(static item =>
        (item.itemData.canEat || item.itemData.canDestroy) && item.parentItem is not CharacterItem && item.CanDrag() && !item.InStorageBox());

    static void EatAll(IEnumerable<BaseItem> food)
    {
        foreach (var item in food)
            if (!item.isDestroy) item.RemoveSelf();
    }
}
