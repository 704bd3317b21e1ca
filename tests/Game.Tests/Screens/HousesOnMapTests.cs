/*
 * Tests the moving of houses between the eight sites of the map, and what depends on it: saved
 * places, rooms, touches, light at night and where the map comes to rest. BeginMoving switches the
 * mode on, Press goes to a site and taps one of its buttons, and Choose picks a house in the panel
 * and confirms it. Most results are read from Houses, a text with one digit for each site, so
 * "12543678" means that houses 3 and 5 have changed places.
 */
namespace Brambletown.Game.Tests;

public class HousesOnMapTests : OpenMap
{
    static SaveManager Saves => SaveManager.Instance;

    /// <summary>The houses by their numbers, in the order of the sites; 0 where there is none.</summary>
    string Houses => string.Concat(Enumerable.Range(1, 8).Select(HouseOn));

    Node Site(int id) => Stage.Find($"DIYPoint{id}");

    /// <summary>
    /// The active child of the building layer is the house, unless it is the marker of an empty
    /// site. The number is the last character of its name, so "BtnDIY5" gives 5; this works for one
    /// digit only.
    /// </summary>
    int HouseOn(int site) =>
        Site(site).Find("BuildingLayer")!.Children.FirstOrDefault(n => n is { Active: true, Name: not "BtnDIYNull" }) is { } house ? house.Name[^1] - '0' : 0;

    /// <summary>Houses can be moved, without the guide of the first time.</summary>
    void BeginMoving()
    {
        // The flag has to be saved before the tap, or the map would start its guide to the first
        // site.
        Saves.SaveBool(SaveManager.IS_CLICK_MAP_DIY_BTN, true);
        Tap("BtnDIY");
    }

    void Press(int site, string button)
    {
        // The map is moved first, since a site out of view can't be tapped.
        GoTo(Site(site));
        // A button pops up when it comes into view.
        Stage.Run(seconds: 1);
        Stage.Tap(Site(site).Find($"BtnLayer/{button}")!);
        Stage.Run(seconds: Change);
    }

    void Choose(int site, int house)
    {
        // An empty site offers a button to add a house, and a taken one a button to switch it.
        // Both open the same panel.
        Press(site, HouseOn(site) == 0 ? "BtnDIYAdd" : "BtnDIYSwitch");
        var panel = Stage.Find("DIYPanel");
        var chosen = panel.Find($"ScrollView/Content/BtnDIY{house}")!;
        // Whoever taps on a house at the side brings it into the middle.
        for (var tries = 0; tries < 8 && MathF.Abs(PlaceOf(chosen)) > 10; tries++)
        {
            Stage.Tap(Spot.Screen(Device.ScreenSize.X * (PlaceOf(chosen) > 0 ? 0.75f : 0.25f), Device.ScreenSize.Y / 2));
            Stage.Run(seconds: 0.6f);
        }
        Stage.Run(seconds: 1);
        Stage.Tap(panel.Find("BtnConfirm")!);
        Stage.Run(seconds: Change);
    }

    [Fact]
    public void Houses_are_swapped_moved_and_still_there_after_the_next_start()
    {
        Assert.Equal("12345678", Houses);
        BeginMoving();
        // House 5 stands on site 5, so the two sites exchange their houses and nothing is left
        // empty.
        Choose(site: 3, house: 5);
        Assert.Equal("12543678", Houses);
        Assert.True(Site(3).Find("BuildingLayer/BtnDIY5/BtnScene10008")!.IsShown);
        StartAgain();
        Tap("BtnStart");
        Assert.Equal("12543678", Houses);
    }

