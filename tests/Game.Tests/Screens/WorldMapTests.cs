/*
 * Plays the world map through touches, scrolling, window changes and scene changes, and checks
 * what is shown, where it stands and what is saved. Most tests start on the town map that the
 * fixture has opened and go to the island by map type, by place or by its button. Scroller gives
 * the scroll view in use, with positions from 0 at the left end to 1 at the right. After setting a
 * position the tests run a frame before they look at what depends on it. Shut houses serve as
 * probes, because their wobble tells whether a tap got through.
 */
namespace Brambletown.Game.Tests;

public class WorldMapTests : OpenMap
{
    const int Home = 1, Island = 1101;

    /// <summary>
    /// Drags sideways from the middle of the screen within 0.1 s, fast enough for the map to glide
    /// on after the release. A negative distance pulls to the left.
    /// </summary>
    void Fling(float by)
    {
        var middle = Device.ScreenSize / 2;
        Stage.Drag(Spot.Screen(middle.X, middle.Y), Spot.Screen(middle.X + by, middle.Y), seconds: 0.1f);
    }

    /// <summary>Brings a house into the middle whose place isn't drawn.</summary>
    Node GoToShutHouse()
    {
        const int castle = 83, nowhere = 4711;
        // The entry is replaced before the map is opened again, so the view that opens already
        // meets a house that leads to an unknown place.
        SceneModel.Instance.mapConfig[castle] = new(nowhere, 1, 0, 0, 0, false);
        ChangeTo(SceneType.MAP_VIEW);
        return GoTo(Stage.Find($"BtnScene{castle}"));
    }

    [Fact]
    public void Every_place_has_its_house_on_a_map()
    {
        ChangeTo(SceneType.MAP_VIEW, 2, MapAView.Type);
        Assert.DoesNotContain(Stage.Logged, line => line.Message.Contains("BtnScene"));
    }

    [Fact]
    public void Coming_back_shows_the_house_that_was_entered()
    {
        // On the first visit the house need only be near the middle. After coming back it must be
        // there to within 1 unit, which shows that the map has moved to it.
        Assert.InRange(PlaceOf("BtnScene1"), -500, 500);
        Tap("BtnScene1");
        Assert.Equal(Home, Scene.Instance.GetMapId());
        Assert.False(Shows("MapView"));

        Tap("BtnBack");
        Assert.Equal(0, PlaceOf("BtnScene1"), 1f);
        Assert.Equal(0, Scene.Instance.GetMapId());
    }

    [Fact]
    public void A_drag_on_a_house_moves_the_map_and_enters_nothing()
    {
        var before = PlaceOf("BtnScene1");
        var house = Stage.Find("BtnScene1").Find("ClickArea")!;
        Stage.Press(house);
        Stage.Run(1);
        // The finger leaves the house between press and release, with a frame run after each step
        // so that the scroller sees the movement. Waiting for the length of a scene change
        // afterwards would reveal an entry begun by mistake.
        Stage.Move(Spot.Screen(Device.ScreenSize.X / 2 + 100, 100));
        Stage.Run(1);
        Stage.Release();
        Stage.Run(seconds: Change);
        Assert.True(PlaceOf("BtnScene1") != before);
        Assert.True(Shows("MapView"));
    }

    [Theory]
    [InlineData(1.2f, false)]
    [InlineData(2.5f, true)]
    public void A_small_hand_that_forgets_to_lift_enters_and_a_thumb_that_rests_does_not(float seconds, bool staysOnMap)
    {
        // The finger doesn't move here, so time alone decides: 1.2 s still counts as a tap and 2.5
        // s doesn't. The limit lies somewhere between.
        Stage.Press(Stage.Find("BtnScene1"));
        Stage.Run(seconds);
        Stage.Release();
        Stage.Run(seconds: Change);
        Assert.Equal(staysOnMap, Shows("MapView"));
    }

    [Fact]
    public void Whoever_stops_the_gliding_map_enters_nothing()
    {
        var house = GoToShutHouse();
        Fling(-200);
        // Read right after the release. A different position three frames later proves that the
        // map is gliding, without which the following tap would prove nothing.
        var flung = Scroller.HorizontalPosition;
        Stage.Run(3);
        Assert.NotEqual(flung, Scroller.HorizontalPosition);

        Stage.Tap(house.Find("ClickArea")!);
        var caught = Scroller.HorizontalPosition;
        Stage.Run(seconds: 0.2f);
        Assert.Equal(caught, Scroller.HorizontalPosition);
        // A tap that reached the house would have it tilted by now, so an upright house means the
        // touch was spent on stopping the map.
        Assert.Equal(0, house.LocalRotation);

        // At the end it only creeps, and nobody thinks of stopping it.
        Fling(-200);
        // After 1.2 s the glide has slowed so far that a tap goes to the house instead of the map.
        Stage.Run(seconds: 1.2f);
        Stage.Tap(GoTo(house).Find("ClickArea")!);
        Stage.Run(seconds: 0.2f);
        Assert.NotEqual(0, house.LocalRotation);
    }

