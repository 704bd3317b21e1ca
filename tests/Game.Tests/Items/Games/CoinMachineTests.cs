/*
 * Tests a coin machine in which a dropped coin falls into a slot and buys that slot's prize.
 * Insert drops an item onto the machine, Run lets the game play out, and the coin's last position
 * tells which prize is due. The remaining tests cover coins that the machine must refuse.
 */
namespace Brambletown.Game.Tests;

public sealed class CoinMachineTests : IDisposable
{
    readonly TestPlace place = new();

    public CoinMachineTests() => place.Add("arcadecoinmachine", x: 6);

    CoinMachineItem Machine => (CoinMachineItem)place.Scene.GetItemById("arcadecoinmachine")!;

    public void Dispose() => place.Dispose();

    /// <summary>
    /// A border counts to the left: 0.021 is still slot 1, while 0.0211 is slot 2.
    /// </summary>
    [Theory]
    [InlineData(-0.316f, 0), InlineData(0.021f, 1), InlineData(0.0211f, 2), InlineData(0.58f, 3)]
    public void A_border_belongs_to_the_slot_on_its_left(float x, int slot) => Assert.Equal(slot, CoinMachineItem.CalWiningRange(x));

    [Fact]
    public void A_coin_buys_the_prize_of_its_slot_also_when_it_was_saved_in_the_machine()
    {
        Insert("item1030");
        // Saved straight after the coin went in, so the game has to be carried through after
        // loading.
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 9);

        Assert.Null(place.Scene.GetItemById("item1030"));
        // The slot is worked out from where the coin came to rest, which makes the check
        // independent of chance.
        var slot = CoinMachineItem.CalWiningRange(Machine.model!.Find("Coin")!.LocalPosition.X);
        var prize = place.Scene.GetItem(Assert.Single(Machine.archiveData.createIndexs))!;
        Assert.Equal(Machine.itemData.createIds![slot], prize.itemData.id);
        Assert.Equal(CoinMachineItem.Stage.Static, Machine.stage);
    }

    [Fact]
    public void It_takes_only_its_own_coin_and_one_at_a_time()
    {
        Assert.NotSame(Machine, Insert("toycoin").parentItem);
        Assert.Same(Machine, Insert("item1030").parentItem);
        // No time has passed since the coin before, so the machine is still busy and turns this
        // one away.
        Assert.NotSame(Machine, Insert("item1030").parentItem);
    }

    [Fact]
    public void A_coin_that_could_not_be_attached_starts_no_game()
    {
        var coin = place.Add("item1030", x: 10);
        place.Add("tablelong", x: 12).AttachItem(coin, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);

        // The coin still belongs to the table, so attaching fails, and the stage must not have
        // moved on regardless.
        Assert.False(Machine.AttachItem(coin, DepthType.Ahead, BaseItem.AttachType.PlacePoint, updatePosition: false, attachTypeIndex: -1));
        Assert.Equal(CoinMachineItem.Stage.Static, Machine.stage);
    }

    BaseItem Insert(string id)
    {
        var item = place.Add(id, x: 10);
        place.Drop(item, 6, 3.5f);
        return item;
    }
}