    [Fact]
    public void The_row_of_houses_follows_one_finger()
    {
        BeginMoving();
        Press(site: 1, "BtnDIYSwitch");
        var first = Stage.Find("DIYPanel").Find("ScrollView/Content/BtnDIY1")!;
        // Both fingers are pressed and moved a little before the measurement, so that the row
        // already has its drag when the place is noted.
        foreach (var (finger, x) in ((int, float)[])[(0, 300), (1, 900)])
        {
            Stage.Press(Spot.Screen(x, 360), finger);
            Stage.Run(1);
            Stage.Move(Spot.Screen(x + 20, 360), finger);
            Stage.Run(1);
        }
        var before = PlaceOf(first);
        Stage.Move(Spot.Screen(330, 360), finger: 0);
        Stage.Run(1);
        Stage.Move(Spot.Screen(930, 360), finger: 1);
        Stage.Run(1);
        // Each finger goes 10 further. The two are 600 apart, so a row that jumped from one to the
        // other would leave the range of 5 to 50.
        Assert.InRange(PlaceOf(first) - before, 5, 50);
        Stage.Release(0);
        Stage.Run(seconds: Change);
        // One finger is still down, so the row hasn't settled and there is nothing to confirm yet.
        Assert.False(Stage.Find("DIYPanel").Find("BtnConfirm")!.IsShown);
        Stage.Release(1);
        Stage.Run(seconds: Change);
        Assert.True(Stage.Find("DIYPanel").Find("BtnConfirm")!.IsShown);
    }

    [Fact]
    public void A_house_that_is_torn_down_is_empty_when_it_comes_back()
    {
        var model = SceneModel.Instance;
        // Rooms 10002 and 10003 go with house 2, while 10004 belongs to another house and has to
        // survive.
        model.mapsData[10002] = model.mapsData[10003] = model.mapsData[10004] = [];
        var stairs = model.archiveContainerData.First(container => container.mapId == 120);
        // A container on map 120 gets a cup, because things put away there must vanish together
        // with the house.
        stairs.archiveData = [new() { index = "cup", itemData = model.GetItemData("cup") }];
        BeginMoving();
        Press(site: 2, "BtnDIYDelete");
        var question = Stage.Find("ResetView").Find("Content")!;
        // The same window can ask about a house or the whole town; here it has to ask about the
        // house.
        Assert.Equal((true, false), (question.Find("House")!.IsShown, question.Find("Town")!.IsShown));
        Tap("BtnConfirm2");
        Assert.Equal("10345678", Houses);
        Assert.Equal([10004], model.mapsData.Keys.Where(model.IsDIYScene));
        Assert.Empty(stairs.archiveData);
        // A house from elsewhere leaves its own site empty, and the first one waits in the panel.
        Choose(site: 2, house: 1);
        Assert.Equal("01345678", Houses);
        // Site 1 has been empty since its house moved to site 2, so this goes through the button
        // that adds. House 2 is still on offer although it was torn down.
        Choose(site: 1, house: 2);
        Assert.Equal("21345678", Houses);
    }

    [Fact]
    public void Nobody_walks_in_while_houses_are_moved()
    {
        // The button of a room is kept visible during the moving and only stops taking touches; a
        // second tap on BtnDIY gives them back.
        var button = Stage.Find("DIYPoint4").Find("BuildingLayer/BtnDIY4/BtnScene10004/ClickArea")!.GetComponent<Image>()!;
        Assert.True(button.TakesTouches);
        BeginMoving();
        Assert.False(button.TakesTouches);
        Tap("BtnDIY");
        Assert.True(button.TakesTouches);
    }

    /// <summary>
    /// Here the flag that BeginMoving sets is missing, so the map first travels to site 1. The
    /// buttons appear only at the end, and the mask must be gone by then.
    /// </summary>
    [Fact]
    public void The_first_time_the_map_goes_to_the_first_site()
    {
        Tap("BtnDIY");
        Assert.False(Shows("BtnDIYSwitch"));
        Stage.Run(seconds: 5);
        Assert.Equal(0, PlaceOf("DIYPoint1"), 30f);
        Assert.True(Site(1).Find("BtnLayer/BtnDIYSwitch")!.IsShown);
        Assert.False(Stage.Find("MapView").Find("Mask")!.IsShown);
    }

