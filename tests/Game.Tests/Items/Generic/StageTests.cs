/*
 * Checks the theatre: the show that starts once three props are on their stands, and the backdrops
 * and wings that move up and down. Tests of the show begin with SetStage, which puts up the fairy,
 * stands and props, listens for the interface lock and fills some of the stands through Fill. They
 * then follow the lock on touch, the scene light and the props' colliders, which the show takes
 * and must give back. The scenery tests need no such stage and work through buttons.
 */
namespace Brambletown.Game.Tests;

/// <summary>The fairy's show, and the scenery that is hoisted.</summary>
public sealed class StageTests : PlayedThingTests
{
    /// <summary>
    /// The index is the argument of Fill, so the order matters: Fill(2) brings the music box and
    /// Fill(1) the wand.
    /// </summary>
    static readonly (string Stand, string Prop)[] props =
        [("theatrestandcrown", "theatrefairycrown"), ("theatrestandwand", "theatrefairywand"), ("theatrestandbox", "theatremusicbox")];

    /// <summary>
    /// Changes only through the event that SetStage binds, so a test that reads it has to call
    /// SetStage first.
    /// </summary>
    bool canTouchUi = true;

    BaseItem Fairy => Item("theatrefairy");

    /// <summary>
    /// Compares the red channel only. Light below minSceneLightColor counts as dark, and the 0.01
    /// keeps a rounding difference from counting.
    /// </summary>
    static bool IsDark => Shader.GetGlobalColor(Shader.SceneLight).R < LightManager.minSceneLightColor.R - 0.01f;

    [Fact]
    public void A_stand_takes_only_its_own_prop_and_opens_the_music_box()
    {
        var (stand, wand) = (Place.Add<PlaySpineCItem>("theatrestandbox", x: 5), Place.Add("theatrefairywand", x: 8));
        var box = Place.Add<ClickPlaySpineFItem>("theatremusicbox", x: 10);
        Place.Drop(wand, 5, 2.8f);
        Place.Run(1f);
        // The wand is dropped at the very spot where the box is accepted next, so the stand
        // refuses it for its kind and not for its place.
        Assert.Null(wand.parentItem);
        Place.Drop(box, 5, 2.8f);
        Place.Run(1.5f);
        Assert.Equal((stand, StateEnum.Open, StateEnum.Open), (box.parentItem, stand.curState, box.state));
        Assert.Equal(1, Place.TimesHeard("sound_theatre_chime"));
        Assert.Equal(0.9f, Track(Reloaded(stand))!.AnimationTime, 0.02f);
    }

    [Fact]
    public void The_last_prop_starts_the_show_which_darkens_the_place_and_gives_everything_back()
    {
        SetStage(filled: 2);
        Assert.True(Place.Scene.canTouch);
        Fill(2);
        Assert.Equal((false, false, false), (Place.Scene.canTouch, canTouchUi, Item("theatremusicbox").coll!.Enabled));
        SecondsUntil(() => IsDark);
        Assert.Equal(CameraManager.Instance.CalculateX(Fairy.GetPosition().X), CameraManager.Instance.GetPosition().X, 0.1f);
        SecondsUntil(() => Item("theatremusicbox").coll!.Enabled);
        // Measured from the moment the box's collider is back, so the wait before this line must
        // stay: props are freed first, and touch follows half a second later.
        Assert.Equal(0.5f, SecondsUntil(() => Place.Scene.canTouch), 0.05f);
        Assert.Equal((true, false, 1), (canTouchUi, IsDark, Place.TimesHeard("sound_theatre_harp")));
        Assert.NotEqual("show", Track(Fairy)!.Name);
    }

    [Fact]
    public void Saved_in_mid_show_she_dances_at_once_and_a_prop_that_is_taken_sends_her_back()
    {
        SetStage(filled: 3);
        Place.Enter(TestPlace.BareRoom);
        Assert.True(Place.Scene.canTouch);
        // The first dance is repeated at the end so that the one after curtsy can be looked up
        // without wrapping: IndexOf gives 2, and entry 3 is pirouette.
        string[] dances = ["pirouette", "fly", "curtsy", "pirouette"];
        var next = dances[Array.IndexOf(dances, Track(Fairy)!.Name) + 1];
        Fairy.QuicklyTouch(null);
        Assert.Equal(next, Track(Fairy)!.Name);

        Item("theatrefairywand").ReleaseFromParent();
        Fairy.QuicklyTouch(null);
        // The touch just before must change nothing: she is already on her way back, the show
        // plays in reverse, and the crown can't be taken meanwhile.
        Assert.Equal(("show", true, false), (Track(Fairy)!.Name, Track(Fairy)!.IsReversed, Item("theatrefairycrown").coll!.Enabled));
        Place.Run(5f);
        Assert.Equal(("show", true), (Track(Fairy)!.Name, Item("theatrefairywand").coll!.Enabled));
        Fill(1);
        Assert.False(Place.Scene.canTouch);
    }