    [Fact]
    public void A_house_that_nobody_can_enter_yet_wobbles()
    {
        var house = GoToShutHouse();
        // Taken as a starting count because the same sound may have been heard before.
        var clicks = Stage.TimesHeard(AudioConst.BTN_1);
        Stage.Tap(house);
        Stage.Run(seconds: 0.15f);
        Assert.NotEqual(0, house.LocalRotation);
        Assert.Equal(clicks + 1, Stage.TimesHeard(AudioConst.BTN_1));
        Stage.Run(seconds: Change);
        // The wobble has to die down to within 3 degrees. As much time has passed as a scene
        // change takes, so the map still being shown means that none was begun.
        Assert.Equal(0, house.LocalRotation, 3f);
        Assert.True(Shows("MapView"));
    }

    [Fact]
    public void A_tap_reaches_every_toy_and_a_drag_that_begins_there_moves_the_map()
    {
        var toys = Stage.Find("Main").GetComponentsInTree<MapViewTouchItem>().ConvertAll(item => item.Node);
        // Houses carry the same component but have tests of their own, and tapping one could leave
        // the map.
        toys.RemoveAll(toy => toy.Name.StartsWith("BtnScene"));
        Assert.NotEmpty(toys);
        foreach (var toy in toys)
        {
            Stage.Tap(GoTo(toy));
            Stage.Run(seconds: 0.1f);
            // Sheep walk about: another one may stand before it.
            Assert.True(toys.Exists(any => any.LocalRotation != 0), $"{toy.Name} in {toy.Parent!.Name} stands still.");
            // Lets the wobble end, since the drag that follows is judged by the toy standing at
            // exactly 0.
            Stage.Run(seconds: 5);

            var before = Scroller.HorizontalPosition;
            // The press begins on the toy itself and moves off before the release, so the scroller
            // must take over the touch and the toy must not react.
            Stage.Press(toy);
            Stage.Run(1);
            Stage.Move(Spot.Screen(Device.ScreenSize.X / 2 + 300, 100));
            Stage.Run(1);
            Stage.Release();
            // A tap on a map that still glides would only stop it.
            Stage.Run(seconds: 3);
            Assert.NotEqual(before, Scroller.HorizontalPosition);
            Assert.Equal(0, toy.LocalRotation);
        }
    }

    [Theory]
    [InlineData(2560, 720)]
    [InlineData(720, 1280)]
    [InlineData(6000, 720)]
    public void Another_window_keeps_the_view_and_never_looks_beyond_an_end(int width, int height)
    {
        Scroller.HorizontalPosition = 0.5f;
        Stage.Run(1);
        Resize(width, height);
        Assert.Equal(0.5f, Scroller.HorizontalPosition, 0.001f);

        // Goes to the right end in a narrow window first. A wider one shows more of the map, so
        // the old offset could reach past the end unless the position is brought back into 0 to 1.
        Resize(720, 720);
        Scroller.HorizontalPosition = 1;
        Stage.Run(1);
        Resize(width, height);
        Assert.InRange(Scroller.HorizontalPosition, 0, 1);
    }

    [Fact]
    public void It_opens_where_it_was_left()
    {
        Scroller.HorizontalPosition = 0.25f;
        // Leaving for the title takes the map off the screen, so the position has to be remembered
        // outside what is shown.
        ChangeTo(SceneType.MAIN_VIEW);
        ChangeTo(SceneType.MAP_VIEW);
        Assert.Equal(0.25f, Scroller.HorizontalPosition, 0.0001f);
    }

    [Fact]
    public void The_island_lies_beyond_the_right_end_of_the_town()
    {
        // The button is hidden until the map is scrolled to its right end.
        Assert.False(Shows("BtnNextMap"));
        Scroller.HorizontalPosition = 1;
        Stage.Run(1);
        // As large as it rests after a touch.
        Assert.Equal(1.5f, Stage.Find("BtnNextMap").LocalScale.Y);
        Tap("BtnNextMap");
        Assert.True(Shows("MapAView"));
        // The island opens at its left end, where the way back can be tapped without scrolling
        // first.
        Assert.Equal(0, Scroller.HorizontalPosition);
        Tap("BtnLastMap");
        Assert.True(Shows("MapView"));
    }

    [Theory]
    [InlineData(Home, "MapView")]
    [InlineData(Island, "MapAView")]
    public void Coming_back_leads_to_the_map_that_has_the_place(int place, string map)
    {
        // With 1 as second argument the third is a place, from which the map is worked out. Other
        // tests pass 2 together with a map type.
        ChangeTo(SceneType.MAP_VIEW, 1, place);
        Assert.True(Shows(map));
        // And it stays the one that opens.
        ChangeTo(SceneType.MAIN_VIEW);
        ChangeTo(SceneType.MAP_VIEW);
        Assert.True(Shows(map));
    }

