namespace Brambletown.Game.Tests;

public sealed class SupplyTests : MakerTests
{
    const string Jar = "magicshopstarjar";

    void Pull(string id, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            place.Drag(Item(id), new Vector2(12, 2));
            place.Run(1f);
        }
    }

    [Theory]
    [InlineData("loosestarjar", "5")]
    [InlineData("wafers", "01")]
    public void The_finger_carries_the_product_and_the_supply_stays_however_long_that_takes(string id, string pictures)
    {
        var supply = place.Add(id, x: 5);
        place.Press(supply);
        place.Run(1f);
        Assert.True(Assert.Single(ProductsOf(id)) is { isDrag: true, parentItem: null });
        Assert.Equal((false, pictures), (supply.isDrag, Pictures(id)));
    }

    [Fact]
    public void Products_that_are_only_tapped_out_lie_side_by_side()
    {
        var pelican = place.Add("dentistpelican", x: 5);
        for (var i = 0; i < 3; i++)
        {
            // In the time of its tap, the medal comes to the finger.
            place.Tap(pelican.coll!.Bounds.Max - new Vector2(0.3f), seconds: TestStage.ChildsTap);
            place.Run(1f);
        }
        var spots = ProductsOf("dentistpelican").Select(static medal => medal.GetPosition().X).Order().ToList();
        Assert.Equal(3, spots.Count);
        Assert.All(spots.Zip(spots.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.1f));
    }

    /// <summary>The sack stands on the ground, where there is room. The wafers share a board with others.</summary>
    [Theory]
    [InlineData(11, "postofficesack", 6, 0.9f)]
    [InlineData(4, "wafers", 3, 0.6f)]
    public void What_is_tapped_out_does_not_cover_the_supply(int mapId, string id, int times, float free)
    {
        place.Enter(mapId);
        var supply = Item(id);
        CameraManager.Instance.SetPositionX(supply.GetPosition().X);
        place.Run(1);
        for (var i = 0; i < times; i++)
        {
            place.Tap(supply, seconds: TestStage.ChildsTap);
            place.Run(1f);
        }
        Assert.Equal(times, ProductsOf(id).Count);
        Assert.InRange(Sight.ReachOf(supply), free, 1);
    }

    [Fact]
    public void What_another_finger_takes_from_a_hand_lies_where_that_lets_it_go()
    {
        place.Add("wafers", x: 5);
        var ida = place.Add<CharacterItem>("ida", x: 8);
        Pull("wafers");
        var below = ProductsOf("wafers").Single();
        place.Drag(Item("wafers"), ida.rightHand!.lowerArm!);
        place.Run(1f);
        var held = ProductsOf("wafers").Single(cone => cone != below);
        Assert.Same(ida, held.parentItem);
        // A thumb rests on the glass.
        place.Press(new Vector2(1, 8));
        place.Drop(held, below.GetPosition().X, 3, finger: 1);
        place.Run(1f);
        Assert.Equal(below.GetPosition().X, held.GetPosition().X, 0.05f);
    }

    [Fact]
    public void A_supply_that_is_caught_in_its_fall_is_carried_and_gives_nothing()
    {
        var wafers = place.Add("wafers", x: 5, y: 7);
        wafers.DropDown(wafers.GetPosition().XY);
        place.Press(wafers);
        place.Run(0.3f);
        Assert.True(wafers.isDrag);
        place.Release();
        place.Run(2f);
        Assert.Equal((false, 0), (wafers.isDrag, ProductsOf("wafers").Count));
    }

    [Fact]
    public void An_empty_jar_can_not_be_touched_until_a_star_is_gone()
    {
        var jar = place.Add(Jar, x: 5);
        Pull(Jar, times: 6);
        Assert.Equal(("0", false, 0f), (Pictures(Jar), jar.CanTouch(), jar.model!.Find("RotateObj")!.LocalRotation));
        ProductsOf(Jar)[0].RemoveSelf();
        Assert.Equal(("1", true), (Pictures(Jar), jar.CanTouch()));
        Assert.True(jar.audioPlayer!.source!.IsPlaying);
    }

    [Fact]
    public void A_supply_for_one_visit_is_refilled_only_at_the_next()
    {
        place.Add("visitwafers", x: 5);
        Pull("visitwafers", times: 3);
        foreach (var cone in ProductsOf("visitwafers").Take(2)) cone.RemoveSelf();
        Tap("visitwafers");
        Assert.Equal(("", 1, 1), (Pictures("visitwafers"), ProductsOf("visitwafers").Count, place.TimesHeard("sound_error")));
        ComeBack();
        Assert.Equal("01", Pictures("visitwafers"));
    }

    [Fact]
    public void The_pump_dips_its_button_and_keeps_its_products_on_itself()
    {
        var button = place.Add("circuspump", x: 5).model!.Find("FrontMask/Btn")!;
        Assert.Equal(-0.3f, button.LocalPosition.Y, 0.001f);
        Tap("circuspump", thenWait: 0.1f);
        Assert.InRange(button.LocalPosition.Y, -0.389f, -0.35f);
        place.Run(0.3f);
        Assert.Equal((-0.3f, "0123"), (button.LocalPosition.Y, Pictures("circuspump")));
        for (var i = 0; i < 5; i++) Tap("circuspump");
        ComeBack();
        Assert.Equal((5, "", 1), (Item("circuspump").childItems.Count, Pictures("circuspump"), place.TimesHeard("sound_error")));
    }

    [Theory]
    [InlineData(2, "1", "1")]
    [InlineData(3, "2", "2")]
    [InlineData(8, "3", "3")]
    [InlineData(9, "4", "1")]
    public void A_dish_goes_down_by_portions_and_is_refilled_only_once_it_is_empty(int eaten, string picture, string nextVisit)
    {
        var dish = place.Add<ItemCreatorHItem>("cafesundae", x: 5);
        dish.AddEatNum(eaten);
        Assert.Equal((picture, eaten == 9), (Pictures("cafesundae"), dish.isEmpty()));
        ComeBack();
        Assert.Equal(nextVisit, Pictures("cafesundae"));
    }

    [Fact]
    public void An_endless_dish_stays_as_its_row_has_it()
    {
        var dish = place.Add<ItemCreatorHItem>("endlesssundae", x: 5);
        dish.AddEatNum(20);
        Assert.Equal((2, false), (dish.GetCurPart(), dish.isEmpty()));
    }
}
