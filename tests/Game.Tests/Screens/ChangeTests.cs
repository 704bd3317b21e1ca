/*
 * Checks what a change of scene leads to, whether it is asked for by ChangeTo, by Clr.ChangeScene
 * or by a fired event of a lift or crane. The tests begin on MainView with no place entered, where
 * GetMapId gives 0. ChangeTo is used where just the outcome matters. Tests that call
 * Clr.ChangeScene themselves run the stage by hand, so that they can look at a change halfway or
 * put a second one in its way.
 */
namespace Brambletown.Game.Tests;

public class ChangeTests() : OpenGame(hasBareRoom: true)
{
    /// <summary>
    /// Three ways to lead nowhere: a number without a place, a place that can't be shown yet, and
    /// no number at all.
    /// </summary>
    public static TheoryData<SceneType, object[]> Nowhere => new()
    {
        { SceneType.SCENE, [12345] },
        // There is such a place, but nothing to see in it yet.
        { SceneType.SCENE, [97] },
        { SceneType.SCENE, [] },
    };

    [Theory, MemberData(nameof(Nowhere))]
    public void Nothing_changes_for_a_place_that_there_isnt(SceneType type, object[] parms)
    {
        // Set as if a lift were on its way, so that the last assertion proves that the refusal
        // clears it.
        SceneModel.Instance.isElevatorTransfer = true;
        ChangeTo(type, parms);
        Assert.True(Shows("MainView"));
        Assert.True(Scene.Instance.canTouch);
        // The next place isn't entered by a lift that was never taken.
        Assert.False(SceneModel.Instance.isElevatorTransfer);
    }

    [Fact]
    public void A_place_may_go_by_another_number_than_its_doors()
    {
        var places = SceneModel.Instance.mapConfig;
        // The same entry now stands under two keys, so GetMapId has to give the number held by the
        // entry and not the key 100.
        places[100] = places[TestPlace.BareRoom];
        ChangeTo(SceneType.SCENE, 100);
        Assert.Equal(TestPlace.BareRoom, Scene.Instance.GetMapId());
    }

    [Fact]
    public void A_change_under_a_loading_screen_that_is_going_brings_it_back()
    {
        Clr.ChangeScene(SceneType.MAP_VIEW, null, needOpenLoadingView: true);
        while (!Shows("MapView")) Stage.Run(1);
        // It hides everything still, or half of it.
        Stage.Run(seconds: 0.4f);
        Clr.ChangeScene(SceneType.SCENE, [1], needOpenLoadingView: true);
        Stage.Run(seconds: Change);
        Assert.Equal(1, Scene.Instance.GetMapId());
        Assert.False(Shows("LoadingView"));
        Assert.True(Scene.Instance.canTouch);
    }

    [Fact]
    public void What_is_new_is_told_on_the_first_map_of_a_run_only()
    {
        var told = 0;
        GlobalEventSystem.Bind(GameEvent.OC_UPDATE_PROMPT_VIEW, _ => told++);
        ChangeTo(SceneType.MAP_VIEW);
        Assert.Equal(1, told);
        ChangeTo(SceneType.MAP_VIEW, 2, MapAView.Type);
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_two_changes_at_once_the_last_one_counts(bool isOldGone)
    {
        // With isOldGone false the second change comes before the stage has run at all. With true
        // it comes once MainView is gone, when the first change is already under way. In both
        // cases no place may stay entered, hence the 0 at the end.
        Clr.ChangeScene(SceneType.SCENE, [1], needOpenLoadingView: true);
        while (isOldGone && Shows("MainView")) Stage.Run(1);
        Clr.ChangeScene(SceneType.MAP_VIEW, null, needOpenLoadingView: true);
        Stage.Run(seconds: Change);
        Assert.True(Shows("MapView"));
        Assert.Equal(0, Scene.Instance.GetMapId());
    }

    [Fact]
    public void The_loading_screen_hides_all_screens_but_the_messages()
    {
        Clr.OCMessageView(true);
        Clr.OCPrivacyPolicyView(true);
        Stage.Run(seconds: 0.5f);
        Clr.ChangeScene(SceneType.MAP_VIEW, null, needOpenLoadingView: true);
        while (!Shows("MapView")) Stage.Run(1);
        // A higher order lies further in front, so here messages cover the loading screen and the
        // policy is covered by it.
        Assert.True(OrderOf("MessageView") > OrderOf("LoadingView"));
        Assert.True(OrderOf("LoadingView") > OrderOf("PrivacyPolicyView"));
        Stage.Run(seconds: Change);
        Assert.True(Shows("MessageView"));
        Assert.True(Shows("PrivacyPolicyView"));

        int OrderOf(string view) => Stage.Find(view).GetComponent<RenderGroup>()!.Order;
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void Lifts_take_the_player_along(int kind, bool leaves)
    {
        // The first number is the kind of lift. Kinds 1 and 2 end in place 1, while kind 3 leaves
        // the player where no place is entered, at 0.
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SCENE_BY_ELEVATOR, new object[] { kind, 1, 1 }));
        Stage.Run(seconds: Change);
        Assert.Equal(leaves ? 1 : 0, Scene.Instance.GetMapId());
    }

    [Fact]
    public void Nothing_can_be_pressed_during_a_ride()
    {
        ChangeTo(SceneType.SCENE, 1);
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_UI, false));
        // The same tap is made twice: while blocked it must leave the player in place 1, and
        // afterwards it must open the map, which shows that the block alone stopped it.
        Tap("BtnBack");
        Assert.Equal(1, Scene.Instance.GetMapId());
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_UI, true));
        Tap("BtnBack");
        Assert.True(Shows("MapView"));
    }

    [Fact]
    public void A_ride_to_nowhere_gives_touches_and_the_back_button_back()
    {
        ChangeTo(SceneType.SCENE, 1);
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_SCENE, false));
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_UI, false));
        // The refusal must undo both blocks while the event is being fired, as touches are checked
        // before the stage runs again.
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SCENE_BY_CRANE, 12345));
        Assert.True(Scene.Instance.canTouch);
        Tap("BtnBack");
        Assert.True(Shows("MapView"));
    }

    [Fact]
    public void A_refused_change_unblocks_nothing_while_another_one_runs()
    {
        Clr.ChangeScene(SceneType.SCENE, [1], needOpenLoadingView: true);
        // The refused change normally gives the touches back. Here the first change still needs
        // them blocked, so canTouch has to stay false.
        Clr.ChangeScene(SceneType.SCENE, [12345], needOpenLoadingView: true);
        Assert.False(Scene.Instance.canTouch);
    }
}
