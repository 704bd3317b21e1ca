/*
 * Checks a console on which a face is put together and a bed whose lid closes over the person who
 * is to get it. The console pages through styles and colours by tab, shades a colour with a knob,
 * and gives the composed face from GetSavedData; its confirm button sends that face to the bed,
 * which applies it under the closed lid. The two are separate items that are never attached to
 * each other here. The parts of people are loaded before either is added. Tap, Push and LieDown
 * stand for what a player's fingers do.
 */
using TabType = Brambletown.Game.FaceLiftMachineItem.TabType;

namespace Brambletown.Game.Tests;

public sealed class FaceLiftTests : IDisposable
{
    /// <summary>How long the lid, the lamps and the lid again take.</summary>
    const float Run = 7;

    readonly TestPlace place = new();
    FaceLiftMachineItem machine;
    readonly FaceLiftMachineBedItem bed;

    public FaceLiftTests()
    {
        place.LoadPartsOfPeople();
        machine = place.Add<FaceLiftMachineItem>("dressingroomsun", x: 4, y: 2);
        bed = place.Add<FaceLiftMachineBedItem>("dressingroommoon", x: 10, y: 2);
    }

    public void Dispose() => place.Dispose();

    [Fact]
    public void The_styles_go_round_and_the_colours_end()
    {
        Assert.Equal((TabType.Brow, 0, 0, 0), View);
        // Going back from the first view wraps to the last one. The index counts styles and not
        // pages: it stops where five styles are left, so 12 ids would give 7.
        Tap("BtnLast");
        Assert.Equal(GameConst.BROW_IDS.Length - 5, machine.curHeadPageIndex);
        Tap("BtnNext");
        Assert.Equal(0, machine.curHeadPageIndex);
        // The colours don't wrap, so going back from their first page stays there.
        Tap("BtnColorLast");
        Assert.Equal(0, machine.curColorPageIndex);
        for (var i = 0; i < 9; i++) Tap("BtnColorNext");
        // A page holds 18 colours. One is taken off the length so that a full page isn't followed
        // by an empty one: 36 colours give last page 1 with 18 shown, 37 give page 2 with a single
        // one.
        var (last, left) = Math.DivRem(ColorConst.BROW_COLORS.Length - 1, 18);
        Assert.Equal(last, machine.curColorPageIndex);
        Assert.Equal(left + 1, Shown("Colors"));

        // Another tab begins anew. The skin has one head, which leaves the face alone.
        Tap("Tabs/Tab6");
        Assert.Equal((TabType.BodyColor, 0, 0, 0), View);
        Tap("BtnNext");
        Tap("Heads/1");
        Assert.Equal((0, 1), (machine.curHeadPageIndex, Shown("Heads")));
        Assert.Equal(1, Saved.browId);
        Assert.DoesNotContain(place.Logged, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void What_a_tab_offers_is_no_part_of_the_face_until_it_is_chosen()
    {
        Tap("Tabs/Tab2");
        Tap("Heads/4");
        // The heads are numbered from 1 and the ids from 0, so head 4 is EYE_IDS[3].
        Assert.Equal(GameConst.EYE_IDS[3], Saved.eyeId);
        Tap("BtnNext");
        Tap("Tabs/Tab3");
        // The heads on the third tab must wear the eye that was chosen, though the eye tab had
        // been paged on since. They are compared by sprite with the large head on display.
        Assert.Equal(Eye("Displayer/Head"), Eye("Heads/2"));
    }

    [Fact]
    public void The_knob_shades_the_chosen_colour_for_the_whole_game_and_for_one_finger_only()
    {
        // This shade is an object in a table that the whole game shares, so the knob's effect can
        // be read from it directly.
        var (color, knob) = (ColorConst.BROW_COLORS[2], Part("ColorBar/Btn"));
        Push(finger: 1, knob, by: 3);
        // The knob stops at 2 although it was pushed by 3. The shade keeps its 0.5, because swatch
        // 3, to which it belongs, hasn't been chosen yet.
        Assert.Equal((2, 0.5f), (knob.LocalPosition.X, color.percent));
        place.Release(1);

        Tap("Colors/3");
        // Choosing a swatch moves the knob to where that shade stands: 0.5 is the middle of the
        // track, at 0.
        Assert.Equal((0, color.CalculateColor()), (knob.LocalPosition.X, Saved.browColor));
        // Finger 1 takes hold without moving, so the push of finger 2 that follows must be
        // ignored.
        Push(finger: 1, knob, by: 0);
        Push(finger: 2, knob, by: 3);
        Assert.Equal(0, knob.LocalPosition.X);
        place.Move(knob.Position.XY - new Vector2(3, 0), finger: 1);
        place.Run(1);
        // The track goes from -2 to 2, so a pull of 3 from the middle ends at -2. That is 0
        // percent, where the colour is simply startColor.
        Assert.Equal((-2, 0, color.startColor), (knob.LocalPosition.X, color.percent, Saved.browColor));

        // Another screen changes the shades, and the console brings its own back.
        var saved = Saved;
        // The string begins with the values that View shows, and the percent of each shade
        // follows. The third of them is 0.00, the one that was just pulled down.
        Assert.StartsWith("0|0|0|3|0.50,0.50,0.00,0.50,", saved.stringParam);
        ColorConst.ResetColorPercent(0.5f);
        machine.Init(saved);
        Assert.Equal((0, (TabType.Brow, 0, 0, 3)), (color.percent, View));
    }

    [Theory]
    [InlineData("character1", "Body1")]
    [InlineData("character813", "Body2")]
    public void Whoever_lies_down_is_shown_and_gets_the_face_that_is_sent(string id, string layout)
    {
        var person = place.Add<CharacterItem>(id, x: 14);
        // The tattoo is the person's own. The console has to take it over with the rest of the
        // face, or sending the face back would lose it.
        person.SetTattoo(3);
        LieDown(person);
        Assert.True(Part($"Displayer/Head/{layout}").Active);
        Assert.Equal((person.GetEyeId(), person.GetMouthColor(), 3), (Saved.eyeId, Saved.mouthColor, Saved.tattooId));

        Tap("Tabs/Tab4");
        Tap("BtnNext");
        Tap("Heads/2");
        Tap("Colors/4");
        // Taken before the face is sent. Head 5 is tapped afterwards, so the person must get this
        // mouth and not the one the console shows by then.
        var composed = Saved;
        Tap("BtnConfirm");
        Tap("Heads/5");
        // While one face is being applied the bed takes no other: a second confirm only gives the
        // error sound, and a touch on the bed must not upset the run.
        Assert.False(bed.CanChange());
        Tap("BtnConfirm");
        Assert.Equal(1, place.TimesHeard(AudioConst.ERROR));
        bed.QuicklyTouch(null);
        place.Run(seconds: Run);
        Assert.Equal((composed.mouthId, composed.mouthColor, 3), (person.GetMouthId(), person.GetMouthColor(), person.GetTattooId()));
        Assert.Equal((false, true, 1), (bed.IsClose(), bed.CanChange(), place.TimesHeard(AudioConst.EXPLODE)));
        // A smaller depth is nearer to the viewer.
        Assert.True(place.Find(EffectConst.BLINK_1).Depth < bed.model!.Find("Front")!.Depth, "The lid hides the sparkle.");

        // They lie there still, and the console keeps what has been chosen since.
        var chosen = Saved.mouthId;
        machine = place.Reload(machine);
        Assert.Equal(chosen, Saved.mouthId);
        Assert.True(Part($"Displayer/Head/{layout}").Active);
        // The person is looked up again because the reload replaced them too. They keep the mouth
        // that was sent, whatever the console now shows.
        Assert.Equal(composed.mouthId, ((CharacterItem)place.Scene.GetItemById(id)!).GetMouthId());
    }

    [Fact]
    public void Nothing_is_sent_to_an_empty_bed_or_under_a_moving_lid()
    {
        Tap("BtnConfirm");
        Assert.Equal(1, place.TimesHeard(AudioConst.ERROR));
        LieDown(place.Add<CharacterItem>("character1", x: 14));
        // The touch sets the lid moving. A confirm 0.1 seconds later is refused, but a second
        // after that the lid has settled.
        bed.QuicklyTouch(null);
        place.Run(seconds: 0.1f);
        Tap("BtnConfirm");
        Assert.Equal(2, place.TimesHeard(AudioConst.ERROR));
        place.Run(seconds: 1);
        Tap("BtnConfirm");
        // The error count stays at 2 and the bed is already at WaitChange, since its lid was
        // closed before the confirm.
        Assert.Equal((2, FaceLiftMachineBedItem.AnimStage.WaitChange), (place.TimesHeard(AudioConst.ERROR), bed.animStage));
    }

    [Fact]
    public void Somebody_who_is_carried_off_in_time_keeps_their_face_and_the_lid_opens()
    {
        var person = place.Add<CharacterItem>("character1", x: 14);
        LieDown(person);
        var mouth = person.GetMouthId();
        Tap("Tabs/Tab4");
        Tap("BtnLast");
        Tap("Heads/2");
        // A second finger was on them before the button was pressed.
        place.Press(person.model!, finger: 2);
        place.Run(1);
        Tap("BtnConfirm");
        place.Move(new Vector2(13, 4), finger: 2);
        place.Run(seconds: Run);
        // The lid must open again even though there was nobody to change, or the bed would stay
        // shut.
        Assert.Equal((mouth, 0, false), (person.GetMouthId(), place.TimesHeard(AudioConst.EXPLODE), bed.IsClose()));
        place.Release(2);
        place.Run(seconds: 1);
        // LieDown makes its own check that the bed takes the person, which shows that neither was
        // left locked by the broken run.
        LieDown(person);
    }

    (TabType, int, int, int) View => (machine.tabType, machine.curHeadPageIndex, machine.curColorPageIndex, machine.selectColorIndex);

    ItemArchiveData Saved => machine.GetSavedData();

    Node Part(string path) => machine.model!.Find(path)!;

    /// <summary>
    /// A page with fewer entries hides the nodes that it doesn't need, so only the active ones
    /// count.
    /// </summary>
    int Shown(string row) => Part(row).Children.Count(node => node.Active);

    Sprite? Eye(string head) => Part(head).Find("Body1/Face/Eye/Sprite")!.GetComponent<SpriteRenderer>()!.Sprite;

    void Tap(string path) => place.Tap(Part(path));

    /// <summary>
    /// Leaves the finger down at the end, so that a test can go on moving it or press with another.
    /// Whoever calls this has to release the finger if it should let go.
    /// </summary>
    void Push(int finger, Node knob, float by)
    {
        place.Press(knob, finger);
        place.Run(1);
        place.Move(knob.Position.XY + new Vector2(by, 0), finger);
        place.Run(1);
    }

    void LieDown(CharacterItem person)
    {
        // Drops the person above the bed, as a player would, so the bed has to catch them by
        // itself. The second gives them time to settle.
        place.Drop(person, 10, 5);
        place.Run(seconds: 1);
        Assert.Equal(person, bed.character);
    }
}