    [Theory]
    [InlineData("theatrefairy")]
    [InlineData("theatrefairywand")]
    [InlineData("theatrestandwand")]
    public void A_show_that_loses_a_part_leaves_nothing_locked_or_dark(string lost)
    {
        SetStage(filled: 3);
        SecondsUntil(() => IsDark);
        Place.Run(2f);
        // The part is lost while everything is locked and dark, so the show can't end in its usual
        // way and the clearing up has to come from the loss itself.
        Item(lost).RemoveSelf();
        Place.Run(6f);
        Assert.Equal((true, true, false, true), (Place.Scene.canTouch, canTouchUi, IsDark, Item("theatrefairycrown").coll!.Enabled));
    }

    [Fact]
    public void One_backdrop_goes_up_before_the_chosen_one_comes_down_and_stays()
    {
        Place.Add("theatrebackdropbuttons", x: 12);
        var cloths = Reloaded(Place.Add<HangItemItem>("theatrebackdrops", x: 5, y: 2));
        Place.Tap(Item("theatrebackdropbuttons").model!.Find("Btn3")!);
        Place.Run(1.67f);
        // Half of 4.9, the hoisted height: the old cloth is midway up while the chosen one has not
        // begun to come down.
        Assert.Equal(2.45f, HeightOf(cloths, "Item1"), 0.15f);
        Assert.Equal(4.9f, HeightOf(cloths, "Item3"));
        Place.Tap(Item("theatrebackdropbuttons").model!.Find("Btn2")!);
        Place.Run(5.2f);
        // The second button was pressed during the change. It clicks, hence two sounds, but Item3
        // still comes down as first chosen.
        Assert.Equal((4.9f, 0, 2), (HeightOf(cloths, "Item1"), HeightOf(cloths, "Item3"), Place.TimesHeard("sound_btn_1")));
        cloths = Reloaded(cloths);
        Assert.Equal((false, false, true), (IsShown(cloths, "Item1"), IsShown(cloths, "Item2"), IsShown(cloths, "Item3")));
    }

    [Fact]
    public void Both_wings_change_together_go_round_and_are_not_hurried()
    {
        Place.Add("theatrewingleft", x: 3, y: 2);
        Place.Add("theatrewingright", x: 7, y: 2);
        var button = Reloaded(Place.Add("theatrewingbutton", x: 12));
        Tap(button, thenWait: 1);
        Tap(button, thenWait: 2.2f);
        // The tap after one second is refused with an error sound, so the wings have moved on by
        // one scene and not by two.
        Assert.Equal(("Reef Reef", 1), (Scenery(), Place.TimesHeard("sound_error")));
        Tap(button);
        button = Reloaded(button);
        // Reloaded comes shortly after the tap, before the change could run its course, and the
        // new scene must stand there at once.
        Assert.Equal("Tower Tower", Scenery());
        Tap(button, thenWait: 3.2f);
        Assert.Equal(("Tree Tree", 0), (Scenery(), HeightOf(Item("theatrewingright"), "Tree")));

        string Scenery() => string.Join(' ', Pieces("theatrewingleft").Concat(Pieces("theatrewingright")));
        // Only the first three children are looked at. During a change two of them may be active,
        // which would give more than one name for each wing.
        IEnumerable<string> Pieces(string id) => Item(id).model!.GetChildren().Take(3).Where(piece => piece.Active).Select(piece => piece.Name);
    }

    static float HeightOf(BaseItem item, string piece) => item.model!.Find(piece)!.LocalPosition.Y;

    /// <summary>
    /// Looks the item up at each call, so it also finds the one that is there after Place.Enter. An
    /// unknown id gives null and fails at its first use.
    /// </summary>
    BaseItem Item(string id) => Place.Scene.GetItemById(id)!;

    /// <summary>
    /// Stands come to x 2, 4 and 6, their props to 8, 10 and 12, clear of each other, so nothing is
    /// filled by chance. The event is bound after Place.Enter and before the first Fill, so that
    /// the lock of a show started here is heard.
    /// </summary>
    void SetStage(int filled)
    {
        Place.Add("theatrefairy", x: 16);
        foreach (var (i, (stand, prop)) in props.Index())
        {
            Place.Add(stand, x: 2 + 2 * i);
            Place.Add(prop, x: 8 + 2 * i);
        }
        Place.Enter(TestPlace.BareRoom);
        GlobalEventSystem.Bind(GameEvent.CAN_TOUCH_UI, evt => canTouchUi = (bool)evt.Parameters!);
        for (var i = 0; i < filled; i++) Fill(i);
    }

    /// <summary>
    /// Needs the stage to be set. It also lets half a second pass, so callers see the show that
    /// much after the drop.
    /// </summary>
    void Fill(int i)
    {
        Place.Drop(Item(props[i].Prop), Item(props[i].Stand).GetPosition().X, 2.8f);
        Place.Run(0.5f);
    }
}