    [Fact]
    public void Night_falls_at_the_touch_of_the_sun()
    {
        var touched = Stage.Find("BtnSun").Find("Image")!;
        Assert.Empty(Stage.FindAll("NightLight"));
        Stage.Tap(touched);
        // The buildings change at the touch itself, while the sun is still shown setting. The
        // second tap comes during that time and must not turn night back into day.
        Assert.True(Shows("BuildingNight"));
        Assert.NotEmpty(Stage.FindAll("NightLight"));
        Assert.False(Shows("BuildingDay"));
        Assert.True(Shows("Sun"));
        // While it sets it is not to be stopped.
        Stage.Tap(touched);
        Stage.Run(seconds: 2.5f);
        Assert.True(Shows("BuildingNight"));
        Assert.True(Shows("Moon"));
        Assert.False(Shows("Sun"));
        // Night has to outlast the view, so the map is left and opened again.
        ChangeTo(SceneType.MAIN_VIEW);
        ChangeTo(SceneType.MAP_VIEW);
        Assert.True(Shows("Moon"));
    }

    [Fact]
    public void Cable_cars_are_told_of_day_and_night()
    {
        var car = new Node("Car", Stage.Find("Block4")).AddComponent<MapViewCableCar>();
        // The map starts by day, so three taps give night, day and night. The wait after each lets
        // the change finish, because a tap during it is ignored.
        foreach (var isDay in (bool[])[false, true, false])
        {
            Stage.Tap(Stage.Find("BtnSun").Find("Image")!);
            Assert.Equal(isDay, car.IsDay);
            Stage.Run(seconds: 2.5f);
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    [InlineData(2560, 720)]
    public void The_sun_is_seen_everywhere_and_no_button_hides_it(int width, int height)
    {
        Resize(width, height);
        // The canvas keeps its height, so its visible width is that height times the window's
        // proportions. Half of it less 480 is how far the sun may be from the middle, which keeps
        // it 480 units from either edge. In a window of 960 by 720 that is two thirds of
        // Canvas.Height, less 480.
        var most = Canvas.Height * width / height / 2 - 480;
        foreach (var position in (float[])[0, 0.3f, 1])
        {
            Scroller.HorizontalPosition = position;
            Stage.Run(1);
            Assert.InRange(PlaceOf("BtnSun"), -most, most);
        }
    }

    [Fact]
    public void A_block_rests_while_it_is_out_of_view()
    {
        // Each pair names a block that must be active at that position: one at the left end, one
        // part of the way along and one at the right end.
        foreach (var (position, shown) in ((float, string)[])[(0, "Block9"), (0.35f, "Block6"), (1, "Block4")])
        {
            Scroller.HorizontalPosition = position;
            Stage.Run(1);
            var blocks = Scroller.Content!.Node.Children.Where(n => n.Name.StartsWith("Block") && n.Active).Select(n => n.Name).ToList();
            Assert.Contains(shown, blocks);
            // At most three active blocks show that the others are switched off, and at least one
            // that the view isn't empty.
            Assert.InRange(blocks.Count, 1, 3);
        }
    }

    [Theory]
    [InlineData(MapView.Type, 17800)]
    [InlineData(MapAView.Type, 2450)]
    public void Whatever_hangs_or_drives_out_of_a_block_is_gone_before_the_block_is_hidden(string map, int wideAsTheMap)
    {
        if (map == MapAView.Type) ChangeTo(SceneType.MAP_VIEW, 2, map);
        // In a window as wide as the map the blocks are in view together, so their contents can be
        // checked without scrolling.
        Resize(wideAsTheMap, 720);
        var checks = Scroller.Content!.Node.GetComponentsInTree<MapViewVisibleCheck>();
        Assert.NotEmpty(checks);
        for (var second = 0; second < 120; second++)
        {
            Stage.Run(seconds: 1);
            // Samples once a second for two minutes. Everything drawn in a block must lie between
            // its left and right boards, because it disappears with the block as soon as those are
            // out of view.
            foreach (var check in checks)
                foreach (var drawn in check.targetObjs[0]!.GetComponentsInTree<Renderer>(withHidden: false))
                    Assert.True(drawn.Bounds.Min.X >= check.leftBoard!.Position.X && drawn.Bounds.Max.X <= check.rightBoard!.Position.X,
                        $"{drawn.Node} in {drawn.Node.Parent} reaches out of {check.targetObjs[0]}");
        }
    }

    [Fact]
    public void Clouds_drift_to_the_left_end_and_come_back_at_the_right_one()
    {
        ChangeTo(SceneType.MAP_VIEW, 2, MapAView.Type);
        var cloud = Stage.Find("Clouds").Children[0];
        cloud.SetLocalX(0);
        Stage.Run(seconds: 1);
        // Allows a drift of 19 to 41 units in a second.
        Assert.InRange(cloud.LocalPosition.X, -41, -19);
        // At that drift the cloud would get to -1868 or further within the second. Finding it
        // between 1800 and 1850 shows that it has passed the left end and been set down at the
        // right one.
        cloud.SetLocalX(-1849);
        Stage.Run(seconds: 1);
        Assert.InRange(cloud.LocalPosition.X, 1800, 1850);
    }
}