    /// <summary>
    /// The mode must be over and not merely hidden: back in a wide window the button offers to open
    /// it again, and the sites have no buttons.
    /// </summary>
    [Fact]
    public void A_window_that_stands_upright_ends_it()
    {
        BeginMoving();
        Resize(720, 1280);
        Assert.False(Shows("BtnDIY"));
        Resize(1280, 720);
        Assert.True(Stage.Find("BtnDIY").Find("Open")!.IsShown);
        Assert.False(Site(1).Find("BtnLayer/BtnDIYSwitch")!.IsShown);
    }

    [Fact]
    public void By_night_a_house_that_comes_has_light_in_its_windows()
    {
        // "0" leaves site 1 empty. The map is then left and entered again, so that it is set up
        // with that value and by night before the house arrives.
        Saves.SaveString(SaveManager.DIY_BTN_DATA + 1, "0");
        ChangeTo(SceneType.MAIN_VIEW);
        LightManager.Instance.isSun = false;
        ChangeTo(SceneType.MAP_VIEW);
        BeginMoving();
        Choose(site: 1, house: 1);
        var house = Site(1).Find("BuildingLayer/BtnDIY1")!;
        Assert.True(house.GetComponentsInTree<Image>().Find(image => image.Node.Name == "NightLight")!.Node.IsShown);
        // Pictures that have a sprite must be tinted for the night; one still in plain white would
        // have been missed.
        Assert.DoesNotContain(house.GetComponentsInTree<Image>(), image => image is { Sprite: not null } && image.Color == Color.White);
    }

    [Fact]
    public void Coming_back_shows_the_house_or_else_the_first_site()
    {
        // Room 10009 is in house 5, so the map opens at site 5. Once that site is empty the house
        // stands nowhere, and site 1 is the fallback.
        ChangeTo(SceneType.MAP_VIEW, 1, 10009);
        Assert.Equal(0, PlaceOf("DIYPoint5"), 20f);
        Saves.SaveString(SaveManager.DIY_BTN_DATA + 5, "0");
        ChangeTo(SceneType.MAP_VIEW, 1, 10009);
        Assert.Equal(0, PlaceOf("DIYPoint1"), 20f);
    }

    [Fact]
    public void Rooms_are_noticed_in_the_place_of_their_site()
    {
        // The group fixes the order by its names. The buttons are added as b, a, room1, room2, but
        // the rooms take their turn at DIYPoint1, between a and b.
        var group = new MapViewBtnAnimGroup(["a", "DIYPoint1", "b"], timer: 0, interval: 0.5f);
        var btns = ((string[])["b", "a", "room1", "room2"]).ToDictionary(name => name, name =>
            new Node(name).AddComponent<ButtonObject>(btn => btn.InitParams(zoomInScaleX: 2, zoomInScaleY: 2, zoomOutScaleX: 1, zoomOutScaleY: 1)));
        foreach (var (name, btn) in btns) Assert.True(group.Add(name.StartsWith("room") ? "DIYPoint1" : name, btn));
        Assert.False(group.Add("elsewhere", btns["a"]));
        Assert.Equal(["a", "room1", "room2", "b", "a"], Noticed(5));
        Assert.True(group.Remove("DIYPoint1", btns["room1"]));
        // Three buttons are left, so six notices go round more than once and would catch room1.
        Assert.DoesNotContain("room1", Noticed(6));

        List<string> Noticed(int count)
        {
            var order = new List<string>();
            while (order.Count < count)
            {
                Stage.Run(1);
                group.Update();
                // Buttons grow from 1 to 2, so above 1.5 one counts as noticed. It stays large for
                // several frames and is therefore written down only when the name changes.
                if (btns.Values.FirstOrDefault(btn => btn.Node.LocalScale.X > 1.5f)?.Node.Name is { } name && order.LastOrDefault() != name) order.Add(name);
            }
            return order;
        }
    }
}
