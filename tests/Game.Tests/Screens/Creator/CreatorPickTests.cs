/*
 * Checks the creator's first page, where people stand on bands of up to forty, and the white fade
 * between it and the second page. Tests that need a certain number of people call Populate before
 * Open, because the view takes its characters from the records when it is entered. A person's
 * button is the parent of their node, but only while they stand on a band: a pick moves the node
 * to CharacterPoint. Much of this depends on time, so the tests run the stage for set seconds
 * between touches and checks.
 */
using static Brambletown.Game.CharacterCustomView;

namespace Brambletown.Game.Tests;

/// <summary>The band of people, and the fade to the second page.</summary>
public class CreatorPickTests : OpenCreator
{
    /// <summary>
    /// The mark hangs beneath the chosen button, so its parent tells who is selected.
    /// </summary>
    static Node Selected => Band.FindInTree("SelectedEfc")!.Parent!;

    static Node BtnOf(int index) => View.characters[index].Node.Parent!;

    static Node Arrow(string side) => Part("SelectCharacterPanel/Viewport/Btn" + side);

    [Theory]
    [InlineData(0, false, 200)]
    [InlineData(40, false, 6200)]
    [InlineData(41, true, 6240)]
    public void A_band_takes_forty(int people, bool hasArrows, float width)
    {
        Populate(people);
        Open();
        Assert.Equal((hasArrows, hasArrows), (Arrow("Left").Active, Arrow("Right").Active));
        // Two people share a column, and each column adds 300 to a base of 200: forty people make
        // 20 columns and 20 * 300 + 200 = 6200. With arrows the full band is 40 wider.
        Assert.Equal(width, Band.GetComponent<WidgetBox>()!.Size.X);
        Assert.Equal(Math.Min(people, 40), View.characters.Count(person => person.Node.IsShown));
    }

    [Fact]
    public void The_bands_form_a_ring_and_each_begins_at_its_left_with_its_first_selected()
    {
        Populate(81);
        Open();
        var start = Band.LocalPosition;
        // Persons 4 and 5 have the same X, so the band fills column by column, with two people in
        // each.
        Assert.Equal((new(840, -360), new(840, -740)), (BtnOf(4).LocalPosition.XY, BtnOf(5).LocalPosition.XY));
        // The two buttons are two columns apart, so this scrolls the band. It must not count as a
        // tap, which would move the mark away from the first person.
        Stage.Drag(BtnOf(6), BtnOf(2));
        Assert.True(Band.LocalPosition.X < start.X - 500);
        Assert.Same(BtnOf(0), Selected);

        // 81 people make bands of 40, 40 and 1. Left from the first band goes round to the last,
        // which begins at 80; Right then goes round to 0 and on to 40.
        foreach (var (side, first, count) in ((string, int, int)[])[("Left", 80, 1), ("Right", 0, 40), ("Right", 40, 40)])
        {
            Stage.Tap(Arrow(side));
            Stage.Run(seconds: 0.5f);
            Assert.Equal(View.characters.GetRange(first, count), View.characters.Where(person => person.Node.IsShown));
            Assert.Equal((start, BtnOf(first)), (Band.LocalPosition, Selected));
            // People stand at scale 80 and the selected one at 85, so exactly one of those shown
            // may differ from 80.
            Assert.Equal(View.characters[first], Assert.Single(View.characters, person => person.Node.IsShown && person.Node.LocalScale.X != 80));
        }
    }

    [Fact]
    public void Who_was_changed_last_comes_first_and_a_time_to_come_counts_as_never()
    {
        var people = Populate(3);
        var now = Clock.LocalTime;
        (people[0].operateTime, people[1].operateTime, people[2].operateTime) = (now.AddDays(-1).Ticks, now.AddDays(-2).Ticks, now.AddDays(1).Ticks);
        Open();
        Assert.Equal(people, View.characters.Select(person => person.archiveData));
    }

    [Theory]
    [InlineData(false, 1.9, true)]
    [InlineData(false, 2.1, false)]
    [InlineData(true, 1.9, true)]
    [InlineData(true, 2.1, false)]
    public void Only_a_press_of_up_to_two_seconds_selects(bool isMouse, double seconds, bool selects)
    {
        Open();
        var (key, at) = (isMouse ? FingerKey.Mouse : FingerKey.Played(0), ((Spot)BtnOf(3)).OnScreen);
        // Press and release carry their own times, so the length of the press is exact without
        // waiting for it. Both are at the same spot, so it can't be taken for a drag.
        Stage.Host.Touches.Press(key, at, Clock.RealTime);
        Stage.Host.Touches.Release(key, at, Clock.RealTime + seconds);
        Stage.Run(seconds: 0.5f);
        // Person 0 is selected on opening, so a press that is too long leaves the mark there and
        // makes no sound.
        var selected = selects ? 3 : 0;
        Assert.Equal((BtnOf(selected), 85), (Selected, View.characters[selected].Node.LocalScale.X));
        Assert.Equal((selects ? 1 : 0, PanelType.SelectCharacter), (Stage.TimesHeard(AudioConst.BTN_1), View.curPanel));
    }

