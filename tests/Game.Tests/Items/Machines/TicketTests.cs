/*
 * Follows the numbers that ticket machines, a tooth-growing beaver and call signs give out. A
 * maker keeps track of its products, so a number is free again once its card is thrown away, and a
 * machine that has sold out answers with an error. Cards disappear in two ways here: ThrowAway
 * removes them with the maker present, ThrowAwayElsewhere changes the saved records while the
 * scene is cleared. After the latter, items have to be looked up anew, which Card and Numbers do
 * at each call.
 */
namespace Brambletown.Game.Tests;

public sealed class TicketTests : MakerTests
{
    const string Cinema = "cinematicketmachine", Beaver = "dentistbeaver", Tooth = "dentistnumbercard";

    List<int> Numbers(string maker) => [.. ProductsOf(maker).Select(card => ((NumberCardItem)card).GetNum())];

    /// <summary>
    /// Throws unless exactly one card has the number, so it also guards against duplicates.
    /// </summary>
    NumberCardItem Card(string maker, int number) => ProductsOf(maker).OfType<NumberCardItem>().Single(card => card.GetNum() == number);

    void ThrowAway(BaseItem item)
    {
        place.Scene.RemoveItem(item, removeRelationship: true);
        // Gives the scene a step in which the maker can react to the loss.
        place.Run(1);
    }

    /// <summary>The scene does the same with a thing that is thrown away where its maker isn't.</summary>
    void ThrowAwayElsewhere(BaseItem item)
    {
        // Noted before the scene is cleared, as the saved records are searched by it.
        var index = item.archiveData.index;
        place.Scene.SaveMapArchive();
        place.Scene.StopGame();
        place.Scene.ClearScene();
        var records = SceneModel.Instance.mapsData[TestPlace.BareRoom];
        // The maker is the one record that lists the product. It is looked up before the list is
        // tidied, while the product is still named there.
        var maker = records.Single(data => data.createIndexs.Contains(index));
        SceneModel.Instance.CheckRedundantData(mapId: -1, maker.index, RedundantData.DataType.CreateIndex, index);
        records.RemoveAll(data => data.index == index);
        // Other records may still hold the removed thing as something attached to them; those
        // entries go too, so that the new scene doesn't look for it.
        foreach (var data in records) data.frontNodes?.RemoveAll(node => node.index == index);
        place.Scene.InitMap(SceneModel.Instance.mapConfig[TestPlace.BareRoom]);
        while (!place.Scene.IsGameStart()) place.Run(1);
        // Touch is allowed again by hand, so that the taps that follow are taken.
        place.Scene.canTouch = true;
    }

    [Fact]
    public void A_seat_is_sold_again_when_its_ticket_is_thrown_away()
    {
        place.Add(Cinema, x: 5);
        for (var i = 0; i < 4; i++) Tap(Cinema);
        Assert.Equal([1, 2, 3, 4], Numbers(Cinema));
        ThrowAway(Card(Cinema, 3));
        ThrowAwayElsewhere(Card(Cinema, 2));
        Assert.Equal("04", TestPlace.ReadDigits(Card(Cinema, 4).model!.Find("Num")!));
        Tap(Cinema);
        Tap(Cinema);
        // Freed seats go first, the lowest before the others: 2 and 3 are sold before 5, whichever
        // way their tickets went.
        Assert.Equal([1, 4, 2, 3], Numbers(Cinema));

        // Four tickets are out, so six of these taps sell 5 to 10 and the seventh only gives the
        // error.
        for (var i = 0; i < 7; i++) Tap(Cinema);
        Assert.Equal(Enumerable.Range(1, 10), Numbers(Cinema).Order());
        Assert.Equal(1, place.TimesHeard("sound_error"));
    }

    [Fact]
    public void A_card_keeps_its_number_when_it_is_given_one_that_does_not_fit()
    {
        var card = place.Add<NumberCardItem>(Tooth, x: 5);
        // 42 is taken; 0, 100 and -1 lie outside the two digits from 1 to 99 and leave it
        // unchanged.
        foreach (var number in new[] { 42, 0, 100, -1 }) card.InitNumber(number);
        card = place.Reload(card);
        Assert.Equal((42, "42"), (card.GetNum(), TestPlace.ReadDigits(card.model!.Find("Num")!)));
    }

