/*
 * Checks the index check and the partner search that BaseItem offers its subclasses. Asker passes
 * both on to the tests, and AddAsker has to set it as the behaviour of the baregadget row before
 * it adds the item.
 */
namespace Brambletown.Game.Tests;

public sealed class KitLookupTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    sealed class Asker : BaseItem
    {
        public int Index(int index, int count) => CheckedIndex(index, count);

        public List<T> All<T>(params string[] ids) where T : class => Partners<T>(ids);
    }

    Asker AddAsker()
    {
        place.Scene.SetBehaviour<Asker>("baregadget");
        return place.Add<Asker>("baregadget", 3);
    }

    [Theory]
    [InlineData(0, 0, 0), InlineData(2, 2, 0), InlineData(3, 0, 1), InlineData(-1, 0, 1)]
    public void An_index_out_of_range_gives_0_and_is_logged_once(int index, int expected, int errors)
    {
        var asker = AddAsker();
        // Both requests come before the count, so index 3 of 3 gives 0 twice and yet leaves a
        // single error line.
        Assert.Equal((expected, expected), (asker.Index(index, 3), asker.Index(index, 3)));
        Assert.Equal(errors, place.Logged.Count(line => line.Level == LogLevel.Error));
    }

    [Fact]
    public void Partners_come_once_each_in_the_order_of_the_ids_without_the_removed_or_other_classes()
    {
        var asker = AddAsker();
        var (cauldron, removed, timer) = (place.Add("cauldron", 5), place.Add("cauldron", 7), place.Add("magicshopeggtimer", 9));
        removed.RemoveSelf();
        // The timer leads because its id is asked for first, though it was added last. Its
        // repeated id adds nothing, and pretzel, which was not placed, is passed over.
        Assert.Equal([timer, cauldron], asker.All<BaseItem>("magicshopeggtimer", "cauldron", "magicshopeggtimer", "pretzel"));
        Assert.Same(cauldron, Assert.Single(asker.All<ClickNumChangerCItem>("magicshopeggtimer", "cauldron")));
    }
}
