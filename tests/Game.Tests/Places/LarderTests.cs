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
        var first = Food(place).ConvertAll(static food => (food.itemData.id, At: food.Where(), IsMarked: IsMarked(food)));
        EatAll(Food(place));
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);

        var back = Food(place).FindAll(IsMarked);
        Assert.Equal(first.Where(static food => food.IsMarked).Select(static food => food.id).Order(), back.Select(static food => food.itemData.id).Order());
        foreach (var food in back)
            Assert.True(first.Exists(was => was.id == food.itemData.id && food.StrayedFrom(was.At).Length() < Aside), $"{food.itemData.id} is at {food.Where()}");
        Assert.DoesNotContain(place.Logged, static line => line.Level >= LogLevel.Warning);
    }

    /// <summary>Without one there are no milkshakes in the burger bar.</summary>
    [Fact]
    public void Glasses_that_a_bin_has_taken_are_back()
    {
        using var place = new TestPlace(64);
        List<BaseItem> Glasses() => place.Scene.GetAllItem().FindAll(static item => item is CupItem);
        EatAll(Glasses());
        place.Enter(TestPlace.BareRoom);
        place.Enter(64);
        Assert.NotEmpty(Glasses());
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

    static bool IsMarked(BaseItem food) => Scene.Instance.GetItem(food.archiveData.createParentIndex) is ItemCreatorCItem { itemData.id: "foodspot" };

    /// <summary>And cups, books and whatever else a bin takes, but for what people wear.</summary>
    static List<BaseItem> Food(TestPlace place) => place.Scene.GetAllItem().FindAll(static item =>
        (item.itemData.canEat || item.itemData.canDestroy) && item.parentItem is not CharacterItem && item.CanDrag() && !item.InStorageBox());

    static void EatAll(IEnumerable<BaseItem> food)
    {
        foreach (var item in food)
            if (!item.isDestroy) item.RemoveSelf();
    }
}