    [Fact]
    public void The_beaver_grows_the_next_tooth_until_ten_are_out()
    {
        place.Add(Beaver, x: 5);
        ComeBack();
        for (var number = 1; number <= 10; number++)
        {
            var tooth = (NumberCardItem)Assert.Single(Item(Beaver).childItems);
            Assert.Equal(number, tooth.GetNum());
            // Pulling the tooth off makes room for the next, which the following round expects.
            place.Drop(tooth, 7 + number * 0.8f, 1.5f);
        }
        Assert.Empty(Item(Beaver).childItems);

        ThrowAway(Card(Beaver, 4));
        Assert.Equal(4, ((NumberCardItem)Assert.Single(Item(Beaver).childItems)).GetNum());
        // Takes the regrown tooth off again, because 7 can only grow where none is left.
        place.Drop(Card(Beaver, 4), 3, 1.5f);
        ThrowAwayElsewhere(Card(Beaver, 7));
        Assert.Equal(7, ((NumberCardItem)Assert.Single(Item(Beaver).childItems)).GetNum());
    }

    [Fact]
    public void A_beaver_that_is_removed_leaves_no_tooth_behind()
    {
        place.Add(Beaver, x: 5);
        ComeBack();
        ThrowAway(Item(Beaver));
        // The tooth still attached to the beaver must go with it.
        Assert.Empty(place.Scene.GetItemsById(Tooth));
    }

    [Theory]
    [InlineData("dentistcallsign", 10, "01", "10")]
    [InlineData("latesign", 8, "05", "12")]
    public void A_sign_calls_one_number_after_the_other_and_starts_over(string id, int count, string first, string last)
    {
        string Shown() => TestPlace.ReadDigits(Item(id).model!.Find("Num")!);
        place.Add(id, x: 5);
        Assert.Equal(first, Shown());
        // One tap fewer than there are numbers leads from the first to the last: seven taps from
        // 05 give 12. The next one starts over.
        for (var i = 1; i < count; i++) Tap(id, thenWait: 0.1f);
        ComeBack();
        Assert.Equal(last, Shown());
        Tap(id);
        Assert.Equal(first, Shown());
    }

    [Fact]
    public void The_mouse_in_the_station_goes_to_lunch_when_all_tickets_are_out()
    {
        const string machine = "railwaystationticketmachine", mouse = "s122mask35";
        (bool IsMouseThere, bool IsEmpty) Window() => (Item(mouse).Node.Active, Item(machine).model!.Find("Empty")!.Active);
        place.Add(machine, x: 5);
        place.Add(mouse, x: 9);
        ComeBack();
        for (var i = 0; i < 5; i++) Tap(machine);
        Assert.Equal((true, false), Window());
        // The sixth ticket is the last one; the tap after it sells nothing and gives the error.
        Tap(machine);
        Tap(machine);
        ComeBack();
        Assert.Equal((6, 1, (false, true)), (ProductsOf(machine).Count, place.TimesHeard("sound_error"), Window()));
        ThrowAway(ProductsOf(machine)[0]);
        // One ticket thrown away is enough to bring the mouse back.
        Assert.Equal((true, false), Window());
    }

    [Fact]
    public void The_cowboy_keeps_its_picture_and_closes_its_window_when_it_has_sold_out()
    {
        const string machine = "rollercoasterticketmachine";
        Node Part(string name) => Item(machine).model!.Find(name)!;
        place.Add(machine, x: 5);
        // Taps on the picture only change it and sell nothing.
        for (var i = 0; i < 6; i++) Tap(machine, "Pic");
        ComeBack();
        Assert.Equal("Drop", Assert.Single(Part("Pic").Children, picture => picture.Active).Name);
        Assert.Empty(ProductsOf(machine));
        for (var i = 0; i < 7; i++) Tap(machine, "Btn");
        Assert.Equal((6, 1), (ProductsOf(machine).Count, place.TimesHeard("sound_error")));
        ComeBack();
        Assert.Equal((false, true), (Part("Pic").Active, Part("Empty").Active));
    }

    [Fact]
    public void The_bus_thinks_of_three_places_and_comes_to_itself_after_four_seconds()
    {
        const string machine = "busstationticketmachine";
        // Only the four pictures are looked at, as other parts of the model may be active too, and
        // exactly one of them must be shown.
        string Shown() => Assert.Single(Item(machine).model!.Children, part => part.Active && part.Name is ("0" or "1" or "2" or "Default")).Name;
        place.Add(machine, x: 5);
        Assert.Equal("Default", Shown());
        foreach (var picture in new[] { "0", "1", "2", "0", "1" })
        {
            Tap(machine, "Displayer");
            Assert.Equal(picture, Shown());
        }
        // The time counts from the last tap, so the earlier ones don't bring Default back too
        // soon.
        place.Run(2.8f);
        Assert.Equal("1", Shown());
        place.Run(0.5f);
        Assert.Equal("Default", Shown());

        Tap(machine, "Btn");
        Tap(machine, "Btn");
        // Buying shows picture 0 and doesn't step on to 1, as a second tap on the display would.
        Assert.Equal(("0", 2), (Shown(), ProductsOf(machine).Count));
    }
}
