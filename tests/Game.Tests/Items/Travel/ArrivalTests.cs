/*
 * Plays two journeys through the opened game: a change of scene by elevator, and a character
 * dropped on an escalator just before the game is saved and started again. Each begins with
 * ChangeTo and then lets time pass with Stage.Run, so an assertion holds only for the moment
 * reached by the runs before it.
 */
namespace Brambletown.Game.Tests;

public class ArrivalTests : OpenGame
{
    [Fact]
    public void No_finger_gets_through_until_the_glass_lift_stands()
    {
        ChangeTo(SceneType.SCENE, 66);
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SCENE_BY_ELEVATOR, new object[] { 2, 67, 1 }));
        Stage.Run(seconds: Change);
        var lift = (ElevatorItem)Scene.Instance.GetItemById("cakeshoplift")!;
        // This tap comes while the lift is still moving in and must do nothing; the same button
        // opens the map at the end of the test.
        Stage.Tap(Stage.Find("BtnBack"));
        var balloons = Scene.Instance.GetItemById("cakeshopballoons")!;
        var from = balloons.coll!.Bounds.Center;
        // Press, wait, move and wait again make up a whole drag, so isDrag staying false shows
        // that the input is held back, not that the gesture was too short.
        Stage.Press(from);
        Stage.Run(2);
        Stage.Move(from + Vector2.One);
        Stage.Run(2);
        Assert.False(balloons.isDrag);
        Stage.Release();
        Assert.Equal(ElevatorItem.Anim.ElevatorMoveIn, lift.anim);

        Stage.Run(seconds: 4f);
        Assert.Equal(67, Scene.Instance.GetMapId());
        Assert.Equal(ElevatorItem.State.Open, lift.state);
        Tap("BtnBack");
        Assert.True(Shows("MapView"));
    }

    [Fact]
    public void Whoever_has_just_been_sent_on_has_arrived_when_the_game_ends()
    {
        const int below = 13, above = 22;
        ChangeTo(SceneType.SCENE, below);
        var rider = Scene.Instance.GetAllItem().First(static item => item.IsCharacter() && !item.InStorageBox());
        var onto = Scene.Instance.GetItemById("supermarketescalatorup")!.GetPosition().XY + new Vector2(0, 0.5f);
        // The rider has to leave its parent first, or it would be moved and dropped while still
        // attached to something else.
        rider.ReleaseFromParent();
        rider.SetPosition(onto.X, onto.Y);
        rider.DropDown(onto);
        Stage.Run(seconds: 2 * Change);
        Assert.Equal(Scene.Instance.GetItemById("clothesshopescalatorup"), Find().parentItem);
        Client.Instance.SaveSceneArchive(isLast: true);
        StartAgain();

        // After the restart the rider is in the storage box when seen from the lower scene, and
        // free, without a parent, in the upper one.
        ChangeTo(SceneType.SCENE, below);
        Assert.True(Find().InStorageBox());
        ChangeTo(SceneType.SCENE, above);
        Assert.Equal((null, false), (Find().parentItem, Find().InStorageBox()));

        // Looks the rider up by id on each call, because the instance held in rider dates from
        // before the scene changes and the restart.
        BaseItem Find() => Scene.Instance.GetItemById(rider.itemData.id)!;
    }
}