    [Fact]
    public void The_pages_change_behind_white_that_covers_everybody_and_takes_all_touches()
    {
        Populate(41);
        Open();
        var (person, btn, white) = (View.characters[0], BtnOf(0), Part("WhiteMask").GetComponent<Image>()!);
        Stage.Press(Arrow("Right"), finger: 1);
        // Person 0 is already selected, so this one tap starts the fade. The finger lifted from
        // the arrow and the tap on the back button fall into the fade and must change nothing.
        Stage.Tap(btn);
        Stage.Release(finger: 1);
        Stage.Tap(Part("BtnBack/Sprite"));
        // After 0.8 seconds the person still hangs on the button. At 0.98 the white is opaque and
        // the move beneath it is done, and a quarter of a second later the white is still there
        // but lets touches through.
        Stage.Run(seconds: 0.8f);
        Assert.Same(btn, person.Node.Parent);
        Stage.Run(seconds: 0.18f);
        Assert.Equal((1, "CharacterPoint", true), (white.Color.A, person.Node.Parent!.Name, person.Node.IsShown));
        Assert.Same(white, Stage.Host.Drawing.Canvas[^1]);
        Assert.False(Shows("SelectCharacterPanel"));
        Stage.Run(seconds: 0.25f);
        Assert.True(white is { Node.Active: true, TakesTouches: false });

        Stage.Run(seconds: 1f);
        TapBack();
        Assert.Equal((btn, 85, false), (person.Node.Parent, person.Node.LocalScale.X, Shows("CharacterCustomPanel")));
    }

    [Fact]
    public void The_picked_one_grows_with_the_window_and_wears_things_in_the_same_order_as_in_a_place()
    {
        const string postman = "character6";
        ChangeTo(SceneType.SCENE, Home);
        var inPlace = FarToNear(Person(postman));
        Open();
        var person = Pick(postman);
        Assert.Equal(inPlace, FarToNear(person));
        // At a height of 720 the scale follows the width between two limits: 960 and 480 both give
        // 110, 1584 gives 120, and 1280 lies between them.
        foreach (var (width, scale) in ((int, float)[])[(1280, 115.6f), (960, 110), (1584, 120), (480, 110)])
        {
            Resize(width, 720);
            Assert.Equal(scale, person.Node.LocalScale.X, 0.1f);
            Assert.InRange(((Spot)Part("CharacterCustomPanel/CharacterPoint")).OnScreen.X, 50, ((Spot)Part("CharacterCustomPanel/Menu")).OnScreen.X - 50);
        }

        // Depth is taken relative to the person, as they may stand at another depth in a place
        // than in the creator. Rounding keeps tiny differences of arithmetic from swapping parts,
        // and parts of equal depth stay in tree order because the sort is stable.
        static List<string> FarToNear(CharacterItem person) => [.. person.Node.GetComponentsInTree<SpriteRenderer>()
            .Where(drawn => drawn.Sprite != null).OrderByDescending(drawn => Math.Round(drawn.Node.Depth - person.Node.Depth, 8)).Select(drawn => drawn.Sprite!.Name)];
    }

    [Theory]
    [InlineData(14, true)]
    [InlineData(12, false)]
    public void On_the_first_visit_only_a_wide_band_glides_out_and_back_by_itself(int people, bool glides)
    {
        Populate(people);
        // Fourteen people make 7 columns and a band 2300 wide, which glides; twelve make one 2000
        // wide, which doesn't.
        Assert.Equal(glides ? 1100 / 2300f : 0, FurthestOnVisit(), 0.001f);
        // Thirty people make a still wider band, so a zero here shows that the second visit holds
        // it still, and not its width.
        Populate(30);
        Assert.Equal(0, FurthestOnVisit(), 0.001f);

        float FurthestOnVisit()
        {
            // Doesn't go through Open, which would mark the creator as visited and so prevent the
            // glide.
            Clr.ChangeScene(SceneType.CHARACTER_CUSTOM, null, needOpenLoadingView: false);
            var furthest = 0f;
            for (var frame = 0; frame < 300; frame++)
            {
                Stage.Run(frames: 1);
                if (View.characters.Count == 0) continue;
                var position = Part("SelectCharacterPanel").GetComponent<ScrollView>()!.HorizontalPosition;
                furthest = MathF.Max(furthest, position);
                // The mask has to be up for as long as the band is away from its start, and gone
                // again once the band is back.
                if (position > 0.001f) Assert.True(Part("Mask").Active);
            }
            Assert.Equal((false, -910), (Part("Mask").Active, MathF.Round(Band.LocalPosition.X)));
            return furthest;
        }
    }

    /// <summary>So many people in place of the town's own.</summary>
    static List<ItemArchiveData> Populate(int count)
    {
        // Empties all drawers and then fills just the one of Grownup's row, so the creator finds
        // exactly count people. They share one row of item data, and the index tells them apart.
        // The list returned is the one in the model, so a caller can still change the records
        // before Open.
        var model = SceneModel.Instance;
        model.storageBoxConfig.Clear();
        model.sbData.Clear();
        var row = model.GetItemData(Grownup)!;
        model.sbData[row.sbId] = [];
        for (var i = 0; i < count; i++)
        {
            var data = BaseItem.CreateBasicData(row, GameConst.LAYER_STORAGE_BOX, 0, 0);
            data.index = $"person{i}";
            model.sbData[row.sbId].Add(data);
        }
        return model.sbData[row.sbId];
    }
}
